/*
 * Drives `TaskManager` with server messages and taps, and checks what it sends, shows and
 * commands. Importing `./register` connects the messages to it. The spies on network, texts and
 * commands all write to one `log`, so the order across them can be compared, and `told` empties it
 * between steps. Before each test the tables are filled and the character enters the world anew;
 * `enter` then replaces all quests.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CmdUtils } from '../../core/cmd-utils';
import { ThingType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { TASK_TYPE, type TaskRow } from '../../core/record/quests';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { PlayerControl } from '../../world/player/player-control';
import { enterWorld, setMaps } from '../../world/player/testing';
import type { ThingPlayer } from '../../world/player/thing-player';
import { createNetData, passSeconds } from '../../world/things/testing';
import { ThingManager } from '../../world/things/thing-manager';
import './register';
import { TaskManager } from './task-manager';

const { TASK_MAINLINE: MAIN, TASK_BRANCH: SIDE, TASK_HUOYUE: DAILY } = TASK_TYPE;
const log: string[] = [];
/**
 * Returns the entries and removes them, so each check sees only what came after the one before.
 */
const told = () => log.splice(0);

/** Returns a quest that Ann gives and Bob takes back. */
const quest = (id: string, type: number, more: Partial<TaskRow> = {}) => ({
  id,
  name: id,
  type,
  order: 1,
  desc: `${id}:%s/%s`,
  completeDesc: 'Go to %s',
  finishCondition: 'F_KillMonsterByTid',
  finishConditionPars: ['M1', '3'],
  finishResult: [],
  finishResultPars: [],
  docmd: ['work', id],
  commitcmd: [],
  acceptNpcId: 'ann',
  relayNpcId: 'bob',
  ...more,
});

/**
 * The daily and weekly quests are side quests that can be repeated; only "activity" has the type
 * `DAILY`. "spot" has no NPC to take it back, so its `commitcmd` hands it in directly.
 */
const rows = [
  quest('main', MAIN),
  quest('side', SIDE),
  quest('daily', SIDE, { reTaksTimes: 1 }),
  quest('weekly', SIDE, { weekReTaks: 1 }),
  quest('activity', DAILY),
  quest('spot', MAIN, { relayNpcId: '', commitcmd: ['committask'] }),
];

/**
 * Logs a message instead of sending it. No answer ever comes back, so a request stays open.
 */
const note = (id: number, body: unknown) => log.push(`${id} ${JSON.stringify(body)}`);
vi.spyOn(NetClient, 'sendMsg').mockImplementation(note);
vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation(note);
// Strips the outline and color tags around the progress text.
vi.spyOn(MsgManager, 'showMsg').mockImplementation((text) => log.push(text.replace(/<.*?>/g, '')));
vi.spyOn(CmdUtils, 'doCmdOption').mockImplementation((command) => log.push((command as string[]).join(' ')));

let player: ThingPlayer;
let control: PlayerControl;

beforeEach(async () => {
  setMaps('m1', 'm2');
  setTable(DataFileName.Task, rows);
  setTable(DataFileName.Npc, [
    { id: 'ann', name: 'Ann', mapId: 'm1', npcDialogue: '', npcFun: '' },
    { id: 'bob', name: 'Bob', mapId: 'm2', npcDialogue: '', npcFun: '' },
  ]);
  ({ player, control } = await enterWorld());
  // Below `Const.AUTO_TASK_LV`, so the character goes on to NPCs on other maps, too.
  GlobalData.playerData.level = 5;
  told();
});

/**
 * The position of a count becomes its index `it1`: `inHand('main', 2, 3)` is a quest with status 2
 * and `count[0]` 3.
 */
const inHand = (id: string, status: number, ...counts: number[]) => ({
  id,
  status,
  list: counts.map((it2, it1) => ({ it1, it2 })),
  limit: 0,
});
/**
 * Takes ids separated by spaces, active ones with their status, as in "main=2 side=1". Splitting
 * an empty string gives one empty id, which the filters drop.
 */
const enter = (taken: string, offered = '', finished = '') =>
  TaskManager.getInstance().initTask({
    finishTasks: finished.split(' ').filter(Boolean),
    canAcceptTasks: offered.split(' ').filter(Boolean),
    acceptTasks: taken
      .split(' ')
      .filter(Boolean)
      .map((task) => task.split('='))
      .map(([id, status]) => inHand(id!, Number(status), 0)),
  });

const meet = (id: string, more = {}) =>
  ThingManager.instance.setOf()!.add(createNetData(id, { [NET_ATT.net_type]: ThingType.THING_NPC, ...more }));
