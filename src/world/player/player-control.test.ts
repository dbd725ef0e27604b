/*
 * Plays through walks of the player's character in a small test world: over several maps, to NPCs,
 * behind a leader, and across lost connections and corrections by the server. Gate requests are
 * mocked, so a test takes the server's part itself: it moves the character on with `goTo`, or
 * refuses him through the callback of the request. Commands, toasts and talks to NPCs are written
 * to one shared `log`, and changes of the automatic action to `states`. Time advances through
 * `passSeconds`, so the waits have to be long enough for the distances walked.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CmdUtils, type Command, commands } from '../../core/cmd-utils';
import { ThingType } from '../../core/constants/codes';
import { AUTO_STATE } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { waitForFiles } from '../../engine/testing/files';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import { MapManager } from '../maps/map-manager';
import { mapRequests } from '../maps/map-requests';
import { worldServices } from '../services';
import { createNetData, passSeconds } from '../things/testing';
import { PlayerControl } from './player-control';
import { findRoute } from './route';
import { enterWorld, goTo, OWN_ID, setMaps } from './testing';
import type { ThingPlayer } from './thing-player';

let player: ThingPlayer;
let control: PlayerControl;
const log: string[] = [];
/**
 * Returns the entries since the last call and empties the log, so a second call in a row gives an
 * empty list.
 */
const told = () => log.splice(0);
commands.add('note', ([what]: [string]) => log.push(what));
const note = (what: string): Command => ['note', what];

/**
 * Requests go nowhere, so the character waits at a gate until the test acts. The third argument of
 * a request is the callback with which tests refuse him.
 */
const transfer = vi.spyOn(mapRequests, 'transfer').mockReturnValue();
vi.spyOn(MyLog, 'error').mockReturnValue();
vi.spyOn(MsgManager, 'showText').mockImplementation((text) => log.push(text));
vi.spyOn(worldServices, 'checkNpcTask').mockImplementation((id) => log.push(`talks to ${id}`));

/**
 * Turns the numbers of `AUTO_STATE` back into names, so that expected lists can be read.
 */
const stateNames = new Map<number, string>(Object.entries(AUTO_STATE).map(([name, state]) => [state, name]));
const states: string[] = [];
EventCenter.instance.on(EventType.GUAJI_XUNLU, (state) => states.push(stateNames.get(state)!));

beforeEach(async () => {
  setMaps('m1', 'm2', 'm3', 'm4');
  ({ player, control } = await enterWorld());
  transfer.mockClear();
  // Entering the world may already have logged messages or changed the state, so both lists are
  // emptied after it.
  told();
  states.length = 0;
});

/**
 * Called without its class here, so the static method must not rely on `this`.
 */
const { startAutoMoveToMap: go } = PlayerControl;
const { move_to_pos } = AUTOMOVE_TYPE;

test('the route uses the first gate that is found, and isn’t always the shortest', () => {
  const roads: Record<string, string[]> = { a: ['b', 'c'], b: ['d'], c: ['a', 'd'], d: ['c'] };
  const route = (to: string) => findRoute('a', to, (map) => roads[map]);
  // Routes are listed from the destination back, because the walk takes the next map from the end:
  // ['d', 'c'] leads to c first, then to d. An unreachable map gives an empty list.
  expect([route('d'), route('b'), route('e')]).toEqual([['d', 'c'], ['b'], []]);
});

test('the character walks from gate to gate to another map, and runs his command at the destination', async () => {
  expect(go('m3', 4, 4, move_to_pos, note('there'))).toBe(true);
  expect(control.getAutoMoveCmd()).toEqual({ cmd: 'goto', pars: ['m3', 4, 4] });
  passSeconds(1.3);
  expect(transfer).toHaveBeenLastCalledWith('m1', 'm2', expect.anything());
  await goTo('m2', 8, 5);
  passSeconds(0.4);
  expect(transfer).toHaveBeenLastCalledWith('m2', 'm3', expect.anything());
  await goTo('m3', 2, 4);
  // He is on the right map but not yet on cell (4, 4), so the command still has to wait.
  expect(told()).toEqual([]);
  passSeconds(0.4);
  expect([player.getLogicPos(), told(), control.getAutoMoveCmd()]).toEqual([{ x: 4, y: 4 }, ['there'], undefined]);
  // `crossMove` appears once for each map entered on the way, m2 and m3. The last `autoMoveEnd`
  // comes from the arrival, which also clears the destination.
  expect(states).toEqual(['autoMoveEnd', 'autoMove', 'crossMove', 'crossMove', 'autoMoveEnd']);
});

