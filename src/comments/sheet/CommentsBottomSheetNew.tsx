import {
  BottomSheetBackdrop,
  BottomSheetHandle,
  BottomSheetModal,
  useBottomSheet,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  type BottomSheetHandleProps,
} from '@gorhom/bottom-sheet';
import { atom, useAtomValue } from 'jotai';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSheetAbove } from '@/components/screens/BelowSheets';
import { useBackHandler } from '@/core/hooks';
import { safeAreaState } from '@/core/shared/layout';
import { useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { recountComments } from '@/likes/state';
import { keyboard } from '@/platform/keyboard';
import { spokenPress } from '@/platform/spokenPress';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { CommentsSheet } from './CommentsSheet';

type Props = {
  onClose: () => void;
  /** Of the post. */
  uuid: string;
  title: string;
  /** Leads back to what opened it. */
  returnFocus: () => void;
};

/** The handle closes the sheet for those who hear it: the middle of the backdrop, where they would press, lies under it. */
const Backdrop = (props: BottomSheetBackdropProps) => (
  <BottomSheetBackdrop {...props} {...UNSPOKEN} appearsOnIndex={0} disappearsOnIndex={-1} pressBehavior="close" />
);

const Background = ({ pointerEvents, style }: BottomSheetBackgroundProps) => (
  <View pointerEvents={pointerEvents} style={style} />
);

function Handle(props: BottomSheetHandleProps) {
  const t = useTranslate();
  const { close } = useBottomSheet();
  return (
    <View {...spokenPress(close)} aria-label={t('chat.action.close')}>
      <BottomSheetHandle {...props} {...UNSPOKEN} />
    </View>
  );
}

/** The comments on a post, over the screen that shows it. */
export function CommentsBottomSheetNew({ onClose, uuid, title, returnFocus }: Props) {
  const styles = useThemeStyles(themeStyles);
  const { top } = useAtomValue(safeAreaState);
  const { height } = useWindowDimensions();
  const sheet = useRef<BottomSheetModal>(null);
  const isWriting = useRef(false);
  const highest = height - top - 12;
  useSheetAbove(returnFocus);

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
      // Others may have written while it was open.
      recountComments();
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
      {...UNSPOKEN}
      snapPoints={[Math.round(0.75 * height), highest]}
      enableDynamicSizing={false}
      enablePanDownToClose
      enableContentPanningGesture={false}
      backdropComponent={Backdrop}
      backgroundComponent={Background}
      handleComponent={Handle}
      backgroundStyle={styles.background}
      handleIndicatorStyle={styles.handle}
      onDismiss={onClose}
    >
      <CommentsSheet uuid={uuid} title={title} highest={highest} openState={openState} onWrite={onWrite} />
    </BottomSheetModal>
  );
}

/** The library's own names are English. */
const UNSPOKEN = {
  accessible: false,
  accessibilityRole: null,
  accessibilityLabel: null,
  accessibilityHint: null,
} as const;

const themeStyles = createThemeStyles(({ background, id, radius }) =>
  StyleSheet.create({
    background: { backgroundColor: background, borderTopLeftRadius: radius.xxxl, borderTopRightRadius: radius.xxxl },
    handle: {
      width: 40,
      height: 4,
      borderRadius: 2,
      backgroundColor: id === 'light' ? 'rgba(0,0,0,0.25)' : 'rgba(255,255,255,0.25)',
    },
  }),
);
