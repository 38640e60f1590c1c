import { useUser } from './useUser';
import { useUserPublic } from './useUserPublic';

/** Keeps the signed-in user's records for as long as the app runs. */
export function AccountUpkeep(): null {
  useUser();
  useUserPublic();
  return null;
}
