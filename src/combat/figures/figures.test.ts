import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { drag, lift, runSeconds, tap } from '../../engine/testing/finger';
import { shownTexts as allWords, buttonNamed } from '../../engine/testing/shown-texts';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { Box } from '../../ui/kit/box';
import { design } from '../../ui/kit/theme';
import { HurtMuZhuangDetailedDlg } from './hurt-mu-zhuang-detailed-dlg';
import { HurtTongJi } from './hurt-tong-ji';

const { instance: events } = EventCenter;
const sendMsg = vi.spyOn(NetClient, 'sendMsg').mockReturnValue();

beforeEach(() => {
  for (const node of stage.nodes) node.destroy();
  sendMsg.mockClear();
});

/** Shown texts, without the empty ones of bars. */
const words = () =>
  allWords()
    .split(' | ')
    .filter((text) => text && text !== 'undefined')
    .join(' | ');

type Member = Body<'HurtTongjiResp_Member'>;
const member = (name: string, hurtCount: number, cureCount: number, isZhujiao = true): Member => ({
  id: name,
  name: `s1.${name}`,
  vocation: 1,
  isZhujiao,
  hurtCount,
  cureCount,
});

function openGroup(...groups: Member[][]): HurtTongJi {
  const panel = new HurtTongJi();
  stage.addChild(make(Box, { style: design, children: panel }).node);
  runSeconds(0.1);
  panel.refresh({ hurt: groups.map((playerList) => ({ playerList })) });
  panel.onClickHandler(0);
  runSeconds(0.1);
  return panel;
}

const placeOfPanel = () => {
  const { x, y } = stage.toLocal({ x: 0, y: 0 }, stage.find('nodeWidget')!);
  return { x, y };
};
const handle = () => {
  const { x, y } = stage.toLocal({ x: 0, y: 0 }, stage.find('img_type')!);
  return { x: x + 20, y: y + 20 };
};

test('players are sorted by damage, or by healing after switching the panel', () => {
  openGroup([member('Ava', 300, 0), member('Cub', 100, 0, false)], [member('Wren', 600, 9000)], []);
  expect(words()).toBe('DMG Dealt | Wren | 600 (60.0%) | Ava | 400 (40.0%) | 0 (0.0%)');
  buttonNamed('btnUnfold').onTap?.();
  const { x, y } = handle();
  tap(x, y);
  expect(words()).toMatch(/^Healing Done \| Wren \| 9,000 \(100.0%\) \| Ava \| 0 \(0.0%\)/);
});

test('an unfolded group has a row for each member', () => {
  openGroup([member('Fay', 300, 0), member('Cub', 100, 0, false), member('Owl', 50, 0, false)]);
  buttonNamed('btnUnfold').onTap?.();
  runSeconds(0.1);
  expect(stage.find('heroList')!.nodes.map(({ height }) => height)).toEqual([28, 28, 28]);
});

test('before the first hit, all shares are 0%', () => {
  openGroup([member('Ava', 0, 0)]);
  expect(words()).toBe('DMG Dealt | Ava | 0 (0.0%)');
});

test.each([
  ['near the upper edge', 200, -240, { x: 10, y: 150 }],
  ['at the right', 330, 100, { x: 400, y: 400 }],
  ['near the lower edge', 0, 900, { x: 10, y: 884 }],
])('a panel that is dropped %s moves to a side', (_, dx, dy, place) => {
  openGroup([member('Ava', 1, 0)]);
  const { x, y } = handle();
  drag(x, y, { x: dx, y: dy });
  lift(x + dx, y + dy);
  runSeconds(0.1);
  expect(placeOfPanel()).toEqual(place);
  expect(words()).toContain('DMG Dealt');
});

