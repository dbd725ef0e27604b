import { type Feast, type TabOf, tabOf } from '../../../src/commerce/events/feast.ts';
import type {
  ChainRow,
  FeastConstantRow,
  FeastDayRow,
  FeastLevelRow,
  FeastPackRow,
  OfferRow,
  TimeWindowRow,
} from '../../../src/commerce/events/tables.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { addArticles } from '../articles.ts';
import { addGoods, expiryTimes, goods, MATERIAL, refunds, TICKET } from '../items.ts';
import { addPacks, addPurchases, DIAMONDS } from '../packs.ts';
import { addHelpText } from '../rules.ts';
import { addRows } from '../tables.ts';
import { addBeast } from './beast.ts';
import { addBoard } from './boards.ts';
import { addTasks } from './crystal-tasks.ts';
import { addBelt, addBoxes } from './hunts.ts';
import { beginOf, closingOf, type EventPlan, endOf, SHOP_DAYS_AFTER_END } from './plan.ts';
import { eventPlans } from './plans.ts';

export { eventPlans };

type Pair = readonly [tempId: string, count: string];
const pair = (tempId: string, count: number): Pair => [tempId, `${count}`];

const { boundGold, boundDiamonds, healthPotion, enhancementStone, refineStone, runeTicket, luckyCoin } = goods;
const { soulEssence, dungeonTicket } = goods;
const LORE = 'I0020030';

// Rewards for each day of an event

/** Rewards that come with the event's currency each day, by turns. */
const extras = [
  pair(healthPotion, 10),
  pair(enhancementStone, 6),
  pair(LORE, 3),
  pair(refineStone, 5),
  pair(dungeonTicket, 1),
];

function addDays({ feast, days, stars, isHidden }: EventPlan, tab: TabOf<'sign'>): void {
  const rows = Array.from({ length: days }, (_, i): FeastDayRow => {
    const isLast = i === days - 1;
    const coins = isLast ? 60 : 10 + 5 * Math.floor(i / 2);
    const extra = extras[i % extras.length]!;
    const tickets = (count: number) => (feast.ticket ? pair(feast.ticket, count) : extra);
    const thing = i % 3 === 1 ? tickets(1 + Math.floor(i / 4)) : extra;
    // A calendar shows one item for each day. The event's coins come together every third day.
    if (tab.sums) {
      const day = i % 3 === 2 ? pair(feast.currency, 3 * coins) : thing;
      return { id: `${i + 1}`, day: i + 1, item: [isLast ? stars[0]! : day] };
    }
    const finds = isHidden ? [] : [pair(feast.currency, coins)];
    return { id: `${i + 1}`, day: i + 1, item: isLast ? [stars[0]!, ...finds, tickets(5)] : [thing, ...finds] };
  });
  addRows<FeastDayRow>(tab.table, rows);
  if (!tab.sums) return;
  const sums = [2, Math.floor(days / 2), Math.floor(days * 0.75), days];
  const gifts = [pair(LORE, 5), pair(feast.ticket, 3), pair(soulEssence, 10), stars.at(-1)!];
  addRows<FeastDayRow>(
    tab.sums,
    sums.map((day, i) => ({ id: `${i + 1}`, day, item: [gifts[i]!] })),
  );
}

// The event pass

const POINTS = 50;
const basics = [
  (lv: number) => pair(boundGold, 300 + 40 * lv),
  () => pair(enhancementStone, 5),
  (lv: number) => pair(refineStone, 2 + Math.floor(lv / 4)),
  () => pair(LORE, 2),
];

/**
 * Adds the event pass. It has two levels for each day of the event but two, so players who miss a day still reach the
 * top.
 */
function addPass({ feast, days, stars }: EventPlan, tab: TabOf<'pass'>): void {
  const count = 2 * (days - 2);
  const rows = Array.from({ length: count }, (_, i): FeastLevelRow => {
    const lv = i + 1;
    const isLast = lv === count;
    return {
      id: `${lv}`,
      conditionPara: lv * POINTS,
      box: Number(lv % 5 === 0 || isLast),
      rewards: [lv % 3 ? basics[i % basics.length]!(lv) : pair(feast.currency, 10 + lv)],
      superRewards: isLast
        ? [stars.at(-1)!, pair(DIAMONDS, 200)]
        : lv % 2
          ? [pair(feast.ticket, 1), pair(DIAMONDS, 20)]
          : [pair(feast.currency, 20 + 2 * lv)],
    };
  });
  addRows<FeastLevelRow>(tab.table, rows);
  addPurchases([{ id: tab.rechargeId, rmb: 10, name: `${feast.title} Pass` }]);
}

