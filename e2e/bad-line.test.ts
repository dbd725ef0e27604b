import { expect, test } from 'vitest';
import { tables } from '../sandbox/tables/tables.ts';
import { tabOf } from '../src/commerce/events/feast.ts';
import { aprilFools } from '../src/commerce/events/feasts/april-fools.ts';
import { DataFileName } from '../src/core/tables/data-file-name.ts';
import { type Player, pass, play } from './driver/play.ts';
import type { State } from './driver/state.ts';
import { tapAll } from './driver/taps.ts';

const NO_ANSWER_TEXT = 'No answer came. Please look whether it was done.';

interface Purchase {
  account: string;
  orders?: readonly string[];
  /** Opens the page and taps everything up to the button that pays. */
  open: (player: Player) => Promise<void>;
  pay: string;
  /** Row of the design table that lists what the player gets. `undefined`: a single item. */
  article?: readonly [table: DataFileName, id: string];
  /** Whether `pay` is a button in a dialog that has to close: a second tap would buy again. */
  isWindow?: boolean;
}

/** Opens a tab of the April Fools' event, which is started first if necessary, and taps an article. */
const openEventArticle = (kind: 'packs' | 'stall', article: string) => async (player: Player) => {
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
  'the raid merchant': {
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
  'the reputation shop': {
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
  "an event's shop": {
    account: 'ava',
    orders: [`give,${aprilFools.currency},500`],
    open: openEventArticle('stall', '2/btnBuy'),
    pay: 'BUY',
    article: [tabOf(aprilFools, 'stall')!.table, '2'],
    isWindow: true,
  },
  "an event's pack": {
    account: 'patron',
    open: openEventArticle('packs', 'pack2/getGiftBtn'),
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

/** Number of items in a row of a design table. The first column is the row's key. */
function countItemsInRow(table: DataFileName, id: string): number {
  const row = tables.get(table)!.find((one) => Object.values(one)[0] === id) as Partial<Article>;
  return row.itemCount ?? row.awards!.reduce((sum, [, count]) => sum + Number(count), 0);
}
interface Article {
  itemCount: number;
  awards: readonly (readonly [itemId: string, count: string])[];
}

/** Counts everything in the player's bags, and the player's donations to the guild. */
const countBelongings = ({ items, guild }: State): Record<string, number> =>
  Object.assign({ donations: guild?.weekJXNum ?? 0 }, ...Object.values(items));

/** Taps a button and disconnects the player before the answer arrives. The server has carried out the request. */
async function loseAnswer(player: Player, button: string): Promise<void> {
  player.order('delay,3000,0');
  await pass(3.5);
  await player.tap(button);
  await pass(0.3);
  player.order('kick');
  await player.see(NO_ANSWER_TEXT);
}

test.each(Object.entries(purchases))(
  '%s: a purchase whose answer is lost is made once, and the player reads that he should check it',
  async (_, way) => {
    const player = await play(`account=${way.account}&open`);
    for (const order of way.orders ?? []) player.order(order);
    await pass(1);
    await way.open(player);
    const before = countBelongings(player.state());
    await loseAnswer(player, way.pay);
    // The client receives new guild data, with the donations, only every few seconds.
    await pass(4);
    const gains = Object.entries(countBelongings(player.state())).map(([id, count]) =>
      Math.max(0, count - (before[id] ?? 0)),
    );
    expect(gains.reduce((sum, gain) => sum + gain)).toBe(way.article ? countItemsInRow(...way.article) : 1);
    if (way.isWindow) expect(player.find(way.pay)).toBeNull();
  },
);

/** Account, dialog, its tab, the buttons to tap, and the text that shows that the request was carried out. */
const requestsByName = {
  'the still': ['ava', 'DianJinDlg', undefined, ['btnPay1'], '3 by ad'],
  'a free pack': ['healer', 'HuoDongDlg', 2, ['Free'], 'Claimed'],
  'a help topic': ['guard', 'GonglueDlg', undefined, ['btnClaim'], 'Claimed'],
  'all video ads': ['smith', 'HuoDongDlg', 4, ['btn_mad'], '0/3'],
  'a level of a pass': ['patron', 'CareerStationOrderDlg', undefined, ['button_buyDeng', 'btnOk'], '50 / 60'],
  'a partner': ['raider', 'HuanJingTiaoZhanDlg', 5, ['seat2', 'Deploy'], 'Cancel'],
  'a first victory': ['guard', '', undefined, ['tabDungeons', 'f1002', 'dropsB100203', 'btnClaim'], 'Claimed'],
} as const;

test.each(Object.entries(requestsByName))(
  '%s: when the answer is lost, the page still shows the result in the end',
  async (_, deed) => {
    const [account, dialog, tab, taps, news] = deed;
    const player = await play(`account=${account}&open`);
    // With this privilege the player gets all video ad rewards at once.
    for (const order of ['privilege,3', 'firstkills,f1002', 'realm,5,29']) player.order(order);
    await pass(1);
    if (dialog) player.open(dialog, tab);
    await tapAll(player, ...taps.slice(0, -1));
    await player.gone(news);
    await loseAnswer(player, taps.at(-1)!);
    await player.see(news);
  },
);
