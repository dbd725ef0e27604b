/*
 * Plays boss fights in a simulated region and checks what interrupts a cast, how leaps, pulls,
 * guards and pairs behave, and when a boss recovers. The tests share one fake clock, `now`, which
 * `Date.now` returns and which moves on only while the region is stepped. A test usually provokes
 * a boss, lets time pass until a condition holds, interferes, and looks at the result one step
 * later or after a further wait. Random numbers are fixed, so that each run goes the same way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SkillStatus, VOCATION } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { lightning as row } from '../../../tables/boss-skills.ts';
import { behaviourOf } from '../../../tables/dungeons/behaviours.ts';
import { characterEvents } from '../../characters/events.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { PlayerView } from '../../world/player-view.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { damageFighter } from '../apply-skill.ts';
import { giveBuff, hasBuff } from '../buffs.ts';
import { isFighter, isMonster } from '../fighter.ts';
import { beginMove } from './begin-move.ts';
import type { Boss } from './boss.ts';
import { bossNamed, rivalOf, room } from './testing/boss-room.ts';

let now: number;
beforeEach(() => {
  now = 1e12;
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
});
afterEach(() => vi.restoreAllMocks());

/**
 * Starts a fight between the boss and a character who can't die. Also returns the phases of all casts that are sent to
 * players.
 */
function provoke(boss: Boss) {
  const hero = new Character(rivalOf(boss, VOCATION.WARRIOR), { x: room.x - 5, y: room.y });
  const told: unknown[] = [];
  // Only message 111 is recorded, with its cast phase; other messages to the player are dropped.
  const push = (id: number, { startSing }: { startSing?: number }) => id === MsgId.S2C_111 && told.push(startSing);
  boss.region.views.add({ watcher: hero, known: new Set(), shows: () => true, push } as unknown as PlayerView);
  boss.region.add(hero);
  // A grudge starts the fight without a blow, so the boss keeps full health and no harm is counted
  // yet.
  boss.fight.grudges.set(hero, 1);
  return { hero, told };
}

/**
 * Steps the world until the condition holds, and fails after 60 simulated seconds. A condition
 * that already holds lets no time pass. It is asked once more after the loop, so asking mustn't
 * change anything.
 */
function passUntil(boss: Boss, isThere: () => unknown): void {
  const { region } = boss;
  for (const end = now + 60_000; !isThere() && now < end; now += WORLD_STEP_MS) {
    region.step(now);
    // Healing after each step keeps the hero alive through long waits.
    for (const one of region.beings) if (isFighter(one) && one.kind === 'player') one.setHealth(one.maxHp);
  }
  expect(isThere()).toBeTruthy();
}

/** Living monsters besides the boss: those that the boss's moves have brought. */
const othersOf = (boss: Boss): Monster[] =>
  [...boss.region.beings].filter(isMonster).filter((one) => one !== boss && !one.isDead);

type Blow = (boss: Boss, hero: Character) => unknown;
/**
 * Enters the damage directly as an exact share of the boss's health, replacing what the hero had
 * done before. The health itself stays as it is.
 */
const harm =
  (part: number): Blow =>
  (boss, hero) =>
    boss.fight.harmBy.set(hero, boss.maxHp * part);
const daze: Blow = (boss, hero) => giveBuff(boss, 'dazed', 1, hero, { now });

// The shares lie on and just below the limits: exactly a tenth is enough, 0.09 isn't, and with
// five players a twentieth is.
test.each<[string, number, Blow, boolean]>([
  ['a stun', 0, daze, true],
  ['damage of a tenth of his health', 0, harm(0.1), true],
  ['less', 0, harm(0.09), false],
  ['a twentieth against five players', 5, harm(0.05), true],
])('%s interrupts a cast: %#', (_, heads, strike, isBroken) => {
  const boss = bossNamed('Wet Hob', heads);
  const { hero, told } = provoke(boss);
  passUntil(boss, () => boss.interruptibleUntil(now));
  strike(boss, hero);
  boss.region.step(now);
  expect([told.includes(SkillStatus.Interrupted), boss.interruptibleUntil(now) === undefined]).toEqual([
    isBroken,
    isBroken,
  ]);
});

test.each([
  ['to its end, and players fall asleep', false],
  ['until it is interrupted, and nobody sleeps', true],
])('the speech goes %s', (_, isBroken) => {
  const boss = bossNamed('The Toastmaster');
  const { hero } = provoke(boss);
  passUntil(boss, () => boss.interruptibleUntil(now));
  // Read before the stun, as there is no end to ask for once the cast is interrupted. Both cases
  // then wait equally long.
  const end = boss.interruptibleUntil(now)! + 1000;
  if (isBroken) daze(boss, hero);
  passUntil(boss, () => now > end);
  expect(hasBuff(hero, 'nodded_off')).toBe(!isBroken);
});

test.each([
  ['inside the ring is pulled in', 220, 70],
  ['outside is not', 280, 280],
])('a player who stands %s', (_, before, after) => {
  const boss = bossNamed('The Other Half');
  const { hero } = provoke(boss);
  const { x, y } = boss.path.positionAt(now);
  hero.standAt({ x: x - before, y });
  const move = behaviourOf(boss.row).moves.find(({ pulls }) => pulls)!;
  // The move is started by hand, so the test needn't wait until the boss chooses it.
  boss.startCasting(beginMove(boss, move, hero, now, () => {}));
  passUntil(boss, () => !boss.region.dangers.size);
  // A precision of -2 allows a difference of less than 50 pixels: 70 accepts 20 to 120, so a
  // player left at 220 would fail.
  expect(Math.abs(x - hero.path.positionAt(now).x)).toBeCloseTo(after, -2);
});

