import type { ComponentProps } from 'react';
import { H1 } from '@/theme/texts/texts';

/** A screen's title: a line that gets smaller before it loses its end. */
export function TitleText(props: ComponentProps<typeof H1>) {
  return <H1 role="heading" numberOfLines={1} maxFontSizeMultiplier={1.3} adjustsFontSizeToFit {...props} />;
}
