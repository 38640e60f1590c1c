/*
 * Sends one shared signal, through an emitter held in an atom, that tells its listeners to compare
 * the time again. The hook that runs the timer must be mounted somewhere, or listeners hear
 * nothing.
 */
import { atom, useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import { useAppState } from '@/core/hooks/useAppState';
import { minute } from '@/core/times';

/** Tells everything that shows whether an event is live to look again. */
interface FightsCheck {
  type: 'checkTime';
}

const checkTimeUpdate = minute;
const CHECK: FightsCheck = { type: 'checkTime' };

const fightsCheckTimerState = atom(createEventEmitter<FightsCheck>());

export function useFightsCheckTimerRun(): void {
  const { emit } = useAtomValue(fightsCheckTimerState);
  useEffect(() => {
    emit(CHECK);
    // The interval passes CHECK on to emit. Its first tick comes after a minute, hence the call
    // before it.
    const timer = setInterval(emit, checkTimeUpdate, CHECK);
    return () => clearInterval(timer);
  }, [emit]);
  // Who returns to the app is told at once and needn't wait for the next tick.
  useAppState({
    onChange: (status) => {
      if (status === 'active') emit(CHECK);
    },
  });
}

export function useFightsCheckTimerAddListener() {
  const { addListener } = useAtomValue(fightsCheckTimerState);
  return { addListener, checkTimeUpdate };
}
