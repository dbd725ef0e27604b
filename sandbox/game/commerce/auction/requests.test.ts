/*
 * Plays traders who send encoded requests through the same frame handler as real players, and
 * checks the answers, bags, mail and purses afterwards. Importing the requests module is what
 * registers the auction's handlers. All tests share the one exported market, a seeded Math.random
 * and a clock that moves only when a test changes now. Offers left by one test therefore stay on
 * sale in the next, and each test creates traders of its own.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { DIAMOND_TYPE, GOLD_TYPE } from '../../../../src/commerce/auction/money.ts';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { writeRequest } from '../../../../src/net/frames.ts';
import { type Answers, MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { ProtoUtil } from '../../../../src/net/proto-util.ts';
import type { RefusalRow } from '../../../../src/net/refusals.ts';
import { Random } from '../../../art/draw/random.ts';
import { tables } from '../../../tables/tables.ts';
import { attributes } from '../../characters/attributes.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, makeItem } from '../../items/item.ts';
import { handleFrame } from '../../server/handlers.ts';
import { Player } from '../../server/player.ts';
import { mailboxOf } from '../../social/mail.ts';
import { claimAllMails } from '../../social/mail-actions.ts';
import { market } from './market.ts';
import { proceedsOf, toPrice } from './prices.ts';
import { worthOf } from './worth.ts';
import './requests.ts';

const { pteEquipBag } = ItemIndex;
const BLADE = 'E3403001';
const RARE_BLADE = 'E3402001';

const random = new Random('deeds at the auction');
/**
 * Time for the mocked Date.now. It must only grow, because the shared market doesn't go back.
 */
let now = Date.now();
const { random: anyNumber } = Math;
beforeAll(() => {
  Math.random = random.next;
  vi.spyOn(Date, 'now').mockImplementation(() => now);
});
afterAll(() => {
  Math.random = anyNumber;
  vi.restoreAllMocks();
});

/**
 * A character with a player whose connection does nothing. Requests go in as frames, and the
 * answers are read from the player's message log.
 */
class Trader {
  readonly role: Role;
  private readonly player = new Player({ send: () => {}, terminate: () => {} });
  private sequence = 0;

  constructor(name: string) {
    this.role = newRole({ serverId: 's1', name, race: 1, vocation: 1, lv: 40 });
    this.player.account = { id: name, serverId: 's1', roles: new Map([['s1', [this.role]]]) };
    this.player.enter(this.role);
    // The names mislead: prices in gold are paid from net_money, and prices in diamonds from
    // net_gold.
    this.role.setAttributes(attributes({ net_money: 200_000, net_gold: 2000 }));
  }

  /**
   * Sends a request and returns the last logged message with the same number, which is its answer
   * because the frame is handled before the next line runs. A missing code counts as 0, which
   * means success.
   */
  ask<N extends RequestId>(number: N, body: RequestBody<N>): { code: number; body?: unknown } {
    handleFrame(this.player, writeRequest({ number, sequence: ++this.sequence, body: ProtoUtil.encode(number, body) }));
    const { code = 0, body: answer } = this.player.messageLog.findLast((one) => one.number === number)!;
    return { code, body: answer };
  }

  /**
   * Makes an item and puts it straight into the bag. The optional fields can make it bound or
   * locked, for example.
   */
  find(tempId: string, more?: Partial<Item>): Item {
    const item = makeItem(tempId, 1, more);
    bagsOf(this.role).change((draft) => draft.add(item));
    return item;
  }

  get bag(): Item[] {
    return bagsOf(this.role)
      .slotsOf(pteEquipBag)
      .filter((item) => item !== undefined);
  }

  get letters(): Item[] {
    return mailboxOf(this.role).letters.flatMap(({ items }) => items);
  }

  read = (key: number): number => this.role.netData.getNumber(key);

  /** Amount of a currency that the trader has, including what lies in the mail. */
  owns = (key: number): number =>
    this.letters.reduce((sum, { tempId, count }) => sum + (tempId === `${key}` ? count : 0), this.read(key));

  /** Offers an item at a share of the item's value. */
  post = (item: Item, part = 1, type: number = GOLD_TYPE) =>
    this.ask(MsgId.C2S_164, { uuid: item.uuid, price: toPrice(worthOf(item) * part, type) || 1, type });
}

