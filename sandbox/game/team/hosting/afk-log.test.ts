/*
 * Feeds kills straight into an AfkLog, without a session or a connected player, and reads the
 * results from the role's level and the log's sums. The tests set the log's time by hand, since
 * that time decides which kills count for rewards.
 */
import { expect, test } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { COMMON, LORD, monsterRow } from '../../../tables/monsters.ts';
import { newRole } from '../../characters/new-role.ts';
import '../../combat/rewards.ts';
import { within } from '../../combat/testing/within.ts';
import { Character } from '../../world/beings/characters.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { Region } from '../../world/region.ts';
import { AfkLog } from './afk-log.ts';

const region = new Region('nowhere');
const ground = { centre: { x: 100, y: 100 }, radius: 5, rest: 0 };
const monsterOf = (id: string, mainType = COMMON) => {
  const monster = new Monster({ ...monsterRow(id), mainType }, ground, region);
  region.add(monster);
  return monster;
};

function leave(lv: number) {
  const role = newRole({ serverId: 's1', name: 'Night', race: 1, vocation: VOCATION.MAGE, lv });
  const self = new Character(role, ground.centre);
  const journal = new AfkLog(role);
  // The tests never report gold themselves. It reaches the journal's sums only through this link,
  // so without it the money would stay at 0.
  self.afkRecorder = journal;
  return { role, self, journal };
}

const [WEAK, STRONG] = ['M100001', 'M100036'];

test.each([
  [12, 16, 2700],
  [20, 23, 3900],
  [30, 32, 5400],
  [40, 41, 7000],
  [50, 51, 8600],
])('eight AFK hours raise level %i to %i and give %i gold, regardless of the hunting speed', (lv, after, gold) => {
  // One kill every 3 seconds or every 30 seconds fills the same 160 periods of 3 minutes in eight
  // hours. Each period rewards one monster, copied at the character's level, so neither pace nor
  // prey matters.
  for (const [prey, pace] of [
    [WEAK, MINUTE / 20],
    [STRONG, MINUTE / 2],
  ] as const) {
    const { role, self, journal } = leave(lv);
    const monster = monsterOf(prey);
    // The second half is skipped by GM command, while the server's clock stays the same.
    for (const ahead of [0, 4 * HOUR]) {
      journal.skipTime(ahead);
      for (journal.time = 0; journal.time < 4 * HOUR; journal.time += pace) journal.recordKill(monster, self);
    }
    expect([role.record.lv, journal.describeSums(0).money]).toEqual([after, within(gold - 100, gold + 100)]);
  }
});

test('each boss counts once in the AFK log', () => {
  const { self, journal } = leave(30);
  const earned = [WEAK, WEAK, STRONG].map((id) => {
    // Time stays at 0 here, so common monsters would all share one period. Bosses are counted by
    // id instead, and the second WEAK adds no gold.
    journal.recordKill(monsterOf(id, LORD), self);
    return journal.describeSums(0).money!;
  });
  expect(earned[0]).toBeGreaterThan(0);
  expect(earned[1]).toBe(earned[0]);
  expect(earned[2]).toBeGreaterThan(earned[1]!);
});
