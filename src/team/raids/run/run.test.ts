import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import '../../../items/widgets/register';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { BuffManager } from '../../../combat/buffs/buff-manager';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { CHESTS_LOST_WARNING } from '../../../dungeon/run/leave-run';
import { stage } from '../../../engine/game';
import { loadScene } from '../../../engine/scenes';
import { runSeconds } from '../../../engine/testing/finger';
import { player, waitUntil } from '../../../engine/testing/player';
import { shownTexts } from '../../../engine/testing/shown-texts';
import type { PartialAnswerBody } from '../../../net/message-proto';
import { MsgId } from '../../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import { PopManager } from '../../../ui/popups/pop-manager';
import { QuestionRow } from '../../../ui/turns/question-row';
import { worldServices } from '../../../world/services';
import '../register';
import { TeamFubenManager } from '../team-fuben-manager';
import { currentExtraLootOffer } from './open-offer';
import './register';
import { TeamMapFubenView } from './team-map-fuben-view';

const { tap, see, gone } = player;
const [RAID, ABYSS] = ['f4101', 'f5101'];
const { instance: events } = EventCenter;
const hasBuff = vi.spyOn(BuffManager, 'hasBuff');
const isOpen = (name: DialogName) => LayerManager.instance!.isOpened(name);
const isShown = (name: string) => !!stage.find(name)?.isShown;
let view: TeamMapFubenView;

beforeEach(async () => {
  motion.isReduced = true;
  const raid = { mainType: 1, boss: ['king'], teamDeadReward: [['0', 'I1', '10']] };
  setTable(DataFileName.FubenConfig, [
    { id: RAID, ...raid },
    { id: ABYSS, ...raid, isTuanBenSy: 1 },
  ]);
  setTable(DataFileName.FubenBossConfig, [{ id: 'king', drops: [] }]);
  setTable(DataFileName.MonsterData, [
    { id: 'guard', name: 'The Hollow Guard', monsteHead: '' },
    { id: 'king', name: 'The Barrow King', monsteHead: '' },
  ]);
  setTable(DataFileName.BuffData, [{ id: TeamFubenManager.teamBuffId, name: 'Courage', perLayer: [10, 10, 5] }]);
  setTable(DataFileName.Item, [{ id: 'I0020006', name: 'Lucky Coin', icon: '' }]);
  setTable(DataFileName.TouXiangData, []);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', origanlName: 's1.Ava' });
  hasBuff.mockReturnValue(false);
});

async function enter(mapId = RAID!): Promise<void> {
  events.emit(EventType.MAP_WILL_CHANGE, mapId);
  GlobalData.playerData.curMapId = mapId;
  view = new TeamMapFubenView();
  LayerManager.instance!.BottomLayer.children = view;
  const questions = new QuestionRow();
  questions.style = { position: 'absolute', left: 96, top: 774 };
  LayerManager.instance!.BottomLayer.children = questions;
  view.refresh();
  runSeconds(0.1);
  await new Promise(setImmediate);
}

/** Sends the teams, by the names of their members. `hasSupport`: the last team supports the others. */
function pushTeams(teams: string, hasSupport = false): void {
  const players = teams.split(' | ').map((team, i, all) => ({
    iszhuzhan: Number(hasSupport && i === all.length - 1),
    teamGroup: team
      .split(' ')
      .filter(Boolean)
      .map((id) => ({ id: id.replace('†', ''), name: `s1.${id}`, death: Number(id.includes('†')), lv: 30 })),
  }));
  server.push(MsgId.S2C_330, { leaderId: 'maud', players });
  runSeconds(0.1);
}

/** Sends the state of the bosses: a digit for each, 1 for a defeated boss. */
function pushBosses(bosses: string, boxCount = 0): void {
  const bossInfo = [...bosses].map((death, i) => ({ tId: ['guard', 'king'][i]!, death: Number(death) }));
  server.push(MsgId.S2C_321, { bossInfo, leftime: 761_000, boxCount } as PartialAnswerBody<321>);
  runSeconds(0.1);
}

const offer = (bossId: string, seconds: number): void => {
  server.push(MsgId.S2C_331, { bossId, endTime: SvrTimeUtils.svrCurTime + seconds * 1000 });
  runSeconds(0.8);
};

const withoutAnswers = () => sentRequests.map(({ id }) => id).filter((id) => [330, 336, 321, 1063].includes(id));

test('requests the data of the raid, and zooms the camera out', async () => {
  await enter();
  expect(withoutAnswers()).toEqual([330, 336, 321, 1063]);
  expect(stage.find('main/scene')!.scale.x).toBe(0.8);
});

test('shows the player’s own team at once, and all others after a tap', async () => {
  await enter();
  pushTeams('maud | orrin me sable† | perrin | | corin', true);
  const numbers = () =>
    shownTexts()
      .match(/(?<!\S)[\d+](?!\S)/g)
      ?.join('');
  expect(numbers()).toBe('2');
  expect(stage.find('roleTeamLayout')!.find('dead')?.isShown).toBe(true);
  await tap('roleTeamLayout');
  await waitUntil(() => (numbers() === '213+' ? null : shownTexts()));
  // A player who arrives later takes his place in the same row.
  pushTeams('maud | orrin me | perrin | wren | corin', true);
  expect(numbers()).toBe('2134+');
  expect(stage.find('roleTeamLayout')!.find('dead')?.isShown).toBe(false);
  // The teams stay visible when the interface is shown again.
  view.refresh();
  expect(numbers()).toBe('2134+');
});

