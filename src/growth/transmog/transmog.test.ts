/*
 * Checks the sorting rules, the manager's bookkeeping and the transmog view against a simulated
 * server. The tests with a view follow one path: `carry` fills the worn set, `tell` pushes the
 * state of the looks, `open` builds the view, and taps then lead to texts, a price in `allCost`
 * and entries in `sentRequests`. Tables and singletons are shared by the whole program, so the
 * setup resets them before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { ItemIndex, VOCATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { gameInspector } from '../../engine/inspector';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import * as finger from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import { itemServices } from '../../items/services';
import '../../items/widgets/register';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { HuanhuaManager } from './huanhua-manager';
import { HuanhuaView } from './huanhua-view';
import { HuanHuaStatus, sortByStatus, sortLooks } from './look-rules';
import './register';
import type { LookRow } from './tables';

const { Locked, UnLocked, CanUnlock } = HuanHuaStatus;
const { pteEquipBag, pBag, bodyEquip1 } = ItemIndex;
const { tap, see, gone } = player;
const { runSeconds: wait } = finger;
const HEAD = 2;
const HANDS = 0;

/**
 * Without overrides a look fits the head and all classes, and no item or gear unlocks it. Its gear
 * id is its own id after an "E", so look 3 shows E3.
 */
const look = (huanHuaId: string, more: Partial<LookRow> = {}): LookRow => ({
  huanHuaId,
  showEquipId: `E${huanHuaId}`,
  itemId: '',
  tempIds: [],
  place: [HEAD],
  vocation: [0],
  ignore: 0,
  ...more,
});
/**
 * One look for each case: 0 is the original look, 1 is unlocked by an item, 2 by any of three
 * pieces and for two slots, 3 by nothing, and 4 is for mages while the player is a warrior.
 */
const looks = [
  look('0', { showEquipId: '' }),
  look('1', { itemId: 'I1' }),
  look('2', { tempIds: ['E10', 'E11', 'E12'], place: [0, 1] }),
  look('3'),
  look('4', { vocation: [VOCATION.MAGE] }),
];

/**
 * Pushes a complete state of the looks, as the server does. `lockNum` counts the unlocked ones, in
 * spite of its name: for { 1: Locked, 2: UnLocked, 3: UnLocked } it is 2.
 */
const tell = (
  states: Readonly<Record<string, number>>,
  boxes: readonly (readonly [string, number])[] = [],
  huanHuaSuit: Body<'HViewPlayer'>[] = [],
) =>
  server.push(MsgId.S2C_696, {
    lockNum: Object.values(states).filter((state) => state === UnLocked).length,
    huanHua: Object.entries(states).map(([id, state]) => ({ id, state })),
    huanHuaSuit,
    rewardState: boxes.map(([strValue, intValue]) => ({ strValue, intValue })),
  });

/**
 * Fills one item list. A piece's uuid is its `tempId` and its index is its position among the
 * arguments, unless the item says otherwise. Worn pieces have to pass `currIndexY`, because there
 * it is the slot.
 */
function carry(weidu: number, ...items: (Partial<ItemInfo> & { tempId: string })[]): void {
  const list = items.map((item, i) => ({ uuid: item.tempId, count: 1, currIndexX: weidu, currIndexY: i, ...item }));
  ItemManager.initItemInfo({ weidu, items: list as ItemInfo[] });
}
/**
 * Announces changed items without putting them into a bag, so a test can tell the reaction to the
 * event from the check of what the player owns.
 */
function hearOf(...ids: string[]): void {
  const touched = new Map(ids.map((itemId) => [itemId, { itemId, uuid: itemId, posX: pBag }]));
  const bags = { bagDelItems: [], bagChangeItems: [] };
  EventCenter.instance.emit(EventType.ITEM_CHANGE, touched, -1, new Map(), false, bags);
}

