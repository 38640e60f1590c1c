/*
 * Tries to open an address that is typed or picked from the examples, and reports what goes wrong.
 * Examples and input write the same state, so the check takes whichever came last. Each failure
 * goes to an alert and to the error line below the input.
 */
import { useState } from 'react';
import { ButtonTitle } from '@/components/buttons';
import { LineInput } from '@/components/LineInput';
import { Alert } from '@/platform/alert';
import { canOpenURL, openURL } from '@/platform/linking';
import { settings } from '@/platform/settings';
import { useTheme } from '@/theme';
import { getAccentText } from '@/theme/accent';
import { SmallText } from '@/theme/texts';
import { CardColumn } from '../cards/CardColumn';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';
import { ErrorLine } from './ErrorLine';

const PHONE = 'tel:123456';
const EXAMPLES = [PHONE, settings.sampleVideoUrl, 'error://error'];

/**
 * A rejection without a value, or one without a message, gives an empty text, and the error line
 * then shows nothing.
 */
const messageOf = (error: unknown): string => (error as Error | undefined)?.message ?? '';

/** Whether the device has something that opens an address. */
export function Url() {
  const color = getAccentText(useTheme().theme);
  const [url, setUrl] = useState(PHONE);
  const [error, setError] = useState('');

  // Called with a title it returns the handler for catch, so both steps share one way of
  // reporting.
  const report = (title: string) => (failure: unknown) => {
    const message = messageOf(failure);
    Alert.alert(`${title} ${url}`, message);
    setError(message);
  };
  const check = async () => {
    // Some systems deny what they can open, so it is tried whatever they say.
    await canOpenURL(url).catch(report('Not can open'));
    // Runs even after the first step was rejected, because catch has settled that promise. If both
    // fail there are two alerts, and the error line keeps the later message.
    await openURL(url).catch(report('Error open'));
  };

  return (
    <CardWithCollapsed title="URL Check">
      <CardColumn>
        {EXAMPLES.map((example) => (
          <SmallText
            key={example}
            accessibilityRole="button"
            onPress={() => setUrl(example)}
            style={{ color, paddingVertical: 4 }}
          >
            {example}
          </SmallText>
        ))}
        <LineInput placeholder={PHONE} value={url} onChangeText={setUrl} />
        <ErrorLine text={error} />
        <ButtonTitle title="Check url" onPress={check} />
      </CardColumn>
    </CardWithCollapsed>
  );
}
