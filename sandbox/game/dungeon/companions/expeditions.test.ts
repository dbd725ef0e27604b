/*
 * Simulates whole runs through heroic dungeons, realm floors and raids, and checks that their
 * length, and in most groups the deaths, stay within set ranges. A change to skills, gear or
 * bosses that shifts the balance shows up here. By default a sample of the places is run, and
 * PARTIES=all runs every listed combination.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { within } from '../../combat/testing/within.ts';
import { type PartyLine, simulateRun } from './testing/simulate-run.ts';

afterEach(() => vi.restoreAllMocks());

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;

/** Members by class and talent page, the guard and the healer first. */
const parties: readonly PartyLine[] = [
  [
    [PALADIN, 1],
    [PRIEST, 2],
    [WARRIOR, 1],
    [MAGE, 1],
    [HUNTER, 3],
  ],
  [
    [WARRIOR, 3],
    [PALADIN, 2],
    [ROGUE, 1],
    [HUNTER, 1],
    [MAGE, 2],
  ],
  [
    [PALADIN, 1],
    [PRIEST, 1],
    [ROGUE, 3],
    [WARRIOR, 2],
    [PRIEST, 3],
  ],
];

/**
 * The order of this list decides which team goes where by default: the first dungeon gets index (0
 * + 2) % 3 = 2, shown as team 3, and the second gets team 1.
 */
const heroic = [...allDungeons.values()].filter(({ isHeroic, isRealm, raid }) => isHeroic && !isRealm && !raid);
/** One team for each dungeon, or with PARTIES=all every team, which is useful after changes to bosses or skills. */
const cases = heroic.flatMap(({ name, id }, i) =>
  parties.flatMap((line, number) =>
    process.env.PARTIES === 'all' || number === (i + 2) % parties.length ? [[name, number + 1, id, line] as const] : [],
  ),
);

test.each(cases)('%s: team %i takes a reasonable time, with few deaths', (_name, _number, id, line) => {
  const { minutes, bosses, deaths } = simulateRun(id, line);
  expect({ minutes, bosses, deaths }).toEqual({
    minutes: within(8, 12),
    bosses: Object.fromEntries(Object.keys(bosses).map((name) => [name, within(80, 110)])),
    deaths: within(0, 2),
  });
  // The expected bosses above are built from the names that the run reports, so a run that met too
  // few would pass without this count.
  expect(Object.keys(bosses)).toHaveLength(3);
});

/** Minutes that a floor of the realm may take. */
const LIMIT = 20;
const realm = [...allDungeons.values()].filter(({ isRealm }) => isRealm);
/**
 * Each realm gives three cases: floor 1 in its own gear, floor 20 in matching gear with two
 * minutes to spare (20 - 2 = 18), and floor 20 in gear for floor 1, which has to reach the limit
 * or exceed it.
 */
const climbs = (process.env.PARTIES === 'all' ? realm : realm.slice(2, 3)).flatMap(({ name, id }) => [
  [name, 1, 1, id, within(6, 12)] as const,
  [name, 20, 20, id, within(10, LIMIT - 2)] as const,
  [name, 20, 1, id, within(LIMIT, 60)] as const,
]);

test.each(climbs)('%s: floor %i can be cleared in gear for floor %i', (_name, floor, gear, id, minutes) => {
  expect(simulateRun(id, parties[0]!, { floor, gear })).toMatchObject({ minutes });
});

/** Five teams, and another team that supports them. */
const crowd: readonly PartyLine[] = [
  ...parties.slice(1),
  ...parties.slice(0, 2),
  [
    [PRIEST, 1],
    [PALADIN, 2],
    [MAGE, 2],
    [HUNTER, 3],
    [ROGUE, 1],
  ],
];
const raids = [...allDungeons.values()].filter(({ raid }) => raid);
const campaigns = process.env.PARTIES === 'all' ? raids : raids.filter(({ id }) => id === 'f4202');
/** Milliseconds for a test: thirty characters take long to simulate. */
const PATIENCE = 120_000;

test.each(campaigns.map((place) => [place.name, place] as const))(
  '%s takes thirty their time, and some of them fall',
  (_, { id, raid }) => {
    const most = raid!.isAbyss ? 15 : 10;
    // The first party runs beside the five teams of the crowd: 6 teams of 5 make thirty. At least
    // three deaths are required, so a raid that becomes too easy fails as well.
    expect(simulateRun(id, parties[0]!, { others: crowd })).toMatchObject({
      minutes: within(6, 9),
      deaths: within(3, most),
    });
  },
  PATIENCE,
);

test('the first raid can be cleared by a single team', () => {
  expect(simulateRun('f4101', parties[0]!)).toMatchObject({ minutes: within(6, 12), deaths: within(0, 6) });
});
