/*
 * Draws a button with one fixed, translated title and leaves to its caller what a press does, such
 * as opening replies in place or pushing a screen.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { useTranslate } from '@/core/shared/text';
import { testID, useTheme } from '@/theme';

/**
 * The result of onShowMore is ignored, so a handler may return anything.
 */
type Props = { onShowMore: () => unknown; containerStyle?: StyleProp<ViewStyle> };

export function CommentsShowMore({ onShowMore, containerStyle }: Props) {
  const t = useTranslate();
  const { background, title } = useTheme().theme.comment.commentsCardButton;
  return (
    <ButtonTitleSecondary
      {...testID('comments_show_more', t('comments.showMore'))}
      alt
      title={t('comments.showMore')}
      backgroundColors={background}
      titleColor={title}
      containerStyle={containerStyle}
      style={styles.button}
      onPress={onShowMore}
    />
  );
}

const styles = StyleSheet.create({ button: { justifyContent: 'center' } });
