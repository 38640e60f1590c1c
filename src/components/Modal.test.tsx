/*
 * Closes the dialog by a press beside its content and by the Escape key, and counts handler calls.
 * The cases differ in which handlers are given, and in whether the dialog is locked or shown
 * again.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { Modal, type ModalProps } from './Modal';

const show = (props: ModalProps) => (
  <Modal animationType="none" {...props}>
    <Text>content</Text>
  </Modal>
);

/**
 * The pressable backdrop is drawn just before the children, so it is the content's previous
 * sibling.
 */
const pressOutside = () => fireEvent.click(screen.getByText('content').previousElementSibling!);
const pressBack = () => fireEvent.keyUp(document, { key: 'Escape' });

test('however it is closed, one handler runs once a showing', () => {
  const onPressOutside = jest.fn();
  const { rerender } = render(show({ visible: true, onPressOutside }));
  fireEvent.click(screen.getByText('content'));
  expect(onPressOutside).not.toHaveBeenCalled();

  pressOutside();
  pressBack();
  expect(onPressOutside).toHaveBeenCalledTimes(1);

  // Only a change of visible from false to true starts a new showing; drawing again with true
  // would leave the dialog closed to handlers.
  rerender(show({ visible: false, onPressOutside }));
  rerender(show({ visible: true, onPressOutside }));
  pressBack();
  expect(onPressOutside).toHaveBeenCalledTimes(2);
});

test('a way to close that has no handler still ends the showing', () => {
  const onRequestClose = jest.fn();
  render(show({ onRequestClose }));
  pressOutside();
  pressBack();
  // The press outside found no handler but used up the showing, so Escape comes too late.
  expect(onRequestClose).not.toHaveBeenCalled();
});

test('a locked dialog stays, and closes as usual afterwards', () => {
  const onPressOutside = jest.fn();
  const { rerender } = render(show({ onPressOutside, locked: true }));
  pressOutside();
  pressBack();
  expect(onPressOutside).not.toHaveBeenCalled();
  rerender(show({ onPressOutside }));
  pressBack();
  expect(onPressOutside).toHaveBeenCalledTimes(1);
});
