import { GlobalData } from '../../../core/record/global-data';
import type { Body } from '../../../net/bodies';
import type { Side } from '../sides';

export type Battle = Body<'BattlefieldSA'>;
export type Team = Body<'BattlefieldTeam'>;
export type Member = Body<'BattlefieldMember'>;

/** What is counted of everybody, and how wide its column is. */
export const deeds = [
  { key: 'killCount', text: 'Kill count', short: 'Kills', width: 62 },
  { key: 'deathCount', text: 'Death count', short: 'Deaths', width: 74 },
  { key: 'cureCount', text: 'Heal count', short: 'Healing', width: 90 },
  { key: 'hurtCount', text: 'DMG count', short: 'Damage', width: 90 },
] as const;
export type Deed = (typeof deeds)[number]['key'];

/** Who has felled most, then who has fallen least, then who has struck hardest. */
export const byDeeds = (a: Member, b: Member): number =>
  b.killCount - a.killCount || a.deathCount - b.deathCount || b.hurtCount - a.hurtCount;

export const teamsIn = (battle?: Body<'BattlefieldData'>): readonly Team[] => battle?.battlefieldInfoList ?? [];

export const ownTeam = (teams: readonly Team[]): Team | undefined =>
  teams.find(({ teamData }) => teamData.some(({ playerInfo }) => playerInfo?.playerMsg?.id === GlobalData.selfId));

export const sumOf = ({ teamData }: Team, deed: Deed): number => teamData.reduce((sum, one) => sum + one[deed], 0);

/** In which columns nobody has done more than he: the fewest deaths count, too. */
export function bestOf(all: readonly Member[]): (member: Member) => Deed[] {
  const most = new Map(deeds.map(({ key }) => [key, Math.max(...all.map((one) => one[key]))]));
  const fewest = Math.min(...all.map(({ deathCount }) => deathCount));
  return (member) =>
    deeds.flatMap(({ key }) => {
      const isBest = key === 'deathCount' ? member[key] === fewest : member[key] > 0 && member[key] === most.get(key);
      return isBest ? key : [];
    });
}

/** How a battle ends, by its `type`. */
export const ends = { 0: 'draw', 1: 'victory', 2: 'defeat' } as const;
export const endOf = ({ type }: Battle) => ends[type as keyof typeof ends] ?? 'defeat';

export const scoreOf = ({ score }: Battle, side: Side): number => (side === 1 ? score?.it1 : score?.it2) ?? 0;
