import { afterEach, expect, test, vi } from 'vitest';
import { Random } from '../../../art/draw/random.ts';
import { vocations } from '../../../tables/characters.ts';
import { dungeonBehaviours } from '../../../tables/dungeons/behaviours.ts';
import { REDUCED_FORCE } from '../../../tables/dungeons/difficulty.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { bossNamed, rivalOf, room } from './testing/boss-room.ts';
import { Reader, Sleeper } from './testing/simulated-players.ts';

afterEach(() => vi.restoreAllMocks());

/** Start of the simulated clock, in 2033: a fight that read the machine's time would fail. */
const START = 2e12;

/**
 * Lets one character of the boss's level fight the boss alone. `loss`: damage to the character, in times the
 * character's full health.
 */
function fight(name: string, vocation: number, Hero: typeof Sleeper) {
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${vocation}`).next);
  let now = START;
  const boss = bossNamed(name);
  boss.force = REDUCED_FORCE;
  const { region } = boss;
  const hero = new Hero(rivalOf(boss, vocation), { centre: { x: room.x, y: room.y + 4 }, radius: 0, rest: 0 }, region);
  region.add(hero);
  let loss = 0;
  for (; now < START + 300_000 && !boss.isDead && !hero.isDead; now += WORLD_STEP_MS) {
    const { hp } = hero;
    region.step(now);
    loss += Math.max(0, hp - hero.hp) / hero.maxHp;
  }
  return { seconds: (now - START) / 1000, isWon: boss.isDead, loss };
}

/** Names of the bosses who only appear as the second of a pair. */
const secondBosses = Object.values(dungeonBehaviours).map(({ twin }) => twin?.figure[0]);
const bosses = Object.keys(dungeonBehaviours).filter((name) => !secondBosses.includes(name));

test.each(bosses)(
  '%s: reacting to the boss’s moves wins in time, and standing still costs much more health',
  (name) => {
    const losses = { reader: 0, sleeper: 0 };
    for (const vocation of vocations.keys()) {
      const { isWon, seconds, loss } = fight(name, vocation + 1, Reader);
      losses.reader += loss;
      losses.sleeper += fight(name, vocation + 1, Sleeper).loss;
      expect([vocations[vocation], isWon, seconds >= 25 && seconds <= 70]).toEqual([vocations[vocation], true, true]);
    }
    expect(losses.sleeper).toBeGreaterThan(1.3 * losses.reader);
  },
);
