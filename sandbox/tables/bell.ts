/*
 * Sets up an event in which players bring shells and crystals to raise a bell: its texts, sign-in
 * rewards, levels, ranks, packs and quests. Everything runs once, when the module loads: short
 * lists are expanded into rows, which are then added to their tables. Two tracks, one for each
 * item, run through both the levels and the quests. Many of the lists are exported as well, so
 * other modules can work with the same values that the tables hold.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import {
  type LevelRow,
  type PackRow,
  type QuestRow,
  type RankRewardRow,
  type SignInRow,
  type SignInTotalRow,
  Track,
} from '../../src/team/event/tables.ts';
import { addGoods, goods, MATERIAL } from './items.ts';
import { addPacks } from './packs.ts';
import { addRows } from './tables.ts';

export const SHELL = 'I0020060';
export const CRYSTAL = 'I0020061';
/**
 * Item that belongs to each track. `quest` makes the same choice on its own, so a change here has
 * to be repeated there.
 */
export const thingOf = { [Track.Jiake]: SHELL, [Track.JieJing]: CRYSTAL } as const;
const DIAMONDS = goods.boundDiamonds;
const TOKENS = '10035';

// biome-ignore format: a table, one row to a line
addGoods([
  [SHELL, 2, 'Singing Shell', 'shell', { ...MATERIAL, desc: 'Raises the Last Bell. Hold it to your ear: it hums one note.', ways: [['Monsters', 'hunt'], ['Shell Quests', 'open', 'TBMainDlg']] }],
  [CRYSTAL, 3, 'Clapper Crystal', 'crystal', { ...MATERIAL, desc: 'Raises the Last Bell. Hard enough to strike it for a hundred years.', ways: [['Dungeons', 'mainbottom', '0']] }],
]);

/** Price in diamonds of signing in for a missed day. Bound diamonds count as well. */
export const LATE_COST = 20;

/**
 * Each key becomes a row, and the values have to be strings. The three gaps in `unlock` stand for
 * a name, a level and a Gear level, so a new wording must keep that order.
 */
const texts = {
  title: 'The Last Bell',
  storyTitle: 'The Last Bell',
  story: [
    'There should be a bell over the Last Stable, one that can only be rung from outside.',
    'It was never cast. Somebody always had something better to do.',
    '',
    'Meanwhile somebody is locked in the stable, and has had a long time to think. He is not angry. He only wants to know who forgot him.',
    '',
    'So they are casting it now, out of whatever people bring: shells that still hum, crystals that ring when they fall. Four pull it up, and the others push from behind and say that they are pulling.',
  ].join('\n'),
  guideTitle: 'How it goes',
  guide: [
    '<color=#8A591C>Gather</color>',
    'You get Singing Shells from monsters and quests, and Clapper Crystals from dungeons and raids.',
    '',
    '<color=#8A591C>Give</color>',
    'Every shell and crystal raises the bell for everyone. Those you bring also raise your own reward.',
    '',
    '<color=#8A591C>Ring</color>',
    'At 100% the bell rings, and the door of the Last Stable opens for everybody. On the tenth day it opens in any case: the one inside says that he was going out anyway.',
  ].join('\n'),
  unlock: '%s opens when the time is up.\nYou need Lv %s and Gear Lv %s to enter.',
  lateCost: `${LATE_COST}`,
};
addRows<{ key: string; value: string }>(
  DataFileName.TbConstData,
  Object.entries(texts).map(([key, value]) => ({ key, value })),
);

/** Rewards for signing in on seven days in a row. The last one is the best. */
export const week = [
  [goods.boundGold, '2000'],
  [SHELL, '10'],
  [goods.refineStone, '3'],
  [goods.raidTicket, '1'],
  [goods.luckyCoin, '1'],
  [SHELL, '15'],
  [DIAMONDS, '30'],
] as const;
/**
 * Two rounds of `week`. The highest entry of `dayTotals` is also 14, so change both together.
 */
export const DAYS = 14;
// The remainder starts the week again: day 7 gives 30 diamonds, day 8 (`i` = 7) gives 2000 bound
// gold like day 1, and day 14 ends on diamonds again.
addRows<SignInRow>(
  DataFileName.TbSignData,
  Array.from({ length: DAYS }, (_, i) => ({ id: `${i + 1}`, award: week[i % week.length]! })),
);

/** Additional rewards for a total number of days. */
const dayTotals = [
  [3, goods.dungeonTicket, '2'],
  [5, goods.soulEssence, '10'],
  [8, goods.runeTicket, '1'],
  [11, goods.abyssTicket, '1'],
  [14, DIAMONDS, '200'],
] as const;
/**
 * The id is the number of days and not the position, so inserting a row leaves the other ids as
 * they are. Each number of days may occur only once.
 */
export const signSums: readonly SignInTotalRow[] = dayTotals.map(([days, item, count]) => ({
  id: `${days}`,
  days,
  award: [item, count],
}));
addRows<SignInTotalRow>(DataFileName.TbSignRewardData, signSums);

/** Rewards of a certificate's levels, which take turns, and the one of the last level. */
const prizes = [
  [goods.boundGold, '3000'],
  [goods.refineStone, '5'],
  [goods.starDust, '40'],
  [goods.luckyCoin, '2'],
  [goods.runeFragment, '6'],
] as const;
/**
 * `step` is what each level adds to `exp`, and `grand` replaces the usual prize on the last level.
 * `again` is copied unchanged into every row of its track; for both tracks it equals five steps.
 */
