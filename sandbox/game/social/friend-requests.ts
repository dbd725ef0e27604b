import { nameWithoutPrefix } from '../../../src/core/record/identity.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { svrTime } from '../server/clock.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { ACCEPT, accept, applyTo, BLOCKED, describeTies, FRIEND, hasRoom } from './friends.ts';
import { describePerson, ofAccounts, people, personOf, somebody } from './people.ts';
import { tiesOf } from './ties.ts';

const NOBODY = addReason(10371, 'There is no such player.');
const YOURSELF = addReason(10372, 'You are your own best friend already.');
const FRIENDS = addReason(10373, 'You are friends already.');
const UNHEARD = addReason(10374, 'This player is on your Ignore List.');
const FULL = addReason(10375, 'Your friend list is full.');
const THEIRS_FULL = addReason(10376, 'The friend list of this player is full.');

const REJECT = 2;
/** Milliseconds until somebody who lives here knows what he thinks of a request. */
const THOUGHT = { helpful: 3000, loud: 4000, dry: 8000, shy: 30_000 };
/** So many names are found at most. */
const FOUND = 30;

const find = (id: string): Role => somebody(id) ?? refuse(NOBODY);

on(MsgId.C2S_371, ({ role }, { strs: [otherId = ''], id: what }) => {
  const other = find(otherId);
  if (other === role) refuse(YOURSELF);
  if (what === BLOCKED) return block(role, other);
  request(role, other);
  return { type: FRIEND, info: describePerson(other) };
});

function request(role: Role, other: Role): void {
  const { friends, blocked, applicants, asked } = tiesOf(role);
  if (friends.has(other.id)) refuse(FRIENDS);
  if (blocked.has(other.id)) refuse(UNHEARD);
  if (!hasRoom(role)) refuse(FULL);
  // Both want it.
  if (applicants.has(other.id)) role.player?.push(MsgId.S2C_375, accept(role, other));
  else applyTo(other, role.id);
  const person = personOf(other.id);
  if (person) asked.set(other.id, svrTime() + THOUGHT[person.temper]);
}

function block(role: Role, other: Role) {
  const { blocked, applicants } = tiesOf(role);
  blocked.add(other.id);
  // What he had asked himself is over, too.
  tiesOf(other).applicants.delete(role.id);
  if (applicants.has(other.id)) role.player?.push(MsgId.S2C_375, reject(role, other.id));
  if (part(role, other)) role.player?.push(MsgId.S2C_374, { strValue: other.id, intValue: FRIEND });
  return { type: BLOCKED, info: { ...describePerson(other), type: BLOCKED } };
}

/** Whether they were friends. The other one loses him from his list without a word. */
function part(role: Role, other: Role): boolean {
  if (tiesOf(other).friends.delete(role.id)) other.player?.push(MsgId.S2C_374, { strValue: role.id, intValue: FRIEND });
  return tiesOf(role).friends.delete(other.id);
}

on(MsgId.C2S_373, ({ role }, { strValue: id, intValue: type }) => {
  if (type === FRIEND) part(role, find(id));
  else tiesOf(role).blocked.delete(id);
  return { strValue: id, intValue: type };
});

/** Whom there is no room for goes on waiting. */
on(MsgId.C2S_375, (player, { strs, id: decision }) => {
  const { role } = player;
  const answers = strs.map((id) => decide(role, id, decision === ACCEPT));
  const refusal = answers.find((answer) => typeof answer === 'number');
  const done = answers.filter((answer) => typeof answer !== 'number');
  const last = refusal === undefined ? done.pop() : undefined;
  for (const answer of done) player.push(MsgId.S2C_375, answer);
  return last ?? refuse(refusal ?? NOBODY);
});

function decide(role: Role, id: string, isAccepted: boolean) {
  const applicant = somebody(id);
  if (!applicant || !isAccepted || !tiesOf(role).applicants.has(id)) return reject(role, id);
  if (!hasRoom(role)) return FULL;
  return hasRoom(applicant) ? accept(role, applicant) : THEIRS_FULL;
}

/** His character may have been deleted. */
function reject(role: Role, id: string) {
  const applicant = somebody(id);
  tiesOf(role).applicants.delete(id);
  return { id, ...(applicant && describePerson(applicant)), type: REJECT };
}

on(MsgId.C2S_377, ({ role }) => describeTies(role));

on(MsgId.C2S_378, ({ role }, { strValue }) => ({
  list: findNamed(strValue.trim().toLowerCase(), role).map((other) => describePerson(other)),
}));

/** Whoever is called just that comes first. Nobody has to be made who isn't found. */
function findNamed(letters: string, seeker: Role): Role[] {
  if (!letters) return [];
  const own = ofAccounts().map((role) => ({ name: nameWithoutPrefix(role.record.name), role }));
  return [...own, ...people()]
    .filter(({ name }) => name.toLowerCase().includes(letters))
    .sort((a, b) => a.name.length - b.name.length)
    .slice(0, FOUND)
    .flatMap(({ role }) => (role === seeker ? [] : role));
}
