/*
 * Tests who can enter a raid and what entering costs. Characters are made directly, without a
 * connection, and go through payEntry, whose refusals become false. Since the clock and the raid
 * event are shared by the whole module, both are put back after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { DateUtils } from '../../../../src/core/time/date-utils.ts';
import { SvrTimeUtils } from '../../../../src/core/time/svr-time-utils.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import '../../../tables/dungeons/rows.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { goods } from '../../../tables/items.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { payEntry } from '../../dungeon/runs/entry.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { bagsOf } from '../../items/bags.ts';
import '../../items/gear-level.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { setSvrTime, svrTime } from '../../server/clock.ts';
import { Refusal } from '../../server/refusals.ts';
import { attemptsLeft, setAttempts } from './attempts.ts';
import { deathlessRaidsOf, raidEntryRefusal } from './entry-checks.ts';
import { raidEvent } from './raid-event.ts';

/**
 * Kept from before the tests, because one of them replaces the function on the shared object.
 */
const { isPlaceOpen } = raidEvent;
const start = svrTime();
afterEach(() => {
  Object.assign(raidEvent, { isPlaceOpen });
  setSvrTime(start);
});

/**
 * The gear level follows the character's level unless it is given, so make(25, 10) is old enough
 * but poorly equipped.
 */
function make(lv: number, gearLevel = lv): Role {
  const role = newRole({ serverId: 's1', name: 'Ned', race: 1, vocation: 2, lv });
  wearFullSet(role, gearLevel, GearQuality.RARE);
  return role;
}

/** Lets a character enter a raid, and returns whether this was possible. If so, the character has paid. */
function tryToEnter(role: Role, mapId: string, kind: 'own' | 'support' = 'own'): boolean {
  const teams = [{ gid: role.id, kind, members: [role] }];
  try {
    payEntry({ mapId, leader: role, players: [role], fellows: [], allocationType: 0, teamMode: 0, teams });
    return true;
  } catch (error) {
    // Only a refusal means that entry was denied. Other errors are thrown on, so that a defect
    // can't pass for an expected false.
    if (error instanceof Refusal) return false;
    throw error;
  }
}

/**
 * Writes the victory straight into the record, so no raid has to be played. It leaves the
 * deathless set alone, which is why it doesn't open the abyss.
 */
const clear = (role: Role, mapId: string) => void victoriesOf(role).set(mapId, 1);
const master = (role: Role, mapId: string) => void deathlessRaidsOf(role).add(mapId);

const [FIRST, SECOND, ABYSS, LATE] = ['f4101', 'f4102', 'f5101', 'f5202'];

// Columns: name, raid, character, preparation, and whether entry is expected. The characters are
// made when the table is built, before the first test runs.
test.each<[string, string, Role, ((role: Role) => void) | undefined, boolean]>([
  ['with all that it takes', FIRST, make(25), undefined, true],
  ['too early', FIRST, make(24), undefined, false],
  ['in poor gear', FIRST, make(25, 10), undefined, false],
  ['in poor gear, after better days', FIRST, make(25), (role) => wearFullSet(role, 1, GearQuality.NORMAL), true],
  ['without the raid before', SECOND, make(30), undefined, false],
  ['after the raid before', SECOND, make(30), (role) => clear(role, FIRST), true],
  ['after a fall in the raid before', ABYSS, make(30), (role) => clear(role, SECOND), false],
  ['after no fall in the raid before', ABYSS, make(30), (role) => master(role, SECOND), true],
  ['days before it opens', LATE, make(60), (role) => master(role, 'f5201'), false],
])('%s into %s', (_, mapId, role, prepare, isIn) => {
  prepare?.(role);
  // The list of raids and the entrance must agree.
  expect([!raidEntryRefusal(role, rowOf(mapId)!), tryToEnter(role, mapId)]).toEqual([isIn, isIn]);
});

