/*
 * Gives a watch request a mounted place to run in, since the actions come from a hook. The action
 * starts in an effect; once it has settled, the request ends if no video is open here, or else
 * when the modal is closed.
 */
import { useEffect, useState } from 'react';
import { useLatest } from '@/core/hooks';
import type { FightEvent } from '@/services/records';
import { FightYoutubeModal } from '../FightYoutubeModal';
import { useControls } from '../useControls';
import type { WatchKind } from './videos';

export type WatchRequest = { fight: FightEvent; kind: WatchKind };

/**
 * Names the control for each kind; a new WatchKind needs an entry here.
 */
const ACTIONS = {
  full: 'onWatchFullFight',
  full_card: 'onWatchFullCardHighlight',
  highlights: 'onWatchHighlights',
} as const;

/** Runs one watch action as the event's page would, then says that it is over. */
export function WatchRequestHost({ request: { fight, kind }, onDone }: { request: WatchRequest; onDone: () => void }) {
  const controls = useControls(fight);
  const { watchYoutube, onCloseWatchYoutube } = controls;
  const [isRun, setIsRun] = useState(false);
  const latest = useLatest({ run: controls[ACTIONS[kind]], onDone });

  useEffect(() => {
    let frame: number | undefined;
    let isGone = false;
    const end = () => {
      // A frame later the video that the action asked for is known.
      if (!isGone) frame = requestAnimationFrame(() => setIsRun(true));
    };
    // A failed action ends the request too, otherwise it would stay open for good.
    latest.run().then(end, end);
    return () => {
      // Covers an action that settles after unmounting, when there is no frame to cancel yet.
      isGone = true;
      if (frame !== undefined) cancelAnimationFrame(frame);
    };
  }, [latest]);

  const isOver = isRun && !watchYoutube;
  useEffect(() => {
    if (isOver) latest.onDone();
  }, [isOver, latest]);

  return (
    <FightYoutubeModal
      visible={watchYoutube !== null}
      title={watchYoutube?.title}
      url={watchYoutube?.url}
      onPressOutside={() => {
        onCloseWatchYoutube();
        // Ends the request right away, even if the frame that sets isRun is still to come.
        onDone();
      }}
    />
  );
}
