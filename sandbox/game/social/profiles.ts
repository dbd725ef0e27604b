import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { factionOf } from '../../../src/core/record/identity.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { adventureZones } from '../../tables/adventure.ts';
import { allDungeons } from '../../tables/dungeons/all-dungeons.ts';
import { zones } from '../../tables/zones.ts';
import type { Role } from '../characters/role.ts';
import { originalOf } from '../dungeon/companions/partners.ts';
import { findClimber } from '../dungeon/rankings/standings.ts';
import { findFellow } from '../dungeon/rooms/rooms.ts';
import { victoriesOf } from '../dungeon/runs/victories.ts';
import { collectionCounts } from '../growth/collection-counts.ts';
import { characterData } from '../login/character-data.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { findMercenary } from '../team/mercenaries/companies.ts';
import { realmProgressOf } from '../team/realm/progress.ts';
import { simulatedFloorOf } from '../team/realm/rankings.ts';
import { describeRole } from '../world/played-characters.ts';
import { findCharacter, simulatedPlayerOf } from './simulated-players.ts';

const UNKNOWN = addReason(10866, 'This player no longer exists.');

/** Characters whose gear is hidden from other players. */
const hiddenProfiles = new WeakSet<Role>();

on(MsgId.C2S_30, ({ role }, { str }) => {
  if (str === '1') hiddenProfiles.delete(role);
  else hiddenProfiles.add(role);
});

/** Describes the talents, skills and runes of a character. */
function describeSkills(role: Role) {
  const { page, talents = [] } = characterData.talents(role);
  return {
    currSkillIndex: page,
    vTalents: talents.map(({ id, lv }) => ({ id, exp: lv })),
    skillQuick: role.extension.skillQuick,
    skillList: characterData.skills(role).list,
    fuwenList: characterData.runes(role),
  };
}

/** Returns the zone that the character has reached in the adventure guide. For simulated players the level decides. */
function reachedZoneOf(role: Role): string {
  const { id, race, lv } = role.record;
  if (!simulatedPlayerOf(id)) return characterData.adventure(role);
  const journey = adventureZones[factionOf(race) - 1]!.map((mapId) => zones.find((zone) => zone.id === mapId)!);
  return journey.findLast((zone) => zone.lv <= lv)?.name ?? '';
}

/** Returns the dungeon that the character has cleared last. */
function lastDungeonOf(role: Role): string {
  const [last = ''] = [...victoriesOf(role).keys()].slice(-1);
  return allDungeons.get(last)?.name ?? '';
}

/** Returns the highest floor of the realm that the character has cleared. */
function highestFloorOf(role: Role): string {
  const person = simulatedPlayerOf(role.id);
  const floor = person ? simulatedFloorOf(person) : realmProgressOf(role).best;
  return floor ? `Floor ${floor}` : '';
}

/** Whether others can see the character's gear. Two out of three simulated players allow this. */
const isGearVisible = (role: Role): boolean =>
  simulatedPlayerOf(role.id) ? Number(role.id.slice(1)) % 3 !== 0 : !hiddenProfiles.has(role);

/** Describes a character for other players who open the character's profile. */
export function profileOf(role: Role) {
  const { extension } = role;
  const seen = describeRole(role);
  // Enhancement levels belong to the slots of the main set, and also count for the adventure set.
  const levels = extension.zbStrengLvs?.find(({ weidu }) => weidu === ItemIndex.bodyEquip1)?.lvs ?? [];
  return {
    ...seen,
    // Hired copies of a character show the id of the original, so that messages reach the right player.
    playerMsg: { ...seen.playerMsg, id: originalOf(role.id) },
    ...describeSkills(role),
    isLook: isGearVisible(role) ? 1 : 0,
    achievements: collectionCounts.map(([strValue, strValue2, count]) => ({
      strValue,
      strValue2,
      intValue: count(role),
    })),
    progress: [reachedZoneOf(role), highestFloorOf(role), lastDungeonOf(role)],
    strengLvs: levels.map(({ it2 }) => it2),
  };
}

on(MsgId.C2S_25, (_player, { strValue2: id }) =>
  profileOf(findCharacter(id) ?? findFellow(id) ?? findClimber(id) ?? findMercenary(id) ?? refuse(UNKNOWN)),
);
