/*
 * Shows one text in each text style of the app, with a line height and border that can be changed,
 * next to a language selector and a date sample. Everything typed lives in this component and is
 * passed to all samples at once. The translated version text is the starting value and also the
 * mark by which a change of language is noticed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CheckBox } from '@/components/CheckBox';
import { useTranslate } from '@/core/shared/text';
import { dateFormat } from '@/core/utils';
import { LanguagesSelector } from '@/onboarding/LanguagesSelector';
import { device } from '@/platform/device';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText, H1, H2, H3, H4, H5, LargeText, SmallText, Text } from '@/theme/texts';
import { CardWithModal } from '../cards/CardWithModal';
import { Field } from '../cards/Field';

/**
 * The keys are the headings shown, and their order here is the order on screen.
 */
const SAMPLES = { System: Text, H1, H2, H3, H4, H5, Large: LargeText, Body: BodyText, Small: SmallText };

/**
 * Formats the time once when mounted. The parent gives it the version text as key, so a new
 * language mounts it again and the date is formatted afresh.
 */
function DateSample() {
  const [now] = useState(() => dateFormat(Date.now()));
  return <BodyText>{now}</BodyText>;
}

/** A text of one's own in every style of the app. */
export function FontsModal() {
  const t = useTranslate();
  const version = `${t('version')} ${device.version()}`;
  // The typed text is stored with the version text it was typed under. When the language changes
  // the two no longer match and the new version text is shown; going back to the former language
  // brings the typed text back, unless something was typed in between.
  const [typed, setTyped] = useState({ text: version, version });
  // Zero stands for the style's own line height and shows as an empty field. Clearing the field
  // gives Number('') = 0, and "12a" gives NaN, which is falsy and so has the same effect.
  const [lineHeight, setLineHeight] = useState(0);
  const [hasBorder, setBorder] = useState(false);

  // Another language begins with its own text.
  const text = typed.version === version ? typed.text : version;
  const sampleStyle = [lineHeight ? { lineHeight } : null, hasBorder ? styles.border : null];
  return (
    <CardWithModal title="Fonts">
      <View style={styles.column}>
        <Field placeholder="Test text" value={text} onChangeText={(next) => setTyped({ text: next, version })} />
        <Field
          placeholder="Line height"
          inputMode="numeric"
          value={lineHeight ? String(lineHeight) : ''}
          onChangeText={(next) => setLineHeight(Number(next))}
        />
        <View style={styles.row}>
          <H2>Border width</H2>
          <CheckBox checked={hasBorder} onChange={setBorder} accessibilityLabel="Border width" />
        </View>
        <LanguagesSelector />
        <View>
          <H5>Date format</H5>
          <DateSample key={version} />
        </View>
        {Object.entries(SAMPLES).map(([title, Sample]) => (
          <View key={title}>
            <H5>{title}</H5>
            <Sample style={sampleStyle}>{text}</Sample>
          </View>
        ))}
      </View>
    </CardWithModal>
  );
}

const styles = StyleSheet.create({
  column: { gap: THEME_SPACE.lg },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  border: { borderWidth: 1, borderColor: '#000000' },
});
