import type { Role } from '../../characters/role.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { mentorOf } from './mentor.ts';

const [MENTOR, TRAINEE] = [1, 2];
/** Levels between the two. */
const AHEAD = 10;

/** Who is a newcomer beside somebody. */
export const newcomersTo = (role: Role, party: readonly Role[]): Role[] =>
  party.filter((one) => role.record.lv - one.record.lv >= AHEAD);

/** Whom somebody leads who has an identity. */
export const traineesOf = (mentor: Role, party: readonly Role[]): Role[] =>
  mentorOf(mentor).identities > 0 ? newcomersTo(mentor, party) : [];

/** Partners learn nothing: they are older than they look. */
export const learnersIn = ({ party, inside }: Pick<Run, 'party' | 'inside'>): Role[] => [
  ...inside,
  ...party.fellows.filter(({ master }) => !master).map(({ role }) => role),
];

/** Who of a party is a mentor there, and who a trainee. */
export function postsIn(party: readonly Role[]): { playerId: string; post: number }[] {
  const mentors = party.filter((one) => one.player && traineesOf(one, party).length > 0);
  const trainees = new Set(mentors.flatMap((one) => traineesOf(one, party)));
  return [
    ...mentors.map(({ id }) => ({ playerId: id, post: MENTOR })),
    ...Array.from(trainees, ({ id }) => ({ playerId: id, post: TRAINEE })),
  ];
}
