/*
 * Opens the dialog with a chain of nine free packs and plays the server's part by answering its
 * state requests. The first test compares the screen positions of trays before and after packs are
 * taken, so it covers the pulling up, the standstill of the last six and the padlock. The second
 * one replaces the tables and opens the dialog again to follow a paid pack up to the purchase
 * request.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { provideServices } from '../../../core/declare-services';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { stage } from '../../../engine/game';
import { gameInspector } from '../../../engine/inspector';
import { loadScene } from '../../../engine/scenes';
import { screen } from '../../../engine/screen';
import { runSeconds } from '../../../engine/testing/finger';
import { player } from '../../../engine/testing/player';
import { itemServices } from '../../../items/services';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import '../../../items/widgets/register';
import '../register';
import './register';

const { see, tap } = player;
const LENGTH = 9;

/** Answers that the first packs have been taken, here or on another device. */
const answerTaken = (taken: number) => {
  // Status 2 stands for taken, 1 for next and 0 for still locked. With `taken` = 9 no entry has
  // status 1, which the page reads as a finished chain.
  const list = Array.from({ length: LENGTH }, (_, i) => ({ it1: i + 1, it2: i < taken ? 2 : i > taken ? 0 : 1 }));
  sentRequestsOf(MsgId.C2S_1286).at(-1)!.answer({ list });
};
/** Returns the number of the pack whose padlock has opened. */
const opened = () => {
  const y = stage.find('unlock')!.getGlobalPosition().y * screen.scale;
  // Packs without a tray get `y` itself and so fail the comparison. The padlock hangs half a tray
  // below the top of its tray, so the last pack above it is the one it belongs to.
  return Array.from({ length: LENGTH }, (_, i) => i + 1).findLast((bundle) => (placeOf(bundle) ?? y) < y);
};
const placeOf = (bundle: number) => gameInspector.find(`bundle${bundle}`)?.y;

beforeEach(async () => {
  const now = SvrTimeUtils.svrCurTime / 1000;
  setTable(DataFileName.activityOpenTimeData, [
    { id: 'shenmibaozang_huodong', opentime: `${now - 9}`, endtime: `${now + 999}` },
  ]);
  setTable(
    DataFileName.SMBZGiftData,
    Array.from({ length: LENGTH }, (_, i) => ({ id: `${i + 1}`, awards: [], currPrice: 0, giftId: '' })),
  );
  await loadScene('main');
  await server.open();
  LayerManager.instance!.showDlg(DialogName.ShenMiBaoZangDlg, 1);
});

test('each pack that is taken pulls the next one up to the same position, and the last six stay where they are', async () => {
  answerTaken(0);
  await see('bundle1/getGiftBtn');
  // Waits until the dialog's opening animation is over.
  runSeconds(1);
  const places = [1, 2, 3].map(placeOf);
  // Two payments arrive at once.
  answerTaken(2);
  // Pack 3 has a button only once both steps have been shown, so this also waits for both
  // animations.
  await see('bundle3/getGiftBtn');
  expect([3, 4, 5].map(placeOf)).toEqual(places);
  answerTaken(4);
  await see('bundle5/getGiftBtn');
  // With nine packs the top index stops at 9 − 6 = 3. The step from pack 4 to pack 5 therefore
  // moves nothing and only opens the lock on the second tray.
  expect([4, 5, 6].map(placeOf)).toEqual(places);
  expect(opened()).toBe(5);
  answerTaken(LENGTH);
  await see('Claimed');
  expect([4, 5, 6].map(placeOf)).toEqual(places);
});

test('players who own a look already are asked before they buy it again', async () => {
  provideServices(itemServices, { hasLook: (id) => id === 'I1' });
  setTable(DataFileName.Item, [{ tempId: 'I1', name: 'Apron', quality: 1 }]);
  setTable(DataFileName.RechargeData, [{ id: '9', rmb: 5 }]);
  setTable(DataFileName.SMBZGiftData, [{ id: '1', awards: [['I1', '1']], currPrice: 5, giftId: '9' }]);
  // The view reads its rows when it is created, so the new table takes effect only in a newly
  // opened dialog.
  LayerManager.instance!.closeDlg(DialogName.ShenMiBaoZangDlg);
  LayerManager.instance!.showDlg(DialogName.ShenMiBaoZangDlg, 1);
  sentRequestsOf(MsgId.C2S_1286)
    .at(-1)!
    .answer({ list: [{ it1: 1, it2: 1 }] });
  await tap('bundle1/getGiftBtn');
  await see('You already have this look');
  // The purchase request must wait for the answer to the question.
  expect(sentRequestsOf(MsgId.C2S_474)).toEqual([]);
  await tap('btnOk');
  expect(sentRequestsOf(MsgId.C2S_474)).toHaveLength(1);
});
