import { combatServices } from '../../combat/services';
import type { ChangedSkill } from '../../combat/skills/changed-skill';
import { currentSkill, describeSkill, unchangedSkill } from '../../combat/skills/skill-now';
import type { SkillDataRow } from '../../combat/skills/skill-table';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { type BuffRow, buffTable } from '../../world/things/tables';
import { TalentManager } from '../talents/talent-manager';

type Skill = Readonly<SkillDataRow>;

const { muted, good, text } = textColor.vellum;

/** Maximum range of a melee skill, in units of 10 pixels. */
const MELEE_RANGE = 15;

const secondsText = (ms: number): string => `${Math.round(ms / 100) / 10} s`;

const areaSizeOf = ({ mainAttrScopePars }: Skill): number => Number(mainAttrScopePars[2]?.[0] ?? 0);

function rangeText(skill: ChangedSkill): string {
  const reach = skill.distance || areaSizeOf(skill);
  if (!reach) return 'Self';
  return reach <= MELEE_RANGE ? 'Melee' : `${reach} yd`;
}

/** Names of the facts that players look for first, and functions that return the text of each. */
const skillFacts: readonly (readonly [name: string, write: (skill: ChangedSkill) => string])[] = [
  [
    'Cost',
    ({ expend: [kind = 0, amount] }) => (amount ? `${amount} ${LanguageConst.SkillExpendType[kind - 1]}` : 'No cost'),
  ],
  ['Range', rangeText],
  ['Cast', ({ castingTime }) => (castingTime ? secondsText(castingTime) : 'Instant')],
  ['Cooldown', ({ cd }) => (cd ? secondsText(cd) : 'None')],
];

/**
 * Panel with cost, range, casting time and cooldown of a skill. Values that a talent or a rune has changed are green.
 */
export function SkillFacts({ row, isOwn }: { row: Skill; isOwn: boolean }) {
  const before = unchangedSkill(row);
  const now = isOwn ? currentSkill(row) : before;
  return (
    <Panel style={{ flexGrow: 1, flexBasis: 0, paddingHorizontal: 6, paddingVertical: 18 }}>
      <Row>
        {skillFacts.map(([name, write]) => (
          <Column align="center" gap={8} grow={1}>
            <Label look="small" color={muted} text={name} />
            <Label look="heavy" color={write(now) === write(before) ? text : good} text={write(now)} fit />
          </Column>
        ))}
      </Row>
    </Panel>
  );
}

/** Description of a skill without talents and runes. */
export const plainDescription = ({ skillDes, desPars }: Skill): string =>
  StringUtils.formatStr(skillDes, ...desPars.map(([number = '']) => number));

const greenText = (words: string): string => `<color=${good}>${words}</color>`;

/** Buffs that talents add to the targets of a skill. */
const buffsAddedByTalents = (skillId: number): Readonly<BuffRow>[] =>
  TalentManager.getInstance()
    .learned.flatMap(({ row }) => row.change)
    .flatMap(([id, key, buff = '']) => (key === 'buff' && Number(id) === skillId && buffTable.get(buff)) || []);

/** Description of a skill with the player's current numbers. `other`: the same skill at the level to compare with. */
export function ownDescription(row: Skill, other?: Skill, mark = greenText): string {
  const { id, charges, targets, cd } = currentSkill(row);
  const changed = (key: string) =>
    Math.round((combatServices.talentChange(id, key) + combatServices.runeChange(id, key)) * 100);
  const isTold = row.desPars.some(([, change]) => change === 'targetAdd');
  const more = [
    changed('range') && mark(`${changed('range')}% larger area.`),
    changed('drain') && mark(`${changed('drain')}% of its damage heals you.`),
    changed('targetAdd') && !isTold && mark(`Up to ${targets} targets.`),
    changed('free') && mark('No cost and no conditions.'),
    ...buffsAddedByTalents(id).map(({ name, lastTime }) => mark(`${name} for ${secondsText(lastTime)}.`)),
    charges > 1 && mark(`${charges} charges.`),
    // If nothing else changes with the level, the cooldown does.
    other && cd !== currentSkill(other).cd && `Cooldown ${secondsText(cd)}.`,
  ];
  return [describeSkill(row, mark), ...more].filter(Boolean).join(' ');
}
