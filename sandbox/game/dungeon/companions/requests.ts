import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { checkPlace, checkWaiting } from '../rooms/check-place.ts';
import { hisRoom } from '../rooms/checks.ts';
import { describeMember } from '../rooms/describe.ts';
import type { Room } from '../rooms/room.ts';
import { roomOf } from '../rooms/rooms.ts';
import { findPartner, originalOf, partnersFor, skillSetsOf } from './partners.ts';

const NOBODY = addReason(11180, 'Nobody like that would come along.');
const HIMSELF = addReason(11181, 'That one is here already.');
const ALONE = addReason(11434, 'Whoever supports the others comes alone.');
const NOT_YOURS = addReason(11182, 'That partner follows somebody else.');

/** For a room, and for the team round a training dummy. */
for (const id of [MsgId.C2S_327, MsgId.C2S_717, MsgId.C2S_1072] as const)
  on(id, ({ role }) => {
    const room = roomOf(role);
    const partners = partnersFor(role, (one) => !!room && isWithOthers(role, room, one));
    return {
      players: partners.map(({ role: partner }) => describeMember({ role: partner })),
      skillPrograms: partners.map((partner) => ({ list: skillSetsOf(partner) })),
    };
  });

/** He is there himself, or as somebody else's partner. */
const isWithOthers = (role: Role, { members }: Room, id: string): boolean =>
  members.some((one) => one.master !== role && originalOf(one.role.id) === originalOf(id));

/** Whoever is in already isn't added twice: the client asks anew for all whom it remembers. */
for (const number of [MsgId.C2S_328, MsgId.C2S_718] as const)
  on(number, ({ role }, { strValue: id, intValue: skillSet }) => {
    const room = hisRoom(role);
    if (room.find(id)?.master === role) return;
    if (room.find(role.id)?.isSupport) refuse(ALONE);
    checkPlace(room, { master: role });
    if (isWithOthers(role, room, id)) refuse(HIMSELF);
    room.add({ ...(findPartner(role, id, skillSet) ?? refuse(NOBODY)), isPlayer: false });
  });

for (const number of [MsgId.C2S_329, MsgId.C2S_719] as const)
  on(number, ({ role }, { str: id }) => {
    const room = hisRoom(role);
    room.leave(findHis(role, room, id).role);
  });

for (const number of [MsgId.C2S_334, MsgId.C2S_723] as const)
  on(number, ({ role }, { strValue: id, intValue: skillSet }) => {
    const room = hisRoom(role);
    const before = findHis(role, room, id);
    if (before.hired) refuse(NOT_YOURS);
    room.replace(before, { ...(findPartner(before.master!, id, skillSet) ?? refuse(NOBODY)), isPlayer: false });
  });

/** His own partner; a leader has a say about all, and he alone about those whom he has hired. */
function findHis(role: Role, room: Room, id: string) {
  checkWaiting(room);
  const partner = room.find(id) ?? refuse(NOBODY);
  const { master, hired } = partner;
  const isHis = room.leader === role || (master === role && !hired);
  return (master || hired) && isHis ? partner : refuse(NOT_YOURS);
}
