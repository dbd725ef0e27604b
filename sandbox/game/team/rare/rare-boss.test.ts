/*
 * Balances the rare bosses by letting a simulated character fight each of them alone in a new
 * region. Time is a plain number that the loop advances and passes to the region, so minutes of
 * fighting need no waiting.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Random } from '../../../art/draw/random.ts';
import { vocations } from '../../../tables/characters.ts';
import { rareBosses } from '../../../tables/rare-bosses.ts';
import { rivalOf, room } from '../../combat/boss/testing/boss-room.ts';
import { Reader, type Sleeper } from '../../combat/boss/testing/simulated-players.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { Region } from '../../world/region.ts';
import { RareBoss } from './rare-boss.ts';

afterEach(() => vi.restoreAllMocks());

const START = 2e12;

/** Lets a character of the boss's level fight the boss alone, and returns the result. */
function fight({ row }: (typeof rareBosses)[number], vocation: number, Hero: typeof Sleeper) {
  // The seed depends on boss and class, so each pairing draws the same random numbers on every
  // run.
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${row.name} ${vocation}`).next);
  const region = new Region('hall');
  const boss = new RareBoss(row, room, region);
  region.add(boss);
  const hero = new Hero(rivalOf(boss, vocation), { centre: { x: room.x, y: room.y + 4 }, radius: 0, rest: 0 }, region);
  region.add(hero);
  // A rare boss ignores anybody without a grudge or harm done, so this makes him fight from the
  // first step.
  boss.fight.grudges.set(hero, 1);
  let now = START;
  // Stops after 300 simulated seconds, in which case neither has to be dead and the fight counts
  // as not won.
  for (; now < START + 300_000 && !boss.isDead && !hero.isDead; now += WORLD_STEP_MS) region.step(now);
  return { seconds: (now - START) / 1000, isWon: boss.isDead };
}

test.each(rareBosses.map((boss, i) => [boss.row.name, boss, vocations[i % vocations.length]!] as const))(
  '%s has met his match in somebody of his level, after two minutes',
  (_name, boss, vocation) => {
    // Classes are numbered from 1, the table from 0.
    const { isWon, seconds } = fight(boss, vocations.indexOf(vocation) + 1, Reader);
    expect([vocation, isWon, seconds > 85 && seconds < 180]).toEqual([vocation, true, true]);
  },
);
