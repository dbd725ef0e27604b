import { test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, play } from './driver/play.ts';
import { closeAll, tapAll } from './driver/taps.ts';

const BLADE = 'Gleaming Duskmoor Greatsword';

/** Beside everything that is open. */
const BESIDE = { x: 375, y: 10 };

/** Finds the blades by their name, and among their offers that for so much. */
async function lookFor(player: Player, price: number): Promise<void> {
  player.open('AuctionDlgUI');
  await player.tap('Gold');
  await player.write('editName', BLADE.toLowerCase());
  await player.tap('btnFind');
  await player.until(({ auction: { lines } }) => lines.length && lines.every(({ name }) => name === BLADE));
  await player.tap(BLADE);
  await player.see('Offers');
  if (!player.find(`${price}/cell`)) await player.tap(`${price}/btnFold`);
}

const piecesOf = (player: Player) => Object.keys(player.state().items[ItemIndex.pteEquipBag] ?? {});

test('a blade that one has outgrown is bought by another, and both read of it', async () => {
  const seller = await play('account=merchant&open');
  const letters = seller.state().mail[0]!.full;
  const pieces = piecesOf(seller);
  await seller.tap('tabCity');
  await seller.drag('scroll', { x: -300 });
  await tapAll(seller, 'btn_paimai', 'Sell', 'btnPost', `${BLADE}/btnPost`);
  await seller.see('Reference price: ');
  await tapAll(seller, 'AuctionSellConfirmDlgUI/Gold', 'AuctionSellConfirmDlgUI/btnPost');
  const { price } = await seller.until(({ auction }) => auction.own.find(({ name }) => name === BLADE));
  await seller.see('00:59:5');
  const [blade] = pieces.filter((uuid) => !piecesOf(seller).includes(uuid));

  const buyer = await play('account=haggler&open');
  await lookFor(buyer, price);
  await buyer.tap(`${price}/cell`);
  await buyer.see('Equipped');
  buyer.touch(BESIDE);
  await closeAll(buyer);

  seller.order('market,open');
  await lookFor(buyer, price);
  await tapAll(buyer, `${price}/btnBuy`, 'Confirm');
  await buyer.until(() => piecesOf(buyer).includes(blade!));
  await buyer.until(() => !buyer.find(`${price}`));

  await seller.until(({ mail }) => mail[0]!.full > letters);
  for (const player of [seller, buyer]) {
    await closeAll(player);
    player.open('AuctionDlgUI', { tab: 2 });
    await player.see(BLADE);
  }
});
