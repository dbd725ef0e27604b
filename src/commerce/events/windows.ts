import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { eventTable } from '../../ui/main-screen/event-buttons';
import { windowTable } from './tables';

/** In seconds of the server's clock. */
export type Window = readonly [begin: number, end: number];

export const nowInSeconds = (): number => SvrTimeUtils.svrCurTime / 1000;

/** By the id of an event, or of a function that is there only for a time. */
export function windowOf(id = ''): Window | undefined {
  const row = windowTable.get(id);
  if (row) return [Number(row.opentime), Number(row.endtime)];
  const [begin, end] = eventTable.get(id)?.opentime ?? [];
  return begin && end ? [begin, end] : undefined;
}

export const isWithin = ([begin, end]: Window): boolean => nowInSeconds() >= begin && nowInSeconds() < end;
