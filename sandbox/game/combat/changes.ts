import { type Added, type ChangedSkill, changeSkill } from '../../../src/combat/skills/changed-skill.ts';
import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { SkillType } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type ChangeKey, type Changing, changeOf } from '../../../src/growth/changes.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';

interface Source {
  row: Readonly<Changing>;
  /** How strong it is. */
  rate?: number;
}

/** Whatever changes the skills of a character: his talents, his runes. Each feature adds its own. */
export const changeSources: ((role: Role) => Iterable<Source>)[] = [];

const sourcesOf = (role: Role): Source[] => changeSources.flatMap((source) => [...source(role)]);

/** Some of what they change counts in another way than with talents. */
const isRune = ({ row }: Source): boolean => 'quality' in row;

/** By how much, all in all. */
export const changeIn = (role: Role, skillId: number, key: ChangeKey): number =>
  changeOf(sourcesOf(role), skillId, key);

export const runeChangeIn = (role: Role, skillId: number, key: ChangeKey): number =>
  changeOf(sourcesOf(role).filter(isRune), skillId, key);

/** A skill as somebody has it, as long as nothing else changes his skills and his blows are as fast. */
interface Known {
  skill: ChangedSkill;
  sources: readonly Source[];
  pause: number;
}

const knownBy = oneForEach((_: Role) => new Map<SkillDataRow, Known>());

/** The skill as he has it. Between two blows he rests as long as his weapon needs. */
export function skillOf(role: Role, row: SkillDataRow): ChangedSkill {
  // Fights ask for it all the time.
  const sources = sourcesOf(role);
  const pause = row.skillType === SkillType.NORMAL_ATK ? role.netData.getNumber(NET_ATT.net_atkSpeed) * 1000 : 0;
  const before = knownBy(role).get(row);
  const isSame = (source: Source, i: number) => source === before!.sources[i];
  if (before?.pause === pause && before.sources.length === sources.length && sources.every(isSame)) return before.skill;
  const skill = changeFor(row, sources, pause);
  knownBy(role).set(row, { skill, sources, pause });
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
