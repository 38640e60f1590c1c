import appsFlyer from 'react-native-appsflyer';
import type { Attribution } from './types/attribution';

export type * from './types/attribution';
export const attribution: Attribution = appsFlyer;
