/*
 * Picks one bar from the loaded list and tries to show its address on the device. The index lives
 * in state, so the check and the heading both speak of the bar picked in the current render. A
 * failure is told twice: briefly in an alert, and in full in the line under the name.
 */
import { useState } from 'react';
import { ButtonTitle } from '@/components/buttons';
import { ProcessingDots } from '@/components/processing';
import { showLocation } from '@/core/utils';
import { Alert } from '@/platform/alert';
import { useGetBars } from '@/services/lists';
import { testID, useTheme } from '@/theme';
import { getAccentText } from '@/theme/accent';
import { H2 } from '@/theme/texts';
import { CardColumn } from '../cards/CardColumn';
import { toJson } from '../cards/toJson';
import { ErrorLine } from './ErrorLine';

/** Whether the device has something that leads to a place. */
export function LocationCheck() {
  const color = getAccentText(useTheme().theme);
  const { isLoading, data } = useGetBars();
  const [index, setIndex] = useState(0);
  const [error, setError] = useState('');
  if (isLoading) return <ProcessingDots />;
  // A request that ended without data counts as an empty list, and the card body then stays blank.
  const places = data?.data ?? [];
  if (places.length === 0) return null;

  const place = places[index]?.attributes;
  const check = async () => {
    if (!place) return;
    try {
      await showLocation(place.address);
    } catch (failure) {
      const { message } = failure as Error;
      Alert.alert(`Not can location ${place.name}`, toJson(message));
      // An Error's own message is not enumerable, so the spread alone would lose it; the spread
      // adds fields such as a code.
      setError(toJson({ message, ...(failure as object) }));
    }
  };

  return (
    <CardColumn>
      <H2 {...testID('admin_location', place?.name ?? undefined)} style={{ color }}>
        {place?.name}
      </H2>
      <ErrorLine text={error} />
      <ButtonTitle title="Check location" onPress={check} />
      <ButtonTitle alt title="Random location" onPress={() => setIndex(Math.floor(Math.random() * places.length))} />
    </CardColumn>
  );
}
