/*
 * Shows an address with an optional pin, whether it comes as ready text or as parts for
 * addressFormat.
 */
import { addressFormat } from '@/core/utils';
import { FightIconText } from '@/events/FightIconText';
import type { PlaceAddress } from '@/services/records';
import { testBox } from '@/theme';
import { icons } from '@/theme/icons';

type BarAddressProps = { address?: PlaceAddress | string | null; icon?: boolean; numberOfLines?: number };

export function BarAddress({ address, icon = false, numberOfLines = 2 }: BarAddressProps) {
  // Null, undefined and an empty string all render nothing, so callers can pass what they have.
  if (!address) return null;
  const text = typeof address === 'string' ? address : addressFormat(address);
  return (
    <FightIconText
      {...testBox('bar_address', text)}
      Icon={icon ? icons.Pin : undefined}
      text={text}
      numberOfLines={numberOfLines}
    />
  );
}
