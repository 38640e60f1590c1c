import * as client from './localServices/functions';
import type { FunctionsSdk } from './types/functions';

export type * from './types/functions';
export const { getFunctions, httpsCallable }: FunctionsSdk = client;
