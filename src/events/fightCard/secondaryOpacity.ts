import type { Theme } from '@/theme';

/** Of texts that step back; white on a bright card has less contrast to give. */
export const secondaryOpacity = ({ id }: Pick<Theme, 'id'>): number => (id === 'light' || id === 'dark' ? 0.65 : 0.85);
