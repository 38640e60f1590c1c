/*
 * Draws one system dialog in a modal, as an alert, a sheet or a page, depending on `look`. The
 * title and the content scroll together, and the buttons stay below them. A pressed button and a
 * touch beside the card both end in `systemUi.answer`, the latter only if the dialog is
 * cancelable. The platform's close request goes to the back handler instead. Nothing is kept here:
 * whether the dialog is open comes in as a prop.
 */
import { Modal, ScrollView, StyleSheet, Text, View } from 'react-native';
import { backHandler } from '../backHandler';
import { os } from '../os';
import type { SystemDialog } from '../types/device';
import { useSystemColours } from './look';
import { SystemButtons } from './SystemButtons';
import { SystemContent } from './SystemContent';
import { systemUi } from './systemUi';

/**
 * `dialog` is needed even when `isOpen` is false, as its content is still drawn while the modal
 * fades or slides out.
 */
type Props = { dialog: SystemDialog; isOpen: boolean; onClosed: () => void };

/** One dialog over everything else, modals of the app included. */
export function DialogFrame({ dialog, isOpen, onClosed }: Props) {
  const colours = useSystemColours();
  const { look, title, buttons, isCancelable } = dialog;
  const isAlert = look === 'alert';
  // A button passes its place in `buttons`; the backdrop passes nothing, so that `index` is
  // undefined.
  const answer = (index?: number) => systemUi.answer(dialog, index);
  // A dialog that fades out still gets the key, which then is for what lies below.
  const goBack = () => void backHandler.press();

  return (
    <Modal
      transparent
      visible={isOpen}
      animationType={isAlert ? 'fade' : 'slide'}
      onRequestClose={goBack}
      onDismiss={onClosed}
    >
      <View style={[styles.screen, styles[`${look}Screen`]]}>
        <View
          aria-hidden
          style={[StyleSheet.absoluteFill, look !== 'page' && styles.shade]}
          onStartShouldSetResponder={() => true}
          onResponderRelease={() => isCancelable && answer()}
        />
        <View
          role={isAlert ? 'alertdialog' : 'dialog'}
          aria-modal
          aria-label={title}
          testID="system_dialog"
          style={[styles.card, styles[look], { backgroundColor: look === 'page' ? colours.page : colours.surface }]}
        >
          <ScrollView style={styles.scroll} contentContainerStyle={[styles.content, isAlert && styles.alertContent]}>
            <Text
              role="heading"
              style={[styles.title, { color: colours.text }, isAlert && os === 'ios' && styles.centred]}
            >
              {title}
            </Text>
            <SystemContent dialog={dialog} colours={colours} />
          </ScrollView>
          <SystemButtons buttons={buttons} colours={colours} isStacked={!isAlert} onPress={answer} />
        </View>
      </View>
    </Modal>
  );
}

/**
 * Two keys are built from the look: `sheet` picks `sheetScreen` for the surroundings and `sheet`
 * for the card. A new look needs both, even if one is empty like `pageScreen`.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  alertScreen: { alignItems: 'center', justifyContent: 'center', padding: 32 },
  sheetScreen: { alignItems: 'center', justifyContent: 'flex-end', paddingTop: 48 },
  pageScreen: {},
  shade: { backgroundColor: '#00000073' },
  card: { overflow: 'hidden', maxHeight: '100%' },
  alert: { width: os === 'ios' ? 290 : 320, maxWidth: '100%', borderRadius: os === 'ios' ? 16 : 28 },
  sheet: { width: '100%', maxWidth: 560, borderTopLeftRadius: 20, borderTopRightRadius: 20, paddingBottom: 12 },
  page: { flex: 1, paddingTop: 32, paddingBottom: 12 },
  scroll: { flexShrink: 1, flexGrow: 1 },
  content: { padding: 20, gap: 8 },
  alertContent: { padding: os === 'ios' ? 20 : 24 },
  title: { fontSize: 19, lineHeight: 25, fontWeight: '600' },
  centred: { textAlign: 'center', fontSize: 17, lineHeight: 22 },
});
