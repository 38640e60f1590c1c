/** How far the finger or the wheel has to pull before letting go refreshes. */
export const PULL_DISTANCE = 72;
const FINGER_FOLLOW = 0.5;
const WHEEL_FOLLOW = 0.25;
const SLOP = 8;
const WHEEL_GAP = 200;

/** Turns a finger that started at the top of a list into the distance pulled. */
export function createTouchPull(x: number, y: number) {
  let state: 'undecided' | 'pulling' | 'elsewhere' = 'undecided';
  return {
    /** The distance pulled, or none while the touch belongs to the list. */
    move(nextX: number, nextY: number, atTop: boolean): number | undefined {
      const down = nextY - y;
      if (state === 'undecided') {
        if (Math.max(Math.abs(down), Math.abs(nextX - x)) < SLOP) return undefined;
        state = atTop && down > Math.abs(nextX - x) ? 'pulling' : 'elsewhere';
      }
      return state === 'pulling' ? Math.max(0, down * FINGER_FOLLOW) : undefined;
    },
  };
}

/**
 * Turns wheel steps into the distance pulled. Only a turn of the wheel that
 * begins at the top counts, so that a list flung upwards doesn't refresh, and
 * it counts once.
 */
export function createWheelPull() {
  let last = -Infinity;
  let pulled = 0;
  let counts = false;
  return {
    move(deltaY: number, time: number, atTop: boolean): number | undefined {
      if (time - last > WHEEL_GAP) {
        counts = atTop;
        pulled = 0;
      }
      last = time;
      if (!counts || !atTop) return undefined;
      pulled = Math.max(0, pulled - deltaY * WHEEL_FOLLOW);
      return pulled;
    },
    /** Ignores the rest of this turn. */
    done() {
      counts = false;
    },
    gap: WHEEL_GAP,
  };
}
