import { oneForEach } from '../../characters/one-for-each.ts';
import type { Team } from '../../dungeon/party.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import type { Character } from '../../world/beings/characters.ts';

interface Side extends Pick<Team, 'kind'> {
  members: readonly Character[];
}

/** Who has come into a raid together, in the order of the room. Whoever got there by order is a team of his own. */
export const teamsOf = oneForEach(({ party: { teams }, members }: Run): readonly Side[] => {
  const find = (role: unknown) => members.find((one) => one.role === role) ?? [];
  return teams?.map((team) => ({ kind: team.kind, members: team.members.flatMap(find) })) ?? [{ kind: 'own', members }];
});

/** The same as the figures of a fight name them: those who support the others each fight for themselves. */
export const sidesOf = (run: Run): (readonly Character[])[] =>
  teamsOf(run).flatMap(({ kind, members }) => (kind === 'support' ? members.map((one) => [one]) : [members]));
