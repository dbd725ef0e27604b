/*
 * Runs the market on a clock that the tests set themselves: each call of live moves it to a given
 * time, and the offers and sales of simulated players up to then follow from that. Math.random
 * yields a seeded sequence meanwhile, so that chance doesn't differ between runs. Each test builds
 * its own market, but all draw from the one sequence, so adding or reordering tests changes the
 * numbers that later ones get.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { DIAMOND_TYPE, GOLD_TYPE } from '../../../../src/commerce/auction/money.ts';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { fitsVocation } from '../../../../src/items/model/wearing.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { Random } from '../../../art/draw/random.ts';
import { newRole } from '../../characters/new-role.ts';
import { type Item, makeItem } from '../../items/item.ts';
import { mailboxOf } from '../../social/mail.ts';
import { Market } from './market.ts';
import type { OfferLine } from './offer-index.ts';
import { priceLimits, priceShare } from './prices.ts';
import { isTraded, worthOf } from './worth.ts';

const random = new Random('a week at the auction');
const { random: anyNumber } = Math;
beforeAll(() => {
  Math.random = random.next;
});
afterAll(() => {
  Math.random = anyNumber;
});

/** Each class in each range of ten levels. */
const wearers = Array.from({ length: 6 * 6 }, (_, i) => ({ vocation: 1 + (i % 6), from: 10 * Math.floor(i / 6) }));

test('the market stays stable for a week, and random trading makes nobody rich', () => {
  const market = new Market();
  const trader = newRole({ serverId: 's1', name: 'Ada', race: 1, vocation: 1, lv: 40 });
  const sold: number[] = [];
  // Bound before the spy replaces the method. Calling market.sell inside the spy would call the
  // spy again without end.
  const sell = market.sell.bind(market);
  vi.spyOn(market, 'sell').mockImplementation((offer) => {
    sold.push(priceShare(offer.item, offer.price, offer.type));
    sell(offer);
  });
  const start = Date.now();
  let spent = 0;
  for (let hour = 0; hour <= 7 * 24; hour++) {
    const now = start + hour * HOUR;
    market.live(now);
    const lines = [...market.lines.all()];
    expect(market.size, `offers after ${hour} hours`).toBeGreaterThan(4000);
    expect(market.size).toBeLessThan(6000);
    expect(lines.filter(({ offers }) => offers.length >= 3).length / lines.length).toBeGreaterThan(0.5);
    const rows = lines.map(({ row }) => row);
    const isServed = ({ vocation, from }: (typeof wearers)[number]) =>
      rows.some((row) => fitsVocation({ row }, vocation) && row.needLv >= from && row.needLv < from + 10);
    expect(wearers.filter((one) => !isServed(one))).toEqual([]);
    // The method post doesn't check the number of places, so the test keeps to eight offers
    // itself.
    if (market.offersOf(trader).length >= 8) continue;
    const bought = random.pick(market.all().filter(({ seller, type }) => seller !== trader && type === GOLD_TYPE));
    const { min, max } = priceLimits(bought.item, GOLD_TYPE);
    // The trader's purse isn't touched; this sum alone stands for the gold paid.
    spent += bought.price;
    market.sell(bought);
    market.post(trader, bought.item, Math.round(random.between(min, max)), GOLD_TYPE, now);
  }
  expect(sold.filter((part) => part >= 2 / 3 && part <= 4 / 3).length / sold.length).toBeGreaterThan(0.5);
  // The last offer is made on day 7 at the latest and ends within 49 hours, so by day 10 each one
  // has been sold or returned.
  market.live(start + 10 * 24 * HOUR);
  // Pieces that weren't sold still belong to the trader.
  const found = mailboxOf(trader).letters.flatMap(({ items }) => items);
  const worthOfAll = (items: readonly Item[], worth: (item: Item) => number) =>
    items.reduce((sum, item) => sum + worth(item), 0);
  // Money lies in the mail as an item whose tempId is the number of the currency and whose count
  // is the amount.
  const earned = worthOfAll(
    found.filter(({ tempId }) => tempId === `${NET_ATT.net_money}`),
    ({ count }) => count,
  );
  const left = worthOfAll(found.filter(isTraded), worthOf);
  expect(earned).toBeGreaterThan(0);
  expect(earned + left).toBeLessThan(spent);
});

