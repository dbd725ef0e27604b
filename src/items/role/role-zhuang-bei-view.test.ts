import { expect, test, vi } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { hudServices } from '../../hud/services';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { ItemManager } from '../model/item-manager';
import { getItemZhanLi } from '../model/owned-items';
import type { ItemInfo } from '../model/piece';
import '../widgets/register';
import { RoleZhuangBeiView } from './role-zhuang-bei-view';

const { pteEquipBag, bodyEquip1, bodyEquip2 } = ItemIndex;

test('changes to worn gear at the forge or by transmog are shown at once', async () => {
  const row = { tempId: 'E1', name: 'Blade', quality: 4, random: 1, pType: bodyEquip1, place: [0], vocation: [] };
  setTable(DataFileName.Equip, [row]);
  await loadScene('main');
  provideServices(hudServices, { scoreOf: () => ({ now: getItemZhanLi(0, bodyEquip1), recommended: 0 }) });
  const piece = { tempId: 'E1', uuid: 'a', count: 1, currIndexX: bodyEquip1, currIndexY: 0, isRandomAttr: 1 };
  const blade = (zhanli: number) => ({ ...piece, zhanli, itemLv: 60 }) as ItemInfo;
  ItemManager.initItemInfo({ weidu: bodyEquip1, items: [blade(1099)] });
  GlobalData.playerData.netData.setValue(NET_ATT.net_usingEquipIndex, bodyEquip1);
  const view = new RoleZhuangBeiView();
  view.style = { width: 700, height: 1200 };
  stage.addChild(view.node);
  view.refresh();
  await player.see('1,099/');
  ItemManager.itemChange({ operate: 0, delList: [], addList: [], uptList: [blade(1199)] });
  await player.see('1,199/');

  GlobalData.playerData.race = 1;
  const show = vi.spyOn(UserModelComp.prototype, 'showPlayer').mockReturnValue();
  ItemManager.itemChange({ operate: 0, delList: [], addList: [], uptList: [{ ...blade(1199), huanHEquipId: 'E2' }] });
  expect(show.mock.lastCall?.[0]?.equipList?.[0]?.huanHEquipId).toBe('E2');

  // When a piece goes into the other set, the page shows that set.
  const other = { ...blade(1300), uuid: 'b', currIndexX: pteEquipBag, tarIndexX: bodyEquip2 };
  ItemManager.itemChange({ operate: 0, delList: [], addList: [], uptList: [other] });
  await player.see('Apply');
});