test('a gate that refuses the character doesn’t stop him if he has another destination by then', () => {
  go('m3', 4, 4);
  passSeconds(1.3);
  go('m1', 9, 9, move_to_pos, note('there'));
  // Refuses the request of the first walk. The new order has already cleared the gate timer, so
  // the refusal finds nothing to stop.
  transfer.mock.lastCall![2]();
  passSeconds(2);
  expect(told()).toEqual(['there']);
});

test('commands accept map ids that are numbers', () => {
  setMaps('m1', '6021');
  CmdUtils.doCmdOption(['goto', '6021', 4, 4]);
  passSeconds(1.3);
  expect(transfer).toHaveBeenLastCalledWith('m1', '6021', expect.anything());
});

function refuse(): void {
  passSeconds(1.3);
  transfer.mock.lastCall![2]();
  // The loop at the gate needs a moment to notice that the request is no longer pending, and ends
  // the walk then.
  passSeconds(0.1);
}

test.each([
  ['while the gate opens', () => go('m3', 4, 4, move_to_pos, note('there')), () => goTo('m2', 8, 5)],
  [
    'between the maps',
    () => MapManager.getInstance().change.begin({ mapId: 'm2', x: 8, y: 5 }),
    async () => {
      go('m3', 4, 4, move_to_pos, note('there'));
      await waitForFiles();
      passSeconds(0.3);
    },
  ],
])('a walk that is ordered %s begins on arrival', async (_, before, after) => {
  // The first walk brings him to the gate of m1. Its command must not run later: the final log
  // holds 'there' without 'old'.
  go('m2', 9, 9, move_to_pos, note('old'));
  passSeconds(1.3);
  before();
  await after();
  passSeconds(1.3);
  expect(transfer).toHaveBeenLastCalledWith('m2', 'm3', expect.anything());
  await goTo('m3', 2, 4);
  passSeconds(1);
  expect(told()).toEqual(['there']);
});

test.each<[string, () => void | Promise<void>]>([
  ['no way leads to the map', () => void go('m9', 4, 4, move_to_pos, note('lost'))],
  ['the gate refuses the character', refuse],
  ['the server sends the character to another map', () => goTo('m4', 5, 5)],
  ['the server moves the character on the same map', () => goTo('m1', 5, 9)],
  ['the character dies', () => player.notifyDead()],
  ['the character is stopped', () => player.notifyStopMove()],
])('the walk ends when %s', async (_, happens) => {
  go('m3', 4, 4, move_to_pos, note('lost'));
  await happens();
  // Discards messages from the event itself, such as the toast for a map without a route. What is
  // logged from here on would come from a walk that wrongly goes on.
  told();
  passSeconds(2);
  // Entering m2, a map on the old route, would set him walking again if the route had survived.
  await goTo('m2', 5, 5);
  passSeconds(1);
  expect([states.at(-1), control.getAutoMoveCmd(), told(), player.isMoving()]).toEqual([
    'autoMoveEnd',
    undefined,
    [],
    false,
  ]);
});

test('a character who was moved on his map doesn’t return to his hunting ground', async () => {
  control.GuajiDian = { x: 90, y: 90 };
  await goTo('m1', 5, 9);
  expect(control.GuajiDian).toBeUndefined();
});

test('sending the character to the same cell again only replaces his command, but not for a cell on another map', () => {
  go('m1', 9, 9, move_to_pos, note('first'));
  passSeconds(0.5);
  const emitted = states.length;
  // The result is `undefined` because he doesn't set out anew. The unchanged number of states
  // shows that the running walk wasn't restarted either.
  expect(go('m1', 9, 9, move_to_pos, note('second'))).toBeUndefined();
  expect(states.length).toBe(emitted);
  passSeconds(2);
  expect(told()).toEqual(['second']);
  // The next order names the same cell (5, 5) on another map, so a comparison of coordinates alone
  // would take it for the same goal.
  go('m1', 5, 5);
  passSeconds(0.5);
  expect(go('m2', 5, 5)).toBe(true);
});

test.each([
  ['followTargetId', 'leader', 'Cannot control movement while following'],
  ['isFubenAutoGo', true, 'Cannot operate while auto-battling!'],
])('the character can’t be sent anywhere while %s is set', (field, value, toast) => {
  Object.assign(GlobalData.playerData, { [field]: value });
  expect([go('m1', 9, 9), told()]).toEqual([undefined, [toast]]);
  passSeconds(1);
  expect(player.isMoving()).toBe(false);
});

