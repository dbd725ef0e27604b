import { CANGPIN_SOURCE, COST_MONEY_TYPE } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { cardStepKey } from '../../src/growth/collections/card-strength.ts';
import type {
  CardLevelRow,
  CardRewardRow,
  CardRow,
  CardSetRow,
  CardStarRow,
} from '../../src/growth/collections/card-tables.ts';
import { addGoods, BOX, goods, itemSources } from './items.ts';
import { BARROW_KING, monsterRow } from './monsters.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';
import { functions } from './unlocking.ts';

const { FIELD, FUBEN, TESHU } = CANGPIN_SOURCE;
const [GEAR, MONSTERS] = [9, 10];

/** Ids of the item that raises cards to the next level, and of the box with a gear card. */
export const INK = 'I0030100';
export const CASE = 'I0020041';
/** Level that unlocks the collection. Players find no cards before. */
export const UNLOCK_LEVEL = functions.find(({ id }) => id === 'so_cangpin')!.openPars[0]!;

const cases = ["Collector's Cases", 'open', 'BaoKuDlg'] as const;
// biome-ignore format: a table, one row to a line
addGoods([
  [INK, 2, 'Gilding Ink', 'gold_ink_bottle', { mainType: 7, subType: 11, mainTypeName: 'Material', desc: 'Raises the level of your cards. You get it from monsters, and for spare cards.', ways: [itemSources.monsters] }],
]);

type CardKind = Pick<CardRow, 'id' | 'type' | 'source' | 'quality' | 'name' | 'namebuluo' | 'playerLv'> & {
  iconId: string;
  iconbuluo: string;
  ways: readonly (readonly string[])[];
};

// Monsters

/** Monsters with cards. Each card belongs to one monster in either half of the world; both are equally strong. */
// biome-ignore format: a table, one place to a line
const grounds: readonly (readonly [place: string, ...monsters: (readonly [id: string, ofClans: string])[]])[] = [
  ['Marshbrook@Redmesa', ['M100001', 'M200001'], ['M100002', 'M200002'], ['M100003', 'M200003']],
  ['Cogwell@Windgrass', ['M100004', 'M200004'], ['M100005', 'M200005'], ['M100006', 'M200006']],
  ['Amberfield@Drumrock', ['M100013', 'M200007'], ['M100014', 'M200008'], ['M100015', 'M200009']],
  ['Oakhollow@Kelpshore', ['M100007', 'M200010'], ['M100008', 'M200011'], ['M100009', 'M200012']],
  ['Thornmoor@Sunspire', ['M100016', 'M200013'], ['M100017', 'M200014'], ['M100018', 'M200015']],
  ['Glasspeak@Hollowdeep', ['M100019', 'M200016'], ['M100020', 'M200017'], ['M100021', 'M200018']],
  ['Silent Barrow', [BARROW_KING, BARROW_KING]],
  ['Starfall Rim', ['M100036', 'M100036']],
];

const lairs = grounds.flatMap(([, ...monsters], place) =>
  monsters.map((ids, i) => ({ ids, source: [FIELD, place + 1], quality: Math.min(4, Math.ceil((place + i) / 2)) })),
);

const monsterKinds = lairs.map(({ ids, source, quality }, i): CardKind => {
  const [one, other] = ids.map(monsterRow) as [ReturnType<typeof monsterRow>, ReturnType<typeof monsterRow>];
  const ways = ids[0] === BARROW_KING ? [['The Silent Barrow', 'mainbottom', '0', '0', 'f1001']] : [];
  return {
    id: `${10_001 + i}`,
    type: MONSTERS,
    source,
    quality,
    name: one.name,
    namebuluo: other.name,
    iconId: one.monsteHead,
    iconbuluo: other.monsteHead,
    playerLv: Math.max(UNLOCK_LEVEL, one.lv),
    ways: ways.length ? ways : [...new Set(ids)].map((id) => [monsterRow(id).name, 'monster', id]),
  };
});

/** Id of a monster's card, by the monster's id. */
export const cardOfMonster: ReadonlyMap<string, string> = new Map(
  lairs.flatMap(({ ids }, i) => ids.map((id) => [id, monsterKinds[i]!.id] as const)),
);

// Gear

