/*
 * Defines which attributes of a character are listed and turns the player's own values into text.
 * A caller walks the groups, can drop lines with hasAttribute, and passes a group together with
 * one of its lines to attributeText, because the percent flag belongs to the group and the key to
 * the line. Values are read from GlobalData at each call, so the text follows the current record.
 */
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { percentageText } from './attribute-texts';

/** Attribute key and its label. Some have another label in the attribute dialog. */
export type AttributeGroupLine = readonly [key: number, label: string, inDialog?: string];

export interface AttributeGroup {
  title: string;
  lines: readonly AttributeGroupLine[];
  /** The values are shares, and shown in percent. */
  isPercent?: true;
}

/** Groups of the character's attributes in the order in which the player sees them. */
export const attributeGroups: readonly AttributeGroup[] = [
  {
    title: 'Attribute',
    lines: [
      [NET_ATT.net_maxHp, 'HP:'],
      [NET_ATT.net_nuQi, 'Rage:'],
      [NET_ATT.net_nengLiang, 'Energy:'],
      [NET_ATT.net_maxMp, 'Mana:'],
      [NET_ATT.net_liLiang, 'Strength:'],
      [NET_ATT.net_minJie, 'Agility:'],
      [NET_ATT.net_zhiLi, 'Intellect:'],
      [NET_ATT.net_naiLi, 'Sta:'],
      [NET_ATT.net_defense, 'Armor:'],
    ],
  },
  {
    title: 'DMG',
    lines: [
      [NET_ATT.net_minAttack, 'DMG:'],
      [NET_ATT.net_atkSpeed, 'AP'],
      [NET_ATT.net_attackStren, 'Attack Power', 'SP'],
      [NET_ATT.net_magicStren, 'Spell Power', 'Spell Power:'],
      [NET_ATT.net_treatStren, 'Healing Power:'],
    ],
  },
  {
    title: 'Affix',
    isPercent: true,
    lines: [
      [NET_ATT.net_mingZhong, 'Hit:'],
      [NET_ATT.net_baoJi, 'Crit:'],
      [NET_ATT.net_jiSu, 'Haste:'],
      [NET_ATT.net_quanNeng, 'Versatility:'],
      [NET_ATT.net_jingZhun, 'Expertise:'],
      [NET_ATT.net_renXing, 'Resilience:'],
      [NET_ATT.net_zhaoJia, 'Parry:'],
      [NET_ATT.net_shanDuo, 'Dodge:'],
      [NET_ATT.net_geDangRate, 'Block:'],
    ],
  },
  {
    title: 'Resistance',
    lines: [
      [NET_ATT.net_bingShuangResistanceVal, 'Frost Res:'],
      [NET_ATT.net_huoYanResistanceVal, 'Fire Res:'],
      [NET_ATT.net_aoShuResistanceVal, 'Arcane Res'],
      [NET_ATT.net_anYingResistanceVal, 'Shadow Res'],
      [NET_ATT.net_ziRanResistanceVal, 'Nature Res:'],
      [NET_ATT.net_shenShengResistanceVal, 'Holy Res:'],
    ],
  },
];

const readAttribute = (key: number): number => Number(GlobalData.getPlayerValue(key) ?? 0);

/**
 * A missing value is read as 0 and counts as not present. Text that isn't a number becomes NaN,
 * which differs from 0 and so counts as present.
 */
export const hasAttribute = ([key]: AttributeGroupLine): boolean => readAttribute(key) !== 0;

/** Text of the player's own value, such as "12-18" or "15.5%". */
export function attributeText({ isPercent }: AttributeGroup, [key]: AttributeGroupLine): string {
  const value = readAttribute(key);
  // The stored share is multiplied by 100 for display, so 0.155 becomes "15.5%".
  if (isPercent) return percentageText(value);
  // The line carries just the key of the minimum, so the maximum is fetched here: 12 and 18 give
  // "12-18".
  if (key === NET_ATT.net_minAttack) return `${value}-${readAttribute(NET_ATT.net_maxAttack)}`;
  // The record holds this value a thousand times larger than it is shown: 2600 is shown as 2.6.
  if (key === NET_ATT.net_atkSpeed) return `${MyUtils.GetPreciseDecimal(value / 1000, 2)}`;
  return `${value}`;
}
