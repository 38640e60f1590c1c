/*
 * Reads the current user from shared state and draws a round photo; without a photo, `PhotoRound`
 * gets only the name.
 */
import { useAtomValue } from 'jotai';
import { userPublicSelect } from '@/core/shared/userState';
import { PhotoRound } from '../PhotoRound';

const SIZE = 32;

/** The signed-in user beside the field. */
export function OwnPhoto() {
  const { name, photo } = useAtomValue(userPublicSelect);
  return <PhotoRound name={name ?? ''} source={photo ? { uri: photo } : undefined} size={SIZE} />;
}
