/*
 * Builds made-up rooms and partners as protobuf messages. `sampleMember` makes each person, and
 * the player's own entry is read from `GlobalData` at every call, so the player's data must be
 * there first.
 */
import { create } from '@bufbuild/protobuf';
import { PartnersSchema, RoomSchema } from '../../../proto/generated/index';
import { VOCATION } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import type { Body, PartialBody } from '../../net/bodies';
import { sampleLook } from '../../ui/model/sample-look';
import type { Member, Room } from '../rooms/room-kinds';

/**
 * The plain name serves as the id, and the shown name gets a prefix: "Maud" has the id "Maud" and
 * the name "s1.Maud". That is why other fields, such as `leaderId` and `ready`, can refer to a
 * sample member by name.
 */
function sampleMember(name: string, race: number, vocation: number, page: number, zhanli: number): PartialBody<Member> {
  const { touxiangId, equipList } = sampleLook(race, vocation);
  const known = { id: name, name: `s1.${name}`, race, vocation, touxiangId };
  return {
    playerMsg: { ...known, zhanli, lv: 60, equiplv: 50, gonghuiName: 'Ironwood' },
    equipList: equipList as PartialBody<Member>['equipList'],
    currSkillIndex: page,
  };
}

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
const otherMembers = () => [
  sampleMember('Merrow', 6, ROGUE, 1, 44_910),
  sampleMember('Sorrel', 2, HUNTER, 1, 43_380),
  sampleMember('Bramwell', 3, PALADIN, 1, 41_120),
  sampleMember('Vesper', 4, MAGE, 2, 38_400),
];

/** Returns a heroic room with one free place. The player is its leader, unless `change` says otherwise. */
export function sampleRoom(change: PartialBody<Room> = {}): Room {
  const { selfId, playerData } = GlobalData;
  const { name, race, vocation } = playerData;
  // Its id is the player's name at first. The list below puts `selfId` there, since `leaderId`
  // holds that value too.
  const self = sampleMember(name, race, vocation, 1, 16_240);
  const playerInfo = [
    { ...self, playerMsg: { ...self.playerMsg, id: selfId } },
    sampleMember('Maud', 1, WARRIOR, 3, 19_100),
    { ...sampleMember('Isolde', 2, PRIEST, 1, 18_700), masterName: name },
    sampleMember('Tamsin', 1, MAGE, 1, 17_280),
  ];
  const terms = { roomId: '1', mapId: 'f2001', leaderId: selfId, zhanli: 1, ready: ['Maud'] };
  // `change` comes last and wins, but field by field: a new `playerInfo` replaces the whole list,
  // and `playersNum` stays 4 unless it is passed as well.
  const room = create(RoomSchema, { ...terms, playerInfo, playersNum: 4, ...change } as object);
  return room as unknown as Room;
}

/** Returns sample partners. Dialogs also show them as applicants. */
export function samplePartners(): Body<'Partners'> {
  const players = otherMembers();
  // One entry for each player, in the same order; only the first has a text, the others an empty
  // one.
  const skillPrograms = players.map((_, i) => ({ list: [{ intValue: 0, strValue: i ? '' : 'Shadow' }] }));
  return create(PartnersSchema, { players, skillPrograms } as object) as unknown as Body<'Partners'>;
}
