/*
 * These tests drive the mount popups, the stable page and the red dot check through a simulated
 * server and player. Before each test, three mounts are set up, each with its item in the bag and
 * none of them owned. A test then pushes a message or taps a button by its name, and checks the
 * texts on screen or the requests that were sent. The imports without names matter, as the
 * register modules add their handlers and dialogs when they load.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { ItemIndex, VOCATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import { itemServices } from '../../items/services';
import { MsgId } from '../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import { motion } from '../../ui/kit/appear';
import '../../ui/kit/icons-in-game';
import '../../items/widgets/register';
import { worldServices } from '../../world/services';
import { MountManager } from './mount-manager';
import { bonusesOf, canRaiseStable } from './mounts';
import './register';

const { pBag } = ItemIndex;
const { tap, see, gone } = player;

/**
 * Ids and values are parallel lists: 'hpVal' belongs to 10 and 'baoJiVal' to 2. The item id comes
 * from the mount id, so mount '1' is activated with item 'I1'.
 */
const mount = (id: string, zuoQiName: string, isRide: number) => ({
  id,
  zuoQiName,
  isRide,
  resId: `m${id}`,
  tempId: `I${id}`,
  zuoQiDescribe: '',
  huoQuDesc: 'Hills',
  source: 1,
  zuoQiAttrs: ['hpVal', 'baoJiVal'],
  zuoQiAttrsPars: [10, 2],
  highAttr: ['jiSuVal'],
  highAttrPars: [3],
  specialAttrShow: ['defenseVal'],
  specialAttrParsShow: [4],
  zuoQiRepGet: [10004, 40],
  rewards: [],
  sockets: [['player', 'seat']],
  plateHeight: 32,
  giftId: 0,
  price: '',
});

beforeEach(async () => {
  motion.isReduced = true;
  const rows = [mount('1', 'Grey Wolf', 1), mount('2', 'Stone Stag', 0), mount('3', 'Red Boar', 1)];
  setTable(DataFileName.MountSystemData, rows);
  setTable(
    DataFileName.ItemAttData,
    ['hpVal', 'baoJiVal', 'jiSuVal', 'defenseVal'].map((id) => ({ id, name: id })),
  );
  setTable(
    DataFileName.Item,
    rows.map(({ tempId }) => ({ tempId, name: tempId, quality: 1, packageType: pBag })),
  );
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { level: 20, vocation: VOCATION.WARRIOR });
  const items = rows.map(({ tempId }, currIndexY) => ({
    tempId,
    uuid: tempId,
    count: 1,
    currIndexX: pBag,
    currIndexY,
  }));
  ItemManager.initItemInfo({ weidu: pBag, items: items as unknown as ItemInfo[] });
  // The empty list is the starting point for what counts as new. When a test later calls
  // setOwned(['1']), the popup for mount 1 opens, which is why some tests tap 'trueBtn' before
  // they go on.
  MountManager.getInstance().setOwned([]);
});

/**
 * The result is asserted to exist, so use only the ids '1' to '3' that the setup puts in the
 * table.
 */
const recordOf = (id: string) => MountManager.getInstance().mountCfgData.find((one) => one.id === id)!;
const open = (id: string) => LayerManager.instance!.showDlg(DialogName.MountTipDlg, recordOf(id));

test('a second new mount is shown in the popup of the first one', async () => {
  server.push(MsgId.S2C_684, { list: ['1'] });
  await see('Grey Wolf');
  // The server sends the full list again, not just the addition. Mount 1 is in both lists, so only
  // mount 3 may be queued behind the popup that is open.
  server.push(MsgId.S2C_684, { list: ['1', '3'] });
  runSeconds(0.1);
  expect(gameInspector.texts()).toContain('Grey Wolf');
  await tap('trueBtn');
  await see('Red Boar');
  await tap('trueBtn');
  await gone('Red Boar');
});

// Three activation requests are made in turn: the first is lost with the connection, the second is
// refused, and the third is answered. Only the third may change what the dialog shows.
test('after a lost answer the activate button works again, and the mount appears all the same', async () => {
  open('1');
  await tap('button_sure');
  await tap('button_sure');
  // Two taps give one request, because the button doesn't send again while an answer is due. The
  // body has the item id 'I1', not the mount id '1'.
  expect(sentRequests.map(({ id, body }) => [id, body])).toEqual([[MsgId.C2S_685, { str: 'I1' }]]);
  await server.loseAndReconnect();
  await tap('button_sure');
  sentRequests[1]!.refuse();
  await see('Not Obtained');
  await tap('button_sure');
  sentRequests[2]!.answer();
  await gone('Not Obtained');
  await see('New Mount');
  // The server also sends the list, before or after the answer. Nothing in it is new.
  server.push(MsgId.S2C_684, { list: ['1'] });
  await tap('button_show');
  expect(sentRequests.at(-1)).toMatchObject({ id: MsgId.C2S_683, body: { strValue: '1', intValue: 1 } });
  // The listener has to be there before the answer is given, as the event is emitted while that
  // answer is handled. The answer itself is empty, so the expected values can only come from the
  // request.
  const heard = vi.fn();
  const end = EventCenter.instance.on(EventType.MOUNT_SHOW_UPDATE, heard);
  sentRequests.at(-1)!.answer();
  end();
  expect(heard).toHaveBeenCalledWith({ strValue: '1', intValue: 1 });
  await gone('New Mount');
});

