/*
 * Plays the way to another run of a dungeon as a series of server messages, taps and waiting
 * times, and checks which dialogs are open, what is sent and whether the next run is under way.
 * The setup makes the current map a repeatable dungeon with one boss and the player the member
 * `me`. `tellVote` pushes the vote that many of the tests start from.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import type { PartialBody } from '../../net/bodies';
import { type Answers, MsgId } from '../../net/message-proto';
import '../../items/widgets/register';
import { sentRequestsOf, server } from '../../net/testing';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { FubenManager } from '../rooms/fuben-manager';
import '../run/results/register';
import { nextRun } from './next-run';
import './register';

const HEROIC = 'f2001';

beforeEach(async () => {
  setTable(DataFileName.MapConfig, [{ id: HEROIC, name: 'Heroic Silent Barrow', special: 1 }]);
  setTable(DataFileName.FubenConfig, [{ id: HEROIC, name: 'Heroic Silent Barrow', boss: ['king'], tickets: [] }]);
  setTable(DataFileName.FubenBossConfig, [{ id: 'king', model: 'boss_barrow', tip: 'Leave his ring.' }]);
  setTable(DataFileName.TouXiangData, []);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', race: 1, vocation: 6, curMapId: HEROIC, fbFreeEnterMap: new Map() });
  // `nextRun` is one object for all tests, so its timer, team and flags would otherwise carry
  // over.
  nextRun.reset();
});

const opened = () => LayerManager.instance!.openDialogNames;

const items = [{ tempId: 'I1', count: 2 }];
/**
 * `retry` is 0 without another run and 1 both while it is prepared and when it is ready, since
 * `Math.min(1, 2)` is 1. `handleResult` sets `isNextFuben` from it.
 */
const [NONE, MAKING, READY] = [0, 1, 2].map((retryStatus) => ({ retryStatus, retry: Math.min(1, retryStatus) }));
const [RESULT, LOADING, VOTE] = ['FubenReward3Dlg', 'FubenLoadingDlg', 'FubenReadyDlg'];
/**
 * A number lets that many seconds pass, the two texts emit events, and an object is pushed as a
 * result message.
 */
type Step = PartialBody<Answers[349]> | number | 'another map' | 'a lost connection';

// Without another run, the rewards open after 1 second, so 0.5 is too early and 1.2 is enough.
// With one, they open at once and the loading screen follows after 5 seconds, between 4.5 and 5.5.
// A wait of 9 seconds outlasts both delays, so a timer that wasn't stopped would show up as an
// extra dialog.
test.each<[string, Step[], string[], boolean]>([
  ['no other run', [NONE!, 2], [], false],
  ['no other run, before the rewards are shown', [{ ...NONE, items }, 0.5], [], false],
  ['no other run, with rewards', [{ ...NONE, items }, 1.2], [RESULT!], false],
  ['a new run', [MAKING!, 0.5], [LOADING!], true],
  ['a new run that is ready', [MAKING!, 1, READY!, 0.5], [], true],
  ['a new run, with rewards', [{ ...MAKING, items }, 4.5], [RESULT!], true],
  ['a new run, after the rewards', [{ ...MAKING, items }, 5.5], [RESULT!, LOADING!], true],
  ['a new run that is ready before the rewards close', [{ ...MAKING, items }, 2, READY!, 9], [], true],
  ['a new run before the rewards are shown', [{ ...NONE, items }, 0.5, MAKING!, 0.2, READY!, 9], [], true],
  ['a new run that is cancelled', [MAKING!, 1, NONE!, 0.1], [], false],
  ['the map changes before the loading screen', [{ ...MAKING, items }, 1, 'another map', 9], [], false],
  ['the map changes behind the loading screen', [MAKING!, 1, 'another map', 0.5], [], false],
  ['a lost connection', [MAKING!, 1, 'a lost connection', 9], [], false],
  ['a new run, sent again after a reconnect', [MAKING!, 1, 'a lost connection', MAKING!, 9], [LOADING!], true],
])('%s', (_, steps, dialogs, isOnTheWay) => {
  // The vote is open at first, so each case also checks that its steps close it.
  tellVote();
  expect(opened()).toEqual([VOTE]);
  for (const step of steps) {
    if (typeof step === 'number') runSeconds(step);
    else if (step === 'another map') EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, HEROIC);
    else if (step === 'a lost connection') EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
    else server.push(MsgId.S2C_349, step);
  }
  expect([opened(), FubenManager.isNextFuben]).toEqual([dialogs, isOnTheWay]);
});