test('in a raid, only members of the player’s own team have names', async () => {
  await enter();
  pushTeams('maud | orrin me');
  expect([...worldServices.ownRaidTeam()!]).toEqual(['orrin', 'me']);
  GlobalData.playerData.curMapId = 'm1001';
  expect(worldServices.ownRaidTeam()).toBe(undefined);
});

test('lists all players by teams, and updates the open list', async () => {
  await enter();
  pushTeams('maud | me | corin', true);
  await tap('lookteam');
  await see('Support Team');
  expect(shownTexts()).toMatch(/Team 2.*Team 1.*Support Team/);
  pushTeams('maud ines | me | corin', true);
  await see('ines');
  await tap('btnConfirm');
  await gone('Support Team');
});

test.each([
  { bosses: '10', question: "Exit unfinished raid? You won't get your attempt back." },
  { bosses: '10', chests: 1, question: "Exit unfinished raid? You'll lose your attempt and all unopened chests." },
  { bosses: '10', chests: 1, isSupport: true, question: 'Exit unfinished raid?' },
  { bosses: '11', chests: 1, question: CHESTS_LOST_WARNING },
  { bosses: '11', chests: 1, isSupport: true },
  { bosses: '11' },
  { bosses: '' },
])(
  'the question before leaving depends on what the player would lose: %j',
  async ({ bosses, chests, isSupport = false, question }) => {
    const pop = vi.spyOn(PopManager, 'showPop').mockReturnValue();
    pop.mockClear();
    await enter();
    pushTeams('maud | me', isSupport);
    pushBosses(bosses, chests);
    await tap('tuichuBtn');
    expect(pop.mock.lastCall?.[0]).toBe(question);
    pop.mock.lastCall?.[2]?.();
    await waitUntil(() => (sentRequestsOf(MsgId.C2S_214).length ? null : 'He is still there.'));
  },
);

test.each([
  { mapId: RAID!, isSupport: false, deaths: true, buff: true },
  { mapId: RAID!, isSupport: true, deaths: false, buff: false },
  { mapId: ABYSS!, isSupport: false, deaths: false, buff: true },
])('deaths and their buff are shown only where they matter: %j', async ({ mapId, isSupport, deaths, buff }) => {
  hasBuff.mockReturnValue({ count: 3, model: { icon: 'wings' } } as never);
  await enter(mapId);
  server.push(MsgId.S2C_336, { it: 3 });
  expect([isShown('deadBtn'), isShown('buffnode')]).toEqual([false, false]);
  pushTeams('maud | me', isSupport);
  expect([isShown('deadBtn'), isShown('buffnode')]).toEqual([deaths, buff]);
  expect(isShown('txt_deadcount')).toBe(deaths);
});

test('with the sixth death the chest is lost, and the buff grows', async () => {
  await enter();
  pushTeams('me');
  await tap('deadBtn');
  const isBright = () => stage.find('cell0')!.tint === 0xffffff;
  for (const it of [5, 6]) {
    server.push(MsgId.S2C_336, { it });
    expect(shownTexts()).toContain(`Death Count: | ${it}`);
    expect(isBright()).toBe(it === 5);
  }
  expect(isShown('cell1')).toBe(false);
  await tap('btnConfirm');
  hasBuff.mockReturnValue({ count: 3, model: { icon: 'wings' } } as never);
  events.emit(EventType.UPDATE_BUFF, 'me', []);
  await see('3 Floor');
  await tap('buffnode');
  await see('(3 stacks)');
  expect(shownTexts()).toMatch(/Attack Power \+: \| 30%.*DMG Taken -: \| 15%/);
});

test('the offer of extra loot stays below the player until he has decided', async () => {
  await enter();
  offer('guard', 30);
  expect(shownTexts()).toContain('Extra Loot');
  // The server repeats the offer when the screen opens again.
  view.refresh();
  await tap('btnAgree');
  await see('The Hollow Guard');
  // Meanwhile another boss makes an offer.
  offer('king', 30);
  await see('The Barrow King');
  await tap('btnuse');
  const [wish] = sentRequestsOf(MsgId.C2S_332);
  expect(wish!.body).toEqual({ intValue: 1, strValue: 'king' });
  wish!.refuse();
  await waitUntil(() => null);
  expect(isOpen(DialogName.TeamOtherRewardDlg)).toBe(true);
  await tap('btncancel');
  const answer = sentRequestsOf(MsgId.C2S_332).at(-1)!;
  expect(answer.body).toEqual({ intValue: 0, strValue: 'king' });
  answer.answer();
  await gone('Extra Loot');
  expect(currentExtraLootOffer()).toBe(null);
});

test.each(['the time limit', 'the run'])('the offer ends with %s', async (end) => {
  await enter();
  offer('king', 4);
  await tap('btnAgree');
  await see('The Barrow King');
  // After closing the dialog without an answer, the player can open the offer again.
  LayerManager.instance!.closeDlg(DialogName.TeamOtherRewardDlg);
  runSeconds(0.8);
  expect(shownTexts()).toContain('Extra Loot');
  if (end === 'the run') events.emit(EventType.MAP_WILL_CHANGE, 'm1001');
  else runSeconds(4);
  runSeconds(0.5);
  expect(shownTexts()).not.toContain('Extra Loot');
  expect(currentExtraLootOffer()).toBe(null);
});
