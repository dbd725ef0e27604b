import { VOCATION } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GuildSkillRow } from '../../src/social/guild/growing/skill-tables.ts';
import { guildLevels } from './guild.ts';
import { addRows } from './tables.ts';

interface GuildSkill {
  id: string;
  name: string;
  icon: string;
  colour: string;
  /** Level of the guild from which members can learn the skill. */
  guildLv: number;
  /** Attribute that each level raises, and the amount. A list holds an amount for each class. */
  magic: string;
  each: number | readonly number[];
}

/**
 * Amount of mana, rage or energy for each level, by class. Rage and energy bars have a tenth of the points of mana
 * bars.
 */
const MANA_GAINS = [1, 5, 5, 1, 5, 5];

const list: readonly GuildSkill[] = [
  { id: '1', name: 'Full Plate', icon: 'heart_plus', colour: 'Attack', guildLv: 1, magic: 'hpVal', each: 20 },
  { id: '2', name: 'Whetstone', icon: 'broadsword', colour: 'Fire', guildLv: 1, magic: 'attackStrenVal', each: 1 },
  { id: '3', name: 'Thick Coat', icon: 'vibrating_shield', colour: 'Guard', guildLv: 2, magic: 'defenseVal', each: 2 },
  { id: '4', name: 'Second Wind', icon: 'sprint1', colour: 'Wind', guildLv: 3, magic: 'mpVal', each: MANA_GAINS },
  { id: '5', name: 'Good Eyes', icon: 'targeting', colour: 'Holy', guildLv: 4, magic: 'baoJiVal', each: 1 },
  { id: '6', name: 'Early Start', icon: 'sunrise', colour: 'Shadow', guildLv: 6, magic: 'jiSuVal', each: 1 },
];

const MAX_LEVEL = Math.max(...Array.from(guildLevels.values(), ({ skillLv }) => skillLv));

/** Price of a level in guild contribution. */
const costOf = (lv: number): number => (lv ? 20 + 20 * lv : 0);

/** Builds the rows of a skill. Values that differ by class are separated by "#". */
const rowsOf = ({ magic, each, ...skill }: GuildSkill): GuildSkillRow[] =>
  Array.from({ length: MAX_LEVEL + 1 }, (_, lv) => ({
    key: `${skill.id} ${lv}`,
    ...skill,
    lv,
    cost: costOf(lv),
    magics: [magic],
    magicsPars: [
      [each]
        .flat()
        .map((step) => step * lv)
        .join('#'),
    ],
  }));

const rows = list.flatMap(rowsOf);
addRows<GuildSkillRow>(DataFileName.FamilySkillCfg, rows);

const byKey: ReadonlyMap<string, GuildSkillRow> = new Map(rows.map((row) => [row.key, row]));
export const guildSkillAt = (id: string, lv: number): GuildSkillRow | undefined => byKey.get(`${id} ${lv}`);

/** Attribute of the classes that use rage or energy instead of mana. A skill for mana raises it as well. */
const barAttributes: Readonly<Record<number, string>> = {
  [VOCATION.WARRIOR]: 'nuQiVal',
  [VOCATION.ROGUE]: 'nengLiangVal',
};

/** Returns the attributes that a guild skill gives to a character of a class. */
export function gainsOfGuildSkill({ magics, magicsPars }: GuildSkillRow, vocation: number) {
  const values = magicsPars[0]!.split('#').map(Number);
  const value = values[vocation - 1] ?? values[0]!;
  const bar = magics[0] === 'mpVal' && barAttributes[vocation];
  return [magics[0]!, ...(bar ? [bar] : [])].map((id) => [id, value] as const);
}