// Packs

/** Prices of the packs in bound diamonds, and in real money. */
const prices = [
  [0, 40, 90, 180],
  [0, 1, 5, 10],
] as const;
const limits = [1, 5, 3, 2];

function contentsOf({ currency, ticket }: Feast, isReal: boolean, i: number): Pair[] {
  const rate = isReal ? [1, 2, 8, 16][i]! : [1, 2, 4, 8][i]!;
  const more = [pair(LORE, 2), pair(enhancementStone, 5 * rate), pair(refineStone, 3 * rate), pair(luckyCoin, rate)];
  return [pair(currency, 10 * rate), ...(i && ticket ? [pair(ticket, rate)] : []), more[i]!];
}

function addFeastPacks({ feast, sayings }: EventPlan, tab: TabOf<'packs'>, place: number): void {
  for (const [list, { table }] of tab.shelves
    .slice(0, 2)
    .map((shelf) => shelf!)
    .entries()) {
    const isReal = list === 1;
    const rows = prices[list]!.map((currPrice, i): FeastPackRow => {
      const giftId = isReal && currPrice ? `${66_000 + 100 * place + i}` : '';
      const [awards, describe] = [contentsOf(feast, isReal, i), sayings?.[list]?.[i] ?? ''];
      if (giftId) addPacks([{ id: giftId, name: describe, price: currPrice, goods: awards, limit: `${limits[i]!}` }]);
      return {
        id: `${i + 1}`,
        awards,
        currPrice,
        buyNum: limits[i]!,
        describe,
        giftId,
        oldPrice: currPrice * (isReal && i === 1 ? 5 : 2),
        moneyType: Number(boundDiamonds),
      };
    });
    addRows<FeastPackRow>(table, rows);
  }
}

// The chain of bundles

/** Price of each bundle, and the diamonds in it. A free bundle follows each that is paid for. */
const bundles = [
  0, 4, 1, 10, 0, 6, 5, 24, 0, 10, 10, 50, 0, 14, 15, 75, 0, 18, 20, 100, 0, 24, 30, 150, 0, 30, 50, 260, 0, 40,
];
const MAX_BUNDLE_PRICE = Math.max(...bundles.filter((_, i) => i % 2 === 0));

function addChain({ feast, stars }: EventPlan, tab: TabOf<'chain'>, place: number): void {
  const things = [pair(LORE, 3), pair(enhancementStone, 10), pair(refineStone, 5), pair(soulEssence, 4)];
  const rows = Array.from({ length: bundles.length / 2 }, (_, i): ChainRow => {
    const [currPrice = 0, gems = 0] = bundles.slice(2 * i, 2 * i + 2);
    const awards = [
      ...(currPrice === MAX_BUNDLE_PRICE ? [stars.at(-1)!] : []),
      pair(feast.currency, gems),
      things[i % things.length]!,
      ...(currPrice ? [pair(DIAMONDS, 60 * currPrice)] : []),
    ];
    const giftId = currPrice ? `${66_050 + 100 * place + i}` : '';
    const name = `${feast.title}, Bundle ${i + 1}`;
    if (giftId) addPacks([{ id: giftId, name, price: currPrice, goods: awards, limit: '1' }]);
    return { id: `${i + 1}`, awards, currPrice, giftId };
  });
  addRows<ChainRow>(tab.table, rows);
}

// The event shop

/** Offer of gold for the last coins. */
const GOLD_OFFER = { count: 500, price: 4 } as const;

function addStall({ feast, stars }: EventPlan, tab: TabOf<'stall'>): void {
  const offers: readonly (readonly [goods: Pair, price: number, most: number])[] = [
    [pair(LORE, 1), 0, 1],
    ...stars.map((star, i) => [star, 260 + 140 * i, 1] as const),
    [pair(runeTicket, 1), 60, 5],
    [pair(refineStone, 5), 30, 10],
    [pair(soulEssence, 2), 40, 5],
    [pair(LORE, 1), 20, 3],
    ...(feast.ticket ? [[pair(feast.ticket, 1), 15, 10] as const] : []),
    [pair(healthPotion, 10), 8, -1],
    [pair(boundGold, GOLD_OFFER.count), GOLD_OFFER.price, -1],
  ];
  addRows<OfferRow>(
    tab.table,
    offers.map(([thing, currPrice, buyNum], i) => ({ id: `${i + 1}`, awards: [thing], currPrice, buyNum })),
  );
}