const certificates = [
  { type: Track.Jiake, levels: 20, step: 40, grand: [DIAMONDS, '150'], again: 200 },
  { type: Track.JieJing, levels: 10, step: 12, grand: [DIAMONDS, '200'], again: 60 },
] as const;
/**
 * For the first track, level 1 has an `exp` of 40, level 6 has 240 and starts the prizes over with
 * bound gold, and level 20 has 800 and gives the grand prize. The second track ends at 120. Both
 * count their levels from 1, so the id needs the type in front to stay unique.
 */
export const levels: readonly LevelRow[] = certificates.flatMap(({ type, levels, step, grand, again }) =>
  Array.from({ length: levels }, (_, i) => ({
    id: `${type}_${i + 1}`,
    type,
    level: i + 1,
    exp: (i + 1) * step,
    again,
    award: i + 1 === levels ? grand : prizes[i % prizes.length]!,
  })),
);
addRows<LevelRow>(DataFileName.TbJuanxianData, levels);

/** Ranks of the players who gave most. Each needs a minimum score; a rank that nobody reaches stays empty. */
export const rankBands: readonly RankRewardRow[] = (
  [
    [1, 1, 90, 500],
    [2, 3, 60, 300],
    [4, 10, 30, 200],
    [11, 50, 5, 100],
    [51, 200, 1, 50],
  ] as const
).map(([from, to, num, diamonds], i) => ({
  id: `${i + 1}`,
  rank: [from, to],
  num,
  awards: [
    [DIAMONDS, `${diamonds}`],
    [TOKENS, `${diamonds / 5}`],
  ],
}));
// The bands join without gaps from rank 1 to 200. Tokens are a fifth of the diamonds, 100 for the
// first band and 10 for the last, so amounts of diamonds must be divisible by 5 to give whole
// counts.
addRows<RankRewardRow>(DataFileName.TbRankData, rankBands);

/**
 * Prices are text here, and the former price comes last because few packs have one.
 */
const pack = (id: string, name: string, limit: number, price: string, items: PackRow['items'], formerPrice = '') => ({
  id,
  name,
  items,
  price,
  formerPrice,
  limit,
});
/** Packs for real money, and for diamonds. */
export const packs: readonly (readonly PackRow[])[] = [
  [
    pack('11', 'A Basket from Friends', 1, '', [
      [SHELL, '20'],
      [goods.healthPotion, '10'],
    ]),
    pack(
      '12',
      "The Founder's Chest",
      2,
      '5',
      [
        [CRYSTAL, '20'],
        [goods.raidTicket, '3'],
        [goods.luckyCoin, '3'],
      ],
      '10',
    ),
  ],
  [
    pack('21', 'Shells by the Sack', 5, '60', [[SHELL, '40']], '100'),
    pack('22', 'A Box of Crystals', 3, '120', [
      [CRYSTAL, '12'],
      [goods.dungeonTicket, '1'],
    ]),
  ],
];
addRows<PackRow>(DataFileName.TbRechargeGiftData, packs[0]!);
// Only packs with a price go on to `addPacks`, which gets it as a number: "5" becomes 5. Inside
// this callback `goods` means the pack's items and hides the imported list.
addPacks(
  packs[0]!
    .filter(({ price }) => price)
    .map(({ id, name, price, items: goods }) => ({ id, name, price: Number(price), goods })),
);
// The position in `packs` decides the table. This second list is priced in diamonds and is not
// passed to `addPacks`.
addRows<PackRow>(DataFileName.TbMoneyGiftData, packs[1]!);

/** Quest, and a pattern for the deeds of players that count for it. */
interface Quest extends QuestRow {
  /**
   * Stays on this side: the rows of the table are built without it.
   */
  deed: RegExp;
}
const quest = (
  id: string,
  text: string,
  need: number,
  count: number,
  deed: RegExp,
  cmd: readonly string[] = [],
): Quest => {
  // The first digit of the id picks the track, and with it the item of the reward: "101" gives
  // shells, "201" crystals. An id that starts with any other digit also counts as crystals.
  const type = id.startsWith('1') ? Track.Jiake : Track.JieJing;
  return { id, type, text, need, award: [type === Track.Jiake ? SHELL : CRYSTAL, `${count}`], cmd, deed };
};
/**
 * The patterns are anchored to the start of a deed, so they depend on its exact wording. Those for
 * dungeons and raids match by prefix: `f1` covers every name that begins with it, and `f[45]`
 * covers two such groups. None has the `g` flag, so they keep no position between tests.
 */
export const quests: readonly Quest[] = [
  quest('101', 'Come to the bell', 1, 5, /^came to the bell/),
  quest('102', 'Defeat monsters', 50, 20, /^killed /, ['hunt']),
  quest('103', 'Finish quests', 8, 12, /^delivered quest /, ['open', 'MeiRiRenWuDlg']),
  quest('104', 'Gather plants or ores', 10, 12, /^gathered /, ['open', 'MeiRiRenWuDlg']),
  quest('201', 'Clear a dungeon', 3, 4, /^finished f1/, ['mainbottom', '0']),
  quest('202', 'Clear a heroic dungeon', 2, 6, /^finished f2/, ['mainbottom', '0', '0', 'yingxiong']),
  quest('203', 'Clear a raid', 1, 10, /^finished f[45]/, ['mainbottom', '0', '2', 'tuanben']),
];
// Takes `deed` out of each quest, which leaves just the columns of `QuestRow`.
addRows<QuestRow>(
  DataFileName.TbTaskData,
  quests.map(({ deed: _, ...row }) => row),
);