/** Gear with cards. The better half drops in the barrow, the others are in collector's cases. */
// biome-ignore format: a table, one row to a line
const pieces: readonly (readonly [name: string, icon: string, quality: number])[] = [
  ["The Miller's Axe", 'axe1', 1],
  ["The Miller's Apron", 'leather_armour1', 1],
  ["The Miller's Cap", 'cap1', 1],
  ["The Miller's Last Loaf", 'bread1', 2],
  ['Quill of the First Map', 'feather1', 1],
  ['Boots of the First Map', 'boots1', 2],
  ['Lantern of the First Map', 'lantern1', 2],
  ['The First Map', 'scroll1', 3],
  ['Saltquay Bell Hammer', 'hammer1', 2],
  ['Saltquay Pearl', 'pearl', 2],
  ['Saltquay Net Ring', 'ring1', 2],
  ['Saltquay Storm Cloak', 'cloak1', 3],
  ["The Night Watch's Spear", 'spear1', 2],
  ["The Night Watch's Horn", 'horn1', 2],
  ["The Night Watch's Helm", 'helmet1', 3],
  ["The Night Watch's Star", 'badge1', 4],
  ['Crown Under the Hill', 'crown1', 3],
  ['Sword Under the Hill', 'sword1', 3],
  ['Shield Under the Hill', 'shield1', 3],
  ['Key Under the Hill', 'key1', 4],
  ['A Very Old Egg', 'egg', 2],
  ["Somebody's Left Glove", 'glove1', 2],
  ['A Letter, Never Sent', 'letter', 3],
  ['The Last Hourglass', 'clock1', 4],
];

const gearKinds = pieces.map(([name, iconId, quality], i): CardKind => {
  const isFromBarrow = i >= pieces.length / 2;
  return {
    id: `${9001 + i}`,
    type: GEAR,
    source: [isFromBarrow ? FUBEN : TESHU, 1],
    quality,
    name,
    namebuluo: '',
    iconId,
    iconbuluo: '',
    playerLv: i < 20 ? UNLOCK_LEVEL : 20,
    ways: [isFromBarrow ? ['The Silent Barrow', 'mainbottom', '0', '0', 'f1001'] : cases],
  };
});

/** Names of the zones in the colours of their sources. */
const names = grounds.map(([place], i) => [`name${i + 1}`, `${place}@#9BE48A`] as const);
const none = Object.fromEntries(names.map(([column]) => [column, '']));
addRows<Record<string, string>>(DataFileName.CangPinLaiYuanData, [
  { id: `${FIELD}`, ...Object.fromEntries(names) },
  { id: `${FUBEN}`, ...none, name1: 'Silent Barrow@#D9B5FF' },
  { id: `${TESHU}`, ...none, name1: 'Old Cases@#FFC878' },
]);

// Cards and their items

const cardItemId = ({ id, type }: Pick<CardRow, 'id' | 'type'>): string =>
  `I005${type === GEAR ? 1 : 2}${`${Number(id) % 1000}`.padStart(3, '0')}`;

/** Attributes that good cards give besides. */
const bonusAttributes = ['baoJiVal', 'jiSuVal', 'mingZhongVal', 'quanNengVal', 'shanDuoVal'];

export const cards: readonly CardRow[] = [...monsterKinds, ...gearKinds].map((kind, i) => {
  const { iconId: _, iconbuluo: __, ways: ___, ...row } = kind;
  const isGood = row.quality > 1;
  return {
    ...row,
    Equipid: cardItemId(row),
    effectDesc: row.quality > 3 ? 'Others will ask you where you got it.' : '',
    magicAttrs1: row.type === MONSTERS ? ['hpVal', 'attackStrenVal'] : ['hpVal', 'defenseVal'],
    seniorAttr_0: isGood ? [bonusAttributes[i % bonusAttributes.length]!] : [],
    seniorAttr_0Pars: isGood ? [2 * row.quality] : [],
    index: i + 1,
    ignore: 0,
  };
});
addRows<CardRow>(DataFileName.CangPinData, cards);

/** Amount of ink that a player gets for a card he doesn't need. */
export const inkForCard = ({ quality }: Pick<CardRow, 'quality'>): number => 2 * (quality + 1);

addGoods(
  [...monsterKinds, ...gearKinds].map(({ id, type, quality, name, namebuluo, iconId, iconbuluo, ways }) => [
    cardItemId({ id, type }),
    quality,
    name,
    iconId,
    {
      mainType: 13,
      subType: type,
      mainTypeName: 'Collections',
      xitongId: id,
      canUse: 1,
      ways,
      namebuluo,
      iconbuluo,
      basicMP1Par: [`${INK},${inkForCard({ quality })}`],
      desc: 'A card for your collection. More of the same card add stars.',
    },
  ]),
);

const inCases = gearKinds.filter(({ source }) => source[0] === TESHU).map((kind) => [cardItemId(kind), '1']);
// biome-ignore format: a table, one row to a line
addGoods([
  [CASE, 3, "Collector's Case", 'chest1', { ...BOX, desc: 'A lifetime of collecting, and one gear card for you.', ways: [itemSources.vault], holds: inCases }],
]);

// Levels and stars

const MAX_STEPS = { level: 10, star: 5 };
const boundGold = `${COST_MONEY_TYPE.MONEY_B}`;
const numbersUpTo = (most: number) => Array.from({ length: most + 1 }, (_, step) => step);

