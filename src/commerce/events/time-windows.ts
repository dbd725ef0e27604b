import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { eventTable } from '../../ui/main-screen/event-buttons';
import { timeWindowTable } from './tables';

/** Beginning and end in seconds of the server's clock. */
export type TimeWindow = readonly [begin: number, end: number];

export const nowInSeconds = (): number => SvrTimeUtils.svrCurTime / 1000;

/**
 * Returns the beginning and end of an event, or of a feature that is open only for a while. `id`: the id of the event's
 * time, or of the feature.
 */
export function windowOf(id = ''): TimeWindow | undefined {
  const row = timeWindowTable.get(id);
  if (row) return [Number(row.opentime), Number(row.endtime)];
  const [begin, end] = eventTable.get(id)?.opentime ?? [];
  return begin && end ? [begin, end] : undefined;
}

export const isWithin = ([begin, end]: TimeWindow): boolean => nowInSeconds() >= begin && nowInSeconds() < end;
