/*
 * Fills the shops in which reputation unlocks goods. Each shelf belongs to one reputation and
 * lists its articles as short tuples; gear on them gets its item id from addGearOfMaker while the
 * shelves are built. At the end the reputations are walked in order, and each tuple becomes a row
 * from the usual columns plus the article's own terms. Every reputation needs a shelf under its
 * type, or the module fails while loading.
 */
import type { ReputationArticleRow } from '../../src/commerce/merchants/reputation-tables.ts';
import { SHANGCHENG_TYPE } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { GearQuality } from './gear.ts';
import { gearKindByName } from './gear-kinds.ts';
import { goods } from './items.ts';
import { addGearOfMaker } from './makers.ts';
import { reputations } from './reputation.ts';
import { addRows, mergeColumns } from './tables.ts';

/**
 * Columns in which an article differs from the usual ones. Whatever is left out here keeps its
 * default.
 */
type Terms = Partial<ReputationArticleRow>;
/**
 * The first four places are fixed, and any number of terms may follow. The standing is the level
 * of reputation from 1 to 5 that ends up in the column sheangwangType.
 */
type Article = readonly [itemId: string, itemCount: number, price: number, standing: number, ...terms: Terms[]];

/**
 * The same numbers as the levels in the reputation table, which start at 1 too. They are written
 * out by hand, so they must change along with those levels.
 */
const [NEUTRAL, FRIENDLY, HONORED, REVERED, EXALTED] = [1, 2, 3, 4, 5];
const { RARE, EPIC } = GearQuality;

/**
 * The count goes into two columns of different types: perDay(3) sets the personal limit to the
 * text "3" and the most per purchase to the number 3, in place of the usual 99.
 */
const perDay = (count: number): Terms => ({ personLimitMaxCount: `${count}`, maxBuyCount: count });
const once: Terms = { lifeMaxCount: 1, maxBuyCount: 1 };
/**
 * Limits the server as a whole and leaves the personal columns alone, so maxBuyCount stays at 99
 * for such an article.
 */
const serverLimit = (count: number): Terms => ({ serverLimitMaxCount: count });

type Maker = Parameters<typeof addGearOfMaker>[0];

/** Article with a piece of gear. Only classes that can wear the gear see it. */
function gearArticle(
  maker: Maker,
  name: string,
  lv: number,
  quality: number,
  price: number,
  standing: number,
): Article {
  // An empty list of classes means that the kind of gear suits everybody. It becomes "0", the same
  // value that articles without any restriction have, because an empty column would not match the
  // default.
  const { vocation } = gearKindByName(name);
  const showClasss = vocation.length ? vocation.map(String) : ['0'];
  return [
    addGearOfMaker(maker, name, lv, quality),
    1,
    price,
    standing,
    once,
    { showClasss, buylv: [SHANGCHENG_TYPE.SHANGCHENG_NOMAL, lv] },
  ];
}

/**
 * Four names for each slot, one per type of armour. Mapping over a list turns one line of a shelf
 * into four articles with the same level, price and standing.
 */
const gloves = ['Gloves', 'Grips', 'Mitts', 'Gauntlets'];
const boots = ['Slippers', 'Boots', 'Treads', 'Sabatons'];
const belts = ['Sash', 'Belt', 'Girdle', 'Waistguard'];
const shoulders = ['Mantle', 'Shoulders', 'Spaulders', 'Pauldrons'];
const helms = ['Hood', 'Cap', 'Coif', 'Helm'];

