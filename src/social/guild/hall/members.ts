import { LanguageConst } from '../../../core/texts/language-const';
import { DAY, HOUR } from '../../../core/time/time-display';
import type { IconName } from '../../../ui/kit/icon-names';
import { PlayerMenu } from '../../players/player-menu';
import { GuildJob, GuildManager, type Member } from '../guild-manager';
import './icons';

/** Icons of the guild jobs. Ordinary members have none, so that the others stand out. */
export const jobIcons: Readonly<Partial<Record<number, IconName>>> = {
  [GuildJob.Leader]: 'leader',
  [GuildJob.Officer]: 'officer',
  [GuildJob.Elite]: 'elite',
};

/** Sorts members by job, then by power. */
export const sortMembers = (members: readonly Member[]): Member[] =>
  members.toSorted((a, b) => a.rank - b.rank || b.zhanDouLi - a.zhanDouLi);

const SECOND_MS = 1000;
const WEEK_SECONDS = (7 * DAY) / SECOND_MS;
const HOUR_SECONDS = HOUR / SECOND_MS;

/** Text that says whether a member is online, or since when he is offline. `away`: seconds offline; 0 if online. */
export function onlineStateText(away: number): string {
  const [online, today, ...days] = LanguageConst.Guild_Status;
  if (!away) return online;
  if (away > WEEK_SECONDS) return days.at(-1)!;
  return away < HOUR_SECONDS ? today : `in ${Math.floor(away / HOUR_SECONDS)}h`;
}

/**
 * Like `onlineStateText`, but with "9h ago" in place of "in 9h", which beside a portrait reads like the time until the member
 * returns.
 */
export const lastSeenText = (away: number): string =>
  !away || away > WEEK_SECONDS ? onlineStateText(away) : `${Math.floor(away / HOUR_SECONDS) || '<1'}h ago`;

const { Player, Chat, Add, GuildPos, OutGuild, Tanhe } = PlayerMenu;

/** Menu entries for a guild member. `place`: the player's own job according to the member list. */
export function memberMenuEntries({ rank }: Pick<Member, 'rank'>, job: number, place: number): number[] {
  const isBelow = place < rank;
  const entries: number[] = [Player, Chat, Add];
  if (isBelow && GuildManager.canSend(job, 241)) entries.push(GuildPos);
  if (isBelow && GuildManager.canSend(job, 243)) entries.push(OutGuild);
  if (rank === GuildJob.Leader && GuildManager.canSend(job, 247)) entries.push(Tanhe);
  return entries;
}
