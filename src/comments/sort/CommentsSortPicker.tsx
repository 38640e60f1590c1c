import type { CommentsSortType } from '../state';

export function CommentsSortPicker(_props: { value: CommentsSortType; onChange: (value: CommentsSortType) => void }) {
  return null;
}
