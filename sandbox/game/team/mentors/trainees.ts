import type { Role } from '../../characters/role.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { mentorTasksOf } from './mentor.ts';

const [MENTOR, TRAINEE] = [1, 2];
/** Levels that a mentor must be above a newcomer. */
const MIN_LEVEL_LEAD = 10;

/** Returns the team members who count as newcomers compared with this character. */
export const newcomersTo = (role: Role, party: readonly Role[]): Role[] =>
  party.filter((one) => role.record.lv - one.record.lv >= MIN_LEVEL_LEAD);

/** Returns the team members whom a character mentors; none if the character has no active mentor identity. */
export const traineesOf = (mentor: Role, party: readonly Role[]): Role[] =>
  mentorTasksOf(mentor).identities > 0 ? newcomersTo(mentor, party) : [];

/** Returns the team members who can be mentored. Hired partners can't. */
export const possibleTraineesIn = ({ party, inside }: Pick<Run, 'party' | 'inside'>): Role[] => [
  ...inside,
  ...party.fellows.filter(({ master }) => !master).map(({ role }) => role),
];

/** Returns the mentors and the mentored members of a team. */
export function mentorPostsIn(party: readonly Role[]): { playerId: string; post: number }[] {
  const mentors = party.filter((one) => one.player && traineesOf(one, party).length > 0);
  const trainees = new Set(mentors.flatMap((one) => traineesOf(one, party)));
  return [
    ...mentors.map(({ id }) => ({ playerId: id, post: MENTOR })),
    ...Array.from(trainees, ({ id }) => ({ playerId: id, post: TRAINEE })),
  ];
}
