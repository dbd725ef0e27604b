/*
 * Drives the offers for newly received items through the real scene, with only outgoing network
 * messages and numeric constants faked. Before each test two rings arrive in the gear bag as a
 * server message would bring them, so the store, the queue of new pieces and the main UI react as
 * in play. The tests then tap buttons, let game time run or send further item messages, and check
 * which name is visible or which message went out. Store and queue are singletons, so they are
 * destroyed before the rings arrive.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MainUI } from '../../hud/main-ui';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { PopManager } from '../../ui/popups/pop-manager';
import { ItemManager } from './item-manager';
import type { ItemInfo } from './piece';
import '../widgets/register';
import '../role/register';

const { pteEquipBag, pBag, storage, bodyEquip1 } = ItemIndex;
const { tap, see, gone } = player;

/**
 * Scores are 10, 20 and 30, so a higher index means a better ring. All of them fit slot 12 only,
 * and so compete for one place.
 */
const rings = ['Copper Ring', 'Silver Ring', 'Golden Ring'].map((name, i) => ({
  tempId: `E${i}`,
  name,
  quality: 1,
  mainType: 16,
  needLv: 1,
  itemLv: 1,
  zhanli: 10 * (i + 1),
  binding: 2,
  pType: bodyEquip1,
  place: [12],
  vocation: [],
  mutexId: [],
}));
/**
 * The index serves as row id, uuid and slot, so two rings with different indexes never collide in
 * a container.
 */
const ring = (i: number, currIndexX: number, isBind = 1) =>
  ({ tempId: `E${i}`, uuid: `ring${i}`, count: 1, currIndexX, currIndexY: i, isBind }) as ItemInfo;

const sent = vi.fn();

beforeEach(async () => {
  sent.mockClear();
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((id, body) => sent(id, body));
  // Every numeric constant reads 60, which gives the gear bag and the storage 60 slots each.
  vi.spyOn(ConfigManager, 'getConstantIntVal').mockReturnValue(60);
  setTable(DataFileName.Equip, rings);
  SingletonManager.destroyAllInstances();
  await loadScene('main');
  GlobalData.playerData.level = 5;
  MainUI.instance?.node.destroy();
  stage.addChild(new MainUI().node);
  ItemManager.initItemInfo({ weidu: pteEquipBag, items: [] });
  // Empty worn slots leave nothing to compare with, so both rings count as a gain.
  for (const weidu of [bodyEquip1, storage]) ItemManager.initItemInfo({ weidu, items: [] });
  ItemManager.itemChange({
    operate: 0,
    delList: [],
    addList: [ring(0, pteEquipBag), ring(1, pteEquipBag)],
    uptList: [],
  });
});

test('a declined piece is never offered again, and the next one is offered at once', async () => {
  await see('Silver Ring');
  await tap('btnDecline');
  await see('Copper Ring');
  await tap('btnDecline');
  await gone('Copper Ring');
  ItemManager.newPieces().checkEquipUseByType();
  expect(ItemManager.newPieces().hasKuaiJieEquip()).toBe(false);
});

test('the best piece is offered first, stays visible for fifteen seconds, and may be offered again', async () => {
  await see('Silver Ring');
  PopManager.showPop('Somebody asks something.', () => {});
  // Twenty seconds is longer than an offer lasts, so Silver Ring survives only if its time stands
  // still behind the question.
  runSeconds(20);
  await tap('btnOk');
  await see('Silver Ring');
  runSeconds(15);
  await see('Copper Ring');
  runSeconds(16);
  await gone('Copper Ring');
  // Unlike a declined piece, one whose time ran out comes back with the next check.
  ItemManager.newPieces().checkEquipUseByType();
  await see('Copper Ring');
});

test("a piece that was stored meanwhile isn't offered any more", async () => {
  await see('Copper Ring');
  // The current position names the bag slot that the ring leaves, the target position the storage
  // slot it enters.
  const stored = { ...ring(1, pteEquipBag), tarIndexX: storage, tarIndexY: 0 };
  ItemManager.itemChange({ operate: 0, delList: [], addList: [], uptList: [stored] });
  await tap('Equip');
  expect(sent).toHaveBeenCalledWith(MsgId.C2S_52, expect.objectContaining({ uuid: 'ring0' }));
  await gone('Silver Ring');
});

test('an offer closes when the piece is put on, and the next one appears', async () => {
  await see('Copper Ring');
  const worn = { ...ring(0, pteEquipBag), tarIndexX: bodyEquip1, tarIndexY: 12 };
  ItemManager.itemChange({ operate: 0, delList: [], addList: [], uptList: [worn] });
  await see('Silver Ring');
  await gone('Copper Ring');
});

const box = { packageType: pBag, quality: 1, canUse: 1, needLv: 1, choice: [], useCost: [], basicMP1Par: [] };
test.each<[what: string, isOffered: boolean, row: object]>([
  ['a box', true, {}],
  ['a box whose key he lacks', false, { useCost: [['Ikey', '1']] }],
  ['a box for later', false, { needLv: 6 }],
  ['a potion', false, { useCDPars: 15_000 }],
  ['a stone', false, { canUse: 0 }],
])('%s is offered for use at once: %s', async (name, isOffered, row) => {
  setTable(DataFileName.Item, [{ tempId: 'Ibox', name, ...box, ...row }]);
  const item = { ...ring(0, pBag), tempId: 'Ibox', uuid: 'box' };
  ItemManager.itemChange({ operate: 0, delList: [], addList: [item], uptList: [] });
  // Both rings from the setup are still on offer and must be declined before the box can show up.
  for (const _ of rings.slice(1)) await tap('btnDecline');
  if (!isOffered) return gone('btnDecline');
  await see(name);
  await tap('Use');
  expect(sent).toHaveBeenCalledWith(MsgId.C2S_6, expect.objectContaining({ uuid: 'box', count: 1 }));
});

test('a new ring replaces the worse of two worn ones', async () => {
  setTable(
    DataFileName.Equip,
    rings.map((one) => ({ ...one, place: [12, 13] })),
  );
  // Silver Ring goes to slot 12 and Copper Ring to slot 13. They get uuids of their own because
  // the bag still holds ring0 and ring1.
  const worn = [1, 0].map((i, at) => ({ ...ring(i, bodyEquip1), uuid: `worn${i}`, currIndexY: 12 + at }));
  ItemManager.initItemInfo({ weidu: bodyEquip1, items: worn });
  ItemManager.itemChange({ operate: 0, delList: [], addList: [ring(2, pteEquipBag)], uptList: [] });
  await see('Golden Ring');
  await tap('Equip');
  // Replacing Silver Ring would gain 30 - 20 = 10, replacing Copper Ring 30 - 10 = 20, hence slot
  // 13.
  expect(sent).toHaveBeenCalledWith(MsgId.C2S_52, expect.objectContaining({ uuid: 'ring2', tarIndexY: 13 }));
});
