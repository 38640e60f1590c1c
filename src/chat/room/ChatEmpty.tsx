/*
 * Draws a bordered box with an icon over one line of text; it holds no state and leaves it to the
 * caller to decide when a room counts as empty.
 */
import { StyleSheet, View } from 'react-native';
import { ButtonRound } from '@/components/buttons';
import { useTranslate } from '@/core/shared/text';
import { Inert } from '@/platform/Inert';
import { createThemeStyles, testBox, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { BodyText } from '@/theme/texts';

/** Invites to write the first message of a room, unless it takes none any more. */
export function ChatEmpty({ isClosed }: { isClosed: boolean }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // The icon's colours come from the same theme group as the border of the box, so a theme sets
  // both in one place. The button that carries the icon is inert and only decoration.
  const { icon } = useTheme().theme.liveChat.empty;
  return (
    <View {...testBox('chat_empty')} style={styles.box}>
      <Inert inert>
        <ButtonRound alt sizeButton={40} Icon={icons.Chat} icon={{ widthIcon: 16, heightIcon: 16 }} iconColors={icon} />
      </Inert>
      <BodyText style={styles.text}>{t(isClosed ? 'liveChat.event.emptyClosed' : 'liveChat.event.empty')}</BodyText>
    </View>
  );
}

const themeStyles = createThemeStyles(({ liveChat, radius, space }) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      borderColor: liveChat.empty.border,
      borderRadius: radius.xl,
      borderWidth: 2,
      gap: space.md,
      padding: space.xl,
    },
    text: { opacity: 0.5, textAlign: 'center' },
  }),
);
