/*
 * Plays the forge dialogs as a player would: tests tap buttons and tabs by name or text, reply to
 * the requests that were sent, and look at the texts that show. Before each test, `beforeEach`
 * rebuilds the tables, the scene and a bag with the pieces "a" and "b". From there a tap sends a
 * request, `answer` replies to it, and `fillBag` plays the part of the server changing the gear.
 * `hosts`, `rolls` and `leavings` let one test cover several dialogs. Rolls are checked in
 * `Workshop` too, since they belong to a piece and not to a dialog.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { EquipMainType, ItemIndex, VOCATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { shownNodes } from '../../engine/shown';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { Toggle } from '../../engine/touch/toggle';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { motion } from '../../ui/kit/appear';
import { PopManager } from '../../ui/popups/pop-manager';
import { ItemManager } from '../model/item-manager';
import type { ItemInfo } from '../model/piece';
import '../widgets/register';
import './register';
import { ROLL } from './rules';
import { Workshop } from './workshop';

const { pteEquipBag, bodyEquip1 } = ItemIndex;
const { tap, see } = player;

/** Table row of a piece that fits both dungeons and adventures, so that every operation works with it. */
const row = {
  name: 'Blade',
  quality: 4,
  mainType: EquipMainType.ONE_HAND,
  subType: 1,
  itemLv: 60,
  zhanli: 100,
  place: [0],
  pType: bodyEquip1,
  vocation: [],
  mutexId: [],
  random: 1,
  jingZao: 1,
  upgrade: 1,
  refine: 1,
  tzupgrade: 1,
  maxUpgradeJieji: 2,
  maxRefineJieji: 2,
  equipMainType: '1',
  delay: 2000,
  syEquipmentLv: [],
  syTransformCost: [],
};
/**
 * The refined attributes come out as three lines of `shanDuoVal` with the values 10, 20 and 30 and
 * the qualities 1, 2 and 3, so tests on refining begin with three rows.
 */
const own: Partial<ItemInfo> = {
  tempId: 'E1',
  count: 1,
  isBind: 1,
  isLock: 0,
  isRandomAttr: 1,
  itemLv: 60,
  zhanli: 100,
  stone: 0,
  lucky: 0,
  upgradeJieji: 0,
  refineJieji: 0,
  leapEquipLv: 0,
  upgradeEquipLv: 0,
  reForgeCount: 0,
  source: 0,
  mainAttr: [
    { strValue: 'minAttackVal', strValue2: '10' },
    { strValue: 'maxAttackVal', strValue2: '20' },
  ],
  specificAttr: [],
  appAttr: [{ strValue: 'baoJiVal', strValue2: '30' }],
  forgeAttr: [1, 2, 3].map((quality) => ({ attrName: 'shanDuoVal', attrParam: `${quality}0`, quality })),
  forgeScore: [60],
};

/** Replaces the gear in the bag with these pieces. */
function fillBag(...pieces: Partial<ItemInfo>[]): void {
  // The place in the argument list becomes the slot, so "a" gets slot 0 and "b" slot 1. `piece` is
  // spread last, so a test can override any default.
  const items = pieces.map((piece, currIndexY) => ({ ...own, currIndexX: pteEquipBag, currIndexY, ...piece }));
  ItemManager.initItemInfo({ weidu: pteEquipBag, items: items as ItemInfo[] });
  const bags = { bagDelItems: [], bagChangeItems: [] };
  // Tells open dialogs that the bag has changed. The maps and lists are empty, so the event names
  // no piece.
  EventCenter.instance.emit(EventType.ITEM_CHANGE, new Map(), -1, new Map(), false, bags);
}

/**
 * Replies to the latest request, so one must have been sent; an earlier one stays open. Then a
 * tenth of a second of game time passes, so that the dialogs can react before the next check.
 */
const answer = (body?: object) => {
  sentRequests.at(-1)!.answer(body);
  runSeconds(0.1);
};

/** Stands in for the list of pieces, and chooses the piece `choice` at once. */
let choice = 'a';
class Picker extends BaseDialog<{ callback: (item: ItemInfo) => void }> {
  override refresh(params?: { callback: (item: ItemInfo) => void }): void {
    // `choice` is read when the list opens, so a test has to set it before the tap, and it must
    // name a piece that is in the bag.
    params?.callback(ItemManager.findPiece(choice)!);
    this.close();
  }
}
// Registered under the name of the real list, so the forge pages open this one without knowing it.
dialogs.add(DialogName.SelExtendEquipDlg, () => new Picker());

