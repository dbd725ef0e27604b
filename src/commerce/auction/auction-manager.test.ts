import { expect, test, vi } from 'vitest';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { AuctionManager } from './auction-manager';

test('a late answer for the previous tab is ignored', async () => {
  await server.open();
  const manager = AuctionManager.getInstance();
  for (const currencyType of [1, 0]) {
    manager.filterSearch.currencyType = currencyType;
    manager.buyInfoReq();
  }
  const [gold, diamonds] = sentRequestsOf(MsgId.C2S_163);
  gold!.answer({ pmUnionList: [{ name: 'for gold' }] });
  expect(manager.buyInfoList).toEqual([]);
  diamonds!.answer({ pmUnionList: [{ name: 'for diamonds' }] });
  expect(manager.buyInfoList).toMatchObject([{ name: 'for diamonds' }]);
});

test('only the offers of the last tapped item open, and only while the player still wants them', async () => {
  await server.open();
  const open = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
  const manager = AuctionManager.getInstance();
  for (const itemId of ['E1', 'E2', 'E3']) manager.singleBuyInfoReq({ itemId, lv: 40 });
  const [, second, third] = sentRequestsOf(MsgId.C2S_171);
  expect(third!.body).toMatchObject({ itemId: 'E3', lvs: '40' });
  second!.answer({ pmList: [{ id: 'two' }] });
  expect(open).not.toHaveBeenCalled();
  third!.answer({ pmList: [{ id: 'three', GSdate: 3600, date: 0 }] });
  const offers = [expect.objectContaining({ id: 'three', GSdate: SvrTimeUtils.svrCurTime + 3_600_000, date: 0 })];
  expect(open).toHaveBeenCalledExactlyOnceWith(DialogName.AuctionBuyDlgUI, offers);

  manager.singleBuyInfoReq({ itemId: 'E4' });
  manager.wantedItem = undefined;
  sentRequestsOf(MsgId.C2S_171)
    .at(-1)!
    .answer({ pmList: [{ id: 'four' }] });
  expect(open).toHaveBeenCalledOnce();
});
