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
  /** Of the guild, from which on its members can learn it. */
  guildLv: number;
  /** What each level adds; of what the classes have different ones, by vocation from 1 on. */
  magic: string;
  each: number | readonly number[];
}

/** Rage and energy are a tenth of mana. */
const BREATH = [1, 5, 5, 1, 5, 5];

const list: readonly GuildSkill[] = [
  { id: '1', name: 'Full Plate', icon: 'heart_plus', colour: 'Attack', guildLv: 1, magic: 'hpVal', each: 20 },
  { id: '2', name: 'Whetstone', icon: 'broadsword', colour: 'Fire', guildLv: 1, magic: 'attackStrenVal', each: 1 },
  { id: '3', name: 'Thick Coat', icon: 'vibrating_shield', colour: 'Guard', guildLv: 2, magic: 'defenseVal', each: 2 },
  { id: '4', name: 'Second Wind', icon: 'sprint1', colour: 'Wind', guildLv: 3, magic: 'mpVal', each: BREATH },
  { id: '5', name: 'Good Eyes', icon: 'targeting', colour: 'Holy', guildLv: 4, magic: 'baoJiVal', each: 1 },
  { id: '6', name: 'Early Start', icon: 'sunrise', colour: 'Shadow', guildLv: 6, magic: 'jiSuVal', each: 1 },
];

const HIGHEST = Math.max(...Array.from(guildLevels.values(), ({ skillLv }) => skillLv));

/** Of the step to a level, in contribution. */
const costOf = (lv: number): number => (lv ? 20 + 20 * lv : 0);

/** Values for each vocation stand between "#". */
const rowsOf = ({ magic, each, ...skill }: GuildSkill): GuildSkillRow[] =>
  Array.from({ length: HIGHEST + 1 }, (_, lv) => ({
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

/** Of what their skills use up these classes have a bar of their own, which grows with it. */
const bars: Readonly<Record<number, string>> = {
  [VOCATION.WARRIOR]: 'nuQiVal',
  [VOCATION.ROGUE]: 'nengLiangVal',
};

/** What a skill gives to somebody of a vocation. */
export function gainsOfGuildSkill({ magics, magicsPars }: GuildSkillRow, vocation: number) {
  const values = magicsPars[0]!.split('#').map(Number);
  const value = values[vocation - 1] ?? values[0]!;
  const bar = magics[0] === 'mpVal' && bars[vocation];
  return [magics[0]!, ...(bar ? [bar] : [])].map((id) => [id, value] as const);
}