/** Articles by reputation. Each piece of gear exists for every type of armour. */
// biome-ignore format: a table, one row to a line
const shelves: Readonly<Record<number, readonly Article[]>> = {
  10011: [
    [goods.healthPotion, 10, 250, NEUTRAL],
    [goods.manaPotion, 10, 250, NEUTRAL],
    [goods.wayHome, 1, 50, NEUTRAL, perDay(5)],
    ...boots.map((name) => gearArticle('Watch', name, 20, RARE, 4800, FRIENDLY)),
    [goods.enhancementStone, 2, 600, FRIENDLY, perDay(3)],
    ...shoulders.map((name) => gearArticle('Watch', name, 20, RARE, 6400, HONORED)),
    ['I0020030', 1, 900, HONORED, perDay(2)],
    gearArticle('Watch', 'Ring', 20, EPIC, 12_000, REVERED),
    ['I0020034', 1, 5000, EXALTED, perDay(1)],
  ],
  10012: [
    ['I0010011', 5, 400, NEUTRAL, perDay(5)],
    ['I0030001', 20, 300, NEUTRAL],
    [goods.lesson, 5, 800, FRIENDLY, perDay(3)],
    ...gloves.map((name) => gearArticle('Orchard', name, 20, RARE, 6400, FRIENDLY)),
    gearArticle('Orchard', 'Cloak', 20, RARE, 6800, HONORED),
    ['I0020030', 2, 1800, HONORED, perDay(2)],
    gearArticle('Orchard', 'Necklace', 20, EPIC, 12_000, REVERED),
    ['I0020034', 1, 5000, EXALTED, perDay(1)],
  ],
  10013: [
    ['I0010012', 5, 600, NEUTRAL, perDay(5)],
    ['I0030002', 20, 400, NEUTRAL],
    [goods.dungeonTicket, 1, 1500, FRIENDLY, perDay(1)],
    ...belts.map((name) => gearArticle('Snowshoe', name, 30, RARE, 7200, FRIENDLY)),
    [goods.refineStone, 2, 2200, HONORED, perDay(2)],
    gearArticle('Snowshoe', 'Cloak', 30, EPIC, 16_000, REVERED),
    [goods.luckyCoin, 1, 8000, EXALTED, serverLimit(100)],
  ],
  10014: [
    ['I0030005', 20, 400, NEUTRAL],
    [goods.enhancementStone, 3, 900, NEUTRAL, perDay(3)],
    ['I0020032', 1, 1000, FRIENDLY, perDay(2)],
    ...helms.map((name) => gearArticle('Copper', name, 30, RARE, 7800, FRIENDLY)),
    [goods.starDust, 50, 1500, HONORED, perDay(3)],
    gearArticle('Copper', 'Charm', 30, EPIC, 16_000, REVERED),
    [goods.luckyCoin, 1, 6000, EXALTED, perDay(1)],
  ],
  10015: [
    ['I0010013', 5, 900, NEUTRAL, perDay(5)],
    ['I0030050', 1, 900, FRIENDLY, perDay(2)],
    ...gloves.map((name) => gearArticle('Lantern', name, 40, RARE, 9800, FRIENDLY)),
    [goods.runeTicket, 1, 4000, HONORED, perDay(1)],
    gearArticle('Lantern', 'Ring', 40, EPIC, 22_000, REVERED),
    [goods.soulEssence, 5, 6000, REVERED, perDay(1)],
    ['I0020035', 1, 40_000, EXALTED, once],
  ],
};

/**
 * Defaults for every article. They are spread before the article's terms, which can therefore
 * replace any of them. The check against Terms catches a misspelt column without widening the
 * types.
 */
const usual = {
  moneyType: Number(goods.boundGold),
  buyDay: 0,
  buylv: [],
  showClasss: ['0'],
  personLimitMaxCount: '',
  lifeMaxCount: 0,
  serverLimitMaxCount: 0,
  maxBuyCount: 99,
  defaultCount: 1,
} satisfies Terms;

// The id joins the type and the item, as in 10011_I0020030. The same item can thus be sold by
// several reputations, but it may stand only once on a single shelf, or two rows would share an
// id. The merged terms have to come last: spread earlier, a limit from perDay would be overwritten
// by the defaults.
addRows<ReputationArticleRow>(
  DataFileName.ShengWangShopData,
  reputations.flatMap(({ type }) =>
    shelves[type]!.map(([itemId, itemCount, currPrice, sheangwangType, ...terms]) => ({
      shopId: `${type}_${itemId}`,
      type,
      itemId,
      itemCount,
      currPrice,
      sheangwangType,
      ...usual,
      ...mergeColumns(terms),
    })),
  ),
);