test('a mount whose item is found while its popup is open can be activated there', async () => {
  const item = { tempId: 'I1', uuid: 'I1', count: 1, currIndexX: pBag, currIndexY: 0 } as unknown as ItemInfo;
  // The setup has put 'I1' in the bag, so the bag is emptied first. Otherwise the mount could be
  // activated from the start and the change would not be tested.
  ItemManager.initItemInfo({ weidu: pBag, items: [] });
  open('1');
  await see('Where to Find');
  ItemManager.itemChange({ operate: 0, delList: [], addList: [item], uptList: [] });
  await gone('Where to Find');
});

test('using a mount item requests the list of mounts', async () => {
  // Simulates the use of an item by taking it out of the bag, which is all that the client hears
  // of it.
  const use = (tempId: string) => {
    const item = { ...ItemManager.getItemInfoById(tempId, pBag) } as ItemInfo;
    ItemManager.itemChange({ operate: 0, delList: [item], addList: [], uptList: [] });
  };
  MountManager.getInstance().setOwned(['1']);
  // Closes the popup of mount 1. If it stayed open, 'Red Boar' would wait in its queue and never
  // be seen at the end.
  await tap('trueBtn');
  use('I1');
  // The item of a mount that the player already has brings nothing new, so no list is requested.
  // 'I3' belongs to a mount he lacks, and using it has to request one.
  expect(sentRequests).toEqual([]);
  use('I3');
  expect(sentRequests).toMatchObject([{ id: MsgId.C2S_684 }]);
  sentRequests[0]!.answer({ list: ['1', '3'] });
  await see('Red Boar');
});

test("the stable can't be upgraded before its level is known", async () => {
  // The step costs nothing and needs level 1, while the player has level 20. So neither price nor
  // level can block the upgrade, and only the unknown stable level is left as a reason.
  const row = { magics: ['hpVal'], magicsPars: [1], playerLv: 1, costItem: [], costCurrency: [] };
  setTable(
    DataFileName.maJiuLvData,
    [1, 2].map((lv) => ({ lv, ...row })),
  );
  LayerManager.showDlgById(DialogName.MountSystemDlg, 1);
  await tap('button_upgrade');
  expect([sentRequestsOf(MsgId.C2S_681), canRaiseStable()]).toEqual([[], false]);
  // With level 1 known, the next row is that of level 2, which is in the table. The same tap now
  // sends a request.
  server.push(MsgId.S2C_682, { lv: 1 });
  await see('Lv 1');
  await tap('button_upgrade');
  expect([sentRequestsOf(MsgId.C2S_681).length, canRaiseStable()]).toEqual([1, true]);
});

test("a mount that can't be ridden is displayed", async () => {
  MountManager.getInstance().setOwned(['2']);
  await tap('trueBtn');
  open('2');
  await see('Display');
  LayerManager.instance!.showDlg(DialogName.MountTipDlg, { ...recordOf('2'), isShow: true });
  await see('In Display');
  expect(gameInspector.texts()).toContain('Cancel Display');
  // The order is fixed: basic attributes, then affixes, then special ones. The names equal the ids
  // because the attribute table of the setup uses each id as its name.
  expect(bonusesOf(recordOf('2')).map(({ name, now }) => `${name} ${now}`)).toEqual([
    'hpVal +10',
    'baoJiVal +2',
    'jiSuVal +3',
    'defenseVal +4',
  ]);
});

test('other modules get the height of a mount, and the value of one that the player has', () => {
  MountManager.getInstance().setOwned(['1']);
  // The height is the mount's plateHeight of 32, but only for somebody who is riding. On foot it
  // has to be 0.
  expect(worldServices.mountHeight({ isRiding: true }, '1')).toBe(32);
  expect(worldServices.mountHeight({ isRiding: false }, '1')).toBe(0);
  expect(itemServices.ownedMount('I1')).toEqual([10004, 40]);
  expect(itemServices.ownedMount('I3')).toBeUndefined();
});