const signOver = (id: string) => ThingManager.instance.getThing(id)!.getData().getString(NET_ATT.net_title);

// Ann gives the quests and Bob takes them back, so offers show over Ann and active quests over
// Bob. State counts before type: in the second row the finished side quest beats the main quest
// under way. Within the same state and type the order of the quests decides, so "weekly=2 side=2"
// gives the sign of the repeatable one.
test.each([
  // Active quests, available quests, and the signs over Ann and Bob.
  ['a main quest comes before a side quest', 'main=2 side=2', 'main', 'main_jiequ', 'main_submit'],
  ['a finished quest comes before one under way', 'side=2 main=1', '', '', 'branch_submit'],
  ['a finished daily quest has a sign of its own', 'daily=2', '', '', 'repeat_submit'],
  ['of two finished side quests the first one counts', 'weekly=2 side=2', '', '', 'repeat_submit'],
  ['on offer, a main quest comes before a side quest', '', 'side main', 'main_jiequ', ''],
  ['on offer, the first side quest counts', '', 'side weekly', 'branch_jiequ', ''],
  ['on offer, an unknown quest is skipped', '', 'unknown weekly side', 'repeat_jiequ', ''],
  ['under way, a main quest comes before a side quest', 'side=1 main=1', '', '', 'main_ing'],
  ['under way, a daily quest has the sign of a side quest', 'daily=1', '', '', 'branch_ing'],
  ['a daily task has no sign', 'activity=2', 'activity', '', ''],
])('quest signs: %s', (_, taken, offered, ann, bob) => {
  // The NPCs must be there first, as `initTask` only updates the signs over those who are.
  for (const id of ['ann', 'bob']) meet(id);
  enter(taken, offered);
  const picture = (name: string) => (name ? `task_${name}.png` : '');
  expect(['ann', 'bob'].map(signOver)).toEqual([picture(ann), picture(bob)]);
});

test('an NPC with a fixed sign keeps it, also with quests', () => {
  meet('ann', { [NET_ATT.net_NPCType]: '1', [NET_ATT.net_title]: 'own.png' });
  enter('', 'main');
  expect(signOver('ann')).toBe('own.png');
});

test('an NPC who appears gets a sign, and only changed signs are set', () => {
  enter('', 'main');
  const ann = meet('ann')!;
  const changes = vi.spyOn(ann, 'updateAttValue');
  const others = { list: [] };
  // The first message sets the sign. The second finds the same picture and must not set it again.
  for (let i = 0; i < 2; i++) EventCenter.instance.emit(MsgId.S2C_17, 0, others as never);
  expect([signOver('ann'), changes.mock.calls.length]).toEqual(['task_main_jiequ.png', 1]);
});

test('reports each step of a quest, from its offer to its reward', () => {
  const events = ['TASK_ADD_ACCEPT', 'TASK_ADD', 'TASK_CHANGE', 'TASK_REMOVE', 'TASK_COMPLETE'] as const;
  // Writes events into the same log as texts, so their order relative to each other is checked,
  // too.
  const ends = events.map((event) => EventCenter.instance.on(event, () => log.push(event)));
  setTable(DataFileName.Task, [quest('main', MAIN, { finishResult: ['gold'], finishResultPars: [['5']] })]);
  const say = messages.deliver.bind(messages);
  enter('');
  expect(told()).toEqual(['TASK_CHANGE']);
  say(MsgId.S2C_428, { str: 'main' });
  say(MsgId.S2C_421, { strValue: 'main', intValue: 1, strValue2: '' });
  // Accepting the quest has also taken it off the list of available ones.
  expect([TaskManager.getTaskStatus('main'), TaskManager.getAcceptableMainTask()]).toEqual([1, null]);
  // The first message raises the count from 0 to 2, which gives an event and a text. The second
  // changes neither status nor count and must stay silent.
  for (let i = 0; i < 2; i++) say(MsgId.S2C_423, inHand('main', 1, 2));
  say(MsgId.S2C_423, inHand('main', 2, 3));
  say(MsgId.S2C_422, { id: 'main', strs: [] });
  // The second message only reports that the quest is done.
  say(MsgId.S2C_422, { id: 'main', strs: [] });
  expect(told()).toEqual([
    'TASK_ADD_ACCEPT',
    'TASK_ADD',
    'TASK_CHANGE',
    'main: 2/3',
    'TASK_CHANGE',
    'Go to Bob',
    'TASK_REMOVE',
    'TASK_COMPLETE',
    'TASK_COMPLETE',
  ]);
  expect([TaskManager.getTaskStatus('main'), TaskManager.getInstance().mainTask]).toEqual([3, null]);
  // Without this, the listeners would go on writing event names into the log of later tests.
  for (const end of ends) end();
});

