import '../keptCalls';
import { useEnsureAppAccount } from './useEnsureAppAccount';
import { useEnsureDeviceSync } from './useEnsureDeviceSync';
import { useUser } from './useUser';
import { useUserPublic } from './useUserPublic';

/** Keeps the signed-in user's records, and this device with the account, for as long as the app runs. */
export function AccountUpkeep(): null {
  useUser();
  useUserPublic();
  useEnsureAppAccount();
  useEnsureDeviceSync();
  return null;
}