const names = ['me', 'Maud', 'Tamsin'];
/**
 * Pushes a vote of three players that another member leads. Fields in `room` replace the defaults.
 */
function tellVote(room: PartialBody<Answers[347]> = {}): void {
  const playerInfo = names.map((id) => ({ playerMsg: { id, name: `s1.${id}` } }));
  server.push(MsgId.S2C_347, { roomId: '7', mapId: HEROIC, leaderId: 'Maud', playerInfo, left: 20_000, ...room });
  runSeconds(0.3);
}

// Apart from the first, these are the cases in which `handleVote` returns before it opens the
// dialog.
test.each([
  ['everybody', {}, true],
  ['a player alone with partners', { allocationType: 3 }, false],
  ['the last player in the dungeon', { playerInfo: [{ playerMsg: { id: 'me' } }] }, false],
  ['a player who has refused', { reject: ['me'] }, false],
])('%s is asked to vote: %o %s', (_, room, isAsked) => {
  tellVote(room);
  expect(opened()).toEqual(isAsked ? [VOTE] : []);
});

test('a member sees the answers of the others, and can vote', async () => {
  tellVote();
  await player.tap('btnReady');
  const [question] = sentRequestsOf(MsgId.C2S_348);
  expect(question!.body).toMatchObject({ mapId: HEROIC, roomId: '7', type: 0 });
  question!.answer();
  // The vote is already open, so this message updates it in place.
  tellVote({ ready: ['me'], reject: ['Tamsin'] });
  expect(['btnReady', 'btn_yizhunbei'].map((name) => stage.find(name)!.isShown)).toEqual([false, true]);
  // A member who has refused stays in the list, with a mark.
  expect(stage.find('readyTamsin')!.find('isOut')).toBeTruthy();
  await player.tap('btnRefuse');
  // The earlier acceptance is still among the sent requests, so the refusal is the last one.
  expect(sentRequestsOf(MsgId.C2S_348).at(-1)!.body).toMatchObject({ type: 1 });
});

test.each([
  ['the leader of a finished run', 'me', '1', 0, true],
  ['another member', 'Maud', '1', 0, false],
  ['the leader with an unopened chest', 'me', '1', 1, false],
  ['the leader with a living boss', 'me', '0', 0, false],
])('%s can ask for another run: %s', (_, leaderId, deaths, boxCount, canAsk) => {
  // Each digit stands for one boss: '1' makes a dead one, '0' a living one.
  const bossInfo = [...deaths].map((death) => ({ tId: 'king', death: Number(death) }));
  server.push(MsgId.S2C_321, { bossInfo, boxCount, leaderId });
  // Even a cleared dungeon isn't enough until the server says that the run is finished.
  expect(nextRun.canAskTeam).toBe(false);
  server.push(MsgId.S2C_350);
  expect(nextRun.canAskTeam).toBe(canAsk);
});

test('the leader asks the team for another run, and takes part in the vote', async () => {
  const playerInfo = names.map((id) => ({ playerMsg: { id, name: `s1.${id}` } }));
  server.push(MsgId.S2C_346, { roomId: '7', mapId: HEROIC, leaderId: 'me', playerInfo });
  await player.tap('Challenge Again');
  expect(sentRequestsOf(MsgId.C2S_347)).toHaveLength(1);
  // For the leader, the vote also closes the dialog with the question, so only the vote stays
  // open.
  tellVote({ leaderId: 'me' });
  expect(opened()).toEqual([VOTE]);
});