type Fight = Body<'MzHarm'>;
const blows = (type: number, count: number, share: number) => ({
  type,
  typeMinHarm: 10,
  typeAvgHarm: 15.5,
  typeMaxHarm: 21,
  typeTriggerCount: count,
  typeTriggerBili: share,
});
const fight = (hits: number, more: Partial<Fight> = {}): Fight => ({
  allPlayerSumHarm: 12_345,
  allPlayerSecondHarm: 205.75,
  zhandouShichang: 60,
  tempId: 'dummy',
  startTime: 0,
  mzPlayerHarmList: ['9.5', '90.5'].map((playerHarmBili, i) => ({
    playerHarmBili,
    playerInfo: { playerMsg: { id: `p${i}`, name: `s1.${['Ava', 'Wren'][i]}`, vocation: 1 } as never },
    mzPlayerSkillHarmList: [{ skillId: '29999', mzSkillHarmTypeList: [blows(2, 1, 10), blows(1, hits, 90)] }],
  })),
  ...more,
});

test('the details of a skill are updated during the fight', () => {
  setTable(DataFileName.SkillData, [
    { realId: '29999999', id: 29999, name: 'Strike', colour: 'Attack', skillImg: 'a' },
  ]);
  const dialog = make(HurtMuZhuangDetailedDlg, {});
  stage.addChild(dialog.node);
  dialog.refresh();
  events.emit(MsgId.S2C_1080, 0, { mzHarmList: [fight(9), fight(5, { zhandouShichang: 7 })] });
  expect(words()).toMatch(/12.3K \| .*205|206.*01:00.*Wren \| 90.5%.*Ava \| 9.5%/);

  const [{ mzSkillHarmTypeList: list } = { mzSkillHarmTypeList: [] }] =
    fight(9).mzPlayerHarmList[0]!.mzPlayerSkillHarmList;
  events.emit(EventType.SHOW_MUZHUANG_SKILL_INFO, '29999', list, 'p0');
  expect(words()).toMatch(/Strike .*Hit \| 10 \| 16 \| 21 \| 9 \| 90% .*Critical/);
  events.emit(MsgId.S2C_1080, 0, { mzHarmList: [fight(12)] });
  expect(words()).toContain('Hit | 10 | 16 | 21 | 12');
  events.emit(MsgId.S2C_1080, 1, { mzHarmList: [fight(1)] });
  events.emit(MsgId.S2C_1080, 0, { mzHarmList: [] });
  events.emit(MsgId.S2C_1080, 0, { mzHarmList: [fight(1, { mzPlayerHarmList: [] })] });
  expect(words()).toContain('Hit | 10 | 16 | 21 | 12');

  events.emit(EventType.SHOW_MUZHUANG_OLD_HURT, 1);
  events.emit(MsgId.S2C_1080, 0, { mzHarmList: [fight(9), fight(5, { zhandouShichang: 7 })] });
  expect(words()).toContain('00:07');
  events.emit(EventType.SHOW_MUZHUANG_SKILL_INFO);
  expect(words()).not.toContain('Critical');
});

test('the hits of the selected fight are shown, at first those of the player himself', () => {
  setTable(DataFileName.SkillData, [
    { realId: '29999999', id: 29999, name: 'Strike', colour: 'Attack', skillImg: 'a' },
    { realId: '29998999', id: 29998, name: 'Shot', colour: 'Attack', skillImg: 'a' },
  ]);
  GlobalData.playerData.id = 'p1';
  const last = fight(9);
  last.mzPlayerHarmList[0]!.mzPlayerSkillHarmList[0]!.mzSkillHarmTypeList = [blows(1, 77, 100)];
  const before = fight(5);
  for (const { mzPlayerSkillHarmList } of before.mzPlayerHarmList) mzPlayerSkillHarmList[0]!.skillId = '29998';
  const dialog = make(HurtMuZhuangDetailedDlg, {});
  stage.addChild(dialog.node);
  const tell = () => events.emit(MsgId.S2C_1080, 0, { mzHarmList: [last, before] });
  tell();
  expect(words()).toMatch(/Strike .*Hit \| 10 \| 16 \| 21 \| 9 /);
  events.emit(EventType.SHOW_MUZHUANG_OLD_HURT, 1);
  tell();
  expect(words()).toMatch(/Shot .*Hit \| 10 \| 16 \| 21 \| 5 /);
});
