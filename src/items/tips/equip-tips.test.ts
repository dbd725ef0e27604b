import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { EquipMainType, EquipSubType, ItemIndex } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { shownNodes } from '../../engine/shown';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import { Button } from '../../ui/kit/button';
import '../../ui/kit/icons-in-game';
import { Label } from '../../ui/kit/label';
import { TipsBtnType, TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { ItemManager } from '../model/item-manager';
import type { ItemInfo } from '../model/piece';
import { itemServices } from '../services';
import '../widgets/register';
import './register';
import { TipHead } from './tip-parts';

const { pteEquipBag, bodyEquip1 } = ItemIndex;
const { BOTH_HANDS, ONE_HAND, OFF_HAND, FINGER } = EquipMainType;

const kinds = {
  ring: { mainType: FINGER, subType: EquipSubType.RING, place: [12, 13], equipType1: 'Ring' },
  blade: { mainType: ONE_HAND, subType: EquipSubType.SWORD, place: [0, 1], equipType1: 'One-Hand' },
  staff: { mainType: BOTH_HANDS, subType: EquipSubType.STAFF, place: [0], otherPlace: 1, equipType1: 'Two-Hand' },
  shield: { mainType: OFF_HAND, subType: EquipSubType.SHIELD, place: [1], equipType1: 'Off Hand' },
};

/** Test gear: "ring5" is a ring with score 5. Of "ring9" only one can be worn. */
const rows = Object.entries(kinds).flatMap(([kind, row]) =>
  [1, 2, 3, 4, 5, 6, 7, 8, 9].map((zhanli) => ({
    tempId: `E${kind}${zhanli}`,
    name: kind,
    quality: 1,
    itemLv: 1,
    needLv: 1,
    zhanli,
    binding: 2,
    pType: bodyEquip1,
    vocation: [],
    mutexId: [],
    sole: zhanli === 9 ? 1 : 0,
    guildPrice1: 10,
    guildPrice2: 20,
    mainAttr_0: 'hpVal',
    mainAttr_0Pars: zhanli,
    ...row,
  })),
);

const toItem = (name: string, currIndexX: number, currIndexY: number, isLock = 0) =>
  ({
    tempId: `E${name}`,
    uuid: `${name}/${currIndexY}`,
    count: 1,
    isBind: 1,
    currIndexX,
    currIndexY,
    isLock,
  }) as ItemInfo;

const sent: [id: number, body: unknown][] = [];

beforeEach(async () => {
  sent.length = 0;
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((id, body) => void sent.push([id, body]));
  setTable(DataFileName.Equip, rows);
  await loadScene('main');
  GlobalData.playerData.level = 20;
});

/** Opens the tooltip. Returns the texts of its buttons, the main one with a star. */
function open(viewed: string, worn: Readonly<Record<number, string>>, showBtnsType: TipsBtnType, isLock = 0): string[] {
  const items = Object.entries(worn).map(([place, name]) => toItem(name, bodyEquip1, Number(place)));
  const tipsData = toItem(viewed, pteEquipBag, 0, isLock);
  ItemManager.initItemInfo({ weidu: bodyEquip1, items });
  ItemManager.initItemInfo({ weidu: pteEquipBag, items: [tipsData] });
  TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType, tipsData });
  const buttons = shownNodes(stage.find('tip')!).flatMap((node) => node.getComponent(Button) ?? []);
  return buttons.map((button) => (button.look === 'primary' ? `*${button.text}` : button.text));
}

const { Bag, TuoguanBg, EquipDonate, DaShiGuanDonate } = TipsBtnType;

test("colour tags in texts from tables aren't shown as text", async () => {
  const effectDesc = 'Wakes you <color=#FF0000>at dawn</color>';
  const suit = { type: 1, name: 'Rooster', num: 1, equipIds: ['Ering5'], desc: '<color=#00FF00>Crow</color> louder' };
  setTable(DataFileName.Equip, [{ ...rows.find(({ tempId }) => tempId === 'Ering5')!, effectDesc, suitID: 1 }]);
  setTable(DataFileName.EquipsSuitData, [suit]);
  open('ring5', {}, Bag);
  await player.see('Wakes you at dawn');
  await player.see('Crow louder');
  LayerManager.instance!.CenterLayer.children = TipHead({ item: { tempId: 'Ering5' }, below: '<u>Shiny</u> and loud' });
  await player.see('Shiny and loud');
});

