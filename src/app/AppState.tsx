import { useGetDivisions, useGetNetworks } from '@/services/lists';

/** Keeps the app-wide lists loaded, whatever screen is shown. */
export function AppState(): null {
  useGetNetworks();
  useGetDivisions();
  return null;
}