beforeEach(async () => {
  motion.isReduced = true;
  // Tests change this variable, so it has to be set back.
  choice = 'a';
  setTable(DataFileName.Equip, [{ tempId: 'E1', ...row }]);
  // Names are the ids without their last three letters: `shanDuoVal` shows as "shanDuo", which the
  // test of abyss gear looks for.
  setTable(
    DataFileName.ItemAttData,
    ['minAttackVal', 'maxAttackVal', 'baoJiVal', 'shanDuoVal'].map((id) => ({ id, name: id.slice(0, -3) })),
  );
  // The level range 60 to 60 fits the pieces above. With a cost of 0, tests can refine without
  // owning any stones.
  setTable(DataFileName.EquipsStageData, [
    { id: '1', stage: 1, itemLevel: [60, 60], jingZaoCost: 0, jingZaoLucky: 100 },
  ]);
  setTable(
    DataFileName.ConstantData,
    ['upgradeLv', 'upgradeShowLv', 'chongZhuLv', 'forgeCostBM'].map((key) => ({ key, value: '0' })),
  );
  // Step 1 adds 5 to both attack values and step 2 adds 10. The test of rank previews relies on
  // this: 10-20 becomes 15-25.
  const steps = [1, 2].map((lv) => ({ lv, upgradeAttr_type1: [5 * lv, 5 * lv], refineAddattr: [7 * lv] }));
  setTable(DataFileName.EquipsUpgradeData, steps);
  setTable(DataFileName.EquipsRefineData, steps);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { level: 60, vocation: VOCATION.WARRIOR });
  fillBag({ uuid: 'a' }, { uuid: 'b' });
});

const open = (name: DialogName, params?: unknown) => LayerManager.instance!.showDlg(name, params);
const isOpen = (name: DialogName) => LayerManager.instance!.isOpened(name);
/**
 * The value 99 occurs on no piece in the bag, so "+99" on the screen proves that the roll is
 * shown. The 77 below does the same for reforging.
 */
const refined = {
  forgeAttr: [{ attrName: 'shanDuoVal', attrParam: '99', quality: 4 }],
  score: [99],
  lucky: 5,
  stone: 3,
};
const reforged = { type: 0, appAttr: [{ strValue: 'baoJiVal', strValue2: '77' }], count: 1 };
/**
 * For each kind of roll: the button that starts it, the message it sends, an answer, and the text
 * that this answer brings up.
 */
const rolls = {
  refine: { button: 'btnJingzao', id: MsgId.C2S_61, body: refined, shown: '+99' },
  reforge: { button: 'btnChongZhu', id: MsgId.C2S_67, body: reforged, shown: '+77' },
} as const;

/** Dialogs with forge pages. Each opens with piece "a" on a tab that rolls attributes. */
const hosts = {
  smith: {
    name: DialogName.BlacksmithDlg,
    // This dialog opens on the refine tab without a piece. The tap on `button_add` opens the
    // picker, which returns "a" at once.
    async show(kind: keyof typeof rolls) {
      open(DialogName.BlacksmithDlg);
      if (kind === 'reforge') await tap('Reforge');
      await tap('button_add');
    },
  },
  tip: {
    name: DialogName.JingzaoDlg,
    // The piece is handed over on opening, so no picker is needed.
    async show(kind: keyof typeof rolls) {
      open(DialogName.JingzaoDlg, ItemManager.findPiece('a'));
      if (kind === 'reforge') await tap('Reforge');
    },
  },
  upgrade: {
    name: DialogName.EquipUpgradeDlg,
    // Takes no kind, because `leavings` pairs this dialog with reforging alone.
    async show() {
      open(DialogName.EquipUpgradeDlg, { tipsData: ItemManager.findPiece('a'), isBlacksmith: false });
      await tap('Reforge');
    },
  },
} as const;

