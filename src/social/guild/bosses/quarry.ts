import { gameDayOf, UTC_OFFSET } from '../../../core/time/game-day';
import { DAY } from '../../../core/time/time-display';
import { boxStateOf, type GiftState } from '../../../ui/rewards/gift-state';
import type { GuildBoss } from '../guild-manager';
import type { QuarryRow } from './tables';

const LOCKED = 0;
/** The player's own chest: there is none yet, it can be opened, it is open. */
export const chestStateOf = ({ myAwardStatus }: Pick<GuildBoss, 'myAwardStatus'>): GiftState =>
  boxStateOf(myAwardStatus);

/** Whether the boss has fallen: then damage doesn't count for the guild any more. */
export const hasFallen = ({ myAwardStatus }: Pick<GuildBoss, 'myAwardStatus'>): boolean => myAwardStatus !== 0;

/** Nothing is to be had from him any more. */
export const isBeaten = (state: Pick<GuildBoss, 'myAwardStatus' | 'lefttimeBox'>): boolean =>
  hasFallen(state) && state.lefttimeBox === 0;

interface Hunter {
  /** Of the guild. */
  lv: number;
  isOfficer: boolean;
}

/** Why he can't be fought yet: a sentence, or "" for whoever may unlock him. Nothing: he is open. */
export function lockOf(
  { enable }: Pick<GuildBoss, 'enable'>,
  { level }: Pick<QuarryRow, 'level'>,
  before: Pick<GuildBoss, 'myAwardStatus'> | undefined,
  { lv, isOfficer }: Hunter,
): string | undefined {
  if (enable !== LOCKED) return undefined;
  if (lv < level) return `Unlock at Guild Lv ${level}`;
  if (before?.myAwardStatus === 0) return 'Unlocked after defeating previous boss';
  return isOfficer ? '' : 'Req Guild Leader/Officer permissions';
}

/** Milliseconds until all get up again: when the game's Sunday ends. */
export function timeToReset(now: number): number {
  const day = gameDayOf(now);
  // The count of days began on a Thursday.
  const weekday = (day + 4) % 7;
  return (day + 1 + ((7 - weekday) % 7)) * DAY - UTC_OFFSET * 1000 - now;
}
