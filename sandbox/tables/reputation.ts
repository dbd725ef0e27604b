import { levelNames } from '../../src/commerce/merchants/reputation.ts';
import type { GuideRow } from '../../src/commerce/merchants/reputation-tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ReputationRow } from '../../src/core/tables/rows.ts';
import { addGoods } from './items.ts';
import { friendShopFunction } from './npc-functions.ts';
import { npcs } from './npcs.ts';
import { addRows } from './tables.ts';

/** Reputation that players need for the next level. 0: there is no further one. */
const NEEDS = [500, 2000, 6000, 15_000, 0];

interface Reputation {
  /** Number of the reputation's attribute, and of its item. */
  type: number;
  /** Name of the group for the Accord, and for the Clans. */
  names: readonly [string, string];
  token: readonly [name: string, quality: number, icon: string];
  /** Daily quest, and the reputation that it gives. For the first group reputation comes from monsters instead. */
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

/** Returns the level for an amount of reputation. */
export const standingAt = (value: number): number => 1 + NEEDS.findIndex((need) => !need || value < need);

const levelRows = (faction: 0 | 1): ReputationRow[] =>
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
addRows<ReputationRow>(DataFileName.ShengWangData, levelRows(0));
addRows<ReputationRow>(DataFileName.ShengWangDataBuLuo, levelRows(1));

addGoods(
  reputations.map(({ type, names: [first, second], token: [name, quality, icon] }) => {
    const whom = first === second ? `the ${first}` : `${first}, or ${second} for the Clans`;
    return [`${type}`, quality, name, icon, { desc: `Raises your reputation with ${whom}.` }] as const;
  }),
);

/** Returns the NPC with the shop for friends, in the faction's half of the world if there is one. */
const keeperOf = (type: number, faction: number): string => {
  const keepers = npcs.filter(({ npcFun }) => npcFun === friendShopFunction(type));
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