const levelRows = cards.flatMap(({ id, type, quality }) =>
  numbersUpTo(MAX_STEPS.level).map((lv): CardLevelRow => {
    const worth = (quality + 1) * (10 + 2 * lv);
    return {
      key: cardStepKey(id, lv),
      mainMagicVal: [worth, Math.round(worth / (type === MONSTERS ? 16 : 4))],
      playerLv: UNLOCK_LEVEL + 4 * lv,
      costItem: [INK, `${(quality + 1) * (lv + 1)}`],
      costCurrency: [boundGold, `${50 * (quality + 1) * (lv + 1)}`],
    };
  }),
);
const starRows = cards.flatMap(({ id, type, quality }) =>
  numbersUpTo(MAX_STEPS.star).map(
    (star): CardStarRow => ({
      key: cardStepKey(id, star),
      mainMagicVal: star / 10,
      seniorMagicVal: star / 5,
      costEquip: [[cardItemId({ id, type }), `${star + 1}`]],
      costCurrency: [boundGold, `${200 * (quality + 1) * (star + 1)}`],
    }),
  ),
);
export const cardLevels: ReadonlyMap<string, CardLevelRow> = new Map(levelRows.map((row) => [row.key, row]));
export const cardStars: ReadonlyMap<string, CardStarRow> = new Map(starRows.map((row) => [row.key, row]));
addRows<CardLevelRow>(DataFileName.CangPinLvData, levelRows);
addRows<CardStarRow>(DataFileName.CangPinXingData, starRows);

// Sets

/** Sets of cards. Each consists of the next four cards of its type. */
// biome-ignore format: a table, one row to a line
const sets: readonly (readonly [type: number, name: string, attribute: string, value: number])[] = [
  [MONSTERS, 'First Footprints', 'hpVal', 40],
  [MONSTERS, 'What the Road Wakes', 'attackStrenVal', 3],
  [MONSTERS, 'Feathers and Fangs', 'baoJiVal', 6],
  [MONSTERS, 'Those Who Wait', 'hpVal', 120],
  [MONSTERS, 'Old Crowns', 'attackStrenVal', 8],
  [GEAR, "The Miller's Inheritance", 'hpVal', 40],
  [GEAR, 'The First Map', 'jiSuVal', 6],
  [GEAR, 'Salt and Storm', 'defenseVal', 20],
  [GEAR, 'The Night Watch', 'defenseVal', 30],
  [GEAR, 'Under the Hill', 'attackStrenVal', 8],
];
const SET_SIZE = 4;

export const cardSets: readonly CardSetRow[] = sets.flatMap(([type2, name, attribute, value], i) => {
  const kinds = type2 === MONSTERS ? monsterKinds : gearKinds;
  const first = (i % 5) * SET_SIZE;
  return [1, 3, 5].map((star) => ({
    id: `${10 * (i + 1) + star}`,
    type2,
    type: `${i + 1}`,
    name,
    star,
    ignore: 0,
    cpIds: kinds.slice(first, first + SET_SIZE).map(({ id }) => id),
    suitAttr: [attribute],
    suitAttr_Pars: [value * star],
  }));
});
addRows<CardSetRow>(DataFileName.CangPinTaoZhuangData, cardSets);

// Rewards

const goals = [
  { name: 'Active cards: %', counts: [1, 3, 6, 10, 15, 22, 32, 44] },
  { name: 'Total card levels: %', counts: [1, 10, 25, 50, 100, 180, 300, 440] },
  { name: 'Total card stars: %', counts: [1, 5, 12, 25, 50, 90, 150, 220] },
];

export const cardRewards: readonly CardRewardRow[] = goals.flatMap(({ name, counts }, type) =>
  counts.map((count, i) => ({
    id: `${1000 * (type + 1) + i + 1}`,
    type,
    name: name.replace('%', `${count}`),
    count,
    items: [[INK, `${5 * (i + 1)}`], i % 2 ? [CASE, '1'] : [goods.boundDiamonds, `${10 * (i + 1)}`]],
  })),
);
addRows<CardRewardRow>(DataFileName.CangPinShouJiData, cardRewards);

addHelpText('cangpin', 'Collection', [
  '<color=#F1FF57>Cards</color>',
  'Monsters sometimes drop a card of themselves. You find gear cards in the Silent Barrow and in <color=#2EEF15>Collector’s Cases</color>. Your first card of a kind activates it in the collection.',
  '<color=#2EEF15>Gilding Ink</color> raises a card’s level, more of the same card add stars. Cards that your collection doesn’t need any more turn into ink.',
  '',
  '<color=#F1FF57>Sets</color>',
  'A set gives its bonus once all of its cards have enough stars.',
  '',
  '<color=#F1FF57>Shared</color>',
  'All your characters on this server share the collection, and its bonuses.',
]);
