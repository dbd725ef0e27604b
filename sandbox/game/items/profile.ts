import { MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { belongings } from '../login/entering.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { Character } from '../world/beings/characters.ts';
import { visitors } from '../world/visitors.ts';

const AWAY = addReason(10866, 'Nobody knows where they are now.');

/** Who lets nobody look at his gear. */
const hidden = new WeakSet<Role>();

on(MsgId.C2S_30, ({ role }, { str }) => {
  if (str === '1') hidden.delete(role);
  else hidden.add(role);
});

/** Somebody who is in the world now, or oneself. */
on(MsgId.C2S_25, ({ role }, { strValue2: id }) => {
  const everybody = [...visitors.values(), ...(visitors.get(role)?.region.beings ?? [])];
  const being = everybody.find((one) => one.id === id);
  if (!(being instanceof Character)) refuse(AWAY);
  const { role: other } = being;
  return { ...being.describe(Date.now()), fuwenList: belongings.runes(other), isLook: hidden.has(other) ? 0 : 1 };
});
