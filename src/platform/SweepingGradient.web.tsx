import type { SweepingGradientProps } from './SweepingGradient';

export type { SweepingGradientProps } from './SweepingGradient';

const SWEEP = {
  dur: '1s',
  repeatCount: 'indefinite',
  calcMode: 'spline',
  keyTimes: '0;1',
  // Quadratic ease-in-out.
  keySplines: '0.455 0.03 0.515 0.955',
} as const;

/** The browser moves the band by itself: a screen full of skeletons costs no script while it loads. */
export function SweepingGradient({ id, base, band, isResting }: SweepingGradientProps) {
  return (
    <linearGradient id={id} x1="-100%" x2="0%" y1="0" y2="0">
      {isResting ? null : (
        <>
          <animate attributeName="x1" values="-100%;100%" {...SWEEP} />
          <animate attributeName="x2" values="0%;200%" {...SWEEP} />
        </>
      )}
      <stop offset="0" stopColor={base} />
      <stop offset="0.5" stopColor={band} />
      <stop offset="1" stopColor={base} />
    </linearGradient>
  );
}
