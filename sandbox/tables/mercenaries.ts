/*
 * Adds a row for each raid outside the abyss, the weekly number of hires, and two help texts, all
 * as the module loads. The raids come from the dungeon tables, and a raid's place, counted from 1,
 * picks its entry in `powers`. The company names are only exported, and play no part in these
 * rows.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ConstantRow } from '../../src/core/tables/rows.ts';
import type { YongbingRow } from '../../src/team/mercenaries/tables.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/** Mercenary companies of simulated players, by the raid in which they fight, the weakest first. */
export const companies: readonly (readonly string[])[] = [
  [
    'First Day on the Job',
    'The Leaky Bucket',
    'Five for a Herring',
    'Cheap and Willing',
    'Mind the Gull',
    'Barnacle and Sons',
    'Ask for Nell',
    'The Spare Anchors',
    'Hold My Lantern',
    'Salt and Vinegar',
    'Low Tide Limited',
    'The Dry Socks',
  ],
  [
    'The Long Ladder',
    'The Bruised Apples',
    "Uncle Orrin's",
    'The Other Plan',
    'No Refunds',
    'Five Good Reasons',
    'Mostly Sober',
    'Paid in Advance',
    'The Night Shift',
    'Rain or Shine',
    'Hammer and Tongs',
    'A Round for Everybody',
  ],
  [
    'The Third Edition',
    'Lost Property',
    'See Page Nine',
    'The Dog-Eared Five',
    'Between the Lines',
    'Quiet, Please',
    'The Small Print',
    'Ink Before Dawn',
    'By the Book',
    'The Loud Readers',
    'Chapter and Verse',
    'The Last Word',
  ],
  [
    "Tomorrow's Problem",
    'The Cold Saddles',
    "Nobody's Cousins",
    'A Firm Handshake',
    'The Usual Rates',
    'Retired Since Tuesday',
    'The Long Way Home',
    'Dead Reckoning',
    'What the Bard Left Out',
    'Last Light',
    'Worth Every Coin',
    'The Expensive Ones',
  ],
];

/** Power of a player's partners together, by raid, as soon as he can enter the raid himself. */
const powers = [30_000, 40_000, 50_000, 70_000];
/** Fee by character level. A few hires earn it back. */
const feeAt = (lv: number): number => lv * 10;

/** Hires a week for each player. */
export const HIRES_PER_WEEK = 5;

/** Raids with mercenaries. There are none in the abyss. */
const raids = [...allDungeons.values()].filter(({ raid }) => raid && !raid.isAbyss);

// A new raid also needs an entry in `powers`, or its `combatRequire` is undefined. The picture is
// the model of the boss in the last room. That room must have a boss with an entry in `figures`,
// or reading `[1]` throws while the module loads. The fee follows the raid's level: Lv 40 would
// give 400 bound gold. `requireGold` names just the currency, without an amount.
addRows<YongbingRow>(
  DataFileName.YongbingData,
  raids.map(({ id, name, lv, raid, rooms, figures }) => ({
    id,
    mapName: name,
    combatRequire: powers[raid!.place - 1]!,
    subPic: figures.get(rooms.at(-1)!.boss!)![1],
    loginGold: [[goods.boundGold, `${feeAt(lv)}`]],
    requireGold: [[goods.boundGold]],
  })),
);
// The value is stored as text. The help text below reads the same constant, so the two change
// together.
addRows<ConstantRow>(DataFileName.YongbingCfgData, [{ key: 'weekRecruitTimes', value: `${HIRES_PER_WEEK}` }]);

// Only the number of hires is filled in from a constant. The 10%, the 10 tokens and the 300 a week
// are plain words, so editing them changes nothing but the text.
addHelpText('yongbing', 'Mercenaries', [
  '<color=#F1FF57>Your company</color>',
  'Five of your partners fight for other players, even while you are away. Register them for each raid in which they can be hired. They level up with you.',
  '',
  '<color=#F1FF57>Commission</color>',
  'Each time your company is hired, you get 10% of the price and <color=#2EEF15>10 Friendship Tokens</color>, up to 300 a week.',
  '',
  '<color=#F1FF57>Hiring others</color>',
  `When you lead a raid, you can hire the companies of other players, ${HIRES_PER_WEEK} a week. Each company is a whole team, and follows one of yours.`,
]);
// A separate text under its own key. It names no amounts, so it can stay as it is when `feeAt` or
// `powers` change.
addHelpText('yongbingPrice', 'Price Description', [
  'The price of a company depends on its power. Companies far stronger than the raid needs are expensive.',
  'You pay when the raid starts. A company that you send away before then costs nothing.',
]);