test('a stun does not interrupt an attack with a warning', () => {
  const boss = bossNamed('Old Sieve');
  const { hero } = provoke(boss);
  passUntil(boss, () => boss.region.dangers.size);
  daze(boss, hero);
  // The stun isn't even taken on while the warning shows; the same stun works once the danger is
  // gone.
  expect(hasBuff(boss, 'dazed')).toBe(false);
  passUntil(boss, () => !boss.region.dangers.size);
  daze(boss, hero);
  expect(hasBuff(boss, 'dazed')).toBe(true);
});

test('a boss who has landed on his target does not jump again, as his speed would be 0', () => {
  const boss = bossNamed('Old Sieve');
  const { hero } = provoke(boss);
  const { x, y } = hero.path.points[0]!;
  hero.standAt({ x, y: y + 33 });
  // Several attacks in a row, as the later ones begin with the boss already beside his target.
  for (let leaps = 0; leaps < 3; leaps++) {
    passUntil(boss, () => boss.region.dangers.size);
    // Stops at the first step with speed 0, so that the check below sees it before the attack
    // ends.
    passUntil(boss, () => boss.speed === 0 || !boss.region.dangers.size);
    expect(boss.speed).toBeGreaterThan(0);
  }
});

test('the king is immune while a guard lives, and the guards die with him', () => {
  const king = bossNamed('The Barrow King');
  const { hero: caster } = provoke(king);
  // Status 1 means that the blow did harm; an immune king gives another status.
  const strike = () => damageFighter(king, 100, { caster, row, targets: [king], now }, true).status === 1;
  expect(strike()).toBe(true);
  passUntil(king, () => othersOf(king).length === 2);
  const [first, second] = othersOf(king);
  first!.setDead(true);
  // The king has to be stepped after a guard's death before the next blow can show whether he is
  // still immune.
  king.region.step(now);
  expect(strike()).toBe(false);
  second!.setDead(true);
  king.region.step(now);
  expect(strike()).toBe(true);
  // Waits for new guards, so that there is somebody to die with him.
  passUntil(king, () => othersOf(king).length === 2);
  king.setHealth(0);
  king.region.step(now);
  expect(othersOf(king)).toEqual([]);
});

test('he recovers when nobody is left in his room, and the monsters that he has called disappear', () => {
  const mother = bossNamed('The Dusk Mother');
  const { hero } = provoke(mother);
  passUntil(mother, () => othersOf(mother).length);
  // With 1 health left, full health can't be mistaken for a boss who was never hurt.
  mother.setHealth(1);
  mother.region.beings.delete(hero);
  passUntil(mother, () => mother.hp === mother.maxHp);
  expect(othersOf(mother)).toEqual([]);
});

test.each([
  ['leaves the room for a moment goes on with the fight', 3000, false],
  ['stays outside finds the boss with full health', 12_000, true],
])('a player who %s', (_, time, isHealed) => {
  const sieve = bossNamed('Old Sieve');
  const { hero } = provoke(sieve);
  // The end is worked out once, outside the condition. If `now + length` were computed at each
  // check, it would move along with the clock and never be reached.
  const pass = (length: number) =>
    passUntil(
      sieve,
      (
        (end) => () =>
          now >= end
      )(now + length),
    );
  pass(2000);
  sieve.setHealth(sieve.maxHp / 2);
  const inside = hero.path.positionAt(now);
  // Four cells beyond the left edge of the room.
  hero.standAt(cellToPixels({ x: room.x - room.width / 2 - 4, y: room.y }));
  pass(time);
  hero.standAt(inside);
  pass(1000);
  expect(sieve.hp === sieve.maxHp).toBe(isHealed);
});

test.each([
  ['the first', 0],
  ['the second', 1],
])('pair: %s boss may fall first, and both are dead when both have fallen', (_, order) => {
  const salt = bossNamed('Salt and Pepper');
  provoke(salt);
  passUntil(salt, () => othersOf(salt).length);
  const both = [salt, othersOf(salt)[0]!];
  // In the second case the partner falls first, so both orders run through the same checks.
  const [first, last] = order ? both.reverse() : both;
  const calm = last!.strength.maxAttack;
  first!.setHealth(0);
  salt.region.step(now);
  // The first to fall isn't dead yet, and the one left attacks twice as hard.
  expect([salt.isDead, last!.strength.maxAttack / calm]).toEqual([false, 2]);
  last!.setHealth(0);
  salt.region.step(now);
  expect(salt.isDead).toBe(true);
});

test('a simulated player tells the party once what helps against a move', () => {
  const boss = bossNamed('Old Sieve');
  const { hero } = provoke(boss);
  Object.assign(boss.region, { keeper: { members: [hero] } });
  const said: string[] = [];
  characterEvents.speaks.add('test', (_, { msg }) => said.push(msg));
  const until = now + 25_000;
  passUntil(boss, () => now > until);
  // Comparing the whole list also rules out that the advice is repeated within the 25 seconds.
  expect(said).toEqual(['He leaps! Step aside']);
});
