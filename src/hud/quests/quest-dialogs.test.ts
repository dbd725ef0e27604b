import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, TASK_TYPE, type TaskRecord } from '../../core/record/quests';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { uiServices } from '../../ui/services';
import { TaskManager } from '../tasks/task-manager';
import { TaskStore } from '../tasks/task-store';
import { talkerTable } from '../tasks/task-tables';
import { MainTaskUI } from './main-task-ui';
import './register';

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE } = TASK_STATUS;
const KEEPSAKE = 'TM120063';
const row = (id: string, name: string) => ({
  id,
  name,
  type: TASK_TYPE.TASK_MAINLINE,
  acceptNpcId: 'hale',
  relayNpcId: 'hale',
  desc: 'Hopper:%s/%s',
  completeDesc: 'Back to %s',
  finishCondition: 'F_KillMonsterByTid',
  finishConditionPars: ['5'],
  finishResult: [],
  finishResultPars: [],
});
const rows = [row('TM1', 'Stores'), row(KEEPSAKE, 'Keepsake')];
const sent: unknown[] = [];

function has(id: string, status: number): TaskRecord {
  const task = { id, status, count: [0], config: rows.find((one) => one.id === id)! } as unknown as TaskRecord;
  GlobalData.playerData.tasks.set(id, task);
  return task;
}

beforeEach(async () => {
  sent.length = 0;
  GlobalData.playerData.tasks.clear();
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation((...[, body]) => sent.push(body) as never);
  setTable(DataFileName.Task, rows);
  setTable(DataFileName.Npc, [{ id: 'hale', name: 'Hale', npcHead: 'hale', npcDialogue: '', npcFun: '' }]);
  await loadScene('main');
});

const talk = () =>
  LayerManager.instance!.showDlg(DialogName.TaskNpcDlg, {
    cfg: talkerTable.get('hale'),
    list: TaskStore.getNpcTask('hale'),
  });

test('the dialog of an NPC closes when there is nothing left to accept or hand in', async () => {
  const stores = has('TM1', TASK_STATE_COMPLETE);
  has(KEEPSAKE, TASK_STATE_ACCEPTED);
  talk();
  await player.tap('Complete');
  expect(sent).toEqual([{ str: 'TM1' }]);
  GlobalData.playerData.tasks.delete('TM1');
  EventCenter.instance.emit(EventType.TASK_CHANGE, stores);
  await player.gone('Hale');
  expect(LayerManager.instance!.openDialogNames).toEqual([]);
});

test('the dialog of an NPC closes when the map changes', () => {
  has('TM1', TASK_STATE_COMPLETE);
  talk();
  EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, 'm2');
  expect(LayerManager.instance!.openDialogNames).toEqual([]);
});

test("a quest that was handed in while the connection was lost can't be handed in again", async () => {
  has('TM1', TASK_STATE_COMPLETE);
  talk();
  await player.tap('Stores');
  await player.see('(\u200b\u200bSubmitable');
  GlobalData.playerData.tasks.clear();
  EventCenter.instance.emit(EventType.TASK_CHANGE);
  expect(LayerManager.instance!.openDialogNames).toEqual([]);
});

test('the player is warned before handing in improved gear', async () => {
  has(KEEPSAKE, TASK_STATE_COMPLETE);
  talk();
  await player.tap('Complete');
  await player.see("Submitting refined Gear won't refund");
  await player.tap('Cancel Turn-In');
  expect(sent).toEqual([]);
  await player.tap('Complete');
  await player.tap('Continue Turn-In');
  expect(sent).toEqual([{ str: KEEPSAKE }]);
});

test('a new side quest with a time limit is shown in the tracker at once', () => {
  const side = (id: string) => ({ ...row(id, id), type: TASK_TYPE.TASK_BRANCH });
  setTable(DataFileName.Task, [side('fence'), side('errand'), side('soup')]);
  stage.addChild(make(MainTaskUI, {}).node);
  const take = (strValue: string, strValue2 = '') => {
    TaskManager.addTask({ strValue, strValue2, intValue: TASK_STATE_COMPLETE } as never);
    return MainTaskUI.showBranchTaskId;
  };
  expect([take('fence'), take('errand'), take('soup', '90000')]).toEqual(['fence', 'fence', 'soup']);
});

test('a side quest that was just accepted is shown in the tracker', async () => {
  const side = (id: string) => ({ ...row(id, id), type: TASK_TYPE.TASK_BRANCH });
  setTable(DataFileName.Task, [side('grow'), side('errand')]);
  stage.addChild(make(MainTaskUI, {}).node);
  const take = (strValue: string) =>
    TaskManager.addTask({ strValue, strValue2: '', intValue: TASK_STATE_ACCEPTED } as never);
  take('grow');
  TaskManager.addAcceptableTask({ str: 'errand' } as never);
  vi.mocked(NetClient.sendMsgCallBack).mockImplementation((_id, _body, hear) => {
    take('errand');
    (hear as (body: object, code: number) => void)({}, 0);
  });
  talk();
  await player.tap('Accept');
  expect(MainTaskUI.showBranchTaskId).toBe('errand');
});

test('the quest tracker is folded while the plate of a boss is visible', () => {
  let isBossThere = true;
  provideServices(uiServices, { isBossThere: () => isBossThere });
  const tracker = make(MainTaskUI, {});
  stage.addChild(tracker.node);
  runSeconds(0.1);
  EventCenter.instance.emit(EventType.VIEW_TARGET_CHANGE, undefined);
  const book = tracker.node.find('btnQuests')!;
  const seen = [book.visible];
  isBossThere = false;
  runSeconds(0.1);
  expect([...seen, book.visible]).toEqual([false, true]);
});
