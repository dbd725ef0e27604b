/*
 * Opens the daily tasks dialog in the main scene with fixed tables and a fixed state, then checks
 * the order of tasks, the requests that taps and server messages cause, and the condition for the
 * red dot. The spies on `NetClient` record claims in `asked` and plain messages in `sent`;
 * `beforeEach` resets both and opens the dialog again for each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { EventCenter } from '../../core/events/event-center';
import { MyLog } from '../../core/my-log';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { type DailyState, hasClaimableReward } from './daily-state';
import './register';

const asked = vi.spyOn(NetClient, 'sendMsgCallBack');
const sent = vi.spyOn(NetClient, 'sendMsg');

/**
 * `it2` is the count that `dailyTasksOf` reads as the progress of the task.
 */
const task = (id: string, status: number, count: number) => ({ id, status, list: [{ it1: 0, it2: count }], limit: 0 });
/**
 * With 45 points, chest 1 is claimed, chest 2 (40) can be claimed and chest 3 (100) is still
 * closed. The weekly chest needs 240 and has 120.
 */
const round = {
  tasks: [task('hunt', 1, 7), task('talk', 3, 3), task('gather', 2, 5)],
  day: 45,
  week: 120,
  claimed: [1],
  dayEnd: SvrTimeUtils.svrCurTime + 60_000,
  weekEnd: SvrTimeUtils.svrCurTime + 90_000,
};

beforeEach(async () => {
  for (const say of ['log', 'error', 'warn'] as const) vi.spyOn(MyLog, say).mockReturnValue();
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  sent.mockReset();
  asked.mockReset();
  const row = (id: string, need: string) => ({
    id,
    type: 3,
    desc: id,
    finishCondition: 'F_KillMonster',
    finishConditionPars: [need],
    finishResult: ['addHuoYue'],
    finishResultPars: [['15']],
    docmd: ['open', 'TaskDlg'],
  });
  // The tables must be filled before the dialog draws, as `dailyTasksOf` drops tasks that have no
  // row.
  setTable(DataFileName.Task, [row('hunt', '30'), row('talk', '3'), row('gather', '5')]);
  const chest = (id: number, type: number, need: number) => ({ id, type, need, awards: [['10002', '50']] });
  setTable(DataFileName.HuoYueDuData, [chest(1, 1, 20), chest(2, 1, 40), chest(3, 1, 100), chest(6, 2, 240)]);
  await loadScene('main');
  // Stored before the dialog opens, because its first draw reads this state and draws nothing
  // without it.
  ActManager.getInstance().mrrwData = round;
  LayerManager.showDlgById(DialogName.MeiRiRenWuDlg);
  runSeconds(0.5);
});

function touch(node: Node): void {
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  tap(x, y);
  runSeconds(0.5);
}

/**
 * Keeps only the message id and the body, so that further arguments of a call don't matter to the
 * comparison.
 */
const claims = () => asked.mock.calls.map(([id, body]) => [id, body]);

test('tasks that can be claimed come first, and each claim names its task or chest', () => {
  const rows = ['gather', 'hunt', 'talk'].map((id) => stage.find(`task${id}`)!);
  const heights = rows.map((row) => row.toGlobal({ x: 0, y: 0 }).y);
  expect(heights).toEqual([...heights].sort((a, b) => a - b));
  touch(rows[0]!.find('btnClaim')!);
  // A tap on a chest that is still closed only shows its content.
  touch(stage.find('btn_day100')!);
  expect(LayerManager.instance!.isOpened(DialogName.TipsDlg)).toBe(true);
  touch(stage.find('bgClose')!);
  // The only claim so far is the one of the task, so the tap on the closed chest has sent none.
  expect(claims()).toEqual([[MsgId.C2S_422, { str: 'gather' }]]);
  touch(stage.find('btn_day40')!);
  touch(stage.find('btnAll')!);
  // Chest 2 is claimed by its id, while the button for all chests sends 0.
  expect(claims().slice(1)).toEqual([2, 0].map((it) => [MsgId.C2S_425, { it }]));
});

test('the open page requests the new state after progress, after a claim and at the end of the day', () => {
  // Opening the dialog has already sent a request, which must not count here.
  sent.mockClear();
  EventCenter.instance.emit(MsgId.S2C_423, 0, task('hunt', 1, 8));
  EventCenter.instance.emit(MsgId.S2C_423, 0, task('somebody else', 1, 8));
  // Only the progress of `hunt` leads to a request, as the other id isn't among the daily tasks.
  expect(sent.mock.calls).toEqual([[MsgId.C2S_424]]);
  EventCenter.instance.emit(MsgId.S2C_422, 0, { id: 'gather', strs: [] });
  expect(sent).toHaveBeenCalledTimes(2);
  // Nothing can be claimed in this state: the week keeps its 120 points, too few for the chest at
  // 240.
  const fresh = { ...round, tasks: [task('hunt', 1, 0)], day: 0, claimed: [] };
  EventCenter.instance.emit(MsgId.S2C_424, 0, fresh);
  runSeconds(0.5);
  expect([stage.find('taskgather')?.isShown ?? false, stage.find('btnClaim')?.isShown ?? false]).toEqual([
    false,
    false,
  ]);
  touch(stage.find('btnAll')!);
  expect(asked).not.toHaveBeenCalled();
});

test.each([
  ['nothing', {}, false],
  ['a task', { tasks: [task('gather', 2, 5)] }, true],
  ['a chest of the day', { day: 40 }, true],
  ['a chest of the week', { week: 240 }, true],
  ['a chest that was opened', { day: 20, claimed: [1] }, false],
])('the red dot of the daily tasks, with %s', (_, more, isLit) => {
  // Starts from a state without tasks, points or claims, to which each case adds its own part. In
  // the last case, 20 points reach only chest 1, which is already claimed.
  expect(hasClaimableReward({ ...round, tasks: [], day: 0, week: 0, claimed: [], ...more } as DailyState)).toBe(isLit);
});
