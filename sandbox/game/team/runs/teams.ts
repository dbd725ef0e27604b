import { oneForEach } from '../../characters/one-for-each.ts';
import type { Team } from '../../dungeon/party.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import type { Character } from '../../world/beings/characters.ts';

interface RaidTeam extends Pick<Team, 'kind'> {
  members: readonly Character[];
}

/** Returns the teams of a raid, in the order of the lobby. Players who have entered by GM command form one team. */
export const raidTeamsOf = oneForEach(({ party: { teams }, members }: Run): readonly RaidTeam[] => {
  const find = (role: unknown) => members.find((one) => one.role === role) ?? [];
  return teams?.map((team) => ({ kind: team.kind, members: team.members.flatMap(find) })) ?? [{ kind: 'own', members }];
});

/** Returns the groups for damage statistics: each team, and each supporter alone. */
export const statisticsGroupsOf = (run: Run): (readonly Character[])[] =>
  raidTeamsOf(run).flatMap(({ kind, members }) => (kind === 'support' ? members.map((one) => [one]) : [members]));
