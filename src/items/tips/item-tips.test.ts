/*
 * Checks the item dialogs through the simulated screen: rows go into the item table, a stack goes
 * into the bag, and taps or measured positions show the result. The table and the scene have to be
 * ready before the bag is filled and a dialog opens. Time moves on through `runSeconds`, so the
 * waits between taps are part of what is tested.
 */
import { expect, test } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { Main } from '../../core/start/main';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { screen } from '../../engine/screen';
import { runSeconds, tap } from '../../engine/testing/finger';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { ItemManager } from '../model/item-manager';
import type { ItemInfo } from '../model/piece';
import { ItemCell } from '../widgets/item-cell';
import '../widgets/register';
import './register';

const { pBag } = ItemIndex;

test('the confirm button stays on the screen, however many items a box offers', async () => {
  // The box offers 31 choices, all of them the same item, whose own `choice` is empty.
  const choice = Array.from({ length: 31 }, () => ['I2', '1']);
  const row = {
    mainTypeName: 'Box',
    quality: 1,
    packageType: pBag,
    canUse: 1,
    needLv: 0,
    useCost: [],
    ways: [],
    basicMP1Par: [],
  };
  setTable(DataFileName.Item, [
    { tempId: 'I1', name: 'Box', ...row, choice },
    { tempId: 'I2', name: 'Thing', ...row, choice: [] },
  ]);
  await loadScene('main');
  const box = { tempId: 'I1', uuid: 'I1', count: 9, currIndexX: pBag, currIndexY: 0 } as ItemInfo;
  ItemManager.initItemInfo({ weidu: pBag, items: [box] });
  LayerManager.instance!.showDlg(DialogName.ZixuanTipsDlg, box);
  runSeconds(1);
  const { y, height } = gameInspector.find('btnConfirm')!;
  // The lower edge of the button, not just its top, has to lie above the end of the screen.
  expect(y + height).toBeLessThan(screen.height);
});

test(`quick taps on "Use" use one item, and don't reach what lies below`, async () => {
  // With `canBatch` 0 the tooltip offers no bulk button, so "Use" is the button that takes part in
  // the test.
  const row = { mainType: 1, mainTypeName: 'Potion', quality: 1, packageType: pBag, canUse: 1, canBatch: 0, needLv: 0 };
  const lists = { choice: [], useCost: [], ways: [], basicMP1Par: [] };
  setTable(
    DataFileName.Item,
    ['I1', 'I2'].map((tempId) => ({ tempId, name: tempId, ...row, ...lists })),
  );
  await loadScene('main');
  await server.open();
  const items = ['I1', 'I2'].map(
    (tempId, currIndexY) => ({ tempId, uuid: tempId, count: 9, currIndexX: pBag, currIndexY }) as ItemInfo,
  );
  ItemManager.initItemInfo({ weidu: pBag, items });
  const [potion, below] = items.map((item) => {
    const cell = new ItemCell();
    cell.size = 700;
    cell.init(item, { btnsType: TipsBtnType.Bag });
    Main.instance!.layers.CenterLayer.children = cell;
    return cell;
  });
  below!.style = { position: 'absolute', left: 0, top: 300 };
  potion!.showTip();
  runSeconds(1);
  // The position is kept because later taps aim at the same point after the tooltip has closed.
  const { x, y, width, height } = gameInspector.find('btnUse')!;
  // The taps fall at 0, 0.4 and 0.8 seconds, and the checks follow at 1.2 seconds.
  for (let i = 0; i < 3; i++) {
    tap(x + width / 2, y + height / 2);
    runSeconds(0.4);
  }
  // Three taps on a stack of 9 may send just one request, for the upper potion.
  expect(sentRequestsOf(MsgId.C2S_6).map(({ body }) => body.tid)).toEqual(['I1']);
  expect(LayerManager.instance!.isOpened(DialogName.TipsDlg)).toBe(false);
  runSeconds(0.6);
  // This tap comes 1 second after the third one and does open a tooltip. It proves that a cell
  // lies under this point, so the closed tooltip checked above means that the quick taps were held
  // back.
  tap(x + width / 2, y + height / 2);
  expect(LayerManager.instance!.isOpened(DialogName.TipsDlg)).toBe(true);
});
