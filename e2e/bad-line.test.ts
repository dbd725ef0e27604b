import { expect, test } from 'vitest';
import { tabOf } from '../src/commerce/events/feast.ts';
import { aprilFools } from '../src/commerce/events/feasts/april-fools.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const DOUBT = 'No answer came. Please look whether it was done.';

interface Purchase {
  account: string;
  orders?: readonly string[];
  /** Up to the tap that pays. */
  open: (player: Player) => Promise<void>;
  pay: string;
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
    isWindow: true,
  },
  "a feast's stall": {
    account: 'ava',
    orders: [`give,${aprilFools.currency},500`],
    open: turnTo('stall', '2/btnBuy'),
    pay: 'BUY',
    isWindow: true,
  },
  "a feast's pack": { account: 'patron', open: turnTo('packs', 'pack2/getGiftBtn'), pay: 'BUY', isWindow: true },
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
  '%s: whoever hears no answer reads that, and what he has paid for is there',
  async (_, way) => {
    const player = await play(`account=${way.account}&open`);
    for (const order of way.orders ?? []) player.order(order);
    await pass(1);
    await way.open(player);
    const worth = () => JSON.stringify([player.state().items, player.state().guild?.money]);
    const before = worth();
    await loseAnswer(player, way.pay);
    // His guild tells its news now and then.
    await pass(4);
    expect(worth()).not.toBe(before);
    if (way.isWindow) expect(player.find(way.pay)).toBeNull();
  },
);

/** Who does it, where, with which taps, and what stands there then. */
const deeds = {
  'the still': ['ava', 'DianJinDlg', undefined, ['btnPay1'], 'Film 3'],
  'a free pack': ['healer', 'HuoDongDlg', 2, ['Free'], 'Claimed'],
  'a topic of the help': ['guard', 'GonglueDlg', undefined, ['btnClaim'], 'Claimed'],
  'all films': ['smith', 'HuoDongDlg', 4, ['btn_mad'], '0/3'],
  'a level of a pass': ['patron', 'CareerStationOrderDlg', undefined, ['button_buyDeng', 'btnOk'], '50 / 60'],
  'a partner': ['raider', 'HuanJingTiaoZhanDlg', 5, ['seat2', 'Deploy'], 'Cancel'],
  'a first victory': ['guard', '', undefined, ['tabDungeons', 'f1002', 'dropsB100203', 'btnClaim'], 'Claimed'],
} as const;

test.each(Object.entries(deeds))('%s: whoever looks whether it was done sees that it was', async (_, deed) => {
  const [account, dialog, tab, taps, news] = deed;
  const player = await play(`account=${account}&open`);
  // Whoever has that privilege gets all films at once.
  for (const order of ['privilege,3', 'firstkills,f1002', 'realm,5,29']) player.order(order);
  await pass(1);
  if (dialog) player.open(dialog, tab);
  await tapAll(player, ...taps.slice(0, -1));
  await loseAnswer(player, taps.at(-1)!);
  await player.see(news);
});
