/*
 * Lists the victories for which the first on a server are rewarded. Heroic places that are not
 * realms come first, sorted by level, and rare bosses from level 40 on follow. Both kinds end up
 * in one exported list, which is also written to the game's table together with a text that
 * explains the rules. The reward amounts are worked out while this module loads, so places, goods
 * and rare bosses must be filled by then.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { DAY } from '../../src/core/time/time-display.ts';
import type { RaceRow } from '../../src/team/races/tables.ts';
import { OPENED } from '../game/server/clock.ts';
import { places } from './dungeons/places.ts';
import { goods } from './items.ts';
import { rareBosses } from './rare-bosses.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

/** For whom they are, and until when: they belong to a server's first weeks. */
export const raceTime = { lv: 40, end: OPENED + 27 * DAY } as const;

/** From this level on it is a race who fells a rare boss first. */
const ELITE = 40;

/** Each heroic place and each raid, the easiest first. */
const inDungeons: readonly RaceRow[] = [...places.values()]
  .filter(({ isHeroic, isRealm }) => isHeroic && !isRealm)
  .toSorted((a, b) => a.lv - b.lv)
  .map(({ id: mapId, lv, raid }, i) => ({
    id: `${i + 1}`,
    kind: 0,
    mapId,
    own: [
      [goods.refineStone, `${raid ? 10 : 5}`],
      [goods.luckyCoin, `${raid ? 5 : 3}`],
    ],
    all: [
      [goods.boundDiamonds, `${Math.ceil(lv / 10) * 5}`],
      [raid ? goods.raidTicket : goods.dungeonTicket, '1'],
    ],
  }));

/**
 * Ids go on where the dungeons stop, so that they stay unique in the joined list: after six
 * dungeons the first boss has id 7. Diamonds rise with each ten levels begun: level 43 gives 5 × 5
 * = 25.
 */
const withElites: readonly RaceRow[] = rareBosses
  .filter(({ row }) => row.lv >= ELITE)
  .map(({ row, haunt }, i) => ({
    id: `${inDungeons.length + i + 1}`,
    kind: 1,
    mapId: haunt.mapId,
    boss: row.id,
    own: [
      [goods.refineStone, '5'],
      [goods.luckyCoin, '3'],
    ],
    all: [[goods.boundDiamonds, `${Math.ceil(row.lv / 10) * 5}`]],
  }));

export const races: readonly RaceRow[] = [...inDungeons, ...withElites];

// Dungeons have no boss, but the table gets the column in each row. The default must come after
// the spread to take effect.
addRows<RaceRow>(
  DataFileName.ShouTongJingZhu,
  races.map((race) => ({ ...race, boss: race.boss ?? '' })),
);

addRule('shoutongjingzhu', 'Races', [
  'Be the first on the server to clear a heroic dungeon or a raid! The board names the five players of the team, or for a raid the leaders of its teams.',
  '',
  'The rewards beside <color=#2EEF15>one person</color> are for everybody who took part in that first victory.',
  'The rewards beside <color=#2EEF15>three people</color> are for everybody on the server, as soon as somebody has won.',
  'Rewards that you haven’t claimed are sent by mail when the event ends.',
]);
