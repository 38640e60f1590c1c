/*
 * Tests useBar by recording its outside effects in one list, so their order is checked along with
 * their presence. Analytics, bar reports and openURL are mocked, while showLocation runs for real
 * and ends in the mocked openURL.
 */
import { renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { AdContext } from '@/core/shared/adContext';
import { analyticsService } from '@/platform/analytics';
import * as linking from '@/platform/linking';
import { api } from '@/services/api';
import type { BarsData } from '@/services/records';
import { samplePlace } from '@/testing/samplePlace';
import { useBar } from './useBar';

let done: string[];
/**
 * When false, tel: links are rejected before they are recorded.
 */
let isDialling: boolean;

beforeEach(() => {
  done = [];
  isDialling = true;
  // The prefix tells a report from the analytics entry of the same name: one call leaves both
  // bar_call and report bar_call.
  const logEvent = ({ event_type: type }: { event_type: string }) => void done.push(`report ${type}`);
  jest.spyOn(api, 'useBarAnalytics').mockReturnValue({ logEvent });
  jest.spyOn(analyticsService, 'logEvent').mockImplementation(async (name) => void done.push(name));
  jest.spyOn(linking, 'openURL').mockImplementation(async (url) => {
    if (url.startsWith('tel:') && !isDialling) throw new Error('No dialler');
    done.push(url.replace(/^.*\/maps/, ''));
  });
});
afterEach(() => jest.restoreAllMocks());

const ads = {
  isAd: true,
  ad: { show() {}, showByAction() {} },
  // Records the key alone; the second argument that useBar passes is not checked.
  setIsBackAction: (key?: string) => done.push(`ad ${key}`),
};
const wrapper = ({ children }: PropsWithChildren) => <AdContext value={ads}>{children}</AdContext>;
const mount = (fields: Partial<BarsData['attributes']>) =>
  renderHook(() => useBar(samplePlace(1, 0.5, fields).attributes), { wrapper }).result.current;

/**
 * What is left once the mock has cut the URL up to /maps; %2C is the encoded comma between the
 * coordinates.
 */
const WAY = '/dir/?api=1&destination=40.5%2C-70';

test('calls a place and shows the way, and meets the user with an ad on the way back', async () => {
  const bar = mount({ phone: '+1 512' });
  await bar.onCallBar();
  await bar.onGetDirections();
  const call = ['bar_call', 'report bar_call', 'tel://+1 512', 'ad bar_action'];
  expect(done).toEqual([...call, 'bar_directions', 'report bar_directions', WAY, 'ad bar_action']);
});

test('reports no place without a name, calls none without a phone, and shows no ad when nothing opened', async () => {
  // The first two calls stop at the guard and leave no entry. The third opens the way but, without
  // a name, logs nothing.
  await mount({ phone: null }).onCallBar();
  await mount({ phone: '+1 512', name: '' }).onCallBar();
  await mount({ name: null }).onGetDirections();
  expect(done).toEqual([WAY, 'ad bar_action']);
  // The rejection leaves the handler before the ad is set, so the report stays the last entry.
  isDialling = false;
  await expect(mount({ phone: '+1 512' }).onCallBar()).rejects.toThrow('No dialler');
  expect(done.at(-1)).toBe('report bar_call');
});
