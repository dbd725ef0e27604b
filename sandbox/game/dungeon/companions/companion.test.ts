/*
 * Puts a leader, his companion and one monster into a bare region, steps it on a simulated clock,
 * and checks how the companion follows, fights, revives and avoids danger. Region and beings are
 * rebuilt before each test, while `now` runs on from one test to the next. A fight starts when a
 * test writes a grudge against the leader into the monster.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { Random } from '../../../art/draw/random.ts';
import '../../../tables/dungeons/affix-effects.ts';
import { monsters } from '../../../tables/monsters.ts';
import { attributes } from '../../characters/attributes.ts';
import { newRole } from '../../characters/new-role.ts';
import { endBuff, giveBuff } from '../../combat/buffs.ts';
import type { Danger } from '../../combat/danger.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { Character } from '../../world/beings/characters.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { Region } from '../../world/region.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { Companion } from './companion.ts';

const HOME = { x: 100, y: 100 };
const LV = 10;

let now = 1e12;
let region: Region;
let leader: Character;
let companion: Companion;
let monster: Monster;

const roleOf = (name: string, vocation: number) => newRole({ serverId: 's1', name, race: 2, vocation, lv: LV });

beforeEach(() => {
  // The same seed before each test makes the random draws repeat, so the limits on shares and
  // delays below can't fail by chance.
  vi.spyOn(Math, 'random').mockImplementation(new Random('company').next);
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  region = new Region('nowhere');
  leader = new Character(roleOf('Ava', VOCATION.MAGE), HOME);
  region.add(leader);
  companion = new Companion({ role: roleOf('Bram', VOCATION.HUNTER), skillSet: 0 }, leader, region);
  region.add(companion);
  const wild = monsters.find(({ resId }) => resId === 'sprout')!;
  monster = new Monster({ ...wild, lv: LV }, { centre: { x: 108, y: 100 }, radius: 0, rest: 1e9 }, region);
  monster.change(attributes({ net_maxHp: 1e9, net_currHp: 1e9 }));
  region.add(monster);
});
afterEach(() => vi.restoreAllMocks());

/**
 * `watch` runs after the region's step but before the clock moves on, so it sees the same `now` as
 * the beings did.
 */
function pass(seconds: number, watch?: () => void): void {
  for (const end = now + seconds * 1000; now < end; now += WORLD_STEP_MS) {
    // The team has no healer here.
    leader.setHealth(leader.maxHp);
    region.step(now);
    watch?.();
  }
}

test('a companion follows his leader, attacks the leader’s enemies, and never starts a fight', () => {
  const distance = () => Math.hypot(companion.goal.x - leader.goal.x, companion.goal.y - leader.goal.y);
  leader.standAt(cellToPixels({ x: 120, y: 108 }));
  pass(15);
  expect(distance()).toBeLessThan(7);
  leader.standAt(cellToPixels({ x: 106, y: 100 }));
  pass(15);
  expect([distance() < 7, monster.fight.harmBy.size]).toEqual([true, 0]);
  monster.fight.grudges.set(leader, 1);
  pass(5);
  expect(monster.fight.harmBy.get(companion)).toBeGreaterThan(0);
});

// Each case looks one second before and one second after the limit: dead at 29 s and alive at 31 s
// during a fight, dead at 2 s and alive at 4 s without one.
test.each([
  ['after half a minute, as long as the others fight', true, 30],
  ['when the fight is over', false, 3],
])('a dead companion revives %s', (_, isFighting, seconds) => {
  companion.setDead(true);
  const isOver = () => {
    if (isFighting) monster.fight.grudges.set(leader, 1);
  };
  // `pass` calls the watcher after a step, so the grudge has to exist before the first one.
  isOver();
  pass(seconds - 1, isOver);
  expect(companion.isDead).toBe(true);
  pass(2, isOver);
  expect(companion.isDead).toBe(false);
});

test('a companion leaves dangerous areas after a short delay, and one time in ten too late', () => {
  monster.fight.grudges.set(leader, 1);
  pass(5);
  const [times, radius, warning] = [100, 140, 2000];
  let struck = 0;
  const starts: number[] = [];
  for (let i = 0; i < times; i++) {
    companion.setHealth(companion.maxHp);
    // The area is centred on where he stands, so he starts inside each time and has to get more
    // than 140 pixels away.
    const { x, y } = companion.path.positionAt(now);
    const isInside = (place: Point) => Math.hypot(place.x - x, place.y - y) <= radius;
    const danger: Danger = { from: monster, due: now + warning, isInside };
    region.dangers.add(danger);
    const start = now;
    let setOut = 0;
    pass(warning / 1000, () => {
      if (companion.path.end > now) setOut ||= now - start;
    });
    // Struck means still inside when the danger falls due. Delays are kept for the rounds in which
    // he got out, as the limits below are for timely reactions.
    if (isInside(companion.path.positionAt(now))) struck++;
    else starts.push(setOut);
    region.dangers.delete(danger);
    pass(1);
  }
  // The aim is a tenth: of 100 rounds, 3 to 19 hits pass.
  expect(struck / times).toBeGreaterThan(0.02);
  expect(struck / times).toBeLessThan(0.2);
  expect([Math.min(...starts) >= 300 - WORLD_STEP_MS, Math.max(...starts) <= 800 + WORLD_STEP_MS]).toEqual([
    true,
    true,
  ]);
});

test('a companion moves when standing still costs health, and leaves burning ground after a fight', () => {
  monster.fight.grudges.set(leader, 1);
  pass(5);
  const start = companion.path.positionAt(now);
  giveBuff(companion, 'restless', undefined, monster, { now });
  pass(1);
  const place = companion.path.positionAt(now);
  expect(Math.hypot(place.x - start.x, place.y - start.y)).toBeGreaterThanOrEqual(30);
  endBuff(companion, 'restless', now);
  // Without foes the companion follows his party again, and that path has its own search for a
  // safe cell. The search does nothing while he is still walking, so the five seconds let him come
  // to rest first.
  region.beings.delete(monster);
  pass(5);
  const { x, y } = companion.path.positionAt(now);
  const isInside = (one: Point) => Math.hypot(one.x - x, one.y - y) <= 100;
  region.dangers.add({ from: leader, due: now, isInside });
  pass(4);
  expect(isInside(companion.path.positionAt(now))).toBe(false);
});