// `initTask` keeps an active quest that isn't in the table with an empty `config`, so it has no
// type and can't become the main quest. `addTask` stores nothing for such an id.
test("ignores quests that aren't in the table", () => {
  enter('unknown=1', 'strange', 'gone');
  for (const id of ['unknown', 'new']) messages.deliver(MsgId.S2C_421, { strValue: id, intValue: 1, strValue2: '' });
  expect([TaskManager.getMainTask(), TaskManager.hasTask('new')]).toEqual([null, false]);
  expect([TaskManager.getLastFinishMainTaskCfg(), TaskManager.getAcceptableBranchTask()]).toEqual([null, null]);
});

// Status 1 leads to the quest's `docmd`. Status 2 leads to the NPC who takes it back, because
// `commitcmd` is empty.
test.each([
  ['main=1', 'work main'],
  ['main=2', 'npc bob'],
])('the command for the next step of %s', (taken, way) => {
  enter(taken);
  TaskManager.doTaskAction(TaskManager.getMainTask());
  expect(told()).toEqual([way]);
});

// "committask" isn't run as a command but sends the request. As no answer arrives, the second tap
// finds it still open.
test('two taps hand in a quest without an NPC only once', () => {
  enter('spot=2');
  for (let i = 0; i < 2; i++) TaskManager.doTaskAction(TaskManager.getMainTask());
  expect(told()).toEqual(['422 {"str":"spot"}']);
});

test('an available quest leads to the NPC who offers it', () => {
  enter('', 'side');
  TaskManager.doTaskAction(TaskManager.getAcceptableBranchTask());
  expect(told()).toEqual(['npc ann']);
});

/**
 * Finishes the main quest and returns what follows the progress text, which `slice` drops. Needs
 * `enter('main=1')` before each call: without a change of the count there is no text, and the
 * slice would drop the command instead.
 */
const complete = () => {
  messages.deliver(MsgId.S2C_423, inHand('main', 2, 3));
  return told().slice(1);
};

test('the character goes on with the main quest until the player steers', () => {
  const manager = TaskManager.getInstance();
  enter('main=1');
  expect(complete()).toEqual([]);
  enter('main=1');
  manager.autoStatus = true;
  expect(complete()).toEqual(['npc bob']);
  enter('main=1');
  // Clears `autoStatus`, and also stops the wait that `enter` has just started.
  control.takeOver();
  expect(complete()).toEqual([]);
});

// Bob is on m2. From `Const.AUTO_TASK_LV` on, `checkTaskForceAuto` must find his map to be the
// current one, so the same step succeeds only after the change of map.
test('at higher levels, the character only goes on to an NPC on the same map', () => {
  const manager = TaskManager.getInstance();
  GlobalData.playerData.level = 15;
  manager.autoStatus = true;
  enter('main=1');
  expect(complete()).toEqual([]);
  GlobalData.playerData.curMapId = 'm2';
  enter('main=1');
  expect(complete()).toEqual(['npc bob']);
});

test('the next step waits until nothing keeps the character from it', () => {
  const manager = TaskManager.getInstance();
  const sheet = vi.spyOn(LayerManager, 'instance', 'get').mockReturnValue({
    isOpened: (name: string) => name === DialogName.TaskNpcDlg,
  } as never);
  enter('main=1');
  manager.autoStatus = true;
  expect(complete()).toEqual([]);
  sheet.mockRestore();
  // Set before any time passes: with the dialog closed, the next check would otherwise let the
  // character go.
  player.setAttValue(NET_ATT.net_disable_move, 1);
  passSeconds(1);
  expect(told()).toEqual([]);
  player.setAttValue(NET_ATT.net_disable_move, 0);
  passSeconds(1);
  expect(told()).toEqual(['npc bob']);
});

// `autoStatus` is set after `enter`, so `enter` starts no timer and the command can only come from
// the revival. Checks run every 0.2 seconds, so 0.5 are enough. The step that begins ends the
// waiting, so the next five seconds bring no second command.
test('a character who was defeated on the way goes on after reviving', () => {
  const manager = TaskManager.getInstance();
  enter('main=1');
  manager.autoStatus = true;
  EventCenter.instance.emit(EventType.THING_RELIVE, player.id);
  passSeconds(0.5);
  expect(told()).toEqual(['work main']);
  passSeconds(5);
  expect(told()).toEqual([]);
});
