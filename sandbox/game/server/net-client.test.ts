/*
 * Connects the real client to a real server in the same process and checks what arrives on either
 * side. Each test gets a new connection, and most call enter to log in and choose a character
 * before they send requests or let the server push messages. The server, its handlers and the
 * client's global data outlive a single test, so tests that add handlers use different message
 * numbers.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import '../../../src/core/feature';
import '../../../src/net/feature';
import '../../../src/ui/feature';
import { EventCenter, type EventKey } from '../../../src/core/events/event-center';
import { EventType } from '../../../src/core/events/event-type';
import { GlobalConfig } from '../../../src/core/global-config';
import { MyLog } from '../../../src/core/my-log';
import { GlobalData } from '../../../src/core/record/global-data';
import { NET_ATT } from '../../../src/core/record/net-att';
import { DataFileName } from '../../../src/core/tables/data-file-name';
import { setTable } from '../../../src/core/tables/testing';
import { SvrTimeUtils } from '../../../src/core/time/svr-time-utils';
import { gameState } from '../../../src/engine/game-state';
import { loadScene } from '../../../src/engine/scenes';
import { runSeconds } from '../../../src/engine/testing/finger';
import { MsgId, type RequestBody, type RequestId } from '../../../src/net/message-proto';
import { messages } from '../../../src/net/messages';
import { NetClient } from '../../../src/net/net-client';
import { netServices } from '../../../src/net/services';
import { MsgManager } from '../../../src/ui/messages/msg-manager';
import { startServer } from '../../server.ts';
import { issueToken } from '../login/accounts.ts';
import { on } from './handlers.ts';
import { players } from './player.ts';
import { refuse } from './refusals.ts';

const events = EventCenter.instance;
let server: Awaited<ReturnType<typeof startServer>>;
let account: RequestBody<1>;

beforeAll(async () => {
  // Node's ws package stands in for the browser's WebSocket, and must be in place before the first
  // connect.
  vi.stubGlobal('WebSocket', WebSocket);
  // Port 0 lets the system pick a free port, which beforeEach reads from the server.
  server = await startServer({ port: 0, client: false });
});
afterAll(() => server.close());

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  account = { accountId: 'ava', token: issueToken('ava') };
  expect(await NetClient.connect(`ws://localhost:${server.port}/game/1`)).toBe(true);
});
afterEach(() => {
  NetClient.destroyInstance();
  vi.restoreAllMocks();
});

/**
 * Resolves to the arguments of the callback, body first and then code. A refusal resolves too,
 * with an undefined body.
 */
const ask = <N extends RequestId>(id: N, body?: RequestBody<N>) =>
  new Promise<unknown[]>((answer) => NetClient.sendMsgCallBack(id, body, (...reply) => answer(reply)));

/**
 * Waits for the next event of this kind only, then removes its listener. An event that was emitted
 * before the call is missed.
 */
const happens = (key: EventKey) =>
  new Promise<unknown[]>((done) => {
    const end = events.on(key, (...args) => {
      end();
      done(args);
    });
  });

/** Enters the game, and waits for all that the server sends meanwhile. */
async function enter() {
  const [body] = await ask(MsgId.C2S_1, account);
  const [{ id }] = (body as { players: { id: string }[] }).players as [{ id: string }];
  // Both waits start together, because S2C_4 could otherwise arrive before anyone listens for it.
  await Promise.all([ask(MsgId.C2S_3, { str: id }), happens(MsgId.S2C_4)]);
  // The newest connection is the last one in `players`.
  return [...players].at(-1)!;
}