// Covers the two locks that don't depend on the character. Three days later the date has passed;
// then the replaced function shuts only the abyss of group 2, so LATE is refused while FIRST still
// lets the character in.
test('a raid opens on its date, and not while the event keeps it locked', () => {
  const role = make(60);
  master(role, 'f5201');
  setSvrTime(svrTime() + 3 * DAY);
  expect(tryToEnter(role, LATE)).toBe(true);
  raidEvent.isPlaceOpen = (place, isAbyss) => place !== 2 || !isAbyss;
  expect([tryToEnter(role, LATE), tryToEnter(role, FIRST)]).toEqual([false, true]);
});

const RAID_PASS = 'I0020007';
const { raidTicket, abyssTicket } = goods;

// Columns after the name: attempts left before, items given, raid, kind of team, whether entry
// succeeds, then attempts and tickets left. The pass is not in the sum of tickets, so a pass used
// before a ticket leaves 1.
test.each<[string, number, Partial<Record<string, number>>, string, 'own' | 'support', boolean, number, number]>([
  ['an attempt', 2, { [raidTicket]: 1 }, FIRST, 'own', true, 1, 1],
  ['nothing', 0, {}, FIRST, 'own', false, 0, 0],
  ['a ticket', 0, { [raidTicket]: 2 }, FIRST, 'own', true, 0, 1],
  ['a pass before a ticket', 0, { [raidTicket]: 1, [RAID_PASS]: 1 }, FIRST, 'own', true, 0, 1],
  ['the wrong ticket', 0, { [raidTicket]: 1 }, ABYSS, 'own', false, 0, 1],
  ['a ticket for the abyss', 0, { [abyssTicket]: 1 }, ABYSS, 'own', true, 0, 0],
  ['help', 2, {}, FIRST, 'support', true, 2, 0],
  ['help, without an attempt', 0, { [raidTicket]: 1 }, FIRST, 'support', true, 0, 1],
])('entering is paid with %s', (_, left, things, mapId, kind, isIn, leftThen, ticketsThen) => {
  const role = make(60);
  // Opens ABYSS, so that in its rows only the payment can fail.
  master(role, SECOND);
  const row = rowOf(mapId)!;
  setAttempts(role, row, left);
  for (const [item, count] of Object.entries(things)) bagsOf(role).give(item, count);
  expect([tryToEnter(role, mapId, kind), attemptsLeft(role, row)]).toEqual([isIn, leftThen]);
  expect([raidTicket, abyssTicket].reduce((sum, item) => sum + bagsOf(role).count(item), 0)).toBe(ticketsThen);
});

// What is stored is the number of attempts used, not of those left. After two entries into FIRST,
// 2 - 2 gives 0; the privilege raises the allowance to 3, so 3 - 2 gives 1. The abyss stays at 2.
test('the privilege gives one more attempt, also in the running week, but not in the abyss', () => {
  const role = make(60);
  const left = () => [FIRST, ABYSS].map((mapId) => attemptsLeft(role, rowOf(mapId)!));
  // Each entry uses an attempt, so the loop ends at 0 before tickets would be needed.
  while (attemptsLeft(role, rowOf(FIRST)!)) tryToEnter(role, FIRST);
  const before = left();
  role.extension = { ...role.extension, zunxiangInfo: { list: [{ intValue: 4, intValue2: 0 }] } };
  expect([before, left()]).toEqual([
    [0, 2],
    [1, 2],
  ]);
});

test('attempts are reset when the countdown over the list ends', () => {
  const role = make(60);
  const row = rowOf(FIRST)!;
  setAttempts(role, row, 0);
  // The countdown comes from the shared time code and not from the sandbox clock, so both are set
  // to the same moment before the end is worked out.
  SvrTimeUtils.setServerTime(svrTime());
  const end = svrTime() + DateUtils.getTimeToThisSunday24();
  const leftAt = (time: number) => {
    setSvrTime(time);
    return attemptsLeft(role, row);
  };
  // Two seconds before the end the used attempts still count, which leaves 0; one second after it
  // a new week has begun, with 2.
  expect([leftAt(end - 2000), leftAt(end + 1000)]).toEqual([0, 2]);
});
