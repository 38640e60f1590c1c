import type { ReactNode } from 'react';
import { useShowPerformanceComponent, type ShowPerformanceOptions } from '@/core/hooks/useShowPerformanceComponent';

type Props = ShowPerformanceOptions & { children: ReactNode; placeholder?: ReactNode };

/** Draws heavy content some frames later than the screen around it. */
export function ShowPerformanceComponent({ children, placeholder = null, ...options }: Props) {
  return useShowPerformanceComponent(options).show ? children : placeholder;
}
