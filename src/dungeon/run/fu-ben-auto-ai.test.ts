/*
 * Drives FuBenAutoAI with pushed boss states, taps and game events, while a fake server records
 * its requests and lets the test choose when each is answered. The calls that would move the
 * character are replaced, so a walk shows up only as a cell in goals. Game time passes only
 * through runSeconds, and answers need a flush to arrive, so most tests alternate the two. The
 * order matters: many cases check that an answer or a timer from an earlier walk no longer has an
 * effect.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FightControl } from '../../combat/casting/fight-control';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { UserConfigConst } from '../../core/user-config-const';
import { stage } from '../../engine/game';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import '../../ui/kit/icons-in-game';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PlayerControl } from '../../world/player/player-control';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { FuBenAutoAI } from './fu-ben-auto-ai';

const { instance: events } = EventCenter;
/**
 * The two values belong to different fields: SOLO goes into allocationType and LED into teamMode.
 */
const [SOLO, LED] = [3, 1];
let ai: FuBenAutoAI;
/** Cells to which the character was sent. */
const goals: number[][] = [];

beforeEach(async () => {
  for (const node of stage.nodes) node.destroy();
  goals.length = 0;
  // The value 1 equals FubenMap.HEROIC, so the switches can appear in f2 but not in f1.
  setTable(DataFileName.MapConfig, [
    { id: 'f1', special: 0 },
    { id: 'f2', special: 1 },
  ]);
  await server.open();
  // playerData is shared by all tests, so the flags that the walk and the following leave behind
  // are reset here.
  Object.assign(GlobalData.playerData, { id: 'me', curMapId: 'f2', isFubenAutoGo: false, followTargetId: null });
  SetManager.setGlobalConfig(UserConfigConst.dulangFuBenAuto, 0);
  const control = PlayerControl.getInstance();
  // Records the cell alone. Setting out twice for the same boss therefore gives two equal entries.
  vi.spyOn(control, 'startAutoMove').mockImplementation((_map, x, y) => void goals.push([x, y]));
  vi.spyOn(control, 'stopAutoMove').mockReturnValue();
  // Nothing is in sight by default, so a follower asks for the leader's position at every check.
  vi.spyOn(ThingManager.instance, 'getThing').mockReturnValue(undefined);
  ai = new FuBenAutoAI();
  stage.addChild(ai.node);
  runSeconds(0.1);
});

type Run = Body<'CopyMapMonster'>;
/** Returns the message about the bosses, with one digit for each: 1 is dead. */
const run = (bosses: string, terms: Partial<Run> = {}): Run => ({
  bossInfo: [...bosses].map((death, i) => ({ tId: `b${i}`, death: Number(death) })),
  leftime: 0,
  boxCount: 0,
  leaderId: 'maud',
  teamMode: 0,
  allocationType: SOLO,
  ...terms,
});
/**
 * setImmediate fires after the pending promise callbacks, so an answer has reached its handler
 * when this resolves.
 */
const flush = () => new Promise(setImmediate);
/** Answers the last request for the path to a boss. */
async function answerPath(it1: number): Promise<void> {
  // The first flush lets a request that was just made go out, and the second lets the walk start
  // from the answer.
  await flush();
  sentRequestsOf(MsgId.C2S_319).at(-1)!.answer({ it1, it2: 5 });
  await flush();
}
const wanted = () => sentRequestsOf(MsgId.C2S_319).map(({ body }) => body.str);
/**
 * Sets only the state that isDead() reads. The death and revival events have to be emitted
 * separately.
 */
const die = (isDead: boolean) => GlobalData.playerData.netData.setValue(NET_ATT.net_dead, isDead);
const revivals = () => sentRequestsOf(MsgId.C2S_22).length;

test('alone with partners, the character walks from boss to boss until the player switches that off', async () => {
  // The setting is 0 here, so this only shows the switch. The tap stores 1 and asks for the path
  // to b0.
  ai.refreshData(run('000'));
  await player.tap('btnAutoGo');
  await answerPath(10);
  // Passes the one-second retry, which is why the same cell is recorded twice.
  runSeconds(1.1);
  expect(goals).toEqual([
    [10, 5],
    [10, 5],
  ]);
  // With b0 dead, b1 is the first boss whose death is 0, so its path is requested next.
  ai.refreshData(run('100'));
  await answerPath(20);
  // The next boss dies before the character sets out again, so there is nothing to go back for.
  ai.refreshData(run('110'));
  // The kill of b1 cancelled the second start towards [20, 5], so this second adds no goal.
  runSeconds(1.1);
  await answerPath(30);
  await player.tap('btnAutoGo');
  // Switching off cancels the retry for b2 as well, which leaves [30, 5] in the list once.
  runSeconds(1.1);
  expect(wanted()).toEqual(['b0', 'b1', 'b2']);
  expect(goals.slice(2)).toEqual([
    [20, 5],
    [30, 5],
  ]);
  expect(GlobalData.playerData.isFubenAutoGo).toBe(false);
});

