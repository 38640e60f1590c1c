import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { hasNewsPlace, NewsPlace } from '../newsPlaces';

/** The comments of a post in a sheet, which closes when the screen is left. */
export function useCommentsSheet({ uuid, title }: { uuid: string; title: string }) {
  const [isOpen, setOpen] = useState(false);
  // Most sheets are never opened.
  const [wasOpen, setWasOpen] = useState(false);
  const onClose = useCallback(() => setOpen(false), []);
  const onPressComments = useCallback(() => {
    setWasOpen(true);
    setOpen(true);
  }, []);
  useFocusEffect(useCallback(() => onClose, [onClose]));
  return {
    onPressComments: hasNewsPlace('commentsSheet') ? onPressComments : undefined,
    commentsSheet:
      wasOpen && uuid ? (
        <NewsPlace name="commentsSheet" visible={isOpen} onClose={onClose} uuid={uuid} title={title} />
      ) : null,
  };
}
