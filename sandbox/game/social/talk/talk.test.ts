/*
 * Checks that simulated players react to what a character says in the chat, and that topicOf finds
 * the landmark a question is about. Each test gets a new Ava and runs on fake time. A listener on
 * the speaks event collects the lines of others in heard, and listen() moves the clock on and
 * returns them as one text.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { characterEvents } from '../../characters/events.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { accounts } from '../../login/accounts.ts';
import { Player } from '../../server/player.ts';
import { say } from '../chat/say.ts';
import { contactsOf } from '../contacts.ts';
import { isOnline, isSimulatedOnline, simulatedPlayerOf, simulatedPlayers } from '../simulated-players.ts';
import './answers.ts';
import { topicOf } from './topics.ts';

const { WORLD, PRIVATE } = CHANNEL_TAG;

let ava: Role;
let heard: { id: string; msg: string }[] = [];
// Added once for all tests. It reads ava when somebody speaks, so it follows the role that
// beforeEach replaces.
characterEvents.speaks.add('talk', ({ id }, { msg }) => id !== ava.id && heard.push({ id, msg }));

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2027, 0, 1, 12) });
  ava = newRole({ serverId: 's1', name: 'Ava', race: 1, vocation: 1 });
  accounts.set('ava', { id: 'ava', serverId: 's1', roles: new Map([['s1', [ava]]]) });
  new Player({ send: () => {}, terminate: () => {} }).enter(ava);
  heard = [];
});
afterEach(() => {
  vi.useRealTimers();
});

/** Returns everything that is said in the next forty seconds. */
async function listen(): Promise<string> {
  heard = [];
  // The async variant also lets promises settle between timers. Replies need that, as each line
  // waits for a sleep before the next timer is set.
  await vi.advanceTimersByTimeAsync(40_000);
  return heard.map(({ msg }) => msg).join('\n');
}

test.each([
  ['Where do I find the Brook boars?', 'Marshbrook'],
  ['does anybody know where hale is?', 'Marshbrook'],
  ['When can I go to Glasspeak?', '30'],
  ['Good morning!', 'Ava'],
])('"%s" gets an answer with "%s"', async (msg, word) => {
  say(ava, { channel: WORLD, msg });
  expect(await listen()).toContain(word);
});

// No landmark is called just "boar", so "boars" falls back to the last words of monster names, and
// a map starting with "m1" is preferred. "wolves" matches because a final f in a name may also be
// "ve". A question without a landmark has no words.
test.each([
  ['Has anybody seen my left boot?', undefined],
  ['Where are boars?', 'Brook boar'],
  ['Where are the wolves?', 'Meadow wolf'],
  ['Is the Dust boar worth it?', 'Dust boar'],
])('"%s" is about %s', (question, what) => {
  expect(topicOf(question, 'm1001').words.what).toBe(what);
});

test('a simulated friend answers whispers with changing texts, but not while offline', async () => {
  const friend = simulatedPlayers().find(isSimulatedOnline)!;
  const whisper = (msg: string) => {
    say(ava, { channel: PRIVATE, msg, target: friend.role });
    return listen();
  };
  const answers = [await whisper('Hello'), await whisper('Hello'), await whisper('Hello')];
  expect(new Set(answers).size).toBe(3);
  // On an array this looks for an element equal to '', so each whisper must have got a reply.
  expect(answers).not.toContain('');
  expect(await whisper('<goto>{"name":"Glasspeak"}</goto>')).not.toBe('');
  vi.setSystemTime(Date.now() + 1);
  const sleeper = simulatedPlayers().find((person) => !isOnline(person))!;
  say(ava, { channel: PRIVATE, msg: 'Hello', target: sleeper.role });
  expect(await listen()).toBe('');
});

test('simulated players who are offline or ignored do not chat', async () => {
  for (const { id, temper } of simulatedPlayers()) if (temper === 'loud') contactsOf(ava).ignored.add(id);
  for (let i = 0; i < 12; i++) {
    say(ava, { channel: WORLD, msg: 'Why?' });
    await listen();
    // Checked within the loop because the next listen() empties heard.
    for (const { id } of heard)
      expect(simulatedPlayerOf(id)).toSatisfy((one) => isSimulatedOnline(one) && one.temper !== 'loud');
  }
});
