/*
 * Prepares two accounts for trying out the auction, by registering one function for each in
 * accountOutfitters. The first function fills its role's bag with gear, posts three offers on the
 * market and adds three earlier trades to the records. The second only sets attributes and puts on
 * gear. The prices of offers and trades are worked out from the worth of the pieces themselves.
 */
import { DIAMOND_TYPE, GOLD_TYPE } from '../../../../src/commerce/auction/money.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { GearQuality, gearId } from '../../../tables/gear.ts';
import { gearKindByName } from '../../../tables/gear-kinds.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { accountOutfitters } from '../../characters/test-accounts.ts';
import { bagsOf } from '../../items/bags.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { type Item, makeItem } from '../../items/item.ts';
import { svrTime } from '../../server/clock.ts';
import { market } from './market.ts';
import { currencyOf, proceedsOf, roundPrice, toPrice } from './prices.ts';
import { addTrade } from './records.ts';
import { worthOf } from './worth.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { UNCOMMON, RARE, EPIC, LEGEND } = GearQuality;

const makePiece = (quality: number, name: string, lv = 40): Item => {
  const set = quality === LEGEND ? bodyEquip1 : bodyEquip2;
  return makeItem(gearId({ set, lv, quality, kind: gearKindByName(name) }));
};

/**
 * Takes the share before conversion and rounding: a piece worth 2000 gold with a part of 1.5 is
 * converted as 3000. The piece must be Rare, Epic or Legendary, as worthOf gives NaN for other
 * qualities.
 */
const priceOf = (item: Item, type: number, part = 1): number => roundPrice(toPrice(worthOf(item) * part, type));

/** Pieces in the merchant's bag, by quality. */
const merchantGear: readonly (readonly [quality: number, ...names: readonly string[]])[] = [
  [RARE, 'Axe', 'Staff', 'Ring', 'Cloak', 'Hood'],
  [EPIC, 'Sword', 'Greatsword', 'Bow', 'Breastplate', 'Necklace'],
  [LEGEND, 'Sword', 'Charm'],
];

/** Earlier trades of the merchant, with the hours since each trade. */
const pastTrades = [
  { ago: 2, item: [EPIC, 'Helm'], type: DIAMOND_TYPE, sold: 1 },
  { ago: 7, item: [RARE, 'Shield'], type: GOLD_TYPE, sold: 1 },
  { ago: 26, item: [EPIC, 'Ring'], type: GOLD_TYPE, sold: 0 },
] as const;

accountOutfitters.merchant = (role) => {
  role.setAttributes(attributes({ net_money: 60_000, net_gold: 2000 }));
  wearFullSet(role, 40, RARE);
  bagsOf(role).change((draft) => {
    for (const [quality, ...names] of merchantGear) draft.add(...names.map((name) => makePiece(quality, name)));
  });
  // Read once, so that offers and trades are dated from the same moment.
  const now = svrTime();
  const offer = (item: Item, type: number, hoursAgo = 0) =>
    market.post(role, item, priceOf(item, type, 1.5), type, now - hoursAgo * HOUR);
  offer(makePiece(RARE, 'Polearm'), GOLD_TYPE, 5);
  offer(makePiece(EPIC, 'Gauntlets'), DIAMOND_TYPE, 3);
  offer(makePiece(EPIC, 'Dagger'), GOLD_TYPE);
  // Adds the oldest trade first: 26, then 7, then 2 hours ago. The copy is needed because
  // reverse() changes an array in place and pastTrades is read-only.
  for (const { ago, item, type, sold } of [...pastTrades].reverse()) {
    const piece = makePiece(item[0], item[1]);
    const price = priceOf(piece, type);
    const list = sold ? proceedsOf(price, type) : [{ it1: Number(currencyOf(type)), it2: price }];
    addTrade(role, { time: now - ago * HOUR, item: piece, sold, list });
  }
};

accountOutfitters.haggler = (role: Role) => {
  role.setAttributes(attributes({ net_money: 100_000 }));
  // Uncommon gear has no entry in MONSTERS_PER_PIECE, so isTraded is false for these pieces.
  for (const set of [bodyEquip1, bodyEquip2]) wearFullSet(role, 40, UNCOMMON, set);
};