beforeEach(async () => {
  SingletonManager.destroyAllInstances();
  setTable(DataFileName.HuanhuaData, looks);
  setTable(DataFileName.HuanHuaPlanData, []);
  setTable(
    DataFileName.HuanhuaBoxData,
    ['1', '2', '3'].map((id) => ({ id, count: 1, rewards: [] })),
  );
  // Only the head has a price. The 800 bound gold is what the tests below expect in `allCost` for
  // one changed head look.
  setTable(DataFileName.HuanhuaCostData, [{ place: HEAD, coin: 20, money: 800 }]);
  setTable(
    DataFileName.Equip,
    ['E1', 'E2', 'E3', 'E4', 'E10', 'E11', 'E12'].map((tempId) => ({
      tempId,
      name: `Gear ${tempId}`,
      quality: 1,
      packageType: pteEquipBag,
      place: [HEAD],
      vocation: [],
    })),
  );
  setTable(DataFileName.Item, [{ tempId: 'I1', name: 'Pattern', quality: 1, packageType: pBag, ways: [] }]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { level: 20, vocation: VOCATION.WARRIOR, race: 1 });
  // 5000 bound gold covers the 800 for a look, so applying isn't refused for lack of money.
  GlobalData.playerData.netData.setValue(NET_ATT.net_bind_money, 5000);
});

function open(): HuanhuaView {
  const view = make(HuanhuaView, { style: { width: 660, height: 1070, flexDirection: 'column' } });
  stage.addChild(view.node);
  view.refresh();
  return view;
}

// The input is reversed, so the expected order can't come from the table. The original look 0
// comes first although it has no state, then unlocked 3 and unlockable 2. Among the locked ones,
// the look for the player's own class (9) precedes the one for all classes (1) and the one for
// another class (4).
test('looks and rewards are sorted, the most useful ones first', () => {
  const own = look('9', { vocation: [VOCATION.WARRIOR] });
  const states: Readonly<Record<string, number>> = { 1: Locked, 2: CanUnlock, 3: UnLocked, 4: Locked, 9: Locked };
  const sorted = sortLooks([...looks.toReversed(), own], VOCATION.WARRIOR, (id) => states[id]);
  expect(sorted.map(({ huanHuaId }) => huanHuaId)).toEqual(['0', '3', '2', '9', '1', '4']);
  // The index is the id here: status 1 comes first, then 0, then 2. Boxes 1 and 3 share status 0
  // and keep their order.
  const boxes = [2, 0, 1, 0].map((status, id) => ({ id, status }));
  expect(sortByStatus(boxes).map(({ id }) => id)).toEqual([2, 1, 3, 0]);
});

test('items that unlock a look are known until the player has the look, and getting one requests the looks again', () => {
  const manager = HuanhuaManager.getInstance();
  // Look 77 has a state but no row in the table. It must neither fail nor leave a trace in the
  // maps.
  tell({ 1: Locked, 2: CanUnlock, 3: UnLocked, 77: Locked });
  expect([...manager.lockHuanItemId.keys()]).toEqual(['I1', 'E10', 'E11', 'E12']);
  // The map goes from slot to looks. Look 2 fits slots 0 and 1 and is therefore listed under both.
  expect([...manager.canUnlockHuan]).toEqual([
    [0, ['2']],
    [1, ['2']],
  ]);
  expect(itemServices.lockHuanItemId('E11')).toBe(true);
  // Neither id unlocks a look that is still missing, so no request goes out.
  hearOf('I2', 'E3');
  expect(sentRequests).toEqual([]);
  // Three matching items in one event lead to a single request.
  hearOf('I1', 'E10', 'E11');
  expect(sentRequests).toMatchObject([{ id: MsgId.C2S_696 }]);

  // A locked piece doesn't count, though E10 is among the gear for look 2. Below, an unlocked E12
  // alone is enough, while look 1 still lacks its item I1.
  carry(pteEquipBag, { tempId: 'E10', isLock: 1 });
  expect(manager.checkCanUnlock('2')).toBe(false);
  carry(pteEquipBag, { tempId: 'E12' });
  expect([manager.checkCanUnlock('2'), manager.checkCanUnlock('1')]).toEqual([true, false]);

  // With look 2 unlocked, its three pieces are forgotten, and only the item for look 1 remains.
  tell({ 1: Locked, 2: UnLocked, 3: UnLocked });
  expect([...manager.lockHuanItemId.keys()]).toEqual(['I1']);
  // An empty message doesn't wipe the total: it stays at 2, the count from the message before.
  server.push(MsgId.S2C_696, { lockNum: 0, huanHua: [], huanHuaSuit: [], rewardState: [] });
  expect(manager.huanLockTotal).toBe(2);
});

