/*
 * Offers the gallery, the camera and, where the caller allows it, a removal, and carries out the
 * chosen one. A choice runs through `asked`, then through `whileBusy`, which shows the progress,
 * locks the sheet and logs a failure. The new address goes to the caller's `onPhoto`, and it is
 * the caller who closes the sheet after a success. Leaving aborts the signal of the work that was
 * started last.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonTitle, ButtonTitleDanger, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { Modal } from '@/components/Modal';
import { ProcessingDots } from '@/components/processing';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { errorText, logLine } from '@/core/crashLog';
import { useProcessingRun } from '@/core/processing';
import { asked, type Asker } from '@/core/shared/asked';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { answerPatience } from '@/core/times';
import { cameraPermissions, galleryPermissions } from '@/core/utils';
import { compressPicture, pickPicture, type PictureSource } from '@/platform/pictures';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { opacify } from '@/theme/colour';
import { useUploadPhoto } from './useUploadPhoto';

const MAX_SIZE = 512;

type UploadImageProps = {
  fileName: string;
  /** Gets the address of the new photo. */
  onPhoto: (me: Asker, url: string) => Promise<void>;
  /** Runs after a removal; without it there is nothing to remove. */
  onPhotoRemove?: (me: Asker) => void;
  onPressOutside: () => void;
};

/** Asks where a new photo comes from, uploads it or removes the old one. */
export function UploadImage({ fileName, onPhoto, onPhotoRemove, onPressOutside }: UploadImageProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { run } = useProcessingRun();
  const { onUploadPhoto, onRemovePhoto } = useUploadPhoto();
  // Busy lasts until the work has ended, locked at most until `answerPatience` has passed. In
  // between, the sheet can be left but no second upload or removal can be started.
  const [isBusy, setBusy] = useState(false);
  const [isLocked, setLocked] = useState(false);
  // A ref, because `leave` needs the controller of the running work and a change of it needs no
  // new render.
  const cancelled = useRef<AbortController>(undefined);

  // Runs one piece of work and never rejects because of it: a failure is logged under `label`, the
  // sheet stays open and its buttons work again.
  async function whileBusy(name: TextKey, label: string, work: (signal: AbortSignal) => Promise<void>) {
    const task = run(t(name));
    // May run twice, by the timer and again after the work, so both of its steps have to bear
    // repeating.
    const unlock = () => {
      task.stop();
      setLocked(false);
    };
    cancelled.current = new AbortController();
    setBusy(true);
    setLocked(true);
    // Who waits for long may leave.
    const timer = setTimeout(unlock, answerPatience);
    await work(cancelled.current.signal).catch((error: unknown) => logLine(`${label} ${errorText(error)}`));
    // Without this the timer of a finished upload could unlock the sheet in the middle of the next
    // one.
    clearTimeout(timer);
    unlock();
    setBusy(false);
  }

  const leave = () => {
    cancelled.current?.abort();
    onPressOutside();
  };

  const upload = (source: PictureSource) =>
    asked(async (me) => {
      await (source === 'gallery' ? galleryPermissions : cameraPermissions).request();
      // A failed pick becomes undefined and ends here quietly, before anything is locked or shown
      // as busy.
      const picture = await me.after(pickPicture(source).catch(() => undefined));
      if (!picture) return;
      await whileBusy('uploadImage.upload', 'onUploadImage', async (signal) => {
        // The picture is made smaller before it is sent, and within `whileBusy`, so that the dots
        // cover this step too.
        const file = await me.after(compressPicture(picture, MAX_SIZE));
        const { url } = await me.after(onUploadPhoto(me, fileName, file, signal));
        if (url) await onPhoto(me, url);
      });
    });

  const remove = () =>
    asked((me) =>
      whileBusy('uploadImage.remove', 'onRemoveImage', async () => {
        // If the file can't be removed this throws, and `onPhotoRemove` isn't called, so the
        // record keeps its photo.
        await me.after(onRemovePhoto(me, fileName));
        onPhotoRemove?.(me);
      }),
    );

  const shared = { disabled: isBusy, style: styles.button };
  return (
    <Modal testID="upload_image_modal" role="alert" style={styles.backdrop} locked={isLocked} onPressOutside={leave}>
      <Card {...testBox('upload_image_actions')} cardTop cardBottom style={styles.card}>
        <ButtonTitle {...shared} title={t('uploadImage.uploadNewPhoto')} onPress={() => upload('gallery')} />
        <ButtonTitle {...shared} title={t('uploadImage.takeAPhoto')} onPress={() => upload('camera')} />
        {onPhotoRemove ? <ButtonTitleDanger {...shared} title={t('uploadImage.removePhoto')} onPress={remove} /> : null}
        <View style={styles.gap}>{isBusy ? <ProcessingDots /> : null}</View>
        <ButtonTitleSecondary
          disabled={isLocked}
          style={styles.button}
          title={t('uploadImage.cancel')}
          onPress={leave}
        />
      </Card>
      <SafeAreaBottomInset />
    </Modal>
  );
}

const themeStyles = createThemeStyles(({ card, space }) =>
  StyleSheet.create({
    backdrop: { backgroundColor: opacify(card, 0.9), justifyContent: 'flex-end' },
    card: { gap: space.lg },
    button: { justifyContent: 'center' },
    gap: { height: space.md, alignItems: 'center', justifyContent: 'center' },
  }),
);
