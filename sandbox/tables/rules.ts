import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RuleRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

addRows<RuleRow>(DataFileName.RuleData, [
  {
    key: 'shuxing',
    name: 'Attributes',
    value: [
      'Strength, agility and intellect make your blows harder. Which one counts depends on your class.',
      'Stamina gives health, armour softens the blows you take.',
      'Haste makes you strike and cast faster.',
    ].join('\n'),
  },
  {
    key: 'jicheng',
    name: 'Heritage',
    value: 'Heritage hands the refined attributes of one piece of gear on to another.\nThe first piece loses them.',
  },
]);
