import { beforeEach, expect, test, vi } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type AnswerFrame, readAnswer, writeRequest } from '../../../src/net/frames.ts';
import { type Answers, MsgId, type RequestBody, type RequestId } from '../../../src/net/message-proto.ts';
import { ProtoUtil } from '../../../src/net/proto-util.ts';
import '../../tables/role-creation.ts';
import { accounts, issueToken, rolesOf } from '../login/accounts.ts';
import { recordSpending } from '../login/invitations.ts';
import { handleFrame } from '../server/handlers.ts';
import { Player } from '../server/player.ts';
import '../social/guilds/simulated-guilds.ts';
import type { Role } from './role.ts';
import './roles.ts';

/** Logs an account in, and returns a function that sends requests for the account. */
async function connect(accountId: string, token = issueToken(accountId)) {
  const waiting = new Map<number, (answer: AnswerFrame) => void>();
  const player = new Player({
    send: (frame) => {
      const answer = readAnswer((frame as Uint8Array<ArrayBuffer>).buffer)!;
      waiting.get(answer.sequence)?.(answer);
    },
    terminate: () => {},
  });
  const ask = <N extends RequestId>(number: N, body: RequestBody<N>) =>
    new Promise<AnswerFrame>((resolve) => {
      const sequence = waiting.size + 1;
      waiting.set(sequence, resolve);
      handleFrame(player, writeRequest({ number, sequence, body: ProtoUtil.encode(number, body) }));
    });
  await ask(MsgId.C2S_1, { accountId, token });
  return ask;
}

beforeEach(async () => {
  await connect('ava'); // The account's character is called Ava.
});

test.each<[account: string, wish: RequestBody<2>, code: number]>([
  ['newcomer', { name: 'Wilma' }, 0],
  ['newcomer', { name: '小雨', race: 2 }, 0],
  ['amit', { name: 'अमित' }, 0],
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
  expect(await ask(MsgId.C2S_2, { race: 1, vocation: 1, ...wish })).toMatchObject({ code });
});

test('an account that has spent enough gets an invitation code, and sees who has used it', async () => {
  const ask = await connect('two');
  const invitations = async () => {
    const { code, body } = await ask(MsgId.C2S_1131, {});
    return (ProtoUtil.decode(MsgId.S2C_1131, code, body) as Answers[1131]).list;
  };
  expect(await invitations()).toMatchObject([{ strValue: '', intValue: 0 }]);
  recordSpending(accounts.get('two')!, 1000);
  const yqm = (await invitations())[0]!.strValue;
  const askAsGuest = await connect('invited-by-two');
  await askAsGuest(MsgId.C2S_2, { race: 1, vocation: 1, name: 'Gwen', yqm });
  expect(await invitations()).toMatchObject([
    { strValue: yqm, intValue: 1000 },
    { strValue: 's1.Gwen', intValue: 0 },
  ]);
});

test('a new name has a price, and one that is refused costs nothing', async () => {
  await connect('two'); // The account has a character called Moss.
  const ask = await connect('orla');
  const [role] = rolesOf(accounts.get('orla')!) as [Role];
  const rename = async (str: string) => {
    const { code } = await ask(MsgId.C2S_5, { str });
    return [code, role.record.name, role.netData.getNumber(NET_ATT.net_gold)];
  };
  await ask(MsgId.C2S_3, { str: role.id });
  expect(await rename('Isabella')).toEqual([10231, 's1.Orla', 320]);
  expect(await rename('rude')).toEqual([-5, 's1.Orla', 320]);
  expect(await rename('Moss')).toEqual([-2, 's1.Orla', 320]);
  expect(await rename('Ilsa')).toEqual([0, 's1.Ilsa', 220]);
  await rename('Ida');
  await rename('Una');
  expect(await rename('Ivy')).toEqual([10105, 's1.Una', 20]);
});

test('a deleted account can be restored within two weeks by a login', async () => {
  const rolesAfter = async (days: number) => {
    vi.setSystemTime(Date.now() + days * 86_400_000);
    await connect('leaver');
    return rolesOf(accounts.get('leaver')!).length;
  };
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() });
  const ask = await connect('leaver');
  await ask(MsgId.C2S_2, { race: 1, vocation: 1, name: 'Lea' });
  expect(await ask(MsgId.C2S_38, { str: 'ava' })).toMatchObject({ code: 10107 });
  expect(await ask(MsgId.C2S_38, { str: 'leaver' })).toMatchObject({ code: 0 });
  expect([await rolesAfter(13), await rolesAfter(20)]).toEqual([1, 1]);
  const askAgain = await connect('leaver');
  await askAgain(MsgId.C2S_38, { str: 'leaver' });
  expect(await rolesAfter(14)).toBe(0);
  vi.useRealTimers();
});

test('only the last connection that enters with a character plays him', async () => {
  const account = { accountId: 'orla', token: issueToken('orla') };
  const ask = await connect('orla', account.token);
  const { id } = rolesOf(accounts.get('orla')!)[0]!;
  const comeBack = async () => {
    const askAgain = await connect('orla', account.token);
    return askAgain(MsgId.C2S_35, { ...account, roleId: id });
  };
  await ask(MsgId.C2S_3, { str: id });
  expect(await comeBack()).toMatchObject({ code: 0 });
  const askElsewhere = await connect('orla');
  await askElsewhere(MsgId.C2S_3, { str: id });
  expect(await comeBack()).toMatchObject({ code: 10005 });
});

test('deleting a character in play, or logging in once more, ends his game first', async () => {
  const account = { accountId: 'quitter', token: issueToken('quitter') };
  const ask = await connect('quitter', account.token);
  for (const vocation of [1, 2]) await ask(MsgId.C2S_2, { race: 1, vocation, name: `Quit${vocation}` });
  const [second, first] = rolesOf(accounts.get('quitter')!) as [Role, Role];
  await ask(MsgId.C2S_3, { str: first.id });
  const askElsewhere = await connect('quitter', account.token);
  expect(await askElsewhere(MsgId.C2S_27, { str: first.id })).toMatchObject({ code: 0 });
  expect([first.isInGame, first.player]).toEqual([false, undefined]);
  expect(await ask(MsgId.C2S_5, { str: 'Ghost' })).toMatchObject({ code: 10001 });

  await ask(MsgId.C2S_3, { str: second.id });
  await ask(MsgId.C2S_1, { accountId: 'two', token: issueToken('two') });
  expect([second.isInGame, second.player]).toEqual([false, undefined]);
  expect(await ask(MsgId.C2S_5, { str: 'Ghost' })).toMatchObject({ code: 10001 });
});

test('an account can’t have two characters of the same race and class, nor create many in a short time', async () => {
  const ask = await connect('hasty');
  const make = async (name: string) => {
    const { code, body } = await ask(MsgId.C2S_2, { name, race: 3, vocation: 1 });
    return { code, id: code === 0 ? (ProtoUtil.decode(2, 0, body) as Answers[2]).players[0]!.id : '' };
  };
  for (const name of ['One', 'Two', 'Three']) {
    const { code, id } = await make(name);
    expect(code).toBe(0);
    expect(await make('Twin')).toMatchObject({ code: 10364 });
    expect(await ask(MsgId.C2S_27, { str: id })).toMatchObject({ code: 0 });
  }
  expect(await make('Four')).toMatchObject({ code: -14 });
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  expect(await make('Four')).toMatchObject({ code: 0 });
  vi.useRealTimers();
});
