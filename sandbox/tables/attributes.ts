import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { AttributeRow } from '../../src/core/tables/queries/attributes.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

export const attributeNames: Readonly<Record<string, string>> = {
  hpVal: 'Health',
  mpVal: 'Rage#Mana#Mana#Energy#Mana#Mana',
  liLiangVal: 'Strength',
  minJieVal: 'Agility',
  zhiLiVal: 'Intellect',
  naiLiVal: 'Stamina',
  defenseVal: 'Armour',
  minAttackVal: 'Attack',
  maxAttackVal: 'Attack',
  attackStrenVal: 'Attack power',
  magicStrenVal: 'Spell power',
  mingZhongVal: 'Hit',
  baoJiVal: 'Critical',
  zhaoJiaVal: 'Parry',
  jingZhunVal: 'Precision',
  jiSuVal: 'Haste',
  shanDuoVal: 'Dodge',
  quanNengVal: 'Versatility',
  nuQiVal: 'Rage',
  renXingVal: 'Resilience',
  treatStrenVal: 'Healing power',
  nengLiangVal: 'Energy',
  geDangVal: 'Block',
  bingShuangResistanceVal: 'Frost resistance',
  huoYanResistanceVal: 'Fire resistance',
  aoShuResistanceVal: 'Arcane resistance',
  anYingResistanceVal: 'Shadow resistance',
  ziRanResistanceVal: 'Nature resistance',
  shenShengResistanceVal: 'Holy resistance',
};

addRows<AttributeRow>(
  DataFileName.ItemAttData,
  Object.entries(attributeNames).map(([id, name]) => ({ id, name, sysColor: '', isPercent: 0, twoDisplay: 0 })),
);

addRule('shuxing', 'Attributes', [
  'Strength, agility and intellect make your blows harder. Which one counts depends on your class.',
  'Stamina gives health, armour softens the blows you take.',
  'Haste makes you strike and cast faster.',
]);
