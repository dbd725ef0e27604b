/*
 * Tests login and the creation and deletion of characters through the message handlers, without a
 * real socket. A request is encoded as a frame and given to hear(), and the frame that the Player
 * sends back resolves the promise of ask(). Only one request can wait at a time, so each has to be
 * awaited before the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type AnswerFrame, readAnswer, writeRequest } from '../../src/net/frames.ts';
import { type Answers, MsgId, type RequestBody, type RequestId } from '../../src/net/message-proto.ts';
import { ProtoUtil } from '../../src/net/proto-util.ts';
import '../tables/role-creation.ts';
import { issueToken } from './accounts.ts';
import { hear } from './handlers.ts';
import { Player } from './player.ts';
import './roles.ts';

/** Logs an account in, and gives its way to ask for something. */
async function connect(accountId: string) {
  // Holds the resolver of the latest request only. A second request sent too early would replace
  // it, and the first promise would never settle.
  let hearAnswer: (answer: AnswerFrame) => void;
  const player = new Player({
    send: (frame) => hearAnswer(readAnswer((frame as Uint8Array<ArrayBuffer>).buffer)!),
    terminate: () => {},
  });
  const ask = <N extends RequestId>(number: N, body: RequestBody<N>) =>
    new Promise<AnswerFrame>((resolve) => {
      // Has to be set before hear(), which may send the answer while it is still running.
      hearAnswer = resolve;
      hear(player, writeRequest({ number, sequence: 1, body: ProtoUtil.encode(number, body) }));
    });
  await ask(MsgId.C2S_1, { accountId, token: issueToken(accountId) });
  return ask;
}

beforeEach(async () => {
  await connect('ava'); // whose character is called Ava
});

test.each<[account: string, wish: RequestBody<2>, code: number]>([
  ['newcomer', { name: 'Wilma' }, 0],
  ['newcomer', { name: '小雨', race: 2 }, 0],
  ['newcomer', { name: 'Wi.ma' }, -3],
  ['newcomer', { name: '' }, -3],
  ['newcomer', { name: 'Admin' }, -5],
  ['newcomer', { name: 'Wilhelm' }, 10231],
  ['newcomer', { name: 'Ava' }, -2],
  ['newcomer', { name: 'Fay', race: 9 }, 10227],
  ['two', { name: 'Moss' }, 10230],
  ['two', { name: 'Fay' }, 10227],
  ['eight', { name: 'Fay' }, 10353],
  ['invited', { name: 'Fay' }, 10227],
  ['invited', { name: 'Fay', yqm: 'OLD' }, 10600],
  ['invited', { name: 'Fay', yqm: 'WELCOME' }, 0],
])('%s asks for %j: %i', async (account, wish, code) => {
  const ask = await connect(account);
  // The wish is spread last, so `race: 9` replaces the default race 1.
  expect(await ask(MsgId.C2S_2, { race: 1, vocation: 1, ...wish })).toMatchObject({ code });
});

test('nobody has two alike, or makes one after the other', async () => {
  const ask = await connect('hasty');
  const make = async (name: string) => {
    const { code, body } = await ask(MsgId.C2S_2, { name, race: 3, vocation: 1 });
    return { code, id: code === 0 ? (ProtoUtil.decode(2, 0, body) as Answers[2]).players[0]!.id : '' };
  };
  for (const name of ['One', 'Two', 'Three']) {
    const { code, id } = await make(name);
    expect(code).toBe(0);
    // "Twin" has the same race and vocation as the character just made. It is refused while that
    // one exists, and the deletion below makes room for the next name.
    expect(await make('Twin')).toMatchObject({ code: 10364 });
    expect(await ask(MsgId.C2S_27, { str: id })).toMatchObject({ code: 0 });
  }
  expect(await make('Four')).toMatchObject({ code: -14 });
  // Only Date is faked, so promises and timers go on as usual while the clock stands a minute
  // ahead.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  expect(await make('Four')).toMatchObject({ code: 0 });
  vi.useRealTimers();
});
