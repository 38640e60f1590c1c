/*
 * One button for both halves of an edit: a pencil that starts it and, while the draft is open, a
 * check that ends it.
 */
import { ButtonRound } from '@/components/buttons';
import { testID } from '@/theme';
import { icons } from '@/theme/icons';
import type { Draft } from './useDraft';

type EditButtonProps = { id: string; label: string; draft: Draft; size: number };

/** Opens a text for its owner, and saves it. */
export function EditButton({ id, label, draft: { isEditing, toggle }, size }: EditButtonProps) {
  // At size 40 the icon is 18 and hitSlop is 4 a side, which makes a touch area of 48.
  const iconSize = Math.round(size * 0.45);
  return (
    <ButtonRound
      {...testID(id, label)}
      aria-expanded={isEditing}
      alt={!isEditing}
      Icon={isEditing ? icons.Check : icons.Pencil}
      icon={{ widthIcon: iconSize, heightIcon: iconSize }}
      sizeButton={size}
      hitSlop={(48 - size) / 2}
      onPress={toggle}
    />
  );
}
