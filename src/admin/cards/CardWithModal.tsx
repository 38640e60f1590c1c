/*
 * Shows a card whose title opens a window over the screen, with a heading, a round close button
 * and scrolling content. One visibility flag drives both the word on the card and the modal. The
 * children are handed to the modal whether it is open or not.
 */
import { useAtomValue } from 'jotai';
import { useState, type ComponentProps } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { ButtonRound } from '@/components/buttons';
import { Card } from '@/components/Card';
import { Modal } from '@/components/Modal';
import { safeAreaState } from '@/core/shared/layout';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { getAccentText } from '@/theme/accent';
import { icons } from '@/theme/icons';
import { BodyText, H2 } from '@/theme/texts';
import { cardId } from './cardId';

/** A card that opens what it holds over the whole screen. */
export function CardWithModal({ title, children, ...props }: ComponentProps<typeof Card> & { title: string }) {
  const styles = useThemeStyles(themeStyles);
  // The insets become margins of the window, which keeps its head and its end clear of the notch
  // and the system bars while the backdrop still reaches the edges.
  const { top, bottom } = useAtomValue(safeAreaState);
  const [isVisible, setVisible] = useState(false);
  // Shared by the round button and a press outside the window; the title toggles instead.
  const close = () => setVisible(false);
  return (
    <Card {...props}>
      <TouchableOpacity
        {...testID(cardId(title), title)}
        accessibilityRole="button"
        aria-expanded={isVisible}
        onPress={() => setVisible(!isVisible)}
        style={styles.touch}
      >
        <BodyText style={styles.title}>{title}</BodyText>
        <H2>{isVisible ? 'Close' : 'Open'}</H2>
      </TouchableOpacity>
      <Modal visible={isVisible} onPressOutside={close} style={styles.backdrop}>
        <Card style={[styles.window, { marginTop: top, marginBottom: bottom }]}>
          <View style={styles.head}>
            <BodyText style={styles.heading}>{title}</BodyText>
            <ButtonRound
              alt
              Icon={icons.Close}
              icon={CLOSE_ICON}
              sizeButton={36}
              accessibilityLabel="Close"
              onPress={close}
            />
          </View>
          <ScrollView
            showsVerticalScrollIndicator
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.content}
          >
            {children}
          </ScrollView>
        </Card>
      </Modal>
    </Card>
  );
}

/**
 * Kept outside the component, so every render passes the same object. At 14 in a button of 36, the
 * icon has 11 to spare on each side when centred.
 */
const CLOSE_ICON = { widthIcon: 14, heightIcon: 14 };

const themeStyles = createThemeStyles((theme) => {
  const { space } = theme;
  // The negative margin of `touch` undoes the card's padding, and its own padding puts the space
  // back, so the touch area grows without moving the text. `flexGrow` lets short content fill the
  // window, while longer content still scrolls.
  return StyleSheet.create({
    touch: { margin: -space.xl, padding: space.xl },
    title: { color: getAccentText(theme) },
    backdrop: { backgroundColor: '#000000AA' },
    window: { flex: 1 },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: space.md },
    heading: { opacity: 0.6 },
    content: { flexGrow: 1 },
  });
});
