/*
 * Feeds encoded requests straight into handleFrame and reads the frames that the player sends
 * back, so login rules, error codes and the order of answers are tested without a socket. The
 * imports of the login and the connection commands are there for their effect on loading. Handlers
 * and accounts are shared by the tests, while each call of connect makes a new player.
 */
import { expect, test, vi } from 'vitest';
import { type AnswerFrame, HEARTBEAT_NUMBER, readAnswer, writeRequest } from '../../../src/net/frames';
import { MsgId, type RequestBody, type RequestId } from '../../../src/net/message-proto';
import { ProtoUtil } from '../../../src/net/proto-util';
import { accounts, issueToken, rolesOf } from '../login/accounts.ts';
import { handleFrame, on } from './handlers.ts';
import '../login/login.ts';
import { Player } from './player.ts';
import './connection-commands.ts';

/**
 * Makes a player whose outgoing frames are decoded into `answers`, both answers and pushes, in the
 * order of sending.
 */
function connect() {
  const answers: AnswerFrame[] = [];
  const player = new Player({
    // The whole underlying buffer is decoded, so a frame must fill its buffer exactly.
    send: (frame) => answers.push(readAnswer((frame as Uint8Array<ArrayBuffer>).buffer)!),
    terminate: vi.fn(),
  });
  let sequence = 0;
  const send = <N extends RequestId>(number: N, body?: RequestBody<N>) =>
    handleFrame(player, writeRequest({ number, sequence: ++sequence, body: ProtoUtil.encode(number, body) }));
  return { player, send, answers };
}
const codes = (answers: AnswerFrame[]) => answers.map(({ number, code }) => [number, code]);

// C2S_7 comes before the login and gets no answer at all, whereas the heartbeat is answered with
// number 0. Bram's token fails for orla (10002), a command before a character is chosen fails with
// 10001, and orla's character with 10003.
test('a login needs the token of the account, and only its own characters can be played', async () => {
  const thief = connect();
  const token = issueToken('bram');
  issueToken('orla');
  const roleOf = (account: string) => rolesOf(accounts.get(account)!)[0]!.record.id;
  thief.send(MsgId.C2S_7);
  handleFrame(thief.player, writeRequest({ number: HEARTBEAT_NUMBER, sequence: 2, body: new Uint8Array() }));
  thief.send(MsgId.C2S_1, { accountId: 'orla', token });
  thief.send(MsgId.C2S_1, { accountId: 'bram', token });
  thief.send(MsgId.C2S_9, { str: 'addmoney,5' });
  thief.send(MsgId.C2S_3, { str: roleOf('orla') });
  thief.send(MsgId.C2S_3, { str: roleOf('bram') });
  // The messages about the character follow the answer to C2S_3 later, and S2C_4 is the last of
  // them.
  await vi.waitFor(() => expect(thief.answers.at(-1)?.number).toBe(4));
  expect(codes(thief.answers)).toEqual([
    [0, 0],
    [1, 10002],
    [1, 0],
    [9, 10001],
    [3, 10003],
    [3, 0],
    ...Array.from({ length: 10 }, () => [8, 0]),
    [193, 0],
    [196, 0],
    [183, 0],
    [4, 0],
  ]);
});

test('a player who logs in again right after entering gets no messages about the first character', async () => {
  const { send, answers } = connect();
  const login = { accountId: 'bram', token: issueToken('bram') };
  const roleId = rolesOf(accounts.get('bram')!)[0]!.record.id;
  send(MsgId.C2S_1, login);
  send(MsgId.C2S_3, { str: roleId });
  send(MsgId.C2S_35, { ...login, roleId });
  send(MsgId.C2S_1, login);
  // Gives messages still due for the first character the chance to arrive, so that their absence
  // means something.
  await new Promise(setImmediate);
  expect(codes(answers)).toEqual([1, 3, 35, 1].map((number) => [number, 0]));
});

// Each frame fails at another step of handleFrame: reading the header, finding the number,
// decoding the body. The last one uses number 1 because a request that needs a login would be
// dropped before its body is decoded.
test.each([
  ['too short', [1, 0, 1]],
  ['a number that nobody knows', [255, 255, 1, 0, 0, 0]],
  ['a broken body', [1, 0, 1, 0, 0, 0, 255]],
])('%s is not heard', (_, bytes) => {
  expect(() => handleFrame(connect().player, Uint8Array.from(bytes))).toThrow();
});

test('answers keep their order when the simulated delay is reduced', async () => {
  const { player, send, answers } = connect();
  send(MsgId.C2S_1, { accountId: 'bram', token: issueToken('bram') });
  player.delay = 30;
  send(MsgId.C2S_60);
  player.delay = 0;
  send(MsgId.C2S_7);
  // Even the answer to the login, made without a delay, is not sent at once.
  expect(answers).toEqual([]);
  await vi.advanceTimersByTimeAsync(30);
  expect(answers.map(({ number }) => number)).toEqual([1, 60, 7]);
});

test('an error in a handler is logged, and the request is refused', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const { send, answers } = connect();
  // `on` throws for a second handler of the same number, so this must be a request that nothing
  // else loaded here handles.
  on(MsgId.C2S_23, () => {
    throw new Error('on purpose');
  });
  send(MsgId.C2S_1, { accountId: 'bram', token: issueToken('bram') });
  send(MsgId.C2S_23);
  await vi.waitFor(() => expect(codes(answers)).toContainEqual([23, -1]));
  expect(log).toHaveBeenCalledOnce();
});
