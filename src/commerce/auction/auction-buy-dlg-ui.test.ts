/*
 * Runs the purchase dialog on a real stage and reads the texts that it shows. Offers are passed in
 * directly, and the tests move time forward themselves, so the start of a sale can be observed
 * without waiting.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { gameInspector } from '../../engine/inspector';
import { runSeconds } from '../../engine/testing/finger';
import '../../ui/kit/icons-in-game';
import { AuctionBuyDlgUI } from './auction-buy-dlg-ui';
import { AuctionManager, type Offer } from './auction-manager';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

test('thirty offers whose sale begins in the same second cause one event', () => {
  // The sale begins after 2.5 seconds: later than the first check at 1 second, and before the
  // second at 5.
  const GSdate = SvrTimeUtils.svrCurTime + 2500;
  const offers = Array.from({ length: 30 }, (_, i) => ({
    id: `${i}`,
    seller: 'Maud',
    price: 100 + (i % 2),
    type: 1,
    GSdate,
    date: 0,
  }));
  const dialog = new AuctionBuyDlgUI();
  stage.addChild(dialog.node);
  dialog.refresh(offers as Offer[]);
  const hear = vi.fn();
  EventCenter.instance.on(EventType.PAIMAI_TIMER, hear);
  // The server clock and the stage advance together in steps of 0.1 seconds, so the dialog meets
  // the start of the sale as it would in play.
  const pass = (seconds: number) => {
    for (let frame = 0; frame < seconds * 10; frame++) {
      SvrTimeUtils.onFrame(0.1);
      runSeconds(0.1, 0.1);
    }
  };
  pass(1);
  expect(gameInspector.texts()).toEqual(expect.arrayContaining(['For sale 0', 'On sale soon 15', 'Unbuyable', '1/3']));
  expect(hear).not.toHaveBeenCalled();
  pass(4);
  expect(gameInspector.texts()).toEqual(expect.arrayContaining(['For sale 15', 'On sale soon 0', 'Buyable']));
  expect(hear).toHaveBeenCalledOnce();
});

test('players can’t buy their own offers', () => {
  const offers = ['his', 'other'].map((id, i) => ({ id, seller: id, price: 100 + i, type: 1, GSdate: 0, date: 0 }));
  // Only the first offer is put in the player's own sales, so the second stays buyable.
  AuctionManager.getInstance().sellInfoList = offers.slice(0, 1) as Offer[];
  const dialog = new AuctionBuyDlgUI();
  stage.addChild(dialog.node);
  dialog.refresh(offers as Offer[]);
  runSeconds(0.1);
  const marks = gameInspector.texts().filter((text) => /Yours|BUY|uyable/.test(text));
  // The set drops repeated marks and keeps the order in which they first appear.
  expect([...new Set(marks)]).toEqual(['Unbuyable', 'Yours', 'Buyable']);
});
