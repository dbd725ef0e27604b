/*
 * Lists the six fixed pages of the tavern event as plain data, with their icons, red dots and
 * notes, and keeps the icon and dots of each game in a separate lookup. A game's tab is put
 * together from both sources: its text comes from the game's table row, the rest from the lookup
 * under the same id.
 */
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import type { FootTab } from './foot-tabs';
import './icons';
import type { GameRow } from './tables';

export interface Page extends FootTab {
  /** In one line over the tabs. */
  note: string;
  /** Its tasks are sums of the same, each larger than the one before. */
  isLadder?: boolean;
}

const { lzbuji, lztehui, lzmubiao1, lzmubiao2, lzleijixiaofei, lzleijizanzhu, lzlaodaixin } = RedPointId;
const SHARED = 'All Roles share Pack purchase limits';

/** After them comes the game of the week. */
export const pages: readonly Page[] = [
  { text: 'Supply', icon: 'stein', dots: [lzbuji], note: SHARED },
  { text: 'Pack', icon: 'gifts', dots: [lztehui], note: SHARED },
  { text: 'Goal', icon: 'arena', dots: [lzmubiao1, lzmubiao2], note: 'All Roles on server share progress' },
  {
    text: 'Consume',
    icon: 'boundGems',
    dots: [lzleijixiaofei],
    note: 'Total Consumption (server-wide)',
    isLadder: true,
  },
  { text: 'Top-up', icon: 'diamonds', dots: [lzleijizanzhu], note: 'Top-up (server-wide)', isLadder: true },
  { text: 'Veteran Mentor', icon: 'mentor', dots: [lzlaodaixin], note: SHARED },
];

const games: Readonly<Record<number, Omit<FootTab, 'text'>>> = {
  1: { icon: 'fishing', dots: [RedPointId.lzDiaoYu] },
  2: { icon: 'tidying', dots: [RedPointId.lzGuiNa] },
};
/**
 * The id must be a key of `games`. Spreading a missing entry adds nothing, so such a tab would
 * have its text only.
 */
export const tabOf = ({ id, name }: Readonly<GameRow>): FootTab => ({ text: name, ...games[id]! });
/**
 * An id without an entry, such as 0, gives undefined instead of an error.
 */
export const dotOf = (game: number): RedPoint | undefined => games[game]?.dots[0];
