/*
 * Gives the two buttons under a block's text one look, with colours from the theme's
 * `blockDescription`. They differ in their titles and in what the caller's `onPress` does, since
 * neither keeps any state.
 */
import { StyleSheet } from 'react-native';

import { ButtonTitle } from '@/components/buttons/ButtonTitle';
import { useTranslate } from '@/core/shared/text';
import { useTheme } from '@/theme/context';
import { THEME_SPACE } from '@/theme/palette';

type Props = { onPress: () => void };

function DescriptionButton({ title, onPress }: Props & { title: string }) {
  const { readMoreBackground, readMoreTitleColor } = useTheme().theme.blockDescription;
  return (
    <ButtonTitle
      alt
      title={title}
      backgroundColors={readMoreBackground}
      titleColor={readMoreTitleColor}
      containerStyle={styles.container}
      style={styles.content}
      onPress={onPress}
    />
  );
}

/** Unfolds a shortened text in place. */
export const BlockDescriptionReadAll = (props: Props) => <DescriptionButton {...props} title="Read All" />;

/** Hands the block over to its owner. */
export function BlockDescriptionReadMore(props: Props) {
  return <DescriptionButton {...props} title={useTranslate()('readMore')} />;
}

/**
 * The gap above belongs to the button, so a block without one has no empty space under its text.
 */
const styles = StyleSheet.create({
  container: { marginTop: THEME_SPACE.xl },
  content: { justifyContent: 'center' },
});
