import { GlobalData } from '../../../core/record/global-data';
import type { Body } from '../../../net/bodies';
import type { Side } from '../sides';

export type Battle = Body<'BattlefieldSA'>;
export type Team = Body<'BattlefieldTeam'>;
export type Member = Body<'BattlefieldMember'>;

/** Statistics that are counted for each fighter, with the widths of their columns in pixels. */
export const statColumns = [
  { key: 'killCount', text: 'Kill count', short: 'Kills', width: 62 },
  { key: 'deathCount', text: 'Death count', short: 'Deaths', width: 74 },
  { key: 'cureCount', text: 'Heal count', short: 'Healing', width: 90 },
  { key: 'hurtCount', text: 'DMG count', short: 'Damage', width: 90 },
] as const;
export type StatKey = (typeof statColumns)[number]['key'];

/** Sorts fighters by most kills, then by fewest deaths, then by most damage. */
export const compareFighters = (a: Member, b: Member): number =>
  b.killCount - a.killCount || a.deathCount - b.deathCount || b.hurtCount - a.hurtCount;

export const teamsIn = (battle?: Body<'BattlefieldData'>): readonly Team[] => battle?.battlefieldInfoList ?? [];

export const ownTeam = (teams: readonly Team[]): Team | undefined =>
  teams.find(({ teamData }) => teamData.some(({ playerInfo }) => playerInfo?.playerMsg?.id === GlobalData.selfId));

export const teamTotal = ({ teamData }: Team, deed: StatKey): number =>
  teamData.reduce((sum, one) => sum + one[deed], 0);

/**
 * Returns a function that lists the statistics in which a fighter is the best of all. For deaths, the fewest are best.
 */
export function bestStatsAmong(all: readonly Member[]): (member: Member) => StatKey[] {
  const most = new Map(statColumns.map(({ key }) => [key, Math.max(...all.map((one) => one[key]))]));
  const fewest = Math.min(...all.map(({ deathCount }) => deathCount));
  return (member) =>
    statColumns.flatMap(({ key }) => {
      const isBest = key === 'deathCount' ? member[key] === fewest : member[key] > 0 && member[key] === most.get(key);
      return isBest ? key : [];
    });
}

/** Results of a battle by its `type`. */
export const battleResults = { 0: 'draw', 1: 'victory', 2: 'defeat' } as const;
export const battleResult = ({ type }: Battle) => battleResults[type as keyof typeof battleResults] ?? 'defeat';

export const scoreOf = ({ score }: Battle, side: Side): number => (side === 1 ? score?.it1 : score?.it2) ?? 0;
