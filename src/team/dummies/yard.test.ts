import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { shownTexts } from '../../engine/testing/shown-texts';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { type Attributes, describeAttributes } from './attributes';
import './register';
import { TeamFubenMuZhuangView } from './team-fuben-mu-zhuang-view';

const { tap, see, gone } = player;
const MAP = 'fxlc1001';
const flush = () => new Promise(setImmediate);
const isShown = (name: string) => stage.find(name)!.isShown;
let view: TeamFubenMuZhuangView;

const team = (mzId: string, ...names: string[]) => ({
  leaderId: 'me',
  time: 600_000,
  mzId,
  playerInfo: ['me', ...names].map((id) => ({ playerMsg: { id, name: `s1.${id}`, currHp: 9, maxHp: 9 } })),
});

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.MonsterData, [
    { id: 'wolf', name: 'Wolf', monsteHead: '' },
    ...['Straw', 'Iron', 'Glass'].map((stuff) => ({
      id: stuff,
      name: `${stuff} dummy`,
      monsteHead: '',
      resId: '',
      subType: 109,
      maxHP: 1000,
      pDefense: stuff === 'Iron' ? 1200.9 : 0,
    })),
  ]);
  setTable(DataFileName.TouXiangData, []);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', curMapId: MAP });
  TeamFubenManager.teamFubenMuZhuangPlayerArr(null);
  view?.destroy();
  view = new TeamFubenMuZhuangView();
});

async function enter(): Promise<void> {
  stage.addChild(view.node);
  view.refresh();
  runSeconds(0.1);
  await flush();
}

test.each<[Attributes, string]>([
  [{ maxHP: 1000 }, 'HP 2,000'],
  [{ minAttack: 10.4, maxAttack: 20.6 }, 'Attack 20-41'],
  [{ pDefense: 6200.7, magicDefense6: 0, baoJi: null }, 'Armor 6,200, Holy Res 0'],
  [{ baoJi: 0.1, subtracthurt: 0.0525 }, 'Critical 10.00%, DMG RED 5.25%'],
])('formats the attributes of %o', (row, said) => {
  const lines = describeAttributes(row).map(({ name, now }) => `${name} ${now}`);
  expect(lines.join(', ')).toBe(said);
});

test('a player who arrives during a fight sees it, and selecting another dummy ends it', async () => {
  server.push(MsgId.S2C_1079, team('Iron', 'Maud', 'Sable'));
  await enter();
  expect(sentRequestsOf(MsgId.C2S_1078)).toEqual([]);
  expect([isShown('startNode'), isShown('endNode')]).toEqual([false, true]);
  expect(shownTexts()).toContain('Iron dummy');
  expect(shownTexts()).toMatch(/10:00|09:59/);
  await see('Maud');
  await tap('Iron');
  expect(sentRequestsOf(MsgId.C2S_1077)).toEqual([]);
  await tap('Glass');
  const [end] = sentRequestsOf(MsgId.C2S_1077);
  expect([end!.body.str, isShown('endNode')]).toEqual(['Glass', true]);
  end!.answer();
  await flush();
  expect([isShown('startNode'), isShown('endNode')]).toEqual([true, false]);
  await tap('startNode');
  const [start] = sentRequestsOf(MsgId.C2S_1076);
  start!.refuse();
  await flush();
  expect(isShown('startNode')).toBe(true);
  await tap('startNode');
  sentRequestsOf(MsgId.C2S_1076)[1]!.answer();
  await flush();
  expect([start!.body.str, isShown('endNode')]).toEqual(['Glass', true]);
  // From now on, the client requests the damage statistics and shows them.
  runSeconds(1.1);
  const blows = {
    type: 1,
    typeMinHarm: 10,
    typeAvgHarm: 15,
    typeMaxHarm: 20,
    typeTriggerCount: 10,
    typeTriggerBili: 100,
  };
  const fighter = {
    playerHarmBili: '100',
    playerInfo: { playerMsg: { id: 'Maud', name: 's1.Maud' } },
    mzPlayerSkillHarmList: [{ skillId: '10001', mzSkillHarmTypeList: [blows] }],
  };
  sentRequestsOf(MsgId.C2S_1080)[0]!.answer({ mzHarmList: [{ zhandouShichang: 5, mzPlayerHarmList: [fighter] }] });
  await see('30/s');
  expect(shownTexts()).toContain('150');
  server.push(MsgId.S2C_1078, team(''));
  await gone('30/s');
});

test('the panels fold, the team can be hidden, and leaving needs no confirmation', async () => {
  await enter();
  expect(sentRequestsOf(MsgId.C2S_1078).map(({ body }) => body)).toEqual([{ it: 5 }]);
  sentRequestsOf(MsgId.C2S_1078)[0]!.answer(team('', 'Maud'));
  await see('Maud');
  await tap('lookteam');
  await gone('Maud');
  await tap('btnFold');
  expect(isShown('fubenNode')).toBe(false);
  await tap('fubenBtnNode');
  await tap('btnInfo');
  await see('Attribute');
  await tap(`${DialogName.MuZhuangInfoDlg}/Iron`);
  await see('1,200');
  LayerManager.instance!.closeDlg(DialogName.MuZhuangInfoDlg);
  runSeconds(0.5);
  await tap('tuichuBtn');
  expect(sentRequestsOf(MsgId.C2S_214).map(({ body }) => body.str)).toEqual([MAP]);
  expect(TeamFubenManager.muZhuangTeam).toBeNull();
});
