/*
 * Drives the dungeon hall as a player would, against a fake server. The setup replaces the tables,
 * loads the main scene, resets shared player and room data, and puts a new hall on the stage. Most
 * of the checks then look at texts on screen or at the requests that were sent, while the rules
 * for order and suggestion are checked directly on the offer functions.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_STATUS, type TaskRow } from '../../core/record/quests';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import '../room-dialogs/register';
import { sampleRoom } from '../room-dialogs/sample-room';
import { FubenManager } from '../rooms/fuben-manager';
import '../rooms/register';
import { FubenMeetingView } from './fuben-meeting-view';
import { DungeonKind, offersOf, suggestedDungeon } from './offers';

const { tap, see, gone } = player;
const rooms = () => FubenManager.getInstance().rooms;

/**
 * `lv` ends up as the text parameter of `checkLv`, from which the level requirement is read:
 * `place('f1003', 40)` gives ['40'], and the hall says "Unlocks at Lv 40".
 */
const place = (id: string, lv: number, isShow: number = DungeonKind.NORMAL) => ({
  id,
  name: `The ${id}`,
  isShow,
  ignore: 0,
  boss: [],
  zhanli: 1400,
  stamina: 70,
  armor: 30,
  doubleTicket: [],
  tickets: [],
  conditionMagicList: ['checkLv'],
  conditionMagicPars: [`${lv}`],
});

let hall: FubenMeetingView;

beforeEach(async () => {
  motion.isReduced = true;
  // The rows aren't sorted by level, so the order expected below has to come from `offersOf`.
  // `f1004` and `f1005` both need level 30 and keep their order from this table, because the sort
  // is stable. `f9` has `ignore: 1` and is left out.
  setTable(DataFileName.FubenConfig, [
    place('f1003', 40),
    place('f1002', 20),
    place('f1004', 30),
    place('f1001', 50),
    place('f1005', 30),
    place('f2001', 30, DungeonKind.HEROIC),
    place('f2002', 60, DungeonKind.HEROIC),
    { ...place('f9', 1), ignore: 1 },
  ]);
  // The shared picture makes `f1004` and `f2002` the normal and the heroic version of one dungeon.
  // Dungeons without a row here count as having a picture of their own.
  setTable(DataFileName.MapConfig, [
    { id: 'f1004', resId: 'glass' },
    { id: 'f2002', resId: 'glass' },
  ]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', level: 30 });
  // The manager is shared by all tests, so events, rooms and matches of an earlier one would
  // otherwise still be there.
  FubenManager.getInstance().huodongFuBen = [];
  Object.assign(rooms(), { currentRoom: null, match: null });
  hall?.destroy();
  hall = make(FubenMeetingView, { style: { position: 'absolute', left: 0, top: 0, width: 750, height: 1200 } });
  stage.addChild(hall.node);
  hall.refresh();
});

/**
 * Lifts both stats above the 70 and 30 that `place` recommends, so that entering alone isn't held
 * up by a question.
 */
const strengthen = () => {
  for (const key of [NET_ATT.net_naiLi, NET_ATT.net_defense]) GlobalData.playerData.netData.setValue(key, 999);
};

/**
 * In seconds, like the times of events. `svrCurTime` counts milliseconds, hence the factor 1000
 * below.
 */
const NOW = 1_000_000;
// An event is given as its end, then its start, and the end is exclusive. With [NOW + 1, NOW]
// `f1003` is open and listed first, but the suggestion prefers dungeons without an event and takes
// `f1004`, the first of level 30. At level 5 nothing is unlocked, so the first dungeon without an
// event is suggested.
test.each([
  ['usually', 30, undefined, false, 'f1002 f1004 f1005 f1003 f1001', 'f1004'],
  ['for a beginner', 5, undefined, false, 'f1002 f1004 f1005 f1003 f1001', 'f1002'],
  ['with a guide to dungeons', 30, undefined, true, 'f1002 f1004 f1005 f1003 f1001', 'f1001'],
  ['in an event', 40, [NOW + 1, NOW], false, 'f1003 f1002 f1004 f1005 f1001', 'f1004'],
  ['before the event', 30, [NOW + 9, NOW + 1], false, 'f1002 f1004 f1005 f1001', 'f1004'],
  ['after the event', 30, [NOW, NOW - 9], false, 'f1002 f1004 f1005 f1001', 'f1004'],
] as const)('listed dungeons, and the one that is chosen first: %s', (_when, level, event, isGuided, order, first) => {
  SvrTimeUtils.svrCurTime = NOW * 1000;
  GlobalData.playerData.level = level;
  if (event) FubenManager.getInstance().huodongFuBen = [['f1003', ...event]];
  const offers = offersOf(DungeonKind.NORMAL);
  expect(offers.map(({ row }) => row.id).join(' ')).toBe(order);
  expect(suggestedDungeon(offers, isGuided)?.row.id).toBe(first);
});

test('a dungeon of an event disappears when the event ends, even if the player is about to enter', async () => {
  SvrTimeUtils.svrCurTime = NOW * 1000;
  FubenManager.getInstance().huodongFuBen = [['f1002', NOW + 999, NOW]];
  hall.refresh({ btnClick: 'f1002' });
  await see('The f1002');
  // The event is over exactly at its end, since `now >= end` closes it. `f1002` is then no longer
  // listed, and the hall falls back to the suggestion, `f1004`.
  SvrTimeUtils.svrCurTime = (NOW + 999) * 1000;
  EventCenter.instance.emit(EventType.FEAST_CHANGE, 'halfyear');
  await gone('The f1002');
  strengthen();
  await tap('btnEnter');
  expect(sentRequestsOf(MsgId.C2S_209)[0]!.body).toEqual({ str: 'f1004' });
});

test('a dungeon unlocks in the open hall when the player reaches its level', async () => {
  await tap('f1003');
  await see('Unlocks at Lv 40');
  // The level has to change before the event is sent, since the list is made from `GlobalData`.
  // `f1003` goes from locked to unlocked and stays the chosen one.
  GlobalData.playerData.level = 40;
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [NET_ATT.net_lv]: { oldValue: 30, newValue: 40 } });
  await see('Best with');
  strengthen();
  await tap('btnEnter');
  expect(sentRequestsOf(MsgId.C2S_209)[0]!.body).toEqual({ str: 'f1003' });
});

