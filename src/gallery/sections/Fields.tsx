/*
 * Renders gallery samples of text inputs, round photos and a modal dialog. The inputs and photos
 * take fixed props and keep no state here. The dialog lives in its own component, so opening or
 * closing it re-renders that part and not the rest of the page.
 */
import { useState } from 'react';
import { ButtonTitle } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { Flex } from '@/components/Flex';
import { Input } from '@/components/Input';
import { Modal } from '@/components/Modal';
import { PhotoRound } from '@/components/PhotoRound';
import { BodyText, H3, SmallText } from '@/theme/texts/texts';

/**
 * Each size also serves as the React key of its photo, so the values must stay distinct.
 */
const SIZES = [28, 32, 40, 56];

function Dialog() {
  const [isOpen, setIsOpen] = useState(false);
  // Shown on the page so that one way out of the dialog can be seen to count as one closing.
  const [closes, setCloses] = useState(0);
  // The Done button and a press outside share this, so both count and hide alike.
  const close = () => {
    // The updater form adds to the latest value, even when two calls come before the next render.
    setCloses((value) => value + 1);
    setIsOpen(false);
  };
  return (
    <>
      <ButtonTitle title="Open the dialog" onPress={() => setIsOpen(true)} />
      <SmallText testID="closes">Closed: {closes}</SmallText>
      <Modal visible={isOpen} animationType="fade" style={{ backgroundColor: '#0008' }} onPressOutside={close}>
        <Card>
          <Flex gap={16}>
            <H3>Dialog</H3>
            <BodyText>A press outside, the back button and Escape close it.</BodyText>
            <Input placeholder="Your name" style={{ flex: undefined }} />
            <ButtonTitle title="Done" onPress={close} />
          </Flex>
        </Card>
      </Modal>
    </>
  );
}

/**
 * After the four sizes, the row of photos ends with a name that starts with an accented letter and
 * a photo without a name.
 */
export default function Fields() {
  return (
    <>
      <SplitWithTitle title="Text fields" />
      <Card>
        <Flex gap={8}>
          <Input placeholder="Write a comment..." testID="field" />
          <Input defaultValue="Some text" />
          <Input placeholder="Several lines" multiline numberOfLines={3} style={{ lineHeight: 20 }} />
        </Flex>
      </Card>
      <SplitWithTitle title="Avatars" />
      <Card>
        <Flex gap={12} direction="row" style={{ alignItems: 'center' }}>
          {SIZES.map((size) => (
            <PhotoRound key={size} name="marta" size={size} />
          ))}
          <PhotoRound name="Élodie" size={56} />
          <PhotoRound size={56} />
        </Flex>
      </Card>
      <SplitWithTitle title="Dialog" />
      <Card>
        <Flex gap={8}>
          <Dialog />
        </Flex>
      </Card>
    </>
  );
}
