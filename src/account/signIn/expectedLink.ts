import { getNumber, persistedStore, setValue } from '@/core/persisted';
import { day } from '@/core/times';

const KEY = 'magicLinkRequestedAt';

export const expectMagicLink = (): void => setValue(KEY, Date.now());
export const forgetMagicLink = (): void => persistedStore.delete(KEY);

/** This device asked for a link lately. Anybody can send one, and it would open the sender's account. */
export const isMagicLinkExpected = (): boolean => Date.now() - (getNumber(KEY) ?? 0) < day;
