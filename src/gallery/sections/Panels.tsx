/*
 * Shows cards, divider lines, section titles and count badges side by side, all with fixed props.
 * The first and last cards carry cardTop and cardBottom, so the spacing at both ends of a page can
 * be seen along with the cards between them.
 */
import { View } from 'react-native';
import { Badge } from '@/components/Badge';
import { WrapperIcon } from '@/components/buttons';
import { Card } from '@/components/Card';
import { Split, SplitEvent, SplitWithTitle } from '@/components/dividers';
import { Flex } from '@/components/Flex';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { BodyText, H3, SmallText } from '@/theme/texts/texts';

/**
 * From one digit to three, and then an empty text. The values are also React keys, so no two may
 * be equal.
 */
const COUNTS = ['1', '12', '128', ''];

/**
 * Each badge is placed against a box as wide as its 32 icon and sticks out 6 at the right and the
 * bottom. It is held by its right edge, so a longer count grows to the left, over the icon, and
 * not towards its neighbour.
 */
export default function Panels() {
  const { theme } = useTheme();
  return (
    <>
      <Card cardTop>
        <H3>First card</H3>
        <BodyText>Cards keep 16 from the edges of a phone and stay 736 wide on a tablet.</BodyText>
      </Card>
      <Card>
        <Flex gap={8}>
          <BodyText>Above the line</BodyText>
          <Split />
          <BodyText>Below the line</BodyText>
        </Flex>
        <SplitEvent width="100%" />
        <SplitEvent width="100%">
          <SmallText style={{ marginRight: 8 }}>On the left</SmallText>
        </SplitEvent>
        <SplitEvent width="96%" position="right">
          <SplitWithTitle title="On the right" style={{ marginLeft: 8 }} />
        </SplitEvent>
      </Card>
      <SplitWithTitle title="Section chip" />
      <SplitWithTitle title="Plain section title" variant="plain" style={{ marginLeft: 16, marginVertical: 8 }} />
      <Card cardBottom>
        <Flex gap={32} direction="row" style={{ paddingBottom: 8 }}>
          {COUNTS.map((count) => (
            <View key={count} style={{ width: 32 }}>
              <WrapperIcon Icon={icons.Bell} heightIcon={32} widthIcon={32} style={{ backgroundColor: theme.color }} />
              <Badge text={count} size={20} style={{ position: 'absolute', right: -6, bottom: -6 }} />
            </View>
          ))}
        </Flex>
      </Card>
    </>
  );
}
