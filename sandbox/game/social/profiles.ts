import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { factionOf } from '../../../src/core/record/identity.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { journeys } from '../../tables/adventure.ts';
import { places } from '../../tables/dungeons/places.ts';
import { zones } from '../../tables/zones.ts';
import type { Role } from '../characters/role.ts';
import { originalOf } from '../dungeon/companions/partners.ts';
import { findClimber } from '../dungeon/rankings/standings.ts';
import { findFellow } from '../dungeon/rooms/rooms.ts';
import { victoriesOf } from '../dungeon/runs/victories.ts';
import { gathered } from '../growth/gathered.ts';
import { belongings } from '../login/entering.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { findMercenary } from '../team/mercenaries/firms.ts';
import { realmOf } from '../team/realm/progress.ts';
import { floorOfPerson } from '../team/realm/rankings.ts';
import { seenOf } from '../world/visitors.ts';
import { personOf, somebody } from './people.ts';

const UNKNOWN = addReason(10866, 'This player no longer exists.');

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

/** Where he has come in his guide. People haven't got one: they hunt where their level belongs. */
function landOf(role: Role): string {
  const { id, race, lv } = role.record;
  if (!personOf(id)) return belongings.adventure(role);
  const journey = journeys[factionOf(race) - 1]!.map((mapId) => zones.find((zone) => zone.id === mapId)!);
  return journey.findLast((zone) => zone.lv <= lv)?.name ?? '';
}

/** The last one that he has finished. */
function dungeonOf(role: Role): string {
  const [last = ''] = [...victoriesOf(role).keys()].slice(-1);
  return places.get(last)?.name ?? '';
}

/** The highest that he has cleared behind any mirror. */
function floorOf(role: Role): string {
  const person = personOf(role.id);
  const floor = person ? floorOfPerson(person) : realmOf(role).best;
  return floor ? `Floor ${floor}` : '';
}

/** Two of three people let others see all. */
const isOpen = (role: Role): boolean => (personOf(role.id) ? Number(role.id.slice(1)) % 3 !== 0 : !hidden.has(role));

/** All that others learn of somebody. */
export function profileOf(role: Role) {
  const { extension } = role;
  const seen = seenOf(role);
  // Only the places of this set are enhanced. They count for the other one, too.
  const levels = extension.zbStrengLvs?.find(({ weidu }) => weidu === ItemIndex.bodyEquip1)?.lvs ?? [];
  return {
    ...seen,
    // Whoever only sends his likeness along is still the one to write to.
    playerMsg: { ...seen.playerMsg, id: originalOf(role.id) },
    ...learnedBy(role),
    isLook: isOpen(role) ? 1 : 0,
    achievements: gathered.map(([strValue, strValue2, count]) => ({ strValue, strValue2, intValue: count(role) })),
    progress: [landOf(role), floorOf(role), dungeonOf(role)],
    strengLvs: levels.map(({ it2 }) => it2),
  };
}

on(MsgId.C2S_25, (_player, { strValue2: id }) =>
  profileOf(somebody(id) ?? findFellow(id) ?? findClimber(id) ?? findMercenary(id) ?? refuse(UNKNOWN)),
);
