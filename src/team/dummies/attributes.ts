import { MyUtils } from '../../core/my-utils';
import { statNames } from '../raids/bosses/stat-names';

type Value = (value: number, row: Attributes) => string;

const whole: Value = (value) => MyUtils.formatNum2(Math.floor(value));
const percent: Value = (value) => `${(value * 100).toFixed(2)}%`;
// Of these two a row holds the half.
const health: Value = (value) => MyUtils.formatNum2(value + Math.floor(value));
const attack: Value = (value, { minAttack }) => `${Math.floor(2 * (minAttack ?? 0))}-${Math.floor(2 * value)}`;

/** The columns that tell of them, in the order of their names, and how each is written. */
const columns = {
  maxHP: health,
  maxAttack: attack,
  pDefense: whole,
  magicDefense1: whole,
  magicDefense2: whole,
  magicDefense3: whole,
  magicDefense4: whole,
  magicDefense5: whole,
  magicDefense6: whole,
  defenseChuanTouRate: percent,
  faShuChuanTouRate: percent,
  wuShiDefenseVal: whole,
  mingZhong: percent,
  shanBi: percent,
  baoJi: percent,
  baoJibiMian: percent,
  jingZhum: percent,
  zhaoJia: percent,
  geDangRate: percent,
  zengShang: percent,
  subtracthurt: percent,
};
type Column = keyof typeof columns;

export type Attributes = Partial<Readonly<Record<Column | 'minAttack', number | null>>>;

/** A line for each of them that his row knows. */
export const describeAttributes = (row: Attributes): { name: string; now: string }[] =>
  Object.entries(columns).flatMap(([column, write], i) => {
    const value = row[column as Column];
    return value === undefined || value === null ? [] : { name: statNames[i]!, now: write(value, row) };
  });