const lost = 'Unsaved refining item will be lost. Exit anyway?';
const lostToo = 'Unsaved reforge attributes - exit anyway?';
// biome-ignore format: a table, one row to a line
const leavings: readonly (readonly [host: keyof typeof hosts, kind: keyof typeof rolls, touch: string, question: string])[] = [
  ['smith',   'refine',  'Heritage',       lost],
  ['smith',   'refine',  'btnChangeEquip', 'Unsaved attributes - discard changes?'],
  ['smith',   'refine',  'btnJingzao',     'Unsaved attributes - overwrite?'],
  ['smith',   'refine',  'btnClose',       lost],
  ['smith',   'reforge', 'Temper',         lostToo],
  ['smith',   'reforge', 'btnChangeEquip', 'Unsaved reforge attributes - discard?'],
  ['smith',   'reforge', 'btnChongZhu',    'Unsaved reforge attributes - overwrite?'],
  ['smith',   'reforge', 'btnClose',       lostToo],
  ['tip',     'refine',  'Reforge',        lost],
  ['tip',     'refine',  'btnClose',       lost],
  ['tip',     'reforge', 'Refine',         lostToo],
  ['tip',     'reforge', 'btnClose',       lostToo],
  ['upgrade', 'reforge', 'Rank Up',        lostToo],
  ['upgrade', 'reforge', 'btnClose',       lostToo],
];

// Each row goes through the question twice: "Cancel" must leave everything as it was, and "OK"
// must carry out what the tap asked for.
test.each(leavings)('%s, %s: a tap on %s asks for confirmation first', async (host, kind, touch, question) => {
  const { name, show } = hosts[host];
  const { button, body, shown } = rolls[kind];
  await show(kind);
  await tap(button);
  answer(body);
  await see(shown);
  // Counted after the roll, so that the check after "Cancel" notices any further request.
  const count = sentRequests.length;
  await tap(touch);
  await see(question);
  await tap('btnCancel');
  await see(shown);
  expect([sentRequests.length, isOpen(name)]).toEqual([count, true]);

  await tap(touch);
  await tap('btnOk');
  // Rolling again sends a new request and leaves the old roll in place until the answer comes.
  // Every other way of leaving removes the roll.
  if (touch === button) expect(sentRequests).toHaveLength(count + 1);
  else expect(Workshop.getInstance().rollOf('a', kind)).toBeUndefined();
  expect(isOpen(name)).toBe(touch !== 'btnClose');
});

test('a player who turned the question off is still asked while the message about a red attribute shows', async () => {
  // Switches off the question about rolling again beforehand, under the key that the refine
  // operation gives it.
  PopManager.addPopCheck('JINGZAO_SAVE');
  await hosts.tip.show('refine');
  const red = [{ attrName: 'shanDuoVal', attrParam: '99', quality: 5 }];
  // The first pass has no roll to lose, and the second has one but the question is off, so both
  // send at once. The second answer has quality 5, which brings up the message about a red
  // attribute.
  for (const forgeAttr of [refined.forgeAttr, red]) {
    await tap('btnJingzao');
    answer({ ...refined, forgeAttr });
  }
  // Now the question appears in spite of the switch, and "Cancel" keeps the count at two.
  await tap('btnJingzao');
  await tap('btnCancel');
  expect(sentRequests).toHaveLength(2);
  // Lets the message run out, after which the switch counts again and the tap sends the third
  // request.
  runSeconds(1.5);
  await tap('btnJingzao');
  expect(sentRequests).toHaveLength(3);
  // The switch is kept outside the dialogs, so it would carry over into later tests.
  PopManager.resetPopCheck();
});

test('without a roll there is no question, and entering a dungeon keeps the roll', async () => {
  await hosts.smith.show('refine');
  // The last tab leads back to refining, where the next button is. A question on the way would
  // stop the tour.
  for (const tab of ['Heritage', 'Reforge', 'Refine']) await tap(tab);
  await tap('btnJingzao');
  answer(refined);
  GlobalData.playerData.curMapId = 'f1001';
  EventCenter.instance.emit(EventType.MAP_ENTER, 'f1001');
  // The dialog closes without asking. The roll stays in the workshop, so another dialog can show
  // it for the same piece below.
  expect(isOpen(DialogName.BlacksmithDlg)).toBe(false);
  GlobalData.playerData.curMapId = 'm1001';
  await hosts.tip.show('refine');
  await see('+99');
});

