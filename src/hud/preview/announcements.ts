import { compareByState, type GiftState, stateOf } from '../../ui/rewards/gift-state';
import { type PreviewRow, previewTable } from './preview-table';

/** Feature that is announced before it is unlocked, and the state of its gift. */
export interface Announcement {
  row: PreviewRow;
  /** The gift can be claimed as soon as the feature is unlocked. */
  state: GiftState;
}

/**
 * Returns the announcements: first gifts that can be claimed, last those that are over, otherwise in the order of the
 * table.
 */
export const announcementsOf = (entries: readonly { id: string; status: number }[]): Announcement[] =>
  entries
    .flatMap(({ id, status }) => {
      const row = previewTable.get(id);
      return row ? { row, state: stateOf(status) } : [];
    })
    .sort((a, b) => compareByState(a, b) || a.row.foretellSort - b.row.foretellSort);
