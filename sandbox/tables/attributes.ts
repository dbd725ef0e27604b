/*
 * Registers the display names of character attributes as table rows, along with a help text that
 * explains the main ones to players. The rows are derived from one exported record, so an entry
 * added there gets its row without further changes.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { AttributeRow } from '../../src/core/tables/queries/attributes.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/**
 * The keys become row ids, while names may repeat: `minAttackVal` and `maxAttackVal` are both
 * "Attack", so a name can't be traced back to one id. `mpVal` holds six names joined by "#", and
 * the string goes into its row unsplit.
 */
export const attributeNames: Readonly<Record<string, string>> = {
  hpVal: 'Health',
  mpVal: 'Rage#Mana#Mana#Energy#Mana#Mana',
  liLiangVal: 'Strength',
  minJieVal: 'Agility',
  zhiLiVal: 'Intellect',
  naiLiVal: 'Stamina',
  defenseVal: 'Armor',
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

// Rows follow the order of the record. The last three columns are the same for every attribute, so
// one that needs other values can't get them from its name alone.
addRows<AttributeRow>(
  DataFileName.ItemAttData,
  Object.entries(attributeNames).map(([id, name]) => ({ id, name, sysColor: '', isPercent: 0, twoDisplay: 0 })),
);

addHelpText('shuxing', 'Attributes', [
  '<color=#F1FF57>Attack</color>',
  '<color=#2EEF15>DMG</color> is the damage of a hit, and <color=#2EEF15>SP</color>, your attack power, is added to it. <color=#2EEF15>AP</color> is the time between two hits, in seconds.',
  'Critical hits deal 50% more damage. Hit keeps enemies from dodging. Haste shortens casting and the pause between skills.',
  '',
  '<color=#F1FF57>Defense</color>',
  'Armor lowers the damage you take. Dodge and parry avoid it.',
  'Stamina grows with your health. Each dungeon shows how much Stamina you should have.',
  '',
  'Versatility helps you attack and defend: you deal more damage, and take less.',
]);
