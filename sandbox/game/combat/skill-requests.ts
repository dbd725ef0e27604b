import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { belongings } from '../login/entering.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { combat } from '../world/travel/rescue.ts';
import { visitors } from '../world/visitors.ts';
import { casterOf } from './caster.ts';
import { SLOTS, skillbookOf } from './skillbook.ts';

const NOWHERE = addReason(10127, 'You are not in the world.');
const NO_SLOT = addReason(10128, 'It has no place there.');

belongings.skills = (role) => ({ list: skillbookOf(role).describeAll(Date.now()) });

combat.isFighting = (role) => visitors.get(role)?.fight.isOn(Date.now()) ?? false;

on(MsgId.C2S_111, ({ role }, { skillId, targetId, targetList, startSing }): AnswerGiven<111> => {
  const now = Date.now();
  const visitor = visitors.get(role);
  if (!visitor?.attend(now)) refuse(NOWHERE);
  return casterOf(visitor).ask({ skillId, targets: [targetId ?? '', ...targetList], startSing }, now);
});

on(MsgId.C2S_186, ({ role }, slot) => {
  put(role, [slot]);
  return slot;
});

on(MsgId.C2S_187, ({ role }, { index }) => {
  put(role, [{ index, skillId: '' }]);
  return { index, skillId: '' };
});

on(MsgId.C2S_188, ({ role }, { list }) => {
  put(role, list);
  return { list };
});

function put(role: Role, slots: readonly { index: number; skillId: string }[]): void {
  const book = skillbookOf(role);
  const isRight = ({ index, skillId }: (typeof slots)[number]) =>
    Number.isInteger(index) && index >= 0 && index < SLOTS && (!skillId || book.find(Number(skillId)));
  if (!slots.every(isRight)) refuse(NO_SLOT);
  const turn = book.inTurn.join();
  for (const { index, skillId } of slots) book.put(index, skillId);
  if (book.inTurn.join() !== turn) role.player?.push(MsgId.S2C_193, { list: book.describeAll(Date.now()) });
}
