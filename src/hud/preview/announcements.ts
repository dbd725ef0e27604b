import { byState, type GiftState, stateOf } from '../../ui/rewards/gift-state';
import { type PreviewRow, previewTable } from './preview-table';

/** A function that players are told of before it opens, and how far this one is. */
export interface Announcement {
  row: PreviewRow;
  /** Claimable as soon as it has opened. */
  state: GiftState;
}

/** Gifts that wait come first, what is over last; among equals the order of the table holds. */
export const announcementsOf = (entries: readonly { id: string; status: number }[]): Announcement[] =>
  entries
    .flatMap(({ id, status }) => {
      const row = previewTable.get(id);
      return row ? { row, state: stateOf(status) } : [];
    })
    .sort((a, b) => byState(a, b) || a.row.foretellSort - b.row.foretellSort);
