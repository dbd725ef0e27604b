/*
 * Builds a raid room for tests and dialog samples. sampleRaid reads the current player from
 * GlobalData at call time, makes teams with sampleTeam, adds the shared supporters and lets the
 * caller replace fields of the result.
 */
import { create } from '@bufbuild/protobuf';
import { RoomSchema } from '../../../../proto/generated/index';
import { VOCATION } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import type { Room } from '../../../dungeon/rooms/room-kinds';
import type { Body, PartialBody } from '../../../net/bodies';
import { sampleLook } from '../../../ui/model/sample-look';

type RaidTeam = PartialBody<Body<'GroupInfo'>>;

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
/** Class and talent page of five characters who complement each other. */
const balancedTeam = [`${PALADIN},1`, `${PRIEST},1`, `${WARRIOR},3`, `${MAGE},1`, `${HUNTER},1`];

/**
 * The group is spread last, so it can replace defaults such as the gid, which is otherwise the
 * owner's name.
 */
function sampleTeam(name: string, race: number, vocation: number, zhanli: number, group: RaidTeam = {}): RaidTeam {
  const { touxiangId } = sampleLook(race, vocation);
  const owner = { id: name, name: `s1.${name}`, race, vocation, touxiangId, lv: 60 };
  return { gid: name, owner, zhanli, vocations: balancedTeam, ...group };
}

/**
 * This team has no owner, and slice(1, 4) leaves it three members: priest, warrior and mage.
 */
const supporters: RaidTeam = { gid: 'support', iszhuzhan: 1, zhanli: 55_300, vocations: balancedTeam.slice(1, 4) };

/** Sample room with a free place, a hired team and three supporters. By default the player leads it. */
export function sampleRaid(change: PartialBody<Room> = {}): Room {
  const { selfId, playerData } = GlobalData;
  const own = sampleTeam(playerData.name, playerData.race, playerData.vocation, 89_900);
  // The order is relied on: callers drop the player's team with slice(1).
  const ginfoList = [
    { ...own, gid: selfId, owner: { ...own.owner, id: selfId } },
    sampleTeam('Maud', 1, WARRIOR, 94_100),
    sampleTeam('Perrin', 6, ROGUE, 74_200, { vocations: balancedTeam.slice(0, 4) }),
    sampleTeam('Corin', 3, PALADIN, 92_000, { gid: 'company', isrobot: 1, followGid: selfId, price: 1200 }),
    supporters,
  ];
  // playersNum is 4 for the player, Maud, Perrin and the hired team; supporters don't count.
  const terms = { roomId: '1', mapId: 'f4202', leaderId: selfId, zhanli: 1, playersNum: 4, zzIds: ['Isolde'] };
  // Changes replace whole fields: a given ginfoList takes the place of the sample teams and isn't
  // merged with them.
  return create(RoomSchema, { ...terms, ginfoList, ...change } as object) as unknown as Room;
}
