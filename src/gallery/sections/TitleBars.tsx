/*
 * Stacks title bars and safe-area insets in one column to show their variants: short and overlong
 * titles, with and without side children, with own content in place of the text. It takes no props
 * and keeps no state. One bar passes `leftChildren={null}` while others omit the prop, so both
 * cases can be compared side by side.
 */
import { View } from 'react-native';

import { ButtonRound } from '@/components/buttons/ButtonRound';
import { ButtonShare } from '@/components/buttons/family';
import { SafeAreaBottomInset, SafeAreaTopInset } from '@/components/SafeAreaInsets';
import { Title, TitleAutoResizing } from '@/components/titles';
import { icons } from '@/theme/icons';
import { H3 } from '@/theme/texts/texts';

export default function TitleBars() {
  return (
    <View style={{ gap: 16 }}>
      <Title title="Settings" />
      <Title title="A title that is too long for its place" rightChildren={<ButtonShare />} />
      <Title leftChildren={null} title="Filters" rightChildren={<ButtonShare />} />
      <Title backgroundColor="#334">
        <H3 style={{ color: '#fff', textAlign: 'center' }}>Own content</H3>
      </Title>
      <TitleAutoResizing title="Auto" rightChildren={<ButtonShare />} />
      <TitleAutoResizing title="Auto, left only" />
      <TitleAutoResizing
        leftChildren={<ButtonRound Icon={icons.Close} sizeButton={40} />}
        rightChildren={<ButtonRound Icon={icons.Filter} sizeButton={40} />}
        title="A title between two round buttons that is cut"
      />
      <SafeAreaTopInset />
      <SafeAreaBottomInset />
    </View>
  );
}
