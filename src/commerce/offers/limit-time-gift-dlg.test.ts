/*
 * Checks which items the dialog for limited-time packs draws when a pack includes the diamonds of
 * its rebate. The replaced item cell records what it is given in `shown`. The test then fills the
 * tables, pushes one offer from the test server, opens the dialog and compares the record with the
 * expected goods.
 */
import { expect, test } from 'vitest';
import '../../core/feature';
import { FAKE_ITEM } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { ItemCell } from '../../ui/kit/item-cell';
import { type ItemRecord, uiServices } from '../../ui/services';
import './register';
import { OfferType } from './tables';

/** Items in all cells of the dialog. */
const shown: ItemRecord[] = [];
provideServices(uiServices, {
  createItemCell: (size) =>
    Object.assign(make(ItemCell, { size }), {
      init: (item: ItemRecord) => void shown.push(item),
      registerHandler() {},
    }),
});

test.each([
  [680, [['I1', 3]]],
  [
    980,
    [
      ['I1', 3],
      [FAKE_ITEM.GOLD, 300],
    ],
  ],
])('of %d diamonds in a pack, those of the rebate are shown only once', async (diamonds, goods) => {
  // Both cases share the array, so the items of the previous case have to go.
  shown.length = 0;
  const itemId = [['I1', '3'] as const, [FAKE_ITEM.GOLD, `${diamonds}`] as const];
  setTable(DataFileName.GiftData, [{ id: '1', name: 'Pack', price: 10, itemId }]);
  // The rebate of 680 uses up a pack of 680 diamonds, whose entry disappears, and leaves 300 of
  // 980.
  setTable(DataFileName.limitNormalGifData, [{ id: '1', oldPrice: 30, off: '67%', value: '300%', rebate: 680 }]);
  await loadScene('main');
  await server.open();
  // The offer must end in the future and not be bought, or the dialog would find nothing to show
  // and close.
  const offer = { id: '1', type: OfferType.pack, endTime: SvrTimeUtils.svrCurTime + HOUR, bought: [] };
  server.push(MsgId.S2C_601, { list: [offer] });
  LayerManager.showDlgById(DialogName.LimitTimeGiftDlg);
  await player.see('Rebate +680');
  expect(shown.map(({ tempId, count }) => [tempId, count])).toEqual(goods);
});