test('a sold piece moves to the buyer’s bag unchanged, and both players get a record of the trade', () => {
  const [seller, buyer] = [new Trader('Ada'), new Trader('Bo')];
  const blade = seller.find(BLADE);
  seller.post(blade);
  const { id, price, type } = market.offersOf(seller.role)[0]!;
  const buy = () => buyer.ask(MsgId.C2S_162, { id, price, type }).code;
  // The blade is only shown during its first hour, so this purchase must fail and leave the bag
  // empty.
  expect([buy() === 0, buyer.bag]).toEqual([false, []]);
  now += HOUR;
  expect(buy()).toBe(0);
  // The bag adds the position to the item; everything else, including the uuid, must stay the
  // same.
  const place = { currIndexX: pteEquipBag, currIndexY: 0 };
  expect([seller.bag, buyer.bag]).toEqual([[], [{ ...blade, ...place }]]);
  // The seller is paid by mail, so owns is needed here where read is enough for the buyer. A tenth
  // of the price is kept back and the rest rounded down: a price of 1,001 brings 900.
  expect([buyer.read(NET_ATT.net_money), seller.owns(NET_ATT.net_money)]).toEqual([
    200_000 - price,
    200_000 + Math.floor(0.9 * price),
  ]);
  const trades = [seller, buyer].map((one) => (one.ask(MsgId.C2S_169, {}).body as Answers[169]).recordsList);
  // The latest trade comes first in each list; sold is 1 for the seller and 0 for the buyer.
  expect(trades.map(([trade]) => [trade!.sold, trade!.item!.uuid])).toEqual([
    [1, blade.uuid],
    [0, blade.uuid],
  ]);
});

const sentenceFor = (code: number): string =>
  (tables.get(DataFileName.ErrorData) as readonly RefusalRow[]).find(({ id }) => id === `${code}`)?.desc ?? '';

/** Offers a Rare piece, which is on sale at once. */
function offered(seller: Trader) {
  // At one and a half times its value a piece waits about a day for a simulated buyer, so the
  // offer is still there when the test acts.
  seller.post(seller.find(RARE_BLADE), 1.5);
  const { id, price, type } = market.offersOf(seller.role).at(-1)!;
  return { id, price, type };
}

test.each<[what: string, sentence: string, act: (one: Trader, other: Trader) => { code: number }]>([
  [
    'what was sold a moment ago',
    'just been sold',
    (one, other) => {
      const offer = offered(other);
      // A third trader buys the piece first, so the same id no longer leads to an offer.
      new Trader('Cy').ask(MsgId.C2S_162, offer);
      return one.ask(MsgId.C2S_162, offer);
    },
  ],
  [
    'what he has no money for',
    'enough money',
    (one, other) => {
      one.role.setAttributes(attributes({ net_money: 5 }));
      return one.ask(MsgId.C2S_162, offered(other));
    },
  ],
  ['his own offer', 'your own', (one) => one.ask(MsgId.C2S_162, offered(one))],
  [
    'a price that he has not seen',
    'price has changed',
    (one, other) => one.ask(MsgId.C2S_162, { ...offered(other), price: 1 }),
  ],
  ['a bound piece', 'bound to you', (one) => one.post(one.find(BLADE, { isBind: 1 }))],
  ['a locked piece', 'Unlock it', (one) => one.post(one.find(BLADE, { isLock: 1 }))],
  ['plain gear', 'from Rare to Legend', (one) => one.post(one.find('E3401001'))],
  ['a price that is too low', 'at that price', (one) => one.post(one.find(BLADE), 0.4)],
  ['a price that is too high', 'at that price', (one) => one.post(one.find(BLADE), 3.1)],
  ['money that nobody knows', 'at that price', (one) => one.post(one.find(BLADE), 100, 7)],
  [
    'the ninth offer',
    'places are taken',
    (one) => {
      // Eight offers fill all places. They succeed without a check here; the ninth must be the one
      // that is refused.
      for (let i = 0; i < 8; i++) one.post(one.find(BLADE));
      return one.post(one.find(BLADE));
    },
  ],
  [
    "somebody else's offer to be removed",
    'not on offer',
    (one, other) => one.ask(MsgId.C2S_161, { str: offered(other).id }),
  ],
])('refuses %s', (_, sentence, act) => {
  // New traders for each case, so that offers and money from earlier cases don't count.
  const [one, other] = [new Trader('Dot'), new Trader('Eli')];
  const { code } = act(one, other);
  expect(sentenceFor(code)).toContain(sentence);
});

