import type { Role } from '../../characters/role.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { mentorTasksOf } from './mentor.ts';

const [MENTOR, TRAINEE] = [1, 2];
/** Smallest difference in level between a mentor and a newcomer. */
const MIN_LEVEL_LEAD = 10;

/** Members of a party who count as newcomers beside a character. */
export const newcomersTo = (role: Role, party: readonly Role[]): Role[] =>
  party.filter((one) => role.record.lv - one.record.lv >= MIN_LEVEL_LEAD);

/** Members of a party whom a character mentors; none if he has no active identity. */
export const traineesOf = (mentor: Role, party: readonly Role[]): Role[] =>
  mentorTasksOf(mentor).identities > 0 ? newcomersTo(mentor, party) : [];

/** Members who can be trainees. Hired partners don't count. */
export const possibleTraineesIn = ({ party, inside }: Pick<Run, 'party' | 'inside'>): Role[] => [
  ...inside,
  ...party.fellows.filter(({ master }) => !master).map(({ role }) => role),
];

/** The mentors and trainees of a party. */
export function mentorPostsIn(party: readonly Role[]): { playerId: string; post: number }[] {
  const mentors = party.filter((one) => one.player && traineesOf(one, party).length > 0);
  const trainees = new Set(mentors.flatMap((one) => traineesOf(one, party)));
  return [
    ...mentors.map(({ id }) => ({ playerId: id, post: MENTOR })),
    ...Array.from(trainees, ({ id }) => ({ playerId: id, post: TRAINEE })),
  ];
}
