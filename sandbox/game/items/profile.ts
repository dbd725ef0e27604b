/*
 * Answers requests to look at a character, and remembers in `hidden` which roles keep their gear
 * to themselves. One handler changes that set and the other reports it as `isLook`, so a role that
 * has never sent the setting counts as visible.
 */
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

/** What he has learned, for whoever looks at him. */
function learnedBy(role: Role) {
  const { page, talents = [] } = belongings.talents(role);
  return {
    currSkillIndex: page,
    vTalents: talents.map(({ id, lv }) => ({ id, exp: lv })),
    skillQuick: role.extension.skillQuick,
    skillList: belongings.skills(role).list,
    fuwenList: belongings.runes(role),
  };
}

/** Somebody who is in the world now, or oneself. */
on(MsgId.C2S_25, ({ role }, { strValue2: id }) => {
  // The asker's own region is searched as well as the visitors. A being found there that is no
  // `Character` gets the same refusal as an unknown id.
  const everybody = [...visitors.values(), ...(visitors.get(role)?.region.beings ?? [])];
  const being = everybody.find((one) => one.id === id);
  if (!(being instanceof Character)) refuse(AWAY);
  return { ...being.describe(Date.now()), ...learnedBy(being.role), isLook: hidden.has(being.role) ? 0 : 1 };
});