test('the dungeon of a quest is chosen first, as long as the quest isn’t done', () => {
  const { tasks } = GlobalData.playerData;
  const config = { finishCondition: 'F_CopyMapSucc', finishConditionPars: ['f1002', '1'] } as unknown as TaskRow;
  const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE } = TASK_STATUS;
  // The second `set` replaces the quest under the same key. While accepted, it puts `f1002` of
  // level 20 before the harder `f1004`; once complete, it no longer counts.
  const first = [TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE].map((status) => {
    tasks.set('q', { id: 'q', config, status, count: [0] });
    return suggestedDungeon(offersOf(DungeonKind.NORMAL), false)?.row.id;
  });
  // Cleared before the check, so that a failure doesn't leave the quest to later tests.
  tasks.clear();
  expect(first).toEqual(['f1002', 'f1004']);
});

test('players below the recommended stats or in a team are asked before they enter alone', async () => {
  // Questions have to lie above the hall.
  stage.find('main/CenterLayer')!.addChild(hall.node);
  const entries = () => sentRequestsOf(MsgId.C2S_209).length;
  await tap('btnEnter');
  await tap('Alone');
  expect(entries()).toBe(1);
  sentRequestsOf(MsgId.C2S_209)[0]!.answer();
  // From here on the stats suffice, so the next question can only be about the team.
  strengthen();
  rooms().enterRoom(sampleRoom({ leaderId: 'me' }));
  await tap('btnEnter');
  await see('Your team will be disbanded.');
  await tap('btnCancel');
  expect(entries()).toBe(1);
  rooms().leaveRoom();
  await tap('btnEnter');
  expect(entries()).toBe(2);
});

test('normal dungeons are entered alone, heroic ones with a team, and an unlocked one is chosen first', async () => {
  strengthen();
  await see('Best with');
  await tap('btnEnter');
  expect(sentRequestsOf(MsgId.C2S_209)[0]!.body).toEqual({ str: 'f1004' });
  // The heroic version of `f1004` is `f2002`, which needs level 60. The page therefore opens the
  // tab again without it and chooses `f2001`.
  await tap('Heroic');
  await see('btnMatch2');
  await tap('f2002');
  await see('Unlocks at Lv 60');
  await tap('f2001');
  await see('btnMatch2');
  rooms().beginMatch({ mapId: 'f2001', fpData: [0] });
  await gone('btnCreate2');
  await tap('btnMatching');
  await see('Cancel match');
  LayerManager.instance!.closeDlg(DialogName.FubenMatchDlg);
  FubenManager.jiheyuanzhengMapId = 'f2001';
  hall.refresh({ parIndex: 0, btnClick: 'yingxiong' });
  await see('Cannot Form team while matchmaking');
  expect(FubenManager.jiheyuanzhengMapId).toBe('');
  rooms().enterRoom(sampleRoom());
  await see('My team');
});

test('the chosen dungeon stays the same after a look at the heroic ones', async () => {
  strengthen();
  // `f1005` isn't the suggestion, which would be `f1004`, so the final request shows that the tap
  // was remembered.
  await tap('f1005');
  await tap('Heroic');
  await tap('Normal');
  await tap('btnEnter');
  expect(sentRequestsOf(MsgId.C2S_209)[0]!.body).toEqual({ str: 'f1005' });
});

test.each([
  ['for the player', '', 'The f2002'],
  ['for new players whom the player leads', 'xinren', 'The f2001'],
])('dungeon of a new room from the team finder: %s', async (_whom, btnClick, name) => {
  GlobalData.playerData.level = 60;
  hall.refresh({ parIndex: 1, btnClick });
  await tap('Form Team');
  await see(name);
  LayerManager.instance!.closeDlg(DialogName.FubenCreateRoom1Dlg);
});

test('the list of rooms is requested regularly while it is visible', async () => {
  const asked = () => sentRequestsOf(MsgId.C2S_301);
  await tap('Team Finder');
  asked()[0]!.answer();
  await see('No team information available...');
  runSeconds(5.5);
  expect(asked()).toHaveLength(2);
  asked()[1]!.answer({ room: [sampleRoom({ zhanli: 0, roomId: '7' })] });
  await see('Any power');
  await tap('btnLookRoom');
  expect(sentRequestsOf(MsgId.C2S_303)[0]!.body).toEqual({ str: '7' });
  hall.visible = false;
  // Twice the time that brought a repetition before, so a timer that still ran would show up in
  // the count.
  runSeconds(11);
  expect(asked()).toHaveLength(2);
});