test('whatever traders do, no item or money is lost or duplicated', () => {
  const traders = ['Fay', 'Gus', 'Hal'].map((name) => new Trader(name));
  const currencies = [NET_ATT.net_money, NET_ATT.net_gold, NET_ATT.net_bind_gold];
  // The money each trader should have, in the order of currencies. The deeds update it on their
  // own reckoning, and it is compared with purses and mail at the end.
  const expected = new Map(traders.map((one) => [one.role, currencies.map(one.owns)]));
  const change = (role: unknown, list: readonly { it1: number; it2: number }[], sign = 1) => {
    // Simulated players have no entry, so what they pay or earn is ignored.
    const sums = expected.get(role as Role);
    if (sums)
      for (const { it1, it2 } of list) sums[currencies.indexOf(it1 as (typeof currencies)[number])]! += sign * it2;
  };
  // The uuids of all pieces that should be with the traders, whether in a bag, in the mail or on
  // offer. It starts with 36, twelve for each trader.
  const own = new Set(
    traders.flatMap((one) => Array.from({ length: 12 }, (_, i) => one.find(i % 2 ? BLADE : RARE_BLADE).uuid)),
  );
  const deeds = [
    (one: Trader) => {
      const item = random.pick(one.bag);
      // Shares below 0.5 are too low and get refused, as does an offer without a free place. The
      // piece must then stay in the bag.
      if (item) one.post(item, random.between(0.4, 2.5), random.pick([DIAMOND_TYPE, GOLD_TYPE]));
    },
    (one: Trader) => {
      // Half of the time only the traders' own offers are considered, as they would hardly ever
      // meet among thousands of others.
      const offers = random.chance(0.5) ? traders.flatMap(({ role }) => market.offersOf(role)) : market.all();
      const { id, price, type, seller, item } = random.pick(offers) ?? {};
      if (!id || !item) return;
      // Two attempts at the same offer, of which one at most may succeed. If both did, the piece
      // would turn up twice in the final count.
      for (const buyer of [one, random.pick(traders)]) {
        if (buyer.ask(MsgId.C2S_162, { id, price, type }).code) continue;
        change(buyer.role, [{ it1: type === GOLD_TYPE ? NET_ATT.net_money : NET_ATT.net_gold, it2: price! }], -1);
        change(seller, proceedsOf(price!, type!));
        // Adds a piece bought from a simulated player; one bought from another trader is in the
        // set already.
        own.add(item.uuid);
      }
    },
    (one: Trader) => {
      const offer = random.pick(market.offersOf(one.role));
      // The second removal must have no effect, or the piece would come back twice.
      if (offer) for (let i = 0; i < 2; i++) one.ask(MsgId.C2S_161, { str: offer.id });
    },
    (one: Trader) => void claimAllMails(one.role, 1),
    () => {
      const before = traders.flatMap(({ role }) => market.offersOf(role));
      // Mostly small steps, in which cheap offers sell. A rare jump of up to 60 hours can outlast
      // an offer's whole life, so that unsold pieces are returned too.
      now += random.between(0, random.chance(0.015) ? 60 * HOUR : 5 * MINUTE);
      market.live(now);
      const returned = new Set(traders.flatMap(({ letters }) => letters.map(({ uuid }) => uuid)));
      for (const { id, item, seller, price, type } of before)
        if (!market.find(id) && !returned.has(item.uuid)) {
          change(seller, proceedsOf(price, type));
          own.delete(item.uuid);
        }
    },
  ];
  for (let i = 0; i < 2000; i++) random.pick(deeds)(random.pick(traders));
  for (const one of traders) expect(currencies.map(one.owns)).toEqual(expected.get(one.role));
  const places = [
    ...traders.flatMap(({ bag, letters }) => [...bag, ...letters]),
    ...market.all().map(({ item }) => item),
  ];
  // Keeps a uuid as often as it is found, so the comparison shows lost pieces as well as
  // duplicates. Money in the mail drops out, as its uuid isn't in the set.
  const found = places.flatMap(({ uuid }) => (own.has(uuid) ? uuid : []));
  expect(found.sort()).toEqual([...own].sort());
});