test('a late answer counts for its own piece, and no request is sent twice', async () => {
  await hosts.smith.show('refine');
  await tap('btnJingzao');
  // The first request is still open, so `confirmAndRoll` returns without sending.
  await tap('btnJingzao');
  expect(sentRequests).toHaveLength(1);
  choice = 'b';
  // Changing the piece asks nothing here, because there is no roll yet. The answer then arrives
  // while "b" is on show, but must be stored for "a".
  await tap('btnChangeEquip');
  answer(refined);
  expect(Workshop.getInstance().rollOf('b', 'refine')).toBeUndefined();
  // "b" has no roll, so there is nothing to save and no request goes out.
  await tap('btnSave');
  expect(sentRequests).toHaveLength(1);
  choice = 'a';
  await tap('btnChangeEquip');
  await see('+99');
  // The other dialog shows the same roll, and can save it.
  await hosts.tip.show('refine');
  await see('+99');
  await tap('btnSave');
  // Saving uses the same message as rolling; the type in the body tells them apart.
  expect(sentRequests.at(-1)).toMatchObject({ id: MsgId.C2S_61, body: { type: 1, equipUUID: 'a' } });
  // The roll is saved, so that the player loses nothing by leaving at once.
  await tap('Heritage');
  // The save has no answer yet, and `confirmLeaving` lets the player go while a request for the
  // piece is open.
  await see('Choose a piece');
});

test('a roll ends when its attributes change, when the answer to another roll is lost, and when the piece is gone', async () => {
  const workshop = Workshop.getInstance();
  const roll = async () => {
    await tap('btnJingzao');
    answer(refined);
    expect(workshop.rollOf('a', 'refine')).toBeDefined();
  };
  await hosts.tip.show('refine');
  await roll();
  // Same piece, other refined attributes: the roll was made for the old ones and is dropped.
  fillBag({ uuid: 'a', forgeAttr: [{ attrName: 'baoJiVal', attrParam: '5', quality: 1 }] });
  expect(workshop.rollOf('a', 'refine')).toBeUndefined();
  await roll();
  // An unsaved roll exists again, so this tap needs the "OK" below before it sends. The connection
  // is then lost with that request open.
  await tap('btnJingzao');
  await tap('btnOk');
  // After a reconnect nobody knows which roll the server would save.
  await server.loseAndReconnect();
  expect(workshop.rollOf('a', 'refine')).toBeUndefined();
  await roll();
  // Without "a" in the bag, the dialog has nothing to work on and closes.
  fillBag({ uuid: 'b' });
  expect(isOpen(DialogName.JingzaoDlg)).toBe(false);
});

test.each(['refine', 'reforge'] as const)(
  'only his own hand sends a %s, and who gets no answer reads that',
  async (kind) => {
    const { button, id } = rolls[kind];
    // The piece was rolled before the game was loaded.
    fillBag({ uuid: 'a', stone: 3, reForgeCount: 3 });
    await hosts.tip.show(kind);
    // Showing a piece that was rolled earlier must not cost a roll.
    expect(sentRequests).toEqual([]);
    await tap(button);
    await server.loseAndReconnect();
    EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
    // One request in all: neither the reconnect nor its event sends the roll a second time.
    expect(sentRequests).toMatchObject([{ id, body: { type: ROLL } }]);
    await see('No answer came. Please look whether it was done.');
  },
);

test("after a lost answer the pieces can't be exchanged back by mistake", async () => {
  const other = [{ attrName: 'baoJiVal', attrParam: '5', quality: 1 }];
  // The two pieces need different attributes, or the exchange further down couldn't be seen.
  fillBag({ uuid: 'a' }, { uuid: 'b', forgeAttr: other });
  await hosts.smith.show('refine');
  await tap('Heritage');
  choice = 'b';
  await tap('btnJiCheng_Add');
  await see('Will have');
  await tap('btnExtend');
  await server.loseAndReconnect();
  // The server did exchange the pieces although its answer was lost: "a" now has the attributes of
  // "b", and "b" has the default ones.
  fillBag({ uuid: 'a', forgeAttr: other }, { uuid: 'b' });
  // The place of the second piece is empty again, so the next tap on the button sends nothing. A
  // second exchange would undo the first.
  await see('btnJiCheng_Add');
  await tap('btnExtend');
  expect(sentRequests).toHaveLength(1);
});

test('each lock doubles the stones, two attributes stay unlocked, and another piece starts without locks', async () => {
  // Replaces the free refining of the setup, because a doubled price of 0 would show nothing.
  setTable(DataFileName.EquipsStageData, [{ id: '1', stage: 1, itemLevel: [60, 60], jingZaoCost: 2, jingZaoLucky: 9 }]);
  await hosts.smith.show('refine');
  const locks = () => shownNodes().filter(({ name }) => name.startsWith('lock'));
  // Taps all three locks. Two hold and the third is refused with a message. The price without
  // locks is 6, so two locks make it 6 × 4 = 24.
  for (const lock of locks()) lock.getComponent(Toggle)!.onTap();
  await see('2 locks: ×4');
  await see('Max locked attributes reached');
  await see('/ 24');
  // An attribute of the first piece has changed.
  fillBag(
    { uuid: 'a', forgeAttr: own.forgeAttr!.with(0, { attrName: 'baoJiVal', attrParam: '5', quality: 1 }) },
    { uuid: 'b' },
  );
  // The lock on the changed attribute is gone and the other one stays. `with` returns a copy, so
  // `own` keeps its values for other tests.
  await see('1 lock: ×2');
  choice = 'b';
  await tap('btnChangeEquip');
  await see('/ 6');
});

