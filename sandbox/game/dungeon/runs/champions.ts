import type { Role } from '../../characters/role.ts';
import type { Run } from './run.ts';

/**
 * Characters who are remembered for a victory, the leader first. In a raid these are the players who have brought the
 * teams.
 */
export function championsOf({ party, inside, companions }: Run): Role[] {
  const all = [...inside, ...companions.map(({ role }) => role)];
  const teams = party.teams?.filter(({ kind }) => kind === 'own').map(({ members }) => members[0]);
  const champions = teams ? all.filter((role) => teams.includes(role)) : all;
  const leader = inside.includes(party.leader) ? party.leader : champions[0];
  return leader ? [leader, ...champions.filter((role) => role !== leader)] : [];
}
