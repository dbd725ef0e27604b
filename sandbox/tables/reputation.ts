import type { GuideRow } from '../../src/commerce/merchants/reputation-tables.ts';
import { levelNames } from '../../src/commerce/merchants/standing.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ReputationRow } from '../../src/core/tables/rows.ts';
import { addGoods } from './items.ts';
import { friendship } from './npc-functions.ts';
import { people } from './npcs.ts';
import { addRows } from './tables.ts';

/** How much of it somebody needs for the next level; there is none after the last. */
const NEEDS = [500, 2000, 6000, 15_000, 0];

interface Reputation {
  /** The number of its attribute and of its item. */
  type: number;
  /** With whom, for the Accord and for the Clans. */
  names: readonly [string, string];
  token: readonly [name: string, quality: number, icon: string];
  /** What a day's quest asks for, and what it brings. The first reputation comes with monsters instead. */
  quest: string;
  count: number;
}

// biome-ignore format: a table, one row to a line
export const reputations: readonly Reputation[] = [
  { type: 10011, names: ['Highgate', 'Ashen Hearth'], token: ['Mark of the Watch', 1, 'oak_leaf'], quest: '', count: 2 },
  { type: 10012, names: ['Sylvan Court', 'Fen Circle'], token: ['Orchard Blossom', 2, 'blossom2'], quest: 'Gather ten plants', count: 250 },
  { type: 10013, names: ['Dwarven Holds', 'Stonehorn Clans'], token: ['Carved Horn', 2, 'horn'], quest: 'Defeat ten monsters nearby', count: 250 },
  { type: 10014, names: ["Tinkers' Yard", 'Free Caravans'], token: ['Copper Button', 2, 'badge_copper'], quest: 'Bring five Copper Ore', count: 250 },
  { type: 10015, names: ['Lantern Order', 'Lantern Order'], token: ['Lantern Spark', 3, 'lantern'], quest: 'Talk to three people', count: 250 },
];

/** The level that so much of it makes. */
export const standingAt = (value: number): number => 1 + NEEDS.findIndex((need) => !need || value < need);

const climb = (faction: 0 | 1): ReputationRow[] =>
  reputations.flatMap(({ type, names }) =>
    NEEDS.map((need, i) => ({
      id: type * 10 + i,
      type,
      lv: i + 1,
      name: names[faction],
      lv_name: levelNames[i + 1]!,
      need,
    })),
  );
addRows<ReputationRow>(DataFileName.ShengWangData, climb(0));
addRows<ReputationRow>(DataFileName.ShengWangDataBuLuo, climb(1));

addGoods(
  reputations.map(({ type, names: [first, second], token: [name, quality, icon] }) => {
    const whom = first === second ? `the ${first}` : `${first}, or ${second} for the Clans`;
    return [`${type}`, quality, name, icon, { desc: `Raises your reputation with ${whom}.` }] as const;
  }),
);

/** Who has a shop for friends, in that half of the world or in any. */
const keeperOf = (type: number, faction: number): string => {
  const keepers = people.filter(({ npcFun }) => npcFun === friendship(type));
  return (keepers.find(({ mapId }) => mapId.startsWith(`m${faction}`)) ?? keepers[0]!).id;
};

addRows<GuideRow>(
  DataFileName.ShengWangGuideData,
  reputations.map(({ type, quest, count }) => ({
    id: type,
    reward: [`${type}`, `${count}`],
    taksDec: quest,
    taksDec2: quest,
    npcI: keeperOf(type, 1),
    npcI2: keeperOf(type, 2),
  })),
);
