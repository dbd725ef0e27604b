/*
 * Gives each race its one passive skill. On import the loop walks through the races in the order
 * of their list, joins the name and text from racialAbilities with the details below, and adds
 * both a skill and a row of race data. The exported functions answer questions about a race by its
 * number, with the same numbering as the loop, so the order of the list of races decides ids and
 * rewards alike.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { LanguageConst } from '../../src/core/texts/language-const.ts';
import type { RaceSkillRow } from '../../src/growth/skills/race-skill-table.ts';
import { races, racialAbilities } from './characters.ts';
import { addSkill, levelId } from './skill-language.ts';
import { addRows } from './tables.ts';

type RaceName = (typeof races)[number];

/** Racial ability of each race: its icon, the end of its description, and the attribute that it raises. */
const details = {
  human: { icon: 'embrassed_energy', more: 'You revive with half your health.', gain: ['hpVal', 40] },
  sylvan: { icon: 'footsteps', more: 'This also counts while you ride.', gain: ['shanDuoVal', 8] },
  dwarf: {
    icon: 'stone_wall',
    more: 'A fight is over once nobody has attacked for a while.',
    gain: ['defenseVal', 15],
  },
  tinker: { icon: 'gears', more: 'This happens one time in four.', gain: ['mingZhongVal', 8] },
  ashborn: {
    icon: 'burning_embers',
    more: 'Monsters of ash and cinder do half damage, too.',
    gain: ['huoYanResistanceVal', 20],
  },
  fenfolk: { icon: 'herbs_bundle', more: '', gain: ['hpVal', 50] },
  stonehorn: { icon: 'light_backpack', more: 'There is always room for one more helmet.', gain: ['hpVal', 60] },
} as const satisfies Record<RaceName, { icon: string; more: string; gain: readonly [id: string, value: number] }>;

/**
 * Id for race 1. The others follow without gaps: race 3 has 70001 + 3 - 1 = 70003.
 */
const FIRST = 70001;

/** Id of the passive skill that each character has by his race. */
export const raceSkillOf = (race: number): number => FIRST + race - 1;

/** Returns the attribute that a racial ability raises. */
export const raceGainOf = (race: number): readonly [id: string, value: number] | undefined =>
  details[races[race - 1]!]?.gain;

/**
 * Race numbers start at 1 and the list at 0, so race 1 is compared with the first name. A number
 * outside the list, such as 0, finds no name and gives false.
 */
export const isOfRace = (people: RaceName, { race }: { race: number }): boolean => races[race - 1] === people;

for (const [i, people] of races.entries()) {
  const race = i + 1;
  const [name, text] = racialAbilities[people];
  const { icon, more, gain } = details[people];
  const kind = LanguageConst.race[race]!;
  const id = raceSkillOf(race);
  addSkill(
    -1,
    1,
    id,
    name,
    { text, icon, deeds: [] },
    { zhongzuId: race, skillPosition: `${kind} trait`, colour: 'Holy' },
  );
  // The row takes the id of the skill's first level, not the plain skill id. The attribute and its
  // value stand at the same place in two parallel lists. Trimming removes the space that would be
  // left at the end when a race has no further sentence.
  addRows<RaceSkillRow>(DataFileName.RaceSkillData, [
    {
      id: levelId(id, 1),
      race,
      name,
      iconId: icon,
      txt: [kind, '0 Cost', 'Passive', '0 CD'],
      passiveDesc: `${text} ${more}`.trim(),
      magics: [gain[0]],
      magicsPars: [gain[1]],
    },
  ]);
}
