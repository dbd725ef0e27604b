import { ITEM_ID } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { SetBonusRow, SlotCostRow, SlotLevelRow, SlotRow } from '../../src/core/tables/queries/gear.ts';
import type { EchoRow } from '../../src/items/model/echo.ts';
import { attributeNames } from './attributes.ts';
import { addGoods, itemSources, MATERIAL } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

export const MAX_LEVEL = 600;

/** Attributes that enhancing raises, by gear slot. */
// biome-ignore format: a table, one place to a line
const attributes = [
  ['attackStrenVal', 'hpVal', 'baoJiVal'],    // main hand
  ['defenseVal', 'hpVal', 'baoJiVal'],        // other hand
  ['defenseVal', 'hpVal', 'quanNengVal'],     // head
  ['defenseVal', 'hpVal', 'quanNengVal'],     // shoulders
  ['defenseVal', 'hpVal', 'quanNengVal'],     // necklace
  ['defenseVal', 'hpVal', 'quanNengVal'],     // chest
  ['defenseVal', 'hpVal', 'shanDuoVal'],      // cloak
  ['defenseVal', 'hpVal', 'baoJiVal'],        // wrists
  ['defenseVal', 'hpVal', 'baoJiVal'],        // hands
  ['defenseVal', 'hpVal', 'quanNengVal'],     // belt
  ['defenseVal', 'hpVal', 'shanDuoVal'],      // legs
  ['defenseVal', 'hpVal', 'shanDuoVal'],      // feet
  ['defenseVal', 'hpVal', 'baoJiVal'],        // rings
  ['defenseVal', 'hpVal', 'baoJiVal'],
  ['defenseVal', 'hpVal', 'shanDuoVal'],      // trinkets
  ['defenseVal', 'hpVal', 'shanDuoVal'],
] as const;

/** Amount of each attribute for one level. */
const AMOUNTS = { attackStrenVal: 1, defenseVal: 1, hpVal: 2, baoJiVal: 1, shanDuoVal: 1, quanNengVal: 1 } as const;

export const gainsAt = (level: number, place: number): (readonly [id: string, value: number])[] =>
  attributes[place]!.map((id) => [id, level * AMOUNTS[id]]);

/** Price of a level. A few monsters of the same strength drop enough for it. */
export const costAt = (level: number) => ({
  needLv: Math.floor(level / 10),
  gold: 20 + 2 * level,
  stones: 1 + Math.floor(level / 10),
});

const places = [...attributes.keys()];
const forEach = <Part>(part: (place: number) => Part): Record<`part${number}`, Part> =>
  Object.fromEntries(places.map((place) => [`part${place}`, part(place)]));
const levels = Array.from({ length: MAX_LEVEL + 1 }, (_, level) => level);

addRows<SlotRow>(
  DataFileName.StrenPlaceData,
  places.map((strengPosition) => ({ strengPosition, attributeId: attributes[strengPosition]! })),
);
addRows<SlotLevelRow>(
  DataFileName.StrenLvData,
  levels.map((Lv) => ({ Lv, ...forEach((place) => gainsAt(Lv, place).map(([, value]) => value)) })),
);
addRows<SlotCostRow>(
  DataFileName.StrenExpendLvData,
  levels.map((Lv) => {
    const { needLv, gold, stones } = costAt(Lv);
    return { Lv, needLv, gold, ...forEach(() => [ITEM_ID.PubStrengthen, `${stones}`]) };
  }),
);

/** Level that all slots must reach for each tier of the chain. */
const chainLevels = [10, 20, 30, 40, 50, 70, 100, 150, 200, 250, 300, 400, 500, MAX_LEVEL];

export const chain: readonly SetBonusRow[] = chainLevels.map((strengLv, i) => ({
  suitLv: i + 1,
  strengLv,
  magics: ['attackStrenVal', 'hpVal'],
  magicsPars: [strengLv / 5, 5 * strengLv],
  strengVal: [(i + 2) / 40],
}));
addRows<SetBonusRow>(DataFileName.StrenTaoZhuangData, chain);

/** Attributes for wearing a number of gear pieces from the abyss together. */
export const echoes = [
  { num: 2, gain: ['hpVal', 600], zhanli: 100 },
  { num: 4, gain: ['baoJiVal', 150], zhanli: 200 },
  { num: 8, gain: ['attackStrenVal', 40], zhanli: 400 },
  { num: 12, gain: ['quanNengVal', 300], zhanli: 600 },
] as const;
addRows<EchoRow>(
  DataFileName.EquipsGongMingData,
  echoes.map(({ num, gain: [id, value], zhanli }) => ({ num, desc: `+${value} ${attributeNames[id]}`, zhanli })),
);

addHelpText('autoStrong', 'Enhancement', [
  'Enhancing strengthens the slot, not the Gear in it. Put on another weapon, and it gets the same bonus.',
  'Each level costs Bound Gold and Enhancement Stones. Once you are Lv 5, monsters drop the stones.',
  '<color=#2EEF15>Auto-Enhance</color> raises your lowest slot again and again, until you run out of gold or stones. With <color=#2EEF15>Auto-Jump</color> the other button does so too, a level for each tap.',
  'When all sixteen slots have reached the next goal, the <color=#2EEF15>Enhancement Chain</color> rises by a tier. It adds stats of its own, and raises the bonus of every slot.',
]);

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0030040', 1, 'Enhancement Stone', 'stone1', { ...MATERIAL, desc: 'Enhances your gear slots.', ways: [itemSources.monsters, itemSources.workshop] }],
  ['I0030041', 2, 'Bound Enhancement Stone', 'stone2', { ...MATERIAL, desc: 'Enhances your gear slots, and only yours.' }],
]);