test.each<[what: string, viewed: string, worn: Readonly<Record<number, string>>, buttons: string[]]>([
  ['a first ring', 'ring5', {}, ['*Equip']],
  ['a second ring is worn as well', 'ring5', { 12: 'ring1' }, ['*Equip']],
  ['a third ring', 'ring5', { 12: 'ring4', 13: 'ring1' }, ['Ring 1', '*Ring 2']],
  ['a ring worse than both', 'ring1', { 12: 'ring4', 13: 'ring3' }, ['Ring 1', 'Ring 2']],
  ['a unique ring that is worn', 'ring9', { 12: 'ring9' }, ['*Replace']],
  ['a unique ring that is worn beside a worse one', 'ring9', { 12: 'ring9', 13: 'ring1' }, ['*Ring 1', 'Ring 2']],
  [
    'a blade rather for the sword than for the shield',
    'blade5',
    { 0: 'blade4', 1: 'shield1' },
    ['*Main Hand', 'Off Hand'],
  ],
  ['a staff for sword and shield together', 'staff5', { 0: 'blade3', 1: 'shield3' }, ['Replace']],
  ['a blade for a staff, though the other hand is free', 'blade5', { 0: 'staff4' }, ['*Replace']],
])('%s', (_what, viewed, worn, buttons) => {
  expect(open(viewed, worn, Bag)).toEqual(buttons);
});

const two = { 12: 'ring4', 13: 'ring1' };

test("upgrades from the forge count in a piece's score, and the arrow shows the difference between both scores", () => {
  GlobalData.playerData.vocation = 1;
  const worn = { ...toItem('ring4', bodyEquip1, 12), forgeScore: [18] };
  const viewed = toItem('ring5', pteEquipBag, 0);
  ItemManager.initItemInfo({ weidu: bodyEquip1, items: [worn, toItem('ring4', bodyEquip1, 13)] });
  TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType: Bag, tipsData: viewed });
  runSeconds(1);
  const texts = shownNodes(stage.find('tip')!).flatMap((node) => node.getComponent(Label)?.text ?? []);
  expect(texts.slice(texts.indexOf('Equipped'), texts.indexOf('Score'))).toEqual(['Equipped', '22', '17', '5']);
});

test('each context has its own buttons', () => {
  provideServices(itemServices, { guildRank: () => 2 });
  const all = Object.entries(TipsBtnType).map(([name, context]) => [name, open('ring5', two, context).join()]);
  expect(Object.fromEntries(all)).toEqual({
    No: '',
    Bag: 'Ring 1,*Ring 2',
    Unwield: 'Unequip',
    EquipDonate: '*Donate',
    EquipExchange: 'Destroy,*Exchange',
    DaShiGuanDonate: '*Donate',
    Huozhan: '*Select',
    ShengWangShop: '',
    FubenFenPei: '',
    PaiMaiHang: '',
    TuoguanBg: 'Replace Ring 1,*Replace Ring 2',
  });
});

test('the piece of the chosen tab is replaced, and a staff goes into the main hand', async () => {
  open('ring5', two, TuoguanBg);
  await player.tap('btn3');
  open('staff5', { 1: 'shield3' }, Bag);
  await player.tap('btn2');
  expect(sent).toMatchObject([
    [MsgId.C2S_52, { uuid: 'ring5/0', tarIndexX: bodyEquip1, tarIndexY: 13 }],
    [MsgId.C2S_52, { uuid: 'staff5/0', tarIndexX: -1, tarIndexY: -1 }],
  ]);
});

test("a locked piece can't be donated", async () => {
  for (const context of [EquipDonate, DaShiGuanDonate]) {
    open('ring5', {}, context, 1);
    await player.tap('Donate');
    await player.see('Locked - Cannot Donate');
  }
  expect(sent).toEqual([]);
});
