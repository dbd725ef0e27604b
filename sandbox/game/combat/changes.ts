import { applyBonuses, type BonusLookup, type ChangedSkill } from '../../../src/combat/skills/changed-skill.ts';
import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { SkillType } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type SkillChangeKey, type SkillChangingRow, sumOfSkillChanges } from '../../../src/growth/changes.ts';
import type { Role } from '../characters/role.ts';

interface ChangeSource {
  row: Readonly<SkillChangingRow>;
  /** Factor for all changes in `row`. Runes of a higher rank have a higher factor. */
  rate?: number;
}

/**
 * Functions that return what changes a character's skills, such as talents or runes. Each feature adds a function,
 * which has to return a new list after each change: results are cached by list.
 */
export const changeSources: ((role: Role) => Iterable<ChangeSource>)[] = [];

/** Cached changes to a character's skills, as fights need the changes all the time. */
interface CachedChanges {
  lists: readonly Iterable<ChangeSource>[];
  sources: readonly ChangeSource[];
  skills: Map<SkillDataRow, { skill: ChangedSkill; pause: number }>;
}

const cachedChanges = new WeakMap<Role, CachedChanges>();

function changesOf(role: Role): CachedChanges {
  const before = cachedChanges.get(role);
  const isSame = before?.lists.length === changeSources.length;
  if (isSame && changeSources.every((source, i) => source(role) === before.lists[i])) return before;
  const lists = changeSources.map((source) => source(role));
  const now = { lists, sources: lists.flatMap((list) => [...list]), skills: new Map() };
  cachedChanges.set(role, now);
  return now;
}

const sourcesOf = (role: Role): readonly ChangeSource[] => changesOf(role).sources;

/** Whether the source is a rune. Some changes by runes are calculated in another way than those by talents. */
const isRune = ({ row }: ChangeSource): boolean => 'quality' in row;

/** Sum of all changes to a property of a skill. */
export const changeIn = (role: Role, skillId: number, key: SkillChangeKey): number =>
  sumOfSkillChanges(sourcesOf(role), skillId, key);

export const runeChangeIn = (role: Role, skillId: number, key: SkillChangeKey): number =>
  sumOfSkillChanges(sourcesOf(role).filter(isRune), skillId, key);

/**
 * Returns the skill with all changes by the character's talents and runes. Basic attacks have the weapon's attack
 * interval as cooldown.
 */
export function skillOf(role: Role, row: SkillDataRow): ChangedSkill {
  const { sources, skills } = changesOf(role);
  const pause = row.skillType === SkillType.NORMAL_ATK ? role.netData.getNumber(NET_ATT.net_atkSpeed) * 1000 : 0;
  const before = skills.get(row);
  if (before?.pause === pause) return before.skill;
  const skill = applyChanges(row, sources, pause);
  skills.set(row, { skill, pause });
  return skill;
}

function applyChanges(row: SkillDataRow, all: readonly ChangeSource[], pause: number): ChangedSkill {
  // Leaves out talents and runes that only change other skills.
  const sources = all.filter((source) => source.row.change.some(([id]) => id === '0' || id === `${row.id}`));
  const added =
    (some: readonly ChangeSource[]): BonusLookup =>
    (key) =>
      sumOfSkillChanges(some, row.id, key as SkillChangeKey);
  const skill = applyBonuses(row, added(sources.filter((one) => !isRune(one))), added(sources.filter(isRune)));
  if (row.skillType === SkillType.NORMAL_ATK)
    skill.cd = pause * Math.max(0, 1 - sumOfSkillChanges(sources, row.id, 'attackSpeed'));
  return skill;
}

/** Ids of the buffs that talents and runes add to a skill's own. */
export const addedBuffsOf = (role: Role, skillId: number): string[] =>
  sourcesOf(role)
    .flatMap(({ row }) => row.change)
    .filter(([id, key]) => key === 'buff' && (id === '0' || id === `${skillId}`))
    .map(([, , buff = '']) => buff);
