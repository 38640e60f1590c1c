/*
 * Reads the cache setting into local state on mount, and an effect writes it back then and after
 * each flip.
 */
import { useEffect, useState } from 'react';
import { api } from '@/services/api';
import { Toggle } from './Toggle';

export function ToggleCache() {
  const [isOn, setOn] = useState(api.getCacheTurn);
  useEffect(() => api.setCacheTurn(isOn), [isOn]);
  return <Toggle title="Enable Cache" toggle={isOn} onChange={setOn} />;
}
