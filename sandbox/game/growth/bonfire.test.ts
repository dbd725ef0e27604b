import { expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { characterEvents } from '../characters/events.ts';
import { playAlone } from '../world/testing/alone.ts';

const { guest, role } = await playAlone('smith');

const fire = () => role.extension.gouHuoInfo!;
const skill = (id: string) => fire().gouhuoSkill.find(({ skillId }) => skillId === id)!;

test('experience raises the bonfire and its basic skills; actions raise the special skills', async () => {
  expect(fire()).toMatchObject({ gouHuoExp: 5900, gouhuoLv: 1 });
  const health = () => role.netData.getNumber(NET_ATT.net_maxHp);
  const before = health();
  const { code, body } = await guest.ask(MsgId.C2S_571);
  expect(code).toBe(0);
  expect(body as Answers[571]).toMatchObject({ gouHuoExp: 5600, gouhuoLv: 2 });
  expect(health()).toBe(before + 40);
  expect(guest.all(MsgId.S2C_572)).toContainEqual(expect.objectContaining({ strValue: '10020', intValue: 80 }));

  for (let i = 0; i < 6; i++) characterEvents.performsAction.tell(role, 'scored daily');
  expect([skill('10000').skillLv, skill('30000').skillLv]).toEqual([2, 1]);
  await guest.order('bonfire,10');
  expect(guest.all(MsgId.S2C_573).at(-1)).toMatchObject({ it: 5900 });
  expect(guest.all(MsgId.S2C_574)).toHaveLength(1);
  expect((await guest.ask(MsgId.C2S_571)).code).not.toBe(0);
});
