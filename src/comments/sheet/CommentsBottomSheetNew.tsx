import { BottomSheetBackdrop, BottomSheetModal, type BottomSheetBackdropProps } from '@gorhom/bottom-sheet';
import { atom, useAtomValue } from 'jotai';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useBackHandler } from '@/core/hooks';
import { safeAreaState } from '@/core/shared/layout';
import { store } from '@/core/store';
import { keyboard } from '@/platform/keyboard';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { CommentsSheet } from './CommentsSheet';

type Props = {
  onClose: () => void;
  /** Of the post. */
  uuid: string;
  title: string;
};

const Backdrop = (props: BottomSheetBackdropProps) => (
  <BottomSheetBackdrop {...props} appearsOnIndex={0} disappearsOnIndex={-1} pressBehavior="close" />
);

/** The comments on a post, over the screen that shows it. */
export function CommentsBottomSheetNew({ onClose, uuid, title }: Props) {
  const styles = useThemeStyles(themeStyles);
  const { top } = useAtomValue(safeAreaState);
  const { height } = useWindowDimensions();
  const sheet = useRef<BottomSheetModal>(null);
  const isWriting = useRef(false);
  const highest = height - top - 12;

  /** The sheet still slides out when nobody holds it any more. */
  const [openState] = useState(() => atom(true));
  useEffect(() => {
    const current = sheet.current;
    current?.present();
    // Whoever writes gets the whole screen, until the keyboard goes.
    const subscription = keyboard.addListener('keyboardDidHide', () => {
      if (isWriting.current) requestAnimationFrame(() => sheet.current?.snapToIndex(0));
      isWriting.current = false;
    });
    return () => {
      subscription.remove();
      store.set(openState, false);
    };
  }, [openState]);

  useBackHandler(() => {
    onClose();
    return true;
  });

  const onWrite = useCallback(() => {
    isWriting.current = true;
    requestAnimationFrame(() => sheet.current?.snapToIndex(1));
  }, []);

  return (
    <BottomSheetModal
      ref={sheet}
      // A screen reader would take the whole sheet for one element.
      accessible={false}
      snapPoints={[Math.round(0.75 * height), highest]}
      enableDynamicSizing={false}
      enablePanDownToClose
      enableContentPanningGesture={false}
      backdropComponent={Backdrop}
      backgroundStyle={styles.background}
      handleIndicatorStyle={styles.handle}
      onDismiss={onClose}
    >
      <CommentsSheet uuid={uuid} title={title} highest={highest} openState={openState} onWrite={onWrite} />
    </BottomSheetModal>
  );
}

const themeStyles = createThemeStyles(({ background, dark, radius }) =>
  StyleSheet.create({
    background: { backgroundColor: background, borderTopLeftRadius: radius.xxxl, borderTopRightRadius: radius.xxxl },
    handle: {
      width: 40,
      height: 4,
      borderRadius: 2,
      backgroundColor: dark ? 'rgba(255,255,255,0.25)' : 'rgba(0,0,0,0.25)',
    },
  }),
);
