import { type Added, type ChangedSkill, changeSkill } from '../../../src/combat/skills/changed-skill.ts';
import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { SkillType } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type ChangeKey, type Changing, changeOf } from '../../../src/growth/changes.ts';
import type { Role } from '../characters/role.ts';

interface Source {
  row: Readonly<Changing>;
  /** How strong it is. */
  rate?: number;
}

/** Whatever changes the skills of a character: his talents, his runes. Each feature adds its own, and a new list for each change. */
export const changeSources: ((role: Role) => Iterable<Source>)[] = [];

/** What has come of it for a character. Fights ask for it all the time. */
interface Changes {
  lists: readonly Iterable<Source>[];
  sources: readonly Source[];
  skills: Map<SkillDataRow, { skill: ChangedSkill; pause: number }>;
}

const changes = new WeakMap<Role, Changes>();

function changesOf(role: Role): Changes {
  const before = changes.get(role);
  const isSame = before?.lists.length === changeSources.length;
  if (isSame && changeSources.every((source, i) => source(role) === before.lists[i])) return before;
  const lists = changeSources.map((source) => source(role));
  const now = { lists, sources: lists.flatMap((list) => [...list]), skills: new Map() };
  changes.set(role, now);
  return now;
}

const sourcesOf = (role: Role): readonly Source[] => changesOf(role).sources;

/** Some of what they change counts in another way than with talents. */
const isRune = ({ row }: Source): boolean => 'quality' in row;

/** By how much, all in all. */
export const changeIn = (role: Role, skillId: number, key: ChangeKey): number =>
  changeOf(sourcesOf(role), skillId, key);

export const runeChangeIn = (role: Role, skillId: number, key: ChangeKey): number =>
  changeOf(sourcesOf(role).filter(isRune), skillId, key);

/** The skill as he has it. Between two blows he rests as long as his weapon needs. */
export function skillOf(role: Role, row: SkillDataRow): ChangedSkill {
  const { sources, skills } = changesOf(role);
  const pause = row.skillType === SkillType.NORMAL_ATK ? role.netData.getNumber(NET_ATT.net_atkSpeed) * 1000 : 0;
  const before = skills.get(row);
  if (before?.pause === pause) return before.skill;
  const skill = changeFor(row, sources, pause);
  skills.set(row, { skill, pause });
  return skill;
}

function changeFor(row: SkillDataRow, all: readonly Source[], pause: number): ChangedSkill {
  // Most of what he has learned is about other skills.
  const sources = all.filter((source) => source.row.change.some(([id]) => id === '0' || id === `${row.id}`));
  const added =
    (some: readonly Source[]): Added =>
    (key) =>
      changeOf(some, row.id, key as ChangeKey);
  const skill = changeSkill(row, added(sources.filter((one) => !isRune(one))), added(sources.filter(isRune)));
  if (row.skillType === SkillType.NORMAL_ATK)
    skill.cd = pause * Math.max(0, 1 - changeOf(sources, row.id, 'attackSpeed'));
  return skill;
}

/** What the skill leaves on whom it hits, besides its own. */
export const moreBuffsOf = (role: Role, skillId: number): string[] =>
  sourcesOf(role)
    .flatMap(({ row }) => row.change)
    .filter(([id, key]) => key === 'buff' && (id === '0' || id === `${skillId}`))
    .map(([, , buff = '']) => buff);
