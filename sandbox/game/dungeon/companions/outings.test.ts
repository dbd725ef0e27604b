import { afterEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { Random } from '../../../art/draw/random.ts';
import { vocations } from '../../../tables/characters.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { within } from '../../combat/testing/within.ts';
import { simulateRun } from './testing/simulate-run.ts';
import { makeTraveller } from './testing/traveller.ts';

afterEach(() => vi.restoreAllMocks());

/** How a character goes through a normal dungeon. A character on "Auto" doesn't avoid dangerous areas. */
const ways = ['on "Auto"', 'with open eyes', 'with companions'] as const;
const COMPANIONS = [VOCATION.PALADIN, VOCATION.PRIEST, VOCATION.ROGUE, VOCATION.HUNTER];
/** Levels above the level at which the dungeon unlocks. */
const LATER = [0, 2];

const normal = [...allDungeons.values()].filter(({ isHeroic, raid }) => !isHeroic && !raid);
const all = normal.flatMap((place) =>
  vocations.flatMap((name, i) =>
    LATER.flatMap((more) => ways.map((way) => [name, place, place.lv + more, way, i + 1] as const)),
  ),
);
/** Every eighth case, or all with PARTIES=all, which is useful after changes to bosses, gear or skills. */
const cases = all.filter((_, i) => process.env.PARTIES === 'all' || i % 8 === 0);

test.each(cases.map(([name, place, ...more]) => [name, place.name, ...more, place.id] as const))(
  'a %s in %s at level %i, in what he has been given, %s',
  (name, _place, lv, way, vocation, id) => {
    vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${id}`).next);
    const others = way === 'with companions' ? COMPANIONS : [];
    const roles = [vocation, ...others].map((one) => makeTraveller(one, lv));
    const isOnAuto = way === 'on "Auto"';
    const { minutes, bosses, deaths } = simulateRun(id, [[vocation, 1]], { roles, isOnAuto });
    const times = { 'on "Auto"': within(25, 90), 'with open eyes': within(25, 110), 'with companions': within(5, 40) };
    expect({ minutes, bosses, deaths }).toEqual({
      minutes: within(1, 10),
      bosses: Object.fromEntries(Object.keys(bosses).map((boss) => [boss, times[way]])),
      deaths: within(0, isOnAuto ? 1 : 0),
    });
  },
);
