import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { checkPlace, checkWaiting, hisRoom } from '../rooms/checks.ts';
import { describeMember } from '../rooms/describe.ts';
import type { Room } from '../rooms/room.ts';
import { roomOf } from '../rooms/rooms.ts';
import { findPartner, originalOf, partnersFor, skillSetsOf } from './partners.ts';

const NOBODY = addReason(11180, 'Nobody like that would come along.');
const HIMSELF = addReason(11181, 'That one is here already.');
const NOT_YOURS = addReason(11182, 'That partner follows somebody else.');

/** For a room, and for the team round a training dummy. */
for (const id of [MsgId.C2S_327, MsgId.C2S_1072] as const)
  on(id, ({ role }) => {
    const room = roomOf(role);
    const partners = partnersFor(role, (one) => !!room?.find(one));
    return {
      players: partners.map(({ role: partner }) => describeMember({ role: partner })),
      skillPrograms: partners.map((partner) => ({ list: skillSetsOf(partner) })),
    };
  });

/** Whoever is in already isn't added twice: the client asks anew for all whom it remembers. */
on(MsgId.C2S_328, ({ role }, { strValue: id, intValue: skillSet }) => {
  const room = hisRoom(role);
  if (room.find(id)) return;
  checkPlace(room);
  if (room.find(originalOf(id))) refuse(HIMSELF);
  room.add({ ...(findPartner(role, id, skillSet) ?? refuse(NOBODY)), isPlayer: false });
});

on(MsgId.C2S_329, ({ role }, { str: id }) => {
  const room = hisRoom(role);
  room.leave(findHis(role, room, id).role);
});

on(MsgId.C2S_334, ({ role }, { strValue: id, intValue: skillSet }) => {
  const room = hisRoom(role);
  const before = findHis(role, room, id);
  room.replace(before, { ...(findPartner(role, id, skillSet) ?? refuse(NOBODY)), isPlayer: false });
});

/** His own partner; a leader has a say about all. */
function findHis(role: Role, room: Room, id: string) {
  checkWaiting(room);
  const partner = room.find(id) ?? refuse(NOBODY);
  return partner.master && (partner.master === role || room.leader === role) ? partner : refuse(NOT_YOURS);
}
