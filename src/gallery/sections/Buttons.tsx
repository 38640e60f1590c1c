/*
 * Lays out the app's buttons in groups: with titles, with actions, round, for title bars, and bare
 * icons. Apart from Actions the examples hold no state and differ only in their props. Actions
 * counts the runs of its handlers, two of which return a promise, so the button is given something
 * to wait for. The theme is read here only to colour two icon backgrounds.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { Flex } from '@/components/Flex';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { SmallText } from '@/theme/texts/texts';

/**
 * Makes a new promise for each call, so every press gets its own 2.5 seconds.
 */
const wait = () => new Promise<void>((resolve) => setTimeout(resolve, 2500));
/**
 * Rejects only after the wait, so the error reaches the button through the promise and not as a
 * throw inside its handler.
 */
const fail = () => wait().then(() => Promise.reject(new Error('offline')));

/**
 * Three buttons share one count. The first handler returns nothing, the second a promise that
 * resolves, and the third a promise that rejects. The count rises when a handler starts, so it
 * tells how many presses got through to a handler, whatever came of them.
 */
function Actions() {
  const [runs, setRuns] = useState(0);
  // Adds to the latest value, so two calls before the next render give 2, where setRuns(runs + 1)
  // would give 1.
  const count = () => setRuns((value) => value + 1);
  return (
    <>
      <buttons.ButtonTitle title="At once" onPress={count} />
      <buttons.ButtonTitle
        title="Takes 2.5 seconds"
        Icon={icons.Bell}
        onPress={() => {
          // Counted before the wait: if a second press gets through while the first still runs,
          // the count shows it without delay.
          count();
          return wait();
        }}
      />
      <buttons.ButtonTitle
        title="Fails after 2.5 seconds"
        onPress={() => {
          // This run counts although it will fail. The promise is returned without a catch, which
          // leaves the error to the button.
          count();
          return fail();
        }}
      />
      <SmallText testID="runs">Runs: {runs}</SmallText>
    </>
  );
}

export default function Buttons() {
  const { theme } = useTheme();
  // The title button that has only an icon and the round buttons pass an accessibilityLabel,
  // because they have no title that could name them to a screen reader.
  return (
    <>
      <SplitWithTitle title="Title buttons" />
      <Card>
        <Flex gap={8}>
          <buttons.ButtonTitle title="Plain" />
          <buttons.ButtonTitle title="Alternative" alt />
          <buttons.ButtonTitle title="Disabled" disabled />
          <buttons.ButtonTitleSecondary title="Secondary" Icon={icons.Ticket} iconPosition="right" />
          <buttons.ButtonTitleSecondary title="Secondary, alternative" alt />
          <buttons.ButtonTitleDanger title="Danger" />
          <buttons.ButtonTitle title="With an icon" Icon={icons.Share} />
          <buttons.ButtonTitle
            title="A very long title that doesn't fit the button and is cut at its end"
            Icon={icons.Search}
          />
          <buttons.ButtonTitle
            title="A long title that shrinks as far as it may to fit"
            adjustsFontSizeToFit
            minimumFontScale={0.6}
          />
          <buttons.ButtonTitle Icon={icons.Filter} accessibilityLabel="Icon only" />
        </Flex>
      </Card>
      <SplitWithTitle title="Actions" />
      <Card>
        <Flex gap={8}>
          <Actions />
        </Flex>
      </Card>
      <SplitWithTitle title="Round buttons" />
      <Card>
        <Flex gap={16} direction="row" style={{ alignItems: 'center' }}>
          <buttons.ButtonRound Icon={icons.Search} accessibilityLabel="Search" />
          <buttons.ButtonRound Icon={icons.Filter} alt accessibilityLabel="Filter" />
          <buttons.ButtonRound Icon={icons.Bell} disabled accessibilityLabel="Bell" />
          <buttons.ButtonRound Icon={icons.Close} sizeButton={32} accessibilityLabel="Close" />
        </Flex>
      </Card>
      <SplitWithTitle title="Title bar buttons" />
      <Card>
        <View style={{ alignItems: 'center', flexDirection: 'row', height: 48, justifyContent: 'space-between' }}>
          <buttons.ButtonBack />
          <buttons.ButtonBackRound />
          <buttons.ButtonShare />
          <buttons.ButtonSave title="Save" />
        </View>
      </Card>
      <SplitWithTitle title="Icons" />
      <Card>
        <Flex gap={16} direction="row" style={{ alignItems: 'center' }}>
          <buttons.WrapperIcon Icon={icons.Share} style={{ backgroundColor: theme.primary }} />
          <buttons.WrapperIcon Icon={icons.Bell} style={{ backgroundColor: theme.color, opacity: 0.5 }} />
          <buttons.WrapperIcon Icon={icons.Search} heightIcon={32} widthIcon={32} />
        </Flex>
      </Card>
    </>
  );
}
