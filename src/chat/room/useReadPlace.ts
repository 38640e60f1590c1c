import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useRef } from 'react';
import { useIsSeen } from '@/core/hooks';
import type { HowFar } from '@/services/talk/liveList/readers';
import type { RoomMessage } from './roomMessages';

/**
 * Tells a room how far up its messages are read. Who is at the end holds none; who turns to another screen holds those
 * that they have left, however the list moves there.
 */
export function useReadPlace(list: RefObject<LegendListRef | null>, addReader: (howFar: HowFar) => () => void): void {
  const isSeen = useIsSeen();
  const left = useRef<number>(undefined);
  useEffect(() => {
    const findPlace: HowFar = () => {
      const { data, start, isAtEnd } = list.current?.getState() ?? {};
      return isAtEnd ? undefined : (data as RoomMessage[] | undefined)?.[start ?? -1]?.created_at;
    };
    const end = addReader(isSeen ? findPlace : () => left.current);
    return () => {
      if (isSeen) left.current = findPlace();
      end();
    };
  }, [isSeen, list, addReader]);
}
