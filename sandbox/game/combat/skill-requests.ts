/*
 * Connects the client's messages about skills with the character's caster and skillbook. A cast is
 * passed on once the character is in step with the player, while the three messages about slots
 * all go through `putIntoSlots`. Loading the module also fills in two functions that the login and
 * travel code call.
 */
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { characterData } from '../login/character-data.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { playedCharacters } from '../world/played-characters.ts';
import { combat } from '../world/travel/move-to-map.ts';
import { casterOf } from './caster.ts';
import { SLOT_COUNT, skillbookOf } from './skillbook.ts';

const NOT_IN_WORLD = addReason(10127, 'You are not in the world.');
const INVALID_SLOT = addReason(10128, 'It has no place there.');

characterData.skills = (role) => ({ list: skillbookOf(role).describeAll(Date.now()) });

combat.isFighting = (role) => playedCharacters.get(role)?.fight.isOn(Date.now()) ?? false;

on(MsgId.C2S_111, ({ role }, { skillId, targetId, targetList, startSing }): PartialAnswerBody<111> => {
  const now = Date.now();
  const visitor = playedCharacters.get(role);
  if (!visitor?.syncWithPlayer(now)) refuse(NOT_IN_WORLD);
  // The single target keeps the first place even if the request names none, so the first entry
  // never comes from the list.
  return casterOf(visitor).requestCast({ skillId, targets: [targetId ?? '', ...targetList], startSing }, now);
});

on(MsgId.C2S_186, ({ role }, slot) => {
  putIntoSlots(role, [slot]);
  return slot;
});

on(MsgId.C2S_187, ({ role }, { index }) => {
  putIntoSlots(role, [{ index, skillId: '' }]);
  return { index, skillId: '' };
});

on(MsgId.C2S_188, ({ role }, { list }) => {
  putIntoSlots(role, list);
  return { list };
});

function putIntoSlots(role: Role, slots: readonly { index: number; skillId: string }[]): void {
  const book = skillbookOf(role);
  const isRight = ({ index, skillId }: (typeof slots)[number]) =>
    Number.isInteger(index) && index >= 0 && index < SLOT_COUNT && (!skillId || book.find(Number(skillId)));
  // Checks all entries before the first change, so one wrong entry leaves the whole bar as it was.
  // An entry without a skill is right, as it empties the slot.
  if (!slots.every(isRight)) refuse(INVALID_SLOT);
  // Auto-battle goes by slot. Moving a skill from slot 2 to 8, past another in slot 5, can change
  // the order, and only then does the player need a new list.
  const turn = book.autoOrder.join();
  for (const { index, skillId } of slots) book.putIntoSlot(index, skillId);
  if (book.autoOrder.join() !== turn) role.player?.push(MsgId.S2C_193, { list: book.describeAll(Date.now()) });
}
