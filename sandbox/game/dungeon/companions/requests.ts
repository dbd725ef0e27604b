import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { checkPlace, checkWaiting } from '../rooms/check-place.ts';
import { currentRoom } from '../rooms/checks.ts';
import { describeMember } from '../rooms/describe.ts';
import type { Room } from '../rooms/room.ts';
import { roomOf } from '../rooms/rooms.ts';
import { findPartner, originalOf, partnersFor, skillSetsOf } from './partners.ts';

const NOBODY = addReason(11180, 'Nobody like that would come along.');
const ALREADY_HERE = addReason(11181, 'That one is here already.');
const SUPPORTER_IS_ALONE = addReason(11434, 'Whoever supports the others comes alone.');
const NOT_YOURS = addReason(11182, 'That partner follows somebody else.');

/** Lists partners to choose from, for a team and for the training dummies. */
for (const id of [MsgId.C2S_327, MsgId.C2S_717, MsgId.C2S_1072] as const)
  on(id, ({ role }) => {
    const room = roomOf(role);
    const partners = partnersFor(role, (one) => !!room && isWithOthers(role, room, one));
    return {
      players: partners.map(({ role: partner }) => describeMember({ role: partner })),
      skillPrograms: partners.map((partner) => ({ list: skillSetsOf(partner) })),
    };
  });

/** Whether the character is in the team, in person or as another player's partner. */
const isWithOthers = (role: Role, { members }: Room, id: string): boolean =>
  members.some((one) => one.master !== role && originalOf(one.role.id) === originalOf(id));

/**
 * Adds a partner. A partner who is already there isn't added again: the client requests all partners that it remembers.
 */
for (const number of [MsgId.C2S_328, MsgId.C2S_718] as const)
  on(number, ({ role }, { strValue: id, intValue: skillSet }) => {
    const room = currentRoom(role);
    if (room.find(id)?.master === role) return;
    if (room.find(role.id)?.isSupport) refuse(SUPPORTER_IS_ALONE);
    checkPlace(room, { master: role });
    if (isWithOthers(role, room, id)) refuse(ALREADY_HERE);
    room.add({ ...(findPartner(role, id, skillSet) ?? refuse(NOBODY)), isPlayer: false });
  });

for (const number of [MsgId.C2S_329, MsgId.C2S_719] as const)
  on(number, ({ role }, { str: id }) => {
    const room = currentRoom(role);
    room.leave(findChangeablePartner(role, room, id).role);
  });

for (const number of [MsgId.C2S_334, MsgId.C2S_723] as const)
  on(number, ({ role }, { strValue: id, intValue: skillSet }) => {
    const room = currentRoom(role);
    const before = findChangeablePartner(role, room, id);
    if (before.hired) refuse(NOT_YOURS);
    room.replace(before, { ...(findPartner(before.master!, id, skillSet) ?? refuse(NOBODY)), isPlayer: false });
  });

/**
 * Returns a partner whom the player can change: a player's own, or any partner for the leader. Only the leader can
 * change mercenaries.
 */
function findChangeablePartner(role: Role, room: Room, id: string) {
  checkWaiting(room);
  const partner = room.find(id) ?? refuse(NOBODY);
  const { master, hired } = partner;
  const isHis = room.leader === role || (master === role && !hired);
  return (master || hired) && isHis ? partner : refuse(NOT_YOURS);
}