test('a preview always starts from the current piece, which changes with the answer', async () => {
  await hosts.smith.show('refine');
  await tap('Reforge');
  await tap('Rank Up');
  // 10-20 plus 5 from the first step. The second visit must show the same, since a preview built
  // on the earlier preview would show more.
  await see('15-25');
  await tap('Reforge');
  await tap('Rank Up');
  await see('15-25');
  await tap('button_upgrade');
  // The bag changes before the answer comes. The answer has empty lists, so the numbers below come
  // from the piece: 40 plus 10 from the second step gives 50.
  fillBag({ uuid: 'a', upgradeJieji: 1, mainAttr: own.mainAttr!.map((one) => ({ ...one, strValue2: '40' })) });
  answer({ jieji: 1, mainAttr: [], specificAttr: [] });
  await see('Tier 2');
  await see('50-50');
});

test('the preview of breakthroughs adds up all remaining steps, and sends no request', async () => {
  // The piece has three breakthroughs behind it, so steps 4 and 5 are left: 4 + 5 = 9 items, 400 +
  // 500 = 900 money, and level 60 + 5 = 65.
  const prices = [1, 2, 3, 4, 5].map((step) => ({ id: `${step}`, money: 100 * step, item: ['I1', `${step}`] }));
  setTable(DataFileName.EquipsTuPoCostData, prices);
  fillBag({ uuid: 'a', leapEquipLv: 3 });
  open(DialogName.JingzaoDlg, ItemManager.findPiece('a'));
  await tap('Breakthrough');
  await tap('Preview');
  for (const text of ['65', '/ 9', '/ 900']) await see(text);
  expect(sentRequests).toEqual([]);
});

test("two pieces exchange their attributes once, and aren't exchanged back unseen", async () => {
  await hosts.smith.show('refine');
  await tap('Heritage');
  choice = 'b';
  await tap('btnJiCheng_Add');
  await tap('btnExtend');
  // The first request is still open, so this second tap sends nothing.
  await tap('btnExtend');
  answer({ str1: 'a', str2: 'b' });
  await see('Has now');
  // After the exchange the button does nothing until a second piece is chosen anew, even after a
  // visit to another tab.
  await tap('btnExtend');
  await tap('Refine');
  await tap('Heritage');
  await tap('btnExtend');
  expect(sentRequests.map(({ body }) => body)).toEqual([{ str1: 'a', str2: 'b' }]);
  await tap('btnJiCheng_Add');
  await tap('btnExtend');
  await server.loseAndReconnect();
  // A lost answer also blocks the button, so the count stays at two.
  await tap('btnExtend');
  expect(sentRequests).toHaveLength(2);
});

test('the preview of abyss gear is requested once, and again on a tap; the transformed piece is shown', async () => {
  open(DialogName.MagicBoxDlg);
  // Choosing the piece requests the preview without a further tap.
  await tap('button_add');
  await server.loseAndReconnect();
  await see('Preview not loaded');
  expect(sentRequests).toHaveLength(1);
  // The same button loads the preview while there is none, and transforms the piece once it is
  // there.
  await tap('button_zhuanhua');
  const lines = (...values: string[]) => own.mainAttr!.map((one, i) => ({ ...one, strValue2: values[i]! }));
  const preview = {
    mainAttr: lines('30', '50'),
    specificAttr: [],
    appAttr: [{ strValue: 'shanDuoVal', strValue2: '44' }],
  };
  answer(preview);
  await see('30-50');
  // The piece has no such attribute among its additional ones, so the name comes from the preview.
  await see('shanDuo');
  await tap('button_zhuanhua');
  fillBag({ uuid: 'a', source: 1, ...preview });
  answer({ str: 'a' });
  expect(sentRequests.map(({ id }) => id)).toEqual([MsgId.C2S_1291, MsgId.C2S_1291, MsgId.C2S_1292]);
  await see('Already transformed');
  // The finished piece stays on show for a while, then the dialog asks for the next one.
  runSeconds(2);
  await see('Select Gear');
});