// All events

/**
 * Row with the begin and the end of an event in the current year. A GM command that moves the server's clock doesn't
 * change it.
 */
const windowRow = (id: string, plan: EventPlan, end: typeof endOf): TimeWindowRow => ({
  id,
  get opentime() {
    return `${beginOf(plan, 0, Date.now()) / 1000}`;
  },
  get endtime() {
    return `${end(plan, 0, Date.now()) / 1000}`;
  },
});

for (const [place, plan] of eventPlans.entries()) {
  const { feast, coin, coins, ticket } = plan;
  const windows = [
    [feast.window, endOf],
    [feast.stallWindow, closingOf],
  ] as const;
  addRows<TimeWindowRow>(
    DataFileName.activityOpenTimeData,
    windows.flatMap(([id, end]) =>
      // Event shops whose ids begin with "so_" are features of the game: their times stand in the table of features.
      id && !id.startsWith('so_') ? [windowRow(id, plan, end)] : [],
    ),
  );
  const ways = [[feast.title, 'open', feast.hub]] as const;
  addGoods([
    [
      feast.currency,
      4,
      coin[0],
      coin[1],
      { ...MATERIAL, desc: `Trade it for rewards in the ${feast.title} event. ${coin[2]}`, ways },
    ],
  ]);
  if (plan.begins !== undefined) expiryTimes.set(feast.currency, () => closingOf(plan));
  refunds.set(feast.currency, GOLD_OFFER.count / GOLD_OFFER.price);
  if (ticket) {
    addGoods([
      [
        feast.ticket,
        3,
        ticket[0],
        ticket[1],
        { ...TICKET, desc: `Pays for a draw in the ${feast.title} event. ${ticket[2]}`, ways },
      ],
    ]);
    if (plan.begins !== undefined) expiryTimes.set(feast.ticket, () => endOf(plan));
    addArticles([{ shopId: feast.ticketGoods, itemId: feast.ticket, moneyType: Number(boundDiamonds), currPrice: 20 }]);
  }
  const restDays = plan.rest ?? SHOP_DAYS_AFTER_END;
  const constants = new Map([
    [
      'exChangeTime',
      `Monsters drop ${coins}. Exchange ends ${restDays} ${restDays === 1 ? 'day' : 'days'} after the event.`,
    ],
    ['xunBaoCost', `${feast.ticket},1`],
    ['xunBaoCost10', `${feast.ticket},10`],
    ...(plan.constants ?? []).map(({ key, value }) => [key, value] as const),
  ]);
  addRows<FeastConstantRow>(
    feast.constants,
    [...constants].map(([key, value]) => ({ key, value })),
  );
  const [sign, pass, packs, stall] = [
    tabOf(feast, 'sign'),
    tabOf(feast, 'pass'),
    tabOf(feast, 'packs'),
    tabOf(feast, 'stall'),
  ] as const;
  if (sign) addDays(plan, sign);
  if (pass) addPass(plan, pass);
  if (packs) addFeastPacks(plan, packs, place);
  if (stall) addStall(plan, stall);
  const chain = tabOf(feast, 'chain');
  if (chain) addChain(plan, chain, place);
  const [boxes, belt] = [tabOf(feast, 'boxes'), tabOf(feast, 'belt')];
  if (boxes) addBoxes(plan, boxes);
  if (belt) addBelt(plan, belt);
  const beast = tabOf(feast, 'beast');
  if (beast) addBeast(plan, beast);
  const board = tabOf(feast, 'board');
  if (board) addBoard(plan, board);
  const tasks = packs?.shelves[2];
  if (tasks) addTasks(plan, tasks);
}

for (const key of ['chunjietongxing', 'banzhouniantongxingzheng'])
  addHelpText(key, 'Battle Pass', [
    'Claim the rewards of daily tasks to earn points for every running event. Every 50 points raise its pass by one level.',
    '',
    'Buy the pass to get the rewards on the right, too, even for levels you have already reached.',
    '',
    'All your characters on this server share the pass. Unclaimed rewards are sent by mail when the event ends.',
  ]);

for (const key of ['chunjieqiandao', 'banzhounianshuoming'])
  addHelpText(key, 'Sign', [
    'Claim a reward on every day of the event. Watch a video ad to claim a day you missed.',
    '',
    'The more days you sign in, the more rewards wait on the bar below. Tap them to claim.',
    '',
    'You can get packs until the event ends. Some are free.',
    '',
    'All Roles shared daily login, and packs as well.',
  ]);
