import { factionOf } from '../../../src/core/record/identity.ts';
import { tempers } from '../../tables/talk.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { svrTime } from '../server/clock.ts';
import { applyTo, tie } from './friends.ts';
import { isAwake, type Person, people } from './people.ts';
import { tiesOf } from './ties.ts';

/** Milliseconds after which somebody else would like to be his friend, and how many wait at most. */
const PAUSE = 600_000;
const QUEUE = 6;

/** The people who would meet him: of his side, about as strong, and mostly awake. */
function neighboursOf(role: Role): Person[] {
  const { lv, race } = role.record;
  const { friends, blocked, applicants } = tiesOf(role);
  const distance = (person: Person) => Math.abs(person.lv - lv) + (isAwake(person) ? 0 : 10);
  return people()
    .filter(({ id }) => !friends.has(id) && !blocked.has(id) && !applicants.has(id))
    .filter((person) => factionOf(person.race) === factionOf(race))
    .sort((a, b) => distance(a) - distance(b));
}

/** Whoever comes for the first time isn't alone: one of each temper is his friend, but the loud one he has blocked. */
function introduce(role: Role): void {
  const { friends, blocked, applicants } = tiesOf(role);
  if (friends.size) return;
  const neighbours = neighboursOf(role);
  for (const temper of tempers) {
    const person = neighbours.find((one) => one.temper === temper);
    if (!person) continue;
    if (temper === 'loud') blocked.add(person.id);
    else tie(role, person.role);
  }
  for (const { id } of neighboursOf(role).slice(0, 2)) applicants.add(id);
}

const acquaintances = oneForEach((role: Role) => {
  introduce(role);
  return { nextAt: svrTime() + PAUSE };
});

moments.enters.add('newcomers', acquaintances);

moments.lives.add('newcomers', (role, now) => {
  const own = acquaintances(role);
  if (now < own.nextAt) return;
  own.nextAt = now + PAUSE;
  const [next] = neighboursOf(role).filter(isAwake);
  if (next && tiesOf(role).applicants.size < QUEUE) applyTo(role, next.id);
});
