/*
 * Simulates whole challenges to check how hard the guild bosses are. Each vocation meets each boss
 * at levels 20 and 60, once as a Reader and once as a Sleeper, and the tests compare survival time
 * and damage. Time is a plain counter, so no real waiting is involved.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Random } from '../../../../art/draw/random.ts';
import { vocations } from '../../../../tables/characters.ts';
import { guildLairs } from '../../../../tables/dungeons/lairs.ts';
import { GearQuality, gearLevelAt } from '../../../../tables/gear.ts';
import '../../../../tables/items.ts';
import { newRole } from '../../../characters/new-role.ts';
import { room } from '../../../combat/boss/testing/boss-room.ts';
import { Reader, Sleeper } from '../../../combat/boss/testing/simulated-players.ts';
import { wearFullSet } from '../../../items/gear-sets.ts';
import { WORLD_STEP_MS } from '../../../world/beings/being.ts';
import { Region } from '../../../world/region.ts';
import { barsBrokenBy } from './boss-actions.ts';
import { GuildBoss } from './guild-boss.ts';

afterEach(() => vi.restoreAllMocks());

const START = 2e12;
const LENGTH = 180_000;

/**
 * Lets a well-equipped character fight a boss for three minutes. Returns the damage and how long the character has
 * survived.
 */
function challenge(mapId: string, vocation: number, lv: number, Hero: typeof Sleeper) {
  // The seed depends only on map, vocation and level, so a fight repeats exactly on the next run,
  // and both kinds of hero start from the same random sequence.
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${mapId} ${vocation} ${lv}`).next);
  let now = START;
  const lair = guildLairs.get(mapId)!;
  const region = new Region('hall');
  if (lair.hasEcho) region.affixes = new Set(['echo']);
  // Only the boss is kept from the lair's den; the rest comes from the test room, whose
  // coordinates also place the hero.
  const boss = new GuildBoss({ ...lair, den: { ...room, boss: lair.den.boss } }, region, lv);
  region.add(boss);
  const role = newRole({ serverId: 's1', name: `Hero ${vocation}`, race: 1, vocation, lv });
  wearFullSet(role, gearLevelAt(lv), GearQuality.EPIC);
  const hero = new Hero(role, { centre: { x: room.x, y: room.y + 4 }, radius: 0, rest: 0 }, region);
  region.add(hero);
  // The loop ends at the hero's death or at the first step that reaches LENGTH, so a survivor gets
  // exactly 180 seconds only if WORLD_STEP_MS divides 180,000.
  for (; now < START + LENGTH && !hero.isDead; now += WORLD_STEP_MS) region.step(now);
  return { harm: boss.harm, seconds: (now - START) / 1000 };
}

const cases = [...guildLairs].map(([mapId, { figures }]) => [[...figures.values()][0]![0], mapId] as const);

test.each(cases)(
  "%s: avoiding the boss's attacks keeps a character alive for three minutes and breaks some bars, standing still does not",
  (_, mapId) => {
    for (const lv of [20, 60])
      for (const [i, name] of vocations.entries()) {
        const reader = challenge(mapId, i + 1, lv, Reader);
        // Name and level stand on both sides so that a failure shows which fight it was.
        expect([name, lv, reader.seconds]).toEqual([name, lv, LENGTH / 1000]);
        expect(barsBrokenBy(reader.harm)).toBeGreaterThanOrEqual(lv > 20 ? 5 : 3);
        expect(challenge(mapId, i + 1, lv, Sleeper).seconds).toBeLessThan(120);
      }
  },
);
