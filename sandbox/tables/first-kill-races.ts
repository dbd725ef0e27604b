import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { DAY } from '../../src/core/time/time-display.ts';
import type { FirstKillRaceRow } from '../../src/team/races/tables.ts';
import { SERVER_OPENED_AT } from '../game/server/clock.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { goods } from './items.ts';
import { rareBosses } from './rare-bosses.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/** Minimum level for the contests, and the time when they end. They are held in the first weeks of a server. */
export const contestRules = { lv: 40, end: SERVER_OPENED_AT + 27 * DAY } as const;

/** Level of rare bosses from which there is a contest for the first victory. */
const MIN_BOSS_LEVEL = 40;

/** A contest for each heroic dungeon and each raid, the easiest first. */
const dungeonContests: readonly FirstKillRaceRow[] = [...allDungeons.values()]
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

const bossContests: readonly FirstKillRaceRow[] = rareBosses
  .filter(({ row }) => row.lv >= MIN_BOSS_LEVEL)
  .map(({ row, haunt }, i) => ({
    id: `${dungeonContests.length + i + 1}`,
    kind: 1,
    mapId: haunt.mapId,
    boss: row.id,
    own: [
      [goods.refineStone, '5'],
      [goods.luckyCoin, '3'],
    ],
    all: [[goods.boundDiamonds, `${Math.ceil(row.lv / 10) * 5}`]],
  }));

export const contests: readonly FirstKillRaceRow[] = [...dungeonContests, ...bossContests];

addRows<FirstKillRaceRow>(
  DataFileName.ShouTongJingZhu,
  contests.map((race) => ({ ...race, boss: race.boss ?? '' })),
);

addHelpText('shoutongjingzhu', 'First Kill Races', [
  'Be the first on the server to clear a heroic dungeon or a raid! The board names the five players of the team, or for a raid the leaders of its teams.',
  '',
  'The rewards beside <color=#2EEF15>one person</color> are for everybody who took part in that first victory.',
  'The rewards beside <color=#2EEF15>three people</color> are for everybody on the server, as soon as somebody has won.',
  'Rewards that you haven’t claimed are sent by mail when the event ends.',
]);
