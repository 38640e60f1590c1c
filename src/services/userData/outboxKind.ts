import type * as v from 'valibot';
import type { WatchedService } from '@/core/waiting';
import type { ServiceId, RemarkPath } from '../talk/ids';

/** A kind of call that the outbox brings to a service. */
export type Kind<Params, Answer> = {
  /** Its failures stand under this in the crash log. */
  label: string;
  /** Reads them back after a restart; what can't be read is dropped. */
  params: v.GenericSchema<unknown, Params>;
  /** Changes of one subject go out one after the other, in the order made. */
  subjectOf: (params: Params) => string;
  /** What becomes of a change that still waits when the next of its subject is made; without it both go out. */
  join?: (earlier: Params, later: Params) => Params;
  /** The message or comment that it is about. */
  remarkOf?: (params: Params) => RemarkPath | undefined;
  /** `record` is the service's own id of that remark, if it was known when the call was made: after a restart nobody has told. */
  send: (params: Params, record?: ServiceId) => Promise<Answer>;
  /** What it waits for, unless that is the user-data service. */
  service?: WatchedService;
  /** The service would count it again: it isn't repeated when the service may have done it. */
  isCounted?: boolean;
  isOfDevice?: boolean;
};
export type AnyKind = Kind<unknown, unknown>;
