import { expect, test } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { ItemManager } from '../../items/model/item-manager';
import '../../items/widgets/register';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import './register';

const finds = ['hide', 'ore'].map((uuid, currIndexY) => ({
  uuid,
  tempId: uuid,
  count: 1,
  currIndexX: ItemIndex.tuoguan,
  currIndexY,
}));

test.each([
  [2, 'before'],
  [2, 'after'],
  [1, 'before'],
  [1, 'after'],
])('the dialog closes only if both items fitted into the bags: %i of them, sent %s the answer', async (count, when) => {
  await loadScene('main');
  await server.open();
  ItemManager.initItemInfo({ weidu: ItemIndex.tuoguan, items: finds } as never);
  LayerManager.instance!.showDlg(DialogName.TuoGuanBagDlg);
  await player.tap('btnClaim');
  const claimed = finds.slice(0, count);
  if (when === 'before') ItemManager.itemChange({ operate: 0, delList: claimed, addList: [], uptList: [] } as never);
  sentRequestsOf(MsgId.C2S_409)[0]!.answer({ items: claimed });
  expect(LayerManager.instance!.isOpened(DialogName.TuoGuanBagDlg)).toBe(count < finds.length);
});
