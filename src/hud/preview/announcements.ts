import { type PreviewRow, previewTable } from './preview-table';

export const LOCKED = 1;
/** Open, and its gift waits. */
export const READY = 2;
export const CLAIMED = 3;

/** A function that players are told of before it opens, and how far this one is. */
export interface Announcement {
  row: PreviewRow;
  status: number;
}

const rank = [READY, LOCKED, CLAIMED];

/** Gifts that wait come first, what is over last; among equals the order of the table holds. */
export const announcementsOf = (entries: readonly { id: string; status: number }[]): Announcement[] =>
  entries
    .flatMap(({ id, status }) => {
      const row = previewTable.get(id);
      return row ? { row, status } : [];
    })
    .sort((a, b) => rank.indexOf(a.status) - rank.indexOf(b.status) || a.row.foretellSort - b.row.foretellSort);