test('client and server talk', async () => {
  // Sets the client's clock far back, so that the next check passes only if the server's time has
  // arrived.
  SvrTimeUtils.setServerTime(0);
  const player = await enter();
  expect(SvrTimeUtils.svrCurTime).toBeGreaterThan(Date.now() - 1000);
  expect(GlobalData.playerData).toMatchObject({ id: player.role.id, name: 'Ava', money: 12500, bagNum: 60 });

  on(MsgId.C2S_40, (_, { strValue }) => ({ strValue, intValue: 7 }));
  expect(await ask(MsgId.C2S_40, { strValue: 'ore' })).toMatchObject([{ strValue: 'ore', intValue: 7 }, 0]);
  expect(await ask(MsgId.C2S_1474)).toEqual([undefined, 0]);

  // The push has to cross the socket, so listening for it in the next statement is early enough.
  player.push(MsgId.S2C_15, { attrs: [{ key: `${NET_ATT.net_money}`, value: '99' }] });
  await happens(MsgId.S2C_15);
  expect(GlobalData.playerData.money).toBe(99);
  expect(gameState.get('net')!()).toMatchObject({
    open: true,
    kuaFu: false,
    last: expect.arrayContaining([
      'C2S_40 (unused)',
      'S2C_40: 0 (unused)',
      expect.stringMatching(/^S2C_15: 0 \(money /),
    ]),
  });
});

// The handler pushes before it returns, so the push overtakes the answer to the second request. It
// has the same number as the answers but reaches no callback, and each callback gets only the
// answer to its own request.
test('each message goes to the managers, the callback of the request, the listeners, and on as an event', async () => {
  await enter();
  on(MsgId.C2S_500, (player, { str }) => {
    if (str === '1') player.pushAny(MsgId.S2C_500, { str: 'push' });
    return { str: `answer ${str}` };
  });
  const log: string[] = [];
  const note = (who: string, body?: { str: string }): void => {
    log.push(`${who}: ${body?.str}`);
  };
  messages.add(MsgId.S2C_500, 'test', (body) => note('manager', body));
  const ends = [
    events.on(MsgId.S2C_500, (_code, body) => note('listener', body)),
    // Simulated players may be chatting meanwhile.
    events.on(EventType.RECEIVE_MSG, (id) => id === MsgId.S2C_500 && log.push(`RECEIVE_MSG ${id}`)),
  ];
  // Extra arguments of sendMsgCallBack come before the body in the callback, here 'first tab' as
  // `tab`.
  NetClient.sendMsgCallBack(MsgId.C2S_500, { str: '0' }, (tab, body) => note(tab, body), 'first tab');
  await new Promise<void>((done) =>
    NetClient.sendMsgCallBack(MsgId.C2S_500, { str: '1' }, (body, code) => {
      note(`second tab, code ${code}`, body);
      // The callback runs before the listeners of the same message. Finishing in a microtask lets
      // them write to the log before they are removed.
      queueMicrotask(done);
    }),
  );
  for (const end of ends) end();
  expect(log).toEqual([
    'manager: answer 0',
    'first tab: answer 0',
    'listener: answer 0',
    'RECEIVE_MSG 500',
    'manager: push',
    'listener: push',
    'RECEIVE_MSG 500',
    'manager: answer 1',
    'second tab, code 0: answer 1',
    'listener: answer 1',
    'RECEIVE_MSG 500',
  ]);
});

test('a refusal reaches no manager, and is shown once unless the screen shows it itself', async () => {
  const player = await enter();
  const say = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  const manager = vi.fn();
  setTable(DataFileName.ErrorData, [
    { id: '7', desc: 'Not enough of %s' },
    { id: '10003', desc: 'Not yours' },
  ]);
  messages.add(MsgId.S2C_194, 'test', manager);
  // runHandler turns the refusal into an answer with code 7 and no body.
  on(MsgId.C2S_194, () => refuse(7));

  expect(await ask(MsgId.C2S_194, { str: 'room' })).toEqual([undefined, 7]);
  expect(await ask(MsgId.C2S_27, { str: 'nobody' })).toEqual([undefined, 10003]);
  player.push(MsgId.S2C_20, { code: 7, pars: ['<b>'] });
  await happens(MsgId.S2C_20);
  expect(manager).not.toHaveBeenCalled();
  // The refusal of C2S_27 is missing here, since its text is left to the screen. The pushed S2C_20
  // fills %s with its parameter, escaped as HTML, while a refused request has no parameter and
  // keeps %s.
  expect(say.mock.calls).toEqual([['Not enough of %s'], ['Not enough of &lt;b&gt;']]);
});

test('an error in one receiver of a message does not stop the others', async () => {
  const player = await enter();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const fail = () => {
    throw new Error('on purpose');
  };
  const heard = vi.fn();
  messages.add(MsgId.S2C_39, 'test', fail);
  const ends = [events.on(MsgId.S2C_39, fail), events.on(MsgId.S2C_39, heard)];
  // With this callback, the manager and the first listener, the answer meets three receivers that
  // throw. `heard` is added after the failing listener, so it shows that the others still run.
  NetClient.sendMsgCallBack(MsgId.C2S_39, {}, fail);
  await happens(EventType.RECEIVE_MSG);
  // A message of an unknown number has no body.
  player.send(Uint8Array.of(39, 0, 0, 0, 0, 0, 0, 0, 0, 0, 255));
  await vi.waitFor(() => expect(heard).toHaveBeenCalledTimes(2));
  for (const end of ends) end();
  // The answer has an empty body, which decodes to default values. The second frame ends in a lone
  // 255, which is no valid protobuf body, so listeners get code -1 and no body.
  expect(heard.mock.calls).toEqual([
    [0, expect.objectContaining({ str: '' })],
    [-1, undefined],
  ]);
  expect(error).toHaveBeenCalledTimes(5);
});

// Both orders cut the connection. After 'kick' the client returns to the same character; after
// 'kick,forget' its attempt fails and it asks for a new login.
test.each([
  ['kick', true],
  ['kick,forget', false],
])('after "%s" the character comes back: %s', async (order, comesBack) => {
  await loadScene('main');
  events.emit(EventType.INIT_MANAGER);
  // Reconnecting takes the login data from here, and loginAnew is replaced so that the test can
  // count its calls.
  Object.assign(netServices, { account: () => account, loginAnew: vi.fn() });
  const { role } = await enter();
  GlobalConfig.IS_IN_GAME = true;
  // Spied on only after entering, so the connection made in beforeEach is not counted.
  const connect = vi.spyOn(NetClient, 'connect');
  const succeed = vi.fn();
  const end = events.on(EventType.SOCKET_RECONNECT_SUCCEED, succeed);

  const lost = happens(EventType.SOCKET_CONNECT_ERROR);
  NetClient.sendMsg(MsgId.C2S_9, { str: order });
  await lost;
  // Changes the money on the server while the client is cut off. The client can show 777 only if
  // it loads the character again.
  role.applyMessage(MsgId.S2C_11, { attrs: [{ key: NET_ATT.net_money, value: 777 }] });
  await vi.waitFor(() => {
    // Moves the engine's time on with each try, as the client's reconnecting depends on it.
    runSeconds(0.5);
    expect(comesBack ? GlobalData.playerData.money : vi.mocked(netServices.loginAnew).mock.calls.length).toBe(
      comesBack ? 777 : 1,
    );
  });
  end();
  // One attempt is made in both cases, but only 'kick' ends in a successful reconnect.
  expect(connect).toHaveBeenCalledOnce();
  expect(succeed).toHaveBeenCalledTimes(comesBack ? 1 : 0);
});
