import { useMemo } from 'react';

import { getUrls, replaceUrl, splitWrap } from '@/core/utils/userText';

import { getAccentText } from '../accent';
import { createThemeStyles, useThemeStyles } from '../styles';
import { firstLines } from './firstLines';
import { openLink } from './links';
import type { TextProps } from './Text';
import { BodyText } from './texts';

const SHOWN_LETTERS = 40;
/** Each is a part of its own to draw; what follows stays plain. */
const MOST_LINKS = 20;

const themeStyles = createThemeStyles((theme) => ({ link: { color: getAccentText(theme) } }));

type Run = { text: string; url?: string };

/** They would show a link as another one. */
const TURNED = /[\u202D\u202E]/g;

/** The text as plain runs and links, in their order; of a text that is cut, what its lines can show. */
export function splitLinks(text: string, numberOfLines?: number): Run[] {
  const whole = splitWrap(replaceUrl(text.trim())).replace(TURNED, '');
  const shown = numberOfLines ? firstLines(whole, numberOfLines) : whole;
  const runs: Run[] = [];
  let rest = shown;
  for (const link of getUrls(shown).slice(0, MOST_LINKS)) {
    const start = rest.indexOf(link.text);
    if (start < 0) continue;
    if (start > 0) runs.push({ text: rest.slice(0, start) });
    runs.push({ text: link.text.slice(0, SHOWN_LETTERS), url: link.url });
    rest = rest.slice(start + link.text.length);
  }
  if (rest) runs.push({ text: rest });
  return runs;
}

/** A text whose web addresses can be tapped. */
export function TextUrl({ text, ...props }: TextProps & { text: string }) {
  const styles = useThemeStyles(themeStyles);
  const { numberOfLines } = props;
  const runs = useMemo(() => splitLinks(text, numberOfLines), [text, numberOfLines]);
  return (
    <BodyText {...props}>
      {runs.map((run, index) =>
        run.url === undefined ? (
          run.text
        ) : (
          <BodyText
            key={index}
            accessibilityRole="link"
            style={styles.link}
            onPress={() => void openLink(run.url ?? '')}
          >
            {run.text}
          </BodyText>
        ),
      )}
    </BodyText>
  );
}
