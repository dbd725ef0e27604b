import { gameDayOf, UTC_OFFSET } from '../../../core/time/game-day';
import { DAY } from '../../../core/time/time-display';
import { boxStateOf, type GiftState } from '../../../ui/rewards/gift-state';
import type { GuildBoss } from '../guild-manager';
import type { BossRow } from './tables';

const LOCKED_STATE = 0;
/** State of the player's own chest: not earned yet, claimable, or claimed. */
export const chestStateOf = ({ myAwardStatus }: Pick<GuildBoss, 'myAwardStatus'>): GiftState =>
  boxStateOf(myAwardStatus);

/** Whether the boss is defeated: further damage doesn't count for the guild. */
export const hasFallen = ({ myAwardStatus }: Pick<GuildBoss, 'myAwardStatus'>): boolean => myAwardStatus !== 0;

/** Whether the boss is defeated and has no chests left. */
export const isBeaten = (state: Pick<GuildBoss, 'myAwardStatus' | 'lefttimeBox'>): boolean =>
  hasFallen(state) && state.lefttimeBox === 0;

interface MemberRights {
  /** Level of the guild. */
  lv: number;
  isOfficer: boolean;
}

/** Reason why a boss can't be fought; empty if the player can unlock him, undefined if he is open. */
export function lockReasonOf(
  { enable }: Pick<GuildBoss, 'enable'>,
  { level }: Pick<BossRow, 'level'>,
  before: Pick<GuildBoss, 'myAwardStatus'> | undefined,
  { lv, isOfficer }: MemberRights,
): string | undefined {
  if (enable !== LOCKED_STATE) return undefined;
  if (lv < level) return `Unlock at Guild Lv ${level}`;
  if (before?.myAwardStatus === 0) return 'Unlocked after defeating previous boss';
  return isOfficer ? '' : 'Req Guild Leader/Officer permissions';
}

/** Milliseconds until all bosses revive, at the end of the game's Sunday. */
export function msUntilRevival(now: number): number {
  const day = gameDayOf(now);
  // Day 0 was a Thursday.
  const weekday = (day + 4) % 7;
  return (day + 1 + ((7 - weekday) % 7)) * DAY - UTC_OFFSET * 1000 - now;
}
