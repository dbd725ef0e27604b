import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import { WaiGuanType } from '../../../../src/growth/looks/look-rules.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { ownSets } from '../../../tables/skill-sets.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { changeAtOnce, restore } from '../../characters/strength.ts';
import { canDo, Duty, dutyOf, dutyOn } from '../../combat/duty.ts';
import { layOut } from '../../combat/skill-sets.ts';
import { skillbookOf } from '../../combat/skillbook.ts';
import { familyOf } from '../../growth/account.ts';
import { looksOf } from '../../growth/looks.ts';
import { bagsOf } from '../../items/bags.ts';
import { makeItem, pieceOf } from '../../items/goods.ts';
import { outfit } from '../../items/outfits.ts';
import { belongings } from '../../login/entering.ts';
import { isOnline, ofAccounts, people, somebody } from '../../social/people.ts';
import { pagesOf, studyPage } from '../../social/studies.ts';
import type { Fellow } from '../party.ts';

/** How many one can choose from, and how many of them are other players' characters at most. */
const CHOICE = 6;
const PLAYED = 4;
/** Behind the id of the original: both may be in the same room. */
const MARK = '*';

const { bodyEquip1 } = ItemIndex;
const { RARE, EPIC } = GearQuality;

/** The sets of skills that somebody has arranged. */
const plansOf = (original: Role) => belongings.skillSets(original).plans ?? [];

/** The page of talents that belongs to a set, or the first one as long as that is locked. */
function pageFor(original: Role, skillSet: number, lv: number): number {
  const open = pagesOf(lv);
  const page = plansOf(original)[skillSet]?.talentIdx || 1;
  return page <= open ? page : Math.min(1, open);
}

/** Six who would come along, a guard and a healer among them: first other players' characters, then people. */
export function partnersFor(role: Role): Fellow[] {
  const { lv } = role.record;
  const family = familyOf(role) ?? [role];
  const others = ofAccounts().filter((one) => one.serverId === role.serverId && !family.includes(one));
  const chosen = others.sort((a, b) => Number(isOnline(b)) - Number(isOnline(a))).slice(0, PLAYED);
  const does = (duty: number, one: Role) => dutyOn(one.record.vocation, pageFor(one, 0, lv)) === duty;
  const near = people().sort((a, b) => Math.abs(a.lv - lv) - Math.abs(b.lv - lv));
  for (const duty of [Duty.GUARD, Duty.HEALER]) {
    if (chosen.some((one) => does(duty, one))) continue;
    const found = near.find((person) => canDo(duty, person.vocation) && does(duty, person.role));
    if (found) chosen.push(found.role);
  }
  for (const person of near) {
    if (chosen.length >= CHOICE) break;
    if (!chosen.includes(person.role)) chosen.push(person.role);
  }
  return chosen.map((original) => follow(original, role, 0));
}

/** So many of them as a party needs them: a guard and a healer come first. */
export function companyFor(role: Role, count: number): Fellow[] {
  const all = partnersFor(role);
  const needed = [Duty.GUARD, Duty.HEALER].flatMap((duty) => all.find((one) => dutyOf(one.role) === duty) ?? []);
  return [...new Set([...needed, ...all])].slice(0, count);
}

/** One of them, as he fights with one of his sets. Who was a partner before may be asked again at any time. */
export function findPartner(master: Role, id: string, skillSet: number): Fellow | undefined {
  const original = id.endsWith(MARK) ? somebody(originalOf(id)) : undefined;
  return original && plansOf(original)[skillSet] && follow(original, master, skillSet);
}

/** By number and name. */
export const skillSetsOf = ({ role }: Fellow) =>
  plansOf(somebody(originalOf(role.id)) ?? role)
    .slice(0, ownSets.filter(({ unclock }) => unclock <= role.record.lv).length)
    .map(({ index, name }) => ({ intValue: index, strValue: name }));

export const originalOf = (id: string): string => (id.endsWith(MARK) ? id.slice(0, -MARK.length) : id);

/** He comes as himself, as strong as his master, while the original goes on with his own life. */
function follow(original: Role, master: Role, skillSet: number): Fellow {
  const { id, name, serverId, race, vocation } = original.record;
  const { lv } = master.record;
  const role = newRole({ id: id + MARK, serverId, name: nameWithoutPrefix(name), race, vocation, lv });
  const page = pageFor(original, skillSet, lv);
  changeAtOnce(role, () => {
    dressLike(role, original);
    if (page) studyPage(role, page);
  });
  const arranged = plansOf(original)[skillSet]?.skillQuicks ?? [];
  const book = skillbookOf(role);
  const known = arranged.map(({ skillId = '' }) => skillId).filter((id) => book.find(Number(id)));
  // What the original hasn't learned yet comes behind.
  layOut(role, new Map([...new Set([...known, ...book.slots.values()])].entries()), page);
  restore(role);
  return { role, skillSet, master };
}

/** The same to look at, but fit for his level. */
function dressLike(role: Role, original: Role): void {
  const { vocation, lv } = role.record;
  const worn = bagsOf(original).slotsOf(bodyEquip1);
  const best = Math.max(0, ...worn.flatMap((item) => pieceOf(item)?.row.quality ?? []));
  const pieces = outfit(vocation, gearLevelAt(lv), Math.min(EPIC, Math.max(RARE, best)));
  bagsOf(role).change((draft) => {
    for (const [place, tempId] of pieces.entries()) {
      const before = draft.at(bodyEquip1, place);
      if (before) draft.remove(before);
      const huanHEquipId = worn[place]?.huanHEquipId || worn[place]?.tempId || '';
      if (tempId) draft.put(makeItem(tempId, 1, { isBind: 1, huanHEquipId }), bodyEquip1, place);
    }
  });
  for (const type of [WaiGuanType.TouXiang, WaiGuanType.ChengHao, WaiGuanType.Skin]) {
    const look = looksOf(original).wears(type);
    if (!look) continue;
    looksOf(role).gain(look);
    looksOf(role).wear(type, look);
  }
}