/**
 * Adds an entity to the character's world as if the server had sent it. `more` is spread last, so
 * it can also override type and position.
 */
const stand = (id: string, type: number, x: number, y: number, more = {}) =>
  player.home.add(createNetData(id, { [NET_ATT.net_type]: type, [NET_ATT.net_x]: x, [NET_ATT.net_y]: y, ...more }))!;

test('sending the character to where he hunts already doesn’t interrupt his cast', () => {
  const { playerData } = GlobalData;
  const { x, y } = player.getLogicPos();
  Object.assign(playerData, { isAutoFighting: true, targetId: 'prey' });
  // Two cells away still counts as his hunting ground, so battle and target stay. Four cells away
  // doesn't, and the walk there ends both.
  CmdUtils.doCmdOption(['killmonster', 'm1', x + 2, y]);
  expect([playerData.isAutoFighting, playerData.targetId]).toEqual([true, 'prey']);
  CmdUtils.doCmdOption(['killmonster', 'm1', x + 4, y]);
  expect([playerData.isAutoFighting, playerData.targetId]).toEqual([false, null]);
});

test('after a tap, the character walks to an NPC and talks to him, and other entities become his target', () => {
  setTable(DataFileName.Npc, [{ id: 'N1', name: 'Smith', mapId: 'm1', initX: 8, initY: 5, resId: 'smith' }]);
  stand('N1', ThingType.THING_NPC, 8, 5);
  CmdUtils.doCmdOption(['npc', 'N1']);
  passSeconds(1);
  // He stops two cells before the NPC at (8, 5), and the NPC doesn't become his target.
  expect([player.getLogicPos(), told(), GlobalData.playerData.targetId]).toEqual([
    { x: 6, y: 5 },
    ['talks to N1'],
    null,
  ]);

  const targets = vi.fn();
  const end = EventCenter.instance.on(EventType.VIEW_TARGET_CHANGE, targets);
  // The boar gets monster type 1 and the hare 0. Both can be targets, but the event carries an id
  // just for the boar.
  const [boar, hare] = ['boar', 'hare'].map((id, i) =>
    stand(id, ThingType.THING_MONSTER, 9, 9, { [NET_ATT.net_monster_type]: 1 - i }),
  );
  control.doThingClick(boar as never);
  expect([GlobalData.playerData.targetId, targets.mock.lastCall]).toEqual(['boar', [{ targetId: 'boar' }]]);
  messages.deliver(MsgId.S2C_28, { str: 'boar' });
  expect([GlobalData.playerData.targetId, targets.mock.lastCall]).toEqual([null, []]);
  control.doThingClick(hare as never);
  expect([GlobalData.playerData.targetId, targets.mock.lastCall]).toEqual(['hare', []]);
  player.home.remove('hare');
  end();
});

test('the character follows his leader at a distance', () => {
  const leader = stand('leader', ThingType.THING_USER, 8, 5);
  GlobalData.playerData.followTargetId = 'leader';
  passSeconds(1);
  // The leader is 3 cells away, and following starts only beyond 3, so he hasn't moved.
  expect(player.getLogicPos()).toEqual({ x: 5, y: 5 });
  (leader as ThingPlayer).setLogicPos(14, 5);
  passSeconds(4);
  const { x } = player.getLogicPos();
  // With the leader at 14, these columns are 3 and 2 cells away. At neither distance does he set
  // out again.
  expect([x >= 11 && x <= 12, player.isMoving()]).toEqual([true, false]);
});

const cut = () => EventCenter.instance.emit(EventType.SOCKET_CONNECT_ERROR);
/** Ends a lost connection. The first message from the server is then the position of the character. */
async function reconnect(mapId: string, x: number, y: number): Promise<void> {
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  MapManager.getInstance().change.handlePosition({ mapId, x, y });
  await waitForFiles();
  passSeconds(0.3);
}

test('a lost connection stops the character, and after the reconnect he resumes his walk with its command', async () => {
  const send = vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  go('m1', 9, 6, move_to_pos, note('there'));
  passSeconds(0.5);
  cut();
  passSeconds(1);
  const place = player.node.position.clone();
  // A second error during the same outage must not lose the walk that is to be resumed.
  cut();
  const told14 = () => send.mock.calls.filter(([id]) => id === MsgId.C2S_14).length;
  const before = told14();
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  MapManager.getInstance().change.handlePosition({ mapId: 'm1', x: 6, y: 5 });
  // The server names column 6 while he stands in column 7. He keeps his place to the pixel and
  // reports it with one `C2S_14`, instead of jumping back.
  expect([player.node.position.equals(place), player.getLogicPos().x, told14() - before]).toEqual([true, 7, 1]);
  passSeconds(2);
  expect([player.getLogicPos().x, told()]).toEqual([9, ['there']]);
});

