import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import { combatServices } from '../../combat/services';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { ItemIndex, VOCATION } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { designSize } from '../../engine/screen';
import { runSeconds, tap as touch } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import { MsgId } from '../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { motion } from '../../ui/kit/appear';
import '../../items/widgets/register';
import './register';
import { setRunes, skillPictureWith } from './runes';
import { PayWay } from './summon-tables';

const { runePackage, pBag } = ItemIndex;
const { tap, see, gone } = player;

const [PLAIN, BETTER, OTHER] = ['I1', 'I2', 'I3'];
const TICKET = 'I9';
const rune = (id: string, name: string, type: number, quality: number) => ({
  id,
  name,
  skill: 10001,
  type,
  quality,
  isLaunch: 0,
  desc: 'hits %s harder.',
  skillImg: `picture_${id}`,
  change: [['10001', 'damage', `${quality / 10}`]],
  magics: ['hpVal'],
  magicsPars: [10],
});

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.FuWenData, [
    rune(PLAIN, 'Old Iron', 100011, 1),
    rune(BETTER, 'Old Iron', 100011, 3),
    rune(OTHER, 'Cold Iron', 100012, 1),
  ]);
  setTable(
    DataFileName.FuWenRankUpData,
    [1, 3].flatMap((quality) =>
      [0, 1].map((rank) => ({
        key: `${quality}_${rank}`,
        cost: ['', '1'],
        upper: 10 + 10 * rank,
        rate: 1 + rank / 10,
      })),
    ),
  );
  setTable(DataFileName.FuWenUpgradeData, []);
  setTable(DataFileName.FuWenChouQuData, [{ way: PayWay.ticket, one: [TICKET, '1'], ten: [TICKET, '10'] }]);
  setTable(DataFileName.SkillData, [
    { realId: '10001000', id: 10001, lv: 0, name: 'Hard Strike', vocation: ['1'], skillImg: 'plain' },
  ]);
  setTable(DataFileName.ItemAttData, [{ id: 'hpVal', name: 'Health' }]);
  const goods = [PLAIN, BETTER, OTHER].map((tempId) => ({
    tempId,
    name: tempId,
    quality: 1,
    packageType: runePackage,
  }));
  setTable(DataFileName.Item, [...goods, { tempId: TICKET, name: 'Ticket', quality: 1, packageType: pBag }]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { level: 20, vocation: VOCATION.WARRIOR, skillInfo: { 10001: { id: 10001 } } });
  carry(pBag, [TICKET, 30]);
});

function carry(weidu: number, ...items: [tempId: string, count: number][]): void {
  const list = items.map(([tempId, count], currIndexY) => ({
    tempId,
    uuid: tempId,
    count,
    currIndexX: weidu,
    currIndexY,
  }));
  ItemManager.initItemInfo({ weidu, items: list as unknown as ItemInfo[] });
  EventCenter.instance.emit(EventType.ITEM_CHANGE, new Map(), -1, new Map(), false, {
    bagDelItems: [],
    bagChangeItems: [],
  });
}

const open = (name: DialogName, params?: unknown) => LayerManager.instance!.showDlg(name, params);
const info = {
  free: 0,
  video: 0,
  gold: 0,
  today: 0,
  epicIn: 4,
  legendIn: 23,
  vocation: 0,
  resetTime: 0,
  prizeId: '',
  endTime: 0,
};

test("another player's skill has the icon of that player's rune", () => {
  setRunes({ skillId: '10001', list: [{ id: PLAIN, status: 1, qiYong: 1, lv: 1, jie: 0 }] });
  const skill = { id: 10001, model: { skillImg: 'picture' } } as LearnedSkill;
  expect(skillPicture(skill).picture).toContain(`picture_${PLAIN}`);
  expect(skillPictureWith(skill, [{ id: OTHER, qiYong: 1 }]).picture).toContain(`picture_${OTHER}`);
  expect(skillPictureWith(skill, []).picture).toMatch(/picture\.png/);
});

test('after a lost answer the summon button works again, and a message says where the runes are', async () => {
  server.push(MsgId.S2C_981, info);
  open(DialogName.FuwenCallDlg);
  await tap('button_tenCall');
  await tap('button_tenCall');
  const summons = () => sentRequestsOf(MsgId.C2S_982);
  expect(summons().map(({ body }) => body)).toEqual([{ intValue: 10, intValue2: PayWay.ticket, strValue: '' }]);
  await server.loseAndReconnect();
  server.push(MsgId.S2C_981, { ...info, today: 10 });
  await see('Your summoned runes');

  await tap('button_tenCall');
  summons()[1]!.answer({
    list: [
      { tempId: BETTER, count: 1 },
      { tempId: PLAIN, count: 10 },
    ],
    info,
  });
  await see('Tap to reveal all');
  touch(designSize.width / 2, 1200);
  runSeconds(0.1);
  expect(gameInspector.texts()).toContain('Epic rune for Hard Strike');

  // The player taps "Done" while more runes are on their way. They are shown all the same.
  await tap('btnAgain');
  await tap('btnDone');
  await gone('Epic rune for Hard Strike');
  await tap('button_call');
  expect(summons()).toHaveLength(3);
  summons()[2]!.answer({ list: [{ tempId: OTHER, count: 1 }], info });
  await see('Cold Iron');
  await tap('btnDone');
});

test('the remaining time of a pool is shown after the first answer, and counts down', async () => {
  open(DialogName.FuwenCallDlg);
  server.push(MsgId.S2C_981, { ...info, resetTime: SvrTimeUtils.svrCurTime + 90_000 });
  await see('01:30');
  await see('01:28');
});

test('with "Skip Animation" runes are shown at once, also after reopening', async () => {
  open(DialogName.FuwenCallDlg);
  await tap('button_skip');
  LayerManager.instance!.closeDlg(DialogName.FuwenCallDlg);
  open(DialogName.FuwenCallDlg);
  await tap('button_call');
  sentRequests.at(-1)!.answer({ list: [{ tempId: PLAIN, count: 1 }], info });
  runSeconds(0.05);
  expect(gameInspector.texts()).toContain('Done');
});

test('the details of an activated rune open although it leaves the bag before the answer', async () => {
  setRunes({ skillId: '10001', list: [{ id: PLAIN, status: 1, qiYong: 1, lv: 7, jie: 1 }] });
  expect(combatServices.runeChange(10001, 'damage')).toBeCloseTo(0.11);
  expect(combatServices.skillIcon(10001)).toBe('picture_I1');
  expect(combatServices.canEnableRune(10001)).toBe(false);
  carry(runePackage, [BETTER, 1]);
  expect(combatServices.canEnableRune(10001)).toBe(true);

  open(DialogName.FuwenActivateDlg, BETTER);
  await tap('button_activate');
  await see('Old Iron to Epic Old Iron');
  await tap('btnOk');
  carry(runePackage);
  sentRequests.at(-1)!.answer({ skillId: '10001', list: [{ id: BETTER, status: 1, qiYong: 1, lv: 7, jie: 1 }] });
  await see('Lv 7 · Rank 1 (effects +10%) · Enabled');
});