test.each([
  ['half its value', 0.5, 1, 3],
  ['its value', 1, 3, 10],
  ['one and a half times', 1.5, 24 * 60, 24 * 60],
  ['twice', 2, 48 * 60, 48 * 60],
])('a player’s offer for %s is sold in time', (_, part, least, most) => {
  const market = new Market();
  const seller = newRole({ serverId: 's1', name: 'Bo', race: 1, vocation: 1, lv: 40 });
  const item = makeItem('E3402001');
  const start = Date.now();
  market.live(start);
  // The share for a price of 1 is one divided by the value, so this gives part times the value:
  // for a value of 1,000, 0.5 / 0.001 is 500.
  const price = Math.round(part / priceShare(item, 1, GOLD_TYPE));
  market.post(seller, item, price, GOLD_TYPE, start);
  const isThereAfter = (minutes: number) => {
    market.live(start + minutes * 60_000);
    return market.offersOf(seller).length > 0;
  };
  // The earlier time must come first, because the market can't go back. At twice the value the
  // offer isn't sold but ends after 48 hours, and the piece itself comes back by mail.
  expect([isThereAfter(least * 0.98), isThereAfter(most * 1.02)]).toEqual([true, false]);
  const letter = mailboxOf(seller).letters.find(({ sender }) => sender === 'Auction House');
  expect(letter?.items.map(({ tempId }) => tempId)).toEqual([part < 2 ? `${NET_ATT.net_money}` : item.tempId]);
});

/**
 * Values of -1 and empty values switch a filter off. The currency has no such value, so a search
 * covers gold offers unless a case says otherwise.
 */
const anything = {
  currencyType: GOLD_TYPE,
  quality: -1,
  orderBy2: 0,
  name: '',
  mainType: [] as number[],
  subType: -1,
  lvs: '',
  itemId: '',
  sellType: -1,
};

test('a search returns only matching gear, and wearable gear first', () => {
  const market = new Market();
  market.live(Date.now());
  const find = (wish: Partial<typeof anything>) =>
    market.lines.search({ ...anything, ...wish } as Requests[163], { vocation: VOCATION.MAGE, lv: 30 });
  const cases: [wish: Partial<typeof anything>, isMeant: (line: OfferLine) => boolean][] = [
    [{ currencyType: DIAMOND_TYPE }, ({ type }) => type === DIAMOND_TYPE],
    [{ quality: 3 }, ({ row }) => row.quality === 3],
    [{ mainType: [1, 5] }, ({ row }) => row.mainType === 1 || row.mainType === 5],
    [{ subType: 101 }, ({ row }) => row.subType === 101],
    [{ lvs: '10,30' }, ({ level }) => level >= 10 && level <= 30],
    [{ lvs: '40' }, ({ level }) => level === 40],
    [{ name: ' SWORD ' }, ({ row }) => /sword/i.test(row.name)],
  ];
  for (const [wish, isMeant] of cases) {
    const found = find(wish);
    // The length is checked too, since an empty result would contain no wrong line either.
    expect([found.length > 0, found.filter((line) => !isMeant(line))], JSON.stringify(wish)).toEqual([true, []]);
  }
  const together = Object.assign({}, ...cases.slice(1, 3).map(([wish]) => wish), { subType: 8, lvs: '10,30' });
  expect(new Set(find(together).map(({ row }) => row.name.split(' ').at(-1)))).toEqual(new Set(['Staff']));
  const canWear = find({}).map(({ row }) => fitsVocation({ row }, VOCATION.MAGE) && row.needLv <= 30);
  // This also needs at least one piece that the mage can't wear: without one, indexOf gives -1 and
  // the comparison fails.
  expect([canWear[0], canWear.lastIndexOf(true) < canWear.indexOf(false)]).toEqual([true, true]);
});
