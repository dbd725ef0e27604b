/*
 * Trades in the auction through the game's client: first a sale from one player to another, then
 * an offer, a withdrawal and a purchase by one player whose connection breaks each time. Pieces of
 * equipment are followed by their keys in the bag, which show both how many there are and which
 * one has moved. The second test compares with counts taken at its start, so offers that are
 * already there don't disturb it.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, pass, play } from './driver/play.ts';
import { closeAllDialogs, tapAll } from './driver/taps.ts';

const BLADE = 'Gleaming Duskmoor Greatsword';

/** Point above all open dialogs. */
const ABOVE_DIALOGS = { x: 375, y: 10 };

/** Searches the auction for the blades by their name, and opens the offer with this price. */
async function openOffer(player: Player, price: number): Promise<void> {
  player.open('AuctionDlgUI');
  await player.tap('Gold');
  await player.write('editName', BLADE.toLowerCase());
  await player.tap('btnFind');
  // The length has to be checked too, as `every` is true for an empty list and the wait would end
  // before any result is there.
  await player.until(({ auction: { lines } }) => lines.length && lines.every(({ name }) => name === BLADE));
  await player.tap(BLADE);
  await player.see('Offers');
  // Unfolds the price only if its offer isn't visible yet.
  if (!player.find(`${price}/cell`)) await player.tap(`${price}/btnFold`);
}

/**
 * A bag without an entry in the state counts as empty.
 */
const piecesOf = (player: Player) => Object.keys(player.state().items[ItemIndex.pteEquipBag] ?? {});

test('an item in the auction is sold for its price, and both players find it in their records', async () => {
  const seller = await play('account=merchant&open');
  const letters = seller.state().mail[1]!.full;
  const pieces = piecesOf(seller);
  await seller.tap('tabCity');
  await seller.drag('scroll', { x: -300 });
  await tapAll(seller, 'btn_paimai', 'Sell', 'btnPost', `${BLADE}/btnPost`);
  await seller.see('Reference price: ');
  await tapAll(seller, 'AuctionSellConfirmDlgUI/Gold', 'AuctionSellConfirmDlgUI/btnPost');
  const { price } = await seller.until(({ auction }) => auction.own.find(({ name }) => name === BLADE));
  // The end of the text is left open, so that any second from 59:50 to 59:59 fits.
  await seller.see('59:5');
  // The key that was in the bag before and is missing now belongs to the blade on offer. The buyer
  // has to receive this very key later.
  const [blade] = pieces.filter((uuid) => !piecesOf(seller).includes(uuid));

  const buyer = await play('account=haggler&open');
  await openOffer(buyer, price);
  await buyer.tap(`${price}/cell`);
  await buyer.see('Equipped');
  await pass(0.5);
  buyer.touch(ABOVE_DIALOGS);
  await closeAllDialogs(buyer);

  seller.order('market,open');
  // The search starts again from the beginning, as closing all dialogs has closed the auction as
  // well.
  await openOffer(buyer, price);
  const { money } = buyer.state().purse;
  await tapAll(buyer, `${price}/btnBuy`, 'Confirm');
  await buyer.until(() => piecesOf(buyer).includes(blade!));
  expect(buyer.state().purse.money).toBe(money - price);
  await buyer.until(() => !buyer.find(`${price}`));

  // The sale has to bring the seller a letter more than there were at the start.
  await seller.until(({ mail }) => mail[1]!.full > letters);
  for (const player of [seller, buyer]) {
    await closeAllDialogs(player);
    player.open('AuctionDlgUI', { tab: 2 });
    await player.see(BLADE);
  }
});

/** Taps a button twice, and disconnects the player before the answer arrives. */
async function tapTwiceAndDisconnect(player: Player, button: string): Promise<void> {
  player.order('delay,6000,100');
  await pass(1);
  // The place is looked up once, before the first touch, so the second one hits the same point
  // even if the button has gone by then. A button at x 100 with a width of 60 is touched at 130.
  const { x, y, width, height } = player.find(button)!;
  for (let i = 0; i < 2; i++) player.touch({ x: x + width / 2, y: y + height / 2 });
  player.order('kick');
}

test('on a bad line an item is offered, withdrawn and bought once', async () => {
  const player = await play('account=merchant&open');
  // Pieces in the bag, then own offers. With 4 and 1 at the start, posting once gives 3 and 2,
  // while posting twice would give 2 and 3.
  const count = () => [piecesOf(player).length, player.state().auction.own.length];
  player.open('AuctionDlgUI', { tab: 1 });
  await player.until(({ auction }) => auction.own.length > 0);
  const [pieces, own] = count() as [number, number];

  await tapAll(player, 'AuctionDlgUI/btnPost', 'AuctionSellDlgUI/btnPost', 'AuctionSellConfirmDlgUI/Gold');
  await player.see('48 H');
  await player.tap('AuctionSellConfirmDlgUI/btnMax');
  const price = Number(player.find('AuctionSellConfirmDlgUI/edit')!.text);
  player.order('kick');
  await pass(3);
  await tapTwiceAndDisconnect(player, 'AuctionSellConfirmDlgUI/btnPost');
  // The auction has to be the topmost dialog again before its button for withdrawing can be
  // tapped.
  await player.until(({ auction, dialogs }) => auction.own.length > own && dialogs.at(-1) === 'AuctionDlgUI');
  expect(count()).toEqual([pieces - 1, own + 1]);
  expect(player.state().auction.own.at(-1)!.price, 'the price that he has chosen').toBe(price);

  await tapTwiceAndDisconnect(player, 'AuctionDlgUI/btnRemove');
  await player.until(({ auction }) => auction.own.length === own);
  expect(count()).toEqual([pieces, own]);

  await tapAll(player, 'BUY', 'Gold', 'btnFilter', 'quality/Rare', 'AuctionFilterDlgUI/btnOk');
  const { name } = await player.until(({ auction: { lines } }) => lines[0]!.price < 9000 && lines[0]);
  await tapAll(player, name, 'AuctionBuyDlgUI/btnBuy');
  await tapTwiceAndDisconnect(player, 'Confirm');
  await player.until(() => piecesOf(player).length > pieces);
  // The wait above ends with the first new piece. These two seconds leave time for a second one to
  // arrive, which the exact count would then reveal.
  await pass(2);
  expect(piecesOf(player).length).toBe(pieces + 1);
});
