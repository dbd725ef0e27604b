/*
 * Tests the attribute dialog through the texts on the screen, and the score functions directly.
 * The dialog tests set attributes as the server would send them, open the dialog, let some time
 * run and read the text that follows a name. The score test fills the tables and the player's
 * record by hand, then compares current and recommended scores.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { PlayerAttrChangeManager } from '../../core/record/player-attr-change-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import './register';
import { getPingfen, getRecommendPingfen, PingfenType } from './zhandou-pingfen-manager';

type Values = Partial<Record<keyof typeof NET_ATT, number>>;

/**
 * Sets the given attributes only; others keep their values. Keys and values are passed as strings,
 * and the short run gives the open dialog time to react.
 */
function become(values: Values): void {
  const attrs = Object.entries(values).map(([name, value]) => ({
    key: `${NET_ATT[name as keyof typeof NET_ATT]}`,
    value: `${value}`,
  }));
  PlayerAttrChangeManager.setPlayerAttr({ id: '', attrs });
  runSeconds(0.1);
}

// Each test starts from an empty player record and a fresh scene, so no attributes or dialogs
// carry over.
beforeEach(async () => {
  GlobalData.destroy();
  await loadScene('main');
});

/** Value beside a name in the dialog; `undefined` if the name isn't there. */
function read(name: string): string | undefined {
  // Relies on a value being the very next text after its name. Names must match in full, including
  // the colon where there is one.
  const texts = gameInspector.texts();
  const place = texts.indexOf(name);
  return place < 0 ? undefined : texts[place + 1];
}

test.each<[name: string, values: Values, shown: string | undefined]>([
  ['HP:', { net_maxHp: 1700 }, '1700'],
  ['DMG:', { net_minAttack: 12, net_maxAttack: 18 }, '12-18'],
  ['AP', { net_atkSpeed: 1.5 }, '1.5'],
  ['AP', { net_atkSpeed: 2 }, '2'],
  ['SP', { net_attackStren: 40 }, '40'],
  ['Crit:', { net_baoJi: 0.1 }, '10%'],
  ['Crit:', { net_baoJi: 0.155 }, '15.5%'],
  ['Dodge:', {}, undefined],
  ['Holy Res:', { net_shenShengResistanceVal: 3 }, '3'],
])('"%s" with %j', (name, values, shown) => {
  become(values);
  LayerManager.showDlgById(DialogName.AttrDlg);
  runSeconds(0.3);
  expect(read(name)).toBe(shown);
});

test('attributes that change while the dialog is open are updated, even if they become 0', () => {
  become({ net_minAttack: 12, net_maxAttack: 18 });
  LayerManager.showDlgById(DialogName.AttrDlg);
  runSeconds(0.3);
  expect(read('Crit:')).toBeUndefined();
  // The minimum attack isn't sent again and stays 12, so the line reads `12-20`. The critical rate
  // had no line before and gets one now.
  become({ net_maxAttack: 20, net_baoJi: 0.2 });
  expect([read('DMG:'), read('Crit:')]).toEqual(['12-20', '20%']);
  // A line that is on display stays when its value drops to 0; in a newly opened dialog it would
  // be left out.
  become({ net_baoJi: 0 });
  expect(read('Crit:')).toBe('0%');
});

test("the scores for gear, enhancement and training stand beside those recommended at the player's level", () => {
  const { Equip3, Equip2, Qianghua, Xunlianying } = PingfenType;
  const piece = { tempId: 'E1', count: 1, isRandomAttr: 1 };
  const wear = (set: number, ...scores: number[]) =>
    ItemManager.initItemInfo({
      weidu: set,
      items: scores.map((zhanli, i) => ({ ...piece, zhanli, uuid: `${set}-${i}`, currIndexY: 2 * i }) as ItemInfo),
    });
  setTable(DataFileName.Equip, [{ tempId: 'E1' }]);
  setTable(DataFileName.ZhanDouPinFenData, [
    { lv: 1, equip3: 0, equip2: 100, qianghua: 16, xunlianying: 0 },
    { lv: 20, equip3: 300, equip2: 400, qianghua: 320, xunlianying: 6 },
    { lv: 30, equip3: 500, equip2: 600, qianghua: 480, xunlianying: 12 },
  ]);
  wear(ItemIndex.bodyEquip1, 200, 50);
  wear(ItemIndex.bodyEquip2, 70);
  // Slots 0, 1 and 2 get the levels 3, 4 and 5, which add up to the enhancement score of 12.
  const lvs = [3, 4, 5].map((it2, it1) => ({ it1, it2 }));
  GlobalData.playerData.initOther({
    zbStrengLvs: [{ weidu: ItemIndex.bodyEquip1, lvs }],
    xunLianYingInfo: { it1: 7, it2: 1 },
  });
  // Level 29 lies between the rows for 20 and 30. The last row not above the level counts, so the
  // recommended scores are those for 20.
  GlobalData.playerData.level = 29;
  const kinds = [Equip3, Equip2, Qianghua, Xunlianying];
  // `Equip3` reads the second set, 70, and `Equip2` the first, 200 + 50 = 250.
  expect(kinds.map(getPingfen)).toEqual([70, 250, 12, 7]);
  expect(kinds.map(getRecommendPingfen)).toEqual([300, 400, 320, 6]);
});
