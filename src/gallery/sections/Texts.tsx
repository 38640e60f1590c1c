/*
 * Shows rendered Markdown and collapsible sections. One long text covers the Markdown forms, and
 * the accordions cover a closed one, one opened by a button within it, one with little content and
 * one whose content grows and shrinks.
 */
import { useState } from 'react';

import { Accordion, useAccordionExpand } from '@/components/Accordion';
import { ButtonTitle } from '@/components/buttons/ButtonTitle';
import { Card } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { Markdown } from '@/components/markdown';
import { Link } from '@/theme/texts/Link';
import { BodyText, H3, SmallText } from '@/theme/texts/texts';

/**
 * Mixes nested and broken cases on purpose: a link inside a heading, a list within a list, a
 * script link, raw tags, a table and an HTML entity. Backticks are escaped because the whole text
 * is a template literal.
 */
const TEXT = `# Title fight
Both camps arrived **early**, the champion with *two* sparring partners and ~~three~~ four coaches; see [the event](/events/12), [the rules](https://example.com/rules) or <b>write</b> to <mail@example.com>. A link that leads [nowhere](javascript:alert(1)) stays text.

## *On* the [card](/events/12)
1. Main event
   - 12 rounds
   - [x] weighed in
2. Co-main event

> "He has never been better," said his coach.

| Boxer | Won | Lost |
| --- | :-: | --: |
| Okafor | 24 | 1 |
| Varga | 31 | 3 |

<accordion title="How the scoring works">Three judges score each round.

- 10 points for the winner
- 9 or fewer for the other</accordion>

[Watch the trailer](https://www.youtube.com/watch?v=abc123def45)

---
\`10-9\` is the usual score:
\`\`\`
Round 1   10  9
Round 2    9 10
\`\`\`
Tom &amp; Jerry`;

/**
 * Twelve repeats make roughly 900 characters, far more than the short sample below.
 */
const LONG = 'The bell rings, the first round begins and nobody in the hall sits any more. '.repeat(12);

/**
 * A component of its own because the hook has to be called from within the accordion; Texts
 * renders the accordion and so stands outside it.
 */
function ExpandButton() {
  const expand = useAccordionExpand();
  return <ButtonTitle title="Open from inside" onPress={expand} />;
}

function Growing() {
  // More adds two lines, so 1 becomes 3 and then 5; Less goes straight back to 1. Lines come and
  // go at the end only, which makes the index a stable key.
  const [lines, setLines] = useState(1);
  return (
    <>
      <ButtonTitle title="More content" onPress={() => setLines(lines + 2)} />
      <ButtonTitle title="Less content" alt onPress={() => setLines(1)} containerStyle={{ marginVertical: 8 }} />
      <Accordion title={<H3>Grows</H3>} minHeight={60}>
        {Array.from({ length: lines }, (_, index) => (
          <BodyText key={index}>Line {index + 1}</BodyText>
        ))}
      </Accordion>
    </>
  );
}

export default function Texts() {
  return (
    <>
      <SplitWithTitle title="Markdown" />
      <Card>
        <Markdown>{TEXT}</Markdown>
      </Card>
      <SplitWithTitle title="Sections" />
      <Card>
        <Accordion title={<H3>Hidden while closed</H3>}>
          <BodyText>{LONG}</BodyText>
        </Accordion>
      </Card>
      <Card>
        <Accordion chevron={false} minHeight={150}>
          <ExpandButton />
          <BodyText>
            {LONG}
            <Link href="/events/12">The whole card</Link>
          </BodyText>
        </Accordion>
      </Card>
      <Card>
        <Accordion title={<H3>Short enough to show</H3>} minHeight={150}>
          <SmallText>Nothing to open here.</SmallText>
        </Accordion>
      </Card>
      <Card>
        <Growing />
      </Card>
    </>
  );
}
