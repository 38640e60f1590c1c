import { useIsFocused } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import type { ComponentProps } from 'react';
import { useSendLock } from '@/account/useSendLock';
import { InputFixedProvider } from '@/components/InputFixed';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import type { CommentCollection } from '@/services/records';
import { useCommentsDisabled } from '../thread/useCommentsDisabled';
import { SendLock } from './SendLock';
import { getRootInputId } from './inputIds';

type ProviderProps = ComponentProps<typeof InputFixedProvider>;
type Props = Pick<ProviderProps, 'children' | 'withContainer' | 'containerStyle'> & {
  /** Of the screen or sheet, which has an input of its own. */
  name: string;
  uuid: string;
  commentsCollection: CommentCollection;
  /** For a sheet, which is no screen. */
  forceFocused?: boolean;
};

/** The docked input of a screen with comments. */
export function CommentsInputFixedProvider({ name, uuid, commentsCollection, forceFocused, ...props }: Props) {
  const isFocused = useIsFocused();
  const userId = useAtomValue(userAuthDocIdSelect);
  const lockEnd = useSendLock();
  const { isCommentsDisabled, isCommentsLock } = useCommentsDisabled();
  return (
    <InputFixedProvider
      {...props}
      // What somebody has written is nobody else's.
      identifier={`${name}-${uuid}-${userId}`}
      defaultInputId={getRootInputId({ collection: commentsCollection, idCollection: uuid })}
      focused={forceFocused ?? isFocused}
      disabled={isCommentsDisabled || isCommentsLock}
      lockSend={lockEnd !== null}
      LockSendElement={SendLock}
    />
  );
}
