import { expect, test } from 'vitest';
import { tables } from '../sandbox/tables/tables.ts';
import { tabOf } from '../src/commerce/events/feast.ts';
import { aprilFools } from '../src/commerce/events/feasts/april-fools.ts';
import { DataFileName } from '../src/core/tables/data-file-name.ts';
import { type Player, pass, play } from './driver/play.ts';
import type { State } from './driver/state.ts';
import { tapAll } from './driver/taps.ts';

const DOUBT = 'No answer came. Please look whether it was done.';

interface Purchase {
  account: string;
  orders?: readonly string[];
  /** Up to the tap that pays. */
  open: (player: Player) => Promise<void>;
  pay: string;
  /** The row of a table that says what he gets. Without one it is a single thing. */
  article?: readonly [table: DataFileName, id: string];
  /** He would only have to tap once more. */
  isWindow?: boolean;
}

/** A tab of a feast that has begun. */
const turnTo = (kind: 'packs' | 'stall', article: string) => async (player: Player) => {
  const { hub } = aprilFools;
  if (!player.state().feasts[aprilFools.name]!.isOn) player.order(`feast,${aprilFools.name},begin`);
  await player.until(({ feasts }) => feasts[aprilFools.name]!.isOn);
  player.open(hub);
  await player.tap(tabOf(aprilFools, kind)!.text);
  await player.tap(article);
};

const purchases: Readonly<Record<string, Purchase>> = {
  'the store': {
    account: 'patron',
    open: async (player) => {
      player.open('ShopDlg');
      await player.tap('1_I0020012/btnBuy');
    },
    pay: 'BUY',
    article: [DataFileName.ShopData, '1_I0020012'],
    isWindow: true,
  },
  'the wagon': {
    account: 'ava',
    orders: ['setlv,60', 'give,10034,900', 'raid,open,1'],
    open: async (player) => {
      player.open('MainCityShopDlg');
      await tapAll(player, 'Raid', 'The Stacks', 'Fort and Palace');
      await player.see('Weekly purchases: 5/5');
      await player.tap('1_1_4/btnBuy');
      await player.see('Confirm');
    },
    pay: 'Confirm',
    article: [DataFileName.ShenMiShopData, '1_1_4'],
  },
  'who sells for a good name': {
    account: 'healer',
    orders: ['give,10002,9000', 'give,10012,500'],
    open: async (player) => {
      player.open('ShengWangShopDlg', '10012');
      await tapAll(player, 'btn_go');
      await player.until(({ dialogs }) => dialogs.includes('TaskNpcDlg'), 400);
      await tapAll(player, 'What do you have for friends?', '10012_I0030091/btnBuy');
    },
    pay: 'BUY',
    article: [DataFileName.ShengWangShopData, '10012_I0030091'],
    isWindow: true,
  },
  "a feast's stall": {
    account: 'ava',
    orders: [`give,${aprilFools.currency},500`],
    open: turnTo('stall', '2/btnBuy'),
    pay: 'BUY',
    article: [tabOf(aprilFools, 'stall')!.table, '2'],
    isWindow: true,
  },
  "a feast's pack": {
    account: 'patron',
    open: turnTo('packs', 'pack2/getGiftBtn'),
    pay: 'BUY',
    article: [tabOf(aprilFools, 'packs')!.shelves[0]!.table, '2'],
    isWindow: true,
  },
  'the auction': {
    account: 'haggler',
    open: async (player) => {
      player.open('AuctionDlgUI');
      await tapAll(player, 'Gold', 'btnFilter', 'quality/Rare', 'AuctionFilterDlgUI/btnOk');
      const { name } = await player.until(({ auction: { lines } }) => lines[0]!.price < 9000 && lines[0]);
      await tapAll(player, name, 'AuctionBuyDlgUI/btnBuy');
      await player.see('Confirm');
    },
    pay: 'Confirm',
    isWindow: true,
  },
  'a donation': {
    account: 'leader',
    orders: ['give,10002,50000'],
    open: async (player) => {
      player.open('GuildJuanXianUI');
      await pass(1);
    },
    pay: 'btnYuanBao',
  },
};

/** How many things a row of a table brings. Its first column is its key. */
function countIn(table: DataFileName, id: string): number {
  const row = tables.get(table)!.find((one) => Object.values(one)[0] === id) as Partial<Article>;
  return row.itemCount ?? row.awards!.reduce((sum, [, count]) => sum + Number(count), 0);
}
interface Article {
  itemCount: number;
  awards: readonly (readonly [itemId: string, count: string])[];
}

/** Everything in his bags, and his donations. */
const thingsOf = ({ items, guild }: State): Record<string, number> =>
  Object.assign({ donations: guild?.weekJXNum ?? 0 }, ...Object.values(items));

/** The line breaks after that tap: it is done, and nobody says so. */
async function loseAnswer(player: Player, button: string): Promise<void> {
  player.order('delay,3000,0');
  await pass(3.5);
  await player.tap(button);
  await pass(0.3);
  player.order('kick');
  await player.see(DOUBT);
}

test.each(Object.entries(purchases))(
  '%s: a purchase whose answer is lost is made once, and the player reads that he should look',
  async (_, way) => {
    const player = await play(`account=${way.account}&open`);
    for (const order of way.orders ?? []) player.order(order);
    await pass(1);
    await way.open(player);
    const before = thingsOf(player.state());
    await loseAnswer(player, way.pay);
    // His guild tells its news now and then.
    await pass(4);
    const gains = Object.entries(thingsOf(player.state())).map(([id, count]) => Math.max(0, count - (before[id] ?? 0)));
    expect(gains.reduce((sum, gain) => sum + gain)).toBe(way.article ? countIn(...way.article) : 1);
    if (way.isWindow) expect(player.find(way.pay)).toBeNull();
  },
);

/** Who does it, where, with which taps, and what stands there then. */
const deeds = {
  'the still': ['ava', 'DianJinDlg', undefined, ['btnPay1'], '3 by ad'],
  'a free pack': ['healer', 'HuoDongDlg', 2, ['Free'], 'Claimed'],
  'a topic of the help': ['guard', 'GonglueDlg', undefined, ['btnClaim'], 'Claimed'],
  'all films': ['smith', 'HuoDongDlg', 4, ['btn_mad'], '0/3'],
  'a level of a pass': ['patron', 'CareerStationOrderDlg', undefined, ['button_buyDeng', 'btnOk'], '50 / 60'],
  'a partner': ['raider', 'HuanJingTiaoZhanDlg', 5, ['seat2', 'Deploy'], 'Cancel'],
  'a first victory': ['guard', '', undefined, ['tabDungeons', 'f1002', 'dropsB100203', 'btnClaim'], 'Claimed'],
} as const;

test.each(Object.entries(deeds))(
  '%s: when the answer is lost, the page still comes to show that it was done',
  async (_, deed) => {
    const [account, dialog, tab, taps, news] = deed;
    const player = await play(`account=${account}&open`);
    // Whoever has that privilege gets all films at once.
    for (const order of ['privilege,3', 'firstkills,f1002', 'realm,5,29']) player.order(order);
    await pass(1);
    if (dialog) player.open(dialog, tab);
    await tapAll(player, ...taps.slice(0, -1));
    await player.gone(news);
    await loseAnswer(player, taps.at(-1)!);
    await player.see(news);
  },
);