test('the setting is kept for the next run, and the automatic walk ends when all bosses are dead', async () => {
  SetManager.setGlobalConfig(UserConfigConst.dulangFuBenAuto, 1);
  // The setting is on, but no boss has death 0, so the walk does not start. With 011 it does,
  // because b0 is alive.
  ai.refreshData(run('111'));
  expect(GlobalData.playerData.isFubenAutoGo).toBe(false);
  ai.refreshData(run('011'));
  expect(GlobalData.playerData.isFubenAutoGo).toBe(true);
  await flush();
  const [asked] = sentRequestsOf(MsgId.C2S_319);
  // The request is still open at this point. Destroying the component raises the walk count, so
  // the late answer no longer matches and no goal is added.
  ai.destroy();
  asked!.answer({ it1: 10, it2: 5 });
  await flush();
  expect(goals).toEqual([]);
  expect(GlobalData.playerData.isFubenAutoGo).toBe(false);
});

test('the automatic walk needs auto-battle, and ends when the player fights by hand or changes maps', async () => {
  const { playerData } = GlobalData;
  playerData.isFubenAutoFight = false;
  ai.refreshData(run('00'));
  await player.tap('btnAutoGo');
  expect(playerData.isFubenAutoFight).toBe(true);
  // Fighting by hand switches the walk off and marks it as interrupted. Auto-battle then switches
  // it on again, and the last step interrupts it once more.
  for (const fights of [false, true, false]) {
    FightControl.getInstance().changeFubenAutoFight(fights);
    expect(playerData.isFubenAutoGo).toBe(fights);
  }
  // The tap clears the interruption before it switches the walk on. Otherwise the change to
  // auto-battle that follows would count as a resumption and switch the walk off again.
  await player.tap('btnAutoGo');
  expect(playerData.isFubenAutoGo).toBe(true);
  events.emit(EventType.MAP_WILL_CHANGE, 'f2');
  expect(playerData.isFubenAutoGo).toBe(false);
});

test('a dead character revives automatically once, and then walks on', async () => {
  SetManager.setGlobalConfig(UserConfigConst.dulangFuBenAuto, 1);
  ai.refreshData(run('00'));
  await answerPath(10);
  // The death of somebody else must not start the player's revival.
  events.emit(EventType.THING_DEAD, 'maud', '');
  die(true);
  events.emit(EventType.THING_DEAD, 'me', '');
  // The revival is due after 3 seconds, so at 2.9 no request may have been sent.
  runSeconds(2.9);
  // The partners have gone on without the player.
  ai.refreshData(run('10'));
  await flush();
  expect(revivals()).toBe(0);
  // Runs far beyond the delay to show that the revival is requested once and not repeated.
  runSeconds(5);
  await flush();
  expect(sentRequestsOf(MsgId.C2S_22).map(({ body }) => body.type)).toEqual([1]);
  expect(goals).toHaveLength(1);
  die(false);
  events.emit(EventType.THING_RELIVE, 'me');
  // The walk resumes one second after the revival: at 0.9 only the old path request exists, and at
  // 1.1 there is a second one.
  runSeconds(0.9);
  await flush();
  expect(wanted()).toHaveLength(1);
  runSeconds(0.2);
  await flush();
  expect(wanted()).toHaveLength(2);
});

test('a follower who has lost sight of the leader requests his position, until the leader has left', async () => {
  const error = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  // An it3 of 0 means that the leader has left, and the cell is then ignored.
  const tellPlace = async (it1: number, it3: number) => {
    await flush();
    sentRequestsOf(MsgId.C2S_342).at(-1)!.answer({ it1, it2: 5, it3 });
    await flush();
  };
  ai.refreshData(run('00', { allocationType: 0, teamMode: LED }));
  await player.tap('btnFollow');
  await tellPlace(10, 1);
  expect(GlobalData.playerData.followTargetId).toBe('maud');
  // While the leader is in sight the checks go on each second but send nothing.
  const sight = vi.mocked(ThingManager.instance.getThing).mockReturnValue({} as Thing);
  runSeconds(3);
  expect(sentRequestsOf(MsgId.C2S_342)).toHaveLength(1);
  sight.mockReturnValue(undefined);
  runSeconds(1.1);
  await tellPlace(20, 1);
  runSeconds(1);
  // This request came from the timer and not from a tap, so following ends without an error text.
  // The tap below gets the text for the same answer.
  await tellPlace(0, 0);
  expect(goals).toEqual([
    [10, 5],
    [20, 5],
  ]);
  expect(GlobalData.playerData.followTargetId).toBeNull();
  expect(error).not.toHaveBeenCalled();
  await player.tap('btnFollow');
  await tellPlace(0, 0);
  expect(error).toHaveBeenCalledWith('Follow failed - leader has left the instance');
});

// Rows without a switch each fail one condition: f1 is not heroic, a leader can't follow himself,
// and default mode is neither solo nor led.
test.each([
  ['alone with partners', 'f2', {}, 'btnAutoGo'],
  ['in a normal dungeon', 'f1', {}, undefined],
  ['in leader mode', 'f2', { allocationType: 0, teamMode: LED }, 'btnFollow'],
  ['as the leader', 'f2', { allocationType: 0, teamMode: LED, leaderId: 'me' }, undefined],
  ['in default mode', 'f2', { allocationType: 0 }, undefined],
])('%s, the right switch is shown', (_, curMapId, terms, shown) => {
  GlobalData.playerData.curMapId = curMapId;
  ai.refreshData(run('0', terms));
  expect(['btnAutoGo', 'btnFollow'].find((name) => stage.find(name)?.isShown)).toBe(shown);
});