test.each([
  ['has let him through', 'm2', 8, 'm2', 'm3'],
  ['has got no request', 'm1', 9, 'm1', 'm2'],
])(
  'after losing the connection at a gate that %s, the character continues from his position on the server',
  async (_, mapId, x, from, to) => {
    go('m3', 4, 4, move_to_pos, note('there'));
    passSeconds(1.3);
    cut();
    // Forgets the request from before the outage, so that the last call checked below was made
    // after the reconnect.
    transfer.mockClear();
    await reconnect(mapId, x, 5);
    passSeconds(0.5);
    expect([MapManager.getInstance().CurMapId, transfer.mock.lastCall]).toEqual([mapId, [from, to, expect.anything()]]);
    await goTo(to, 2, 4);
    // In the second case he has only reached m2, on the way to m3, so his command isn't due yet.
    if (to === 'm2') return;
    passSeconds(0.6);
    expect(told()).toEqual(['there']);
  },
);

test('a character whose destination was a gate doesn’t return to it after a reconnect', async () => {
  go('m1', 9, 5, move_to_pos, note('there'));
  passSeconds(1.3);
  cut();
  await reconnect('m2', 2, 4);
  passSeconds(1);
  // The server has already let him through to m2. Walking back to (9, 5) on m1 would be pointless,
  // so he stays and just runs the command.
  expect([player.getLogicPos(), told()]).toEqual([{ x: 2, y: 4 }, ['there']]);
});

test('the character stands still until the travel scene closes', async () => {
  const isOpened = vi.fn(() => true);
  LayerManager.instance = { isOpened } as never;
  go('m2', 7, 4);
  passSeconds(1.3);
  await goTo('m2', 2, 4);
  passSeconds(1);
  expect([player.getLogicPos(), player.isMoving()]).toEqual([{ x: 2, y: 4 }, false]);
  isOpened.mockReturnValue(false);
  EventCenter.instance.emit(EventType.CLOSE_DIALOG, 'TransferSceneDlg');
  passSeconds(2);
  expect(player.getLogicPos()).toEqual({ x: 7, y: 4 });
  // The tests share this instance, so the stub has to go.
  LayerManager.instance = undefined;
});

test.each([true, false])(
  'a character who arrives on a gate while the joystick is held walks off it (after a travel scene: %s)',
  async (hasTravelled) => {
    LayerManager.instance = { isOpened: () => hasTravelled } as never;
    player.touchMoveByOffsetPos({ x: 1, y: 0 });
    passSeconds(2);
    await goTo('m2', 9, 5);
    passSeconds(0.5);
    // The cell (9, 5) on m2 is a gate too. Arriving on it must not send a request, or 'm2' would
    // follow in this list.
    expect(transfer.mock.calls.map(([from]) => from)).toEqual(['m1']);
    LayerManager.instance = undefined;
  },
);

test('after a correction by the server the character continues his walk, and the view follows smoothly', () => {
  go('m1', 15, 5);
  passSeconds(1);
  const { camera } = player.home.scene;
  const middle = () => camera.view.x + camera.view.width / 2;
  const before = middle();
  messages.deliver(MsgId.S2C_19, { id: OWN_ID, x: 6, y: 5 });
  passSeconds(0.05);
  expect(middle()).toBeLessThan(before);
  // After 0.05 of the 0.2 seconds of the glide, `cubicOut` leaves about 0.75³ = 42% of the offset,
  // so the view is between its old place and the character.
  expect(middle()).toBeGreaterThan(player.node.x + 20);
  passSeconds(3);
  expect([player.getLogicPos().x, middle() - player.node.x]).toEqual([15, expect.closeTo(0, 0)]);
  expect(MapManager.getInstance().CurMapId).toBe('m1');
});

test('a dead character stays down when the server corrects his position', () => {
  player.notifyDead();
  passSeconds(0.1);
  // Watches from here, after the dying animation has begun, so that any recorded action would be
  // due to the correction.
  const act = vi.spyOn(player.spineComp, 'playAction');
  messages.deliver(MsgId.S2C_19, { id: OWN_ID, x: 6, y: 5 });
  passSeconds(0.1);
  expect([player.getLogicPos(), act.mock.calls]).toEqual([{ x: 6, y: 5 }, []]);
});
