import { LanguageConst } from '../../../core/texts/language-const';
import { DAY, HOUR } from '../../../core/time/time-display';
import type { IconName } from '../../../ui/kit/icon-names';
import { PlayerMenu } from '../../players/player-menu';
import { GuildJob, GuildManager, type Member } from '../guild-manager';
import './icons';

/** Ordinary members have none, so that the eye finds the others. */
export const jobIcons: Readonly<Partial<Record<number, IconName>>> = {
  [GuildJob.Leader]: 'leader',
  [GuildJob.Officer]: 'officer',
  [GuildJob.Elite]: 'elite',
};

/** First the jobs, then the stronger ones. */
export const inOrder = (members: readonly Member[]): Member[] =>
  members.toSorted((a, b) => a.rank - b.rank || b.zhanDouLi - a.zhanDouLi);

const SECOND = 1000;
const WEEK = (7 * DAY) / SECOND;
const AN_HOUR = HOUR / SECOND;

/** Whether somebody is there, or since how many seconds he isn't. */
export function stateText(away: number): string {
  const [online, today, ...days] = LanguageConst.Guild_Status;
  if (!away) return online;
  if (away > WEEK) return days.at(-1)!;
  return away < AN_HOUR ? today : `in ${Math.floor(away / AN_HOUR)}h`;
}

/** The same beside his head, where "in 9h" would be read as when he comes back. */
export const sinceText = (away: number): string =>
  !away || away > WEEK ? stateText(away) : `${Math.floor(away / AN_HOUR) || '<1'}h ago`;

const { Player, Chat, Add, GuildPos, OutGuild, Tanhe } = PlayerMenu;

/** What the player can do with a member. `place`: his own job, as the roster tells it. */
export function menuFor({ rank }: Pick<Member, 'rank'>, job: number, place: number): number[] {
  const isBelow = place < rank;
  const entries: number[] = [Player, Chat, Add];
  if (isBelow && GuildManager.canSend(job, 241)) entries.push(GuildPos);
  if (isBelow && GuildManager.canSend(job, 243)) entries.push(OutGuild);
  if (rank === GuildJob.Leader && GuildManager.canSend(job, 247)) entries.push(Tanhe);
  return entries;
}
