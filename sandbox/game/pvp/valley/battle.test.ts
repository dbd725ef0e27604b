/*
 * Runs whole battles between simulated squads on a stepped clock, so no real time has to pass, and
 * checks their length, balance, captures, kills and computing time.
 */
import { beforeAll, expect, test } from 'vitest';
import { ensureGrid } from '../../../content/maps.ts';
import { loadFolder } from '../../../load-folder.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { SteppedClock } from '../../world/clock.ts';
import { Battle, VALLEY_MAP } from './battle.ts';
import { simulatedSquadsFor } from './queue.ts';
import { BLUE, RED, type Side } from './sides.ts';

/** Number of simulated battles. One shows that nothing fails; twenty show whether the sides are equal. */
const BATTLE_COUNT = Number(process.env.BATTLES) || 1;
const MINUTE = 60_000;

beforeAll(async () => {
  for (const folder of ['tables', 'game']) await loadFolder(folder);
  ensureGrid(VALLEY_MAP);
});

/** Simulates a whole battle between thirty simulated characters. */
function simulateBattle() {
  const clock = new SteppedClock(1000);
  const squads = simulatedSquadsFor(60);
  const battle = new Battle({ [RED]: squads.slice(0, 5), [BLUE]: squads.slice(5) }, () => {}, clock);
  const held = new Set<string>();
  const begun = process.cpuUsage();
  let steps = 0;
  for (; !battle.isOver; steps++) {
    // The clock moves first, so that the region and then the battle work with the same new time.
    clock.advanceTo(clock.now + WORLD_STEP_MS);
    battle.region.step(clock.now);
    battle.update(clock.now);
    // Collects pairs of stronghold and owner, so a place that the same side takes twice counts
    // once. Places without an owner are skipped.
    for (const [place, side] of Object.entries(battle.owners)) if (side) held.add(`${place} ${side}`);
  }
  const { [RED]: red, [BLUE]: blue } = battle.resources;
  const teams = battle.describe(clock.now).battlefieldInfoList!;
  const kills = teams.flatMap(({ teamData = [] }) => teamData).reduce((sum, { killCount = 0 }) => sum + killCount, 0);
  // Minutes count from the end of the wait in the camps. The cost is in milliseconds per step:
  // 2,000,000 microseconds over 1000 steps give 2.
  return {
    minutes: (clock.now - battle.start) / MINUTE,
    winner: (red > blue ? RED : BLUE) as Side,
    held: held.size,
    kills,
    cost: process.cpuUsage(begun).user / 1000 / steps,
  };
}

test('battles last long enough, and strongholds change their owner', () => {
  const battles = Array.from({ length: BATTLE_COUNT }, simulateBattle);
  for (const side of [RED, BLUE]) {
    const wins = battles.filter(({ winner }) => winner === side).length;
    // With one battle the bound is 0 and can't fail; with twenty, each side must win at least 6.
    expect(wins).toBeGreaterThanOrEqual(Math.floor(0.3 * BATTLE_COUNT));
  }
  for (const { minutes, held, kills, cost } of battles) {
    expect(minutes).toBeGreaterThan(7);
    // The battle ends in the first step at or after twelve minutes, hence the small margin.
    expect(minutes).toBeLessThanOrEqual(12.1);
    expect(held).toBeGreaterThan(5);
    expect(kills).toBeGreaterThan(20);
    expect(cost).toBeLessThan(20);
  }
});