test('trying a look on is free, and applying it is paid once', async () => {
  carry(bodyEquip1, { tempId: 'E10', currIndexY: HEAD });
  tell({ 1: UnLocked, 2: Locked, 3: UnLocked, 4: UnLocked });
  const view = open();
  await see('Original look');
  // The first look is the original one of the piece.
  await tap('look1');
  await see('1 new look');
  expect(view.allCost).toBe(800);
  await tap('look0');
  await gone('1 new look');
  await tap('look3');
  // Five quick taps must send one request, since the first is still waiting for its answer.
  for (let i = 0; i < 5; i++) await tap('btnHuaHua');
  const list = [{ intValue: HEAD, strValue: '3' }];
  expect(sentRequests.map(({ id, body }) => [id, body])).toEqual([[MsgId.C2S_694, { str: `${bodyEquip1}`, list }]]);
  // A look that the player tries on while he waits for the answer isn't paid yet.
  await tap('look1');
  // The worn piece gets look E3 before the answer arrives. Look 1, tried on meanwhile, still
  // differs from it and costs 800. Going back to look 3 costs 0, because the piece already has it.
  carry(bodyEquip1, { tempId: 'E10', currIndexY: HEAD, huanHEquipId: 'E3' });
  sentRequests[0]!.answer();
  expect(view.allCost).toBe(800);
  await tap('look3');
  await see('Tap a look to try it on');
  expect(view.allCost).toBe(0);
  view.destroy();
});

test(`quick taps on "Try On" buy nothing that the player hasn't seen`, async () => {
  carry(bodyEquip1, { tempId: 'E10', currIndexY: HEAD });
  tell({ 1: UnLocked }, [], [{ index: 1, name: 'Set 1', suit: [{ intValue: HEAD, strValue: 'E1' }] }]);
  const view = open();
  await tap('btnHuanhPlan');
  await see('Looks: 1');
  wait(1);
  // The position is read once, so the later taps land on the same spot even if the button has gone
  // and something else lies there. The set may be tried on by them, but no request may be sent
  // until `btnHuaHua` is tapped on purpose.
  const { x, y, width, height } = gameInspector.find('btnUse')!;
  for (const pause of [0.1, 0.4, 0.4, 0]) {
    finger.tap(x + width / 2, y + height / 2);
    wait(pause);
  }
  expect([view.allCost, sentRequests]).toEqual([800, []]);
  await tap('btnHuaHua');
  expect(sentRequests).toHaveLength(1);
  view.destroy();
});

test("the player's own set restores the original look of slots saved without one, and sets of the game leave these slots alone", async () => {
  setTable(DataFileName.HuanHuaPlanData, [
    { id: '1', name: 'Court', type: 1, vocation: 0, ignore: 0, huanHuaSuit: [['2', `${HANDS}`]] },
  ]);
  // The singletons are destroyed again because the set table has changed since the setup.
  SingletonManager.destroyAllInstances();
  // The head shows look E3 and the hands show their original look. The game's set changes the
  // hands only: 1 new look. The player's set names the hands only too, but its missing head entry
  // means the original look, so E3 goes as well: 2 new looks.
  const worn = { tempId: 'E10', currIndexY: HEAD, huanHEquipId: 'E3' };
  carry(bodyEquip1, worn, { tempId: 'E11', currIndexY: HANDS });
  tell({ 2: UnLocked, 3: UnLocked }, [], [{ index: 1, name: 'Set 1', suit: [{ intValue: HANDS, strValue: 'E2' }] }]);
  const view = open();
  for (const [tab, change] of [
    ['Mog Sets', '1 new look'],
    ['Your Set', '2 new looks'],
  ] as const) {
    await tap('btnHuanhPlan');
    await tap(tab);
    await tap('btnUse');
    await see(change);
  }
  view.destroy();
});

test('an update from the server keeps the name that the player is typing', async () => {
  const plans = [1, 2].map((index) => ({ index, name: `Set ${index}`, suit: [] }));
  const hear = () => tell({ 1: UnLocked }, [], plans);
  hear();
  const view = open();
  await tap('btnHuanhPlan');
  await see('Your Set');
  await player.write('txtName', 'Sunday');
  // The server repeats the old name "Set 1" while "Sunday" is still unsaved in the field. The
  // request below must carry the typed name.
  hear();
  wait(0.1);
  await tap('btnEdit');
  expect(sentRequests.at(-1)!.body).toEqual({ strValue: '1', strValue2: 'Sunday' });
  // After a switch to the other set, the same button sends nothing, so the count stays at 1.
  await tap('plan2');
  await tap('btnEdit');
  expect(sentRequests).toHaveLength(1);
  view.destroy();
});
