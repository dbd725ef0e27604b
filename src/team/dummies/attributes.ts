import { MyUtils } from '../../core/my-utils';
import { statNames } from '../raids/bosses/stat-names';

type FormatValue = (value: number, row: Attributes) => string;

const formatWhole: FormatValue = (value) => MyUtils.formatNum2(Math.floor(value));
const formatPercent: FormatValue = (value) => `${(value * 100).toFixed(2)}%`;
// The table holds only half of the health and of the attack.
const formatHealth: FormatValue = (value) => MyUtils.formatNum2(value + Math.floor(value));
const formatAttack: FormatValue = (value, { minAttack }) =>
  `${Math.floor(2 * (minAttack ?? 0))}-${Math.floor(2 * value)}`;

/** Columns with the attributes, in the order of `statNames`, and how each value is formatted. */
const attributeFormats = {
  maxHP: formatHealth,
  maxAttack: formatAttack,
  pDefense: formatWhole,
  magicDefense1: formatWhole,
  magicDefense2: formatWhole,
  magicDefense3: formatWhole,
  magicDefense4: formatWhole,
  magicDefense5: formatWhole,
  magicDefense6: formatWhole,
  defenseChuanTouRate: formatPercent,
  faShuChuanTouRate: formatPercent,
  wuShiDefenseVal: formatWhole,
  mingZhong: formatPercent,
  shanBi: formatPercent,
  baoJi: formatPercent,
  baoJibiMian: formatPercent,
  jingZhum: formatPercent,
  zhaoJia: formatPercent,
  geDangRate: formatPercent,
  zengShang: formatPercent,
  subtracthurt: formatPercent,
};
type AttributeColumn = keyof typeof attributeFormats;

export type Attributes = Partial<Readonly<Record<AttributeColumn | 'minAttack', number | null>>>;

/** Returns a line for each attribute that the row has. */
export const describeAttributes = (row: Attributes): { name: string; now: string }[] =>
  Object.entries(attributeFormats).flatMap(([column, write], i) => {
    const value = row[column as AttributeColumn];
    return value === undefined || value === null ? [] : { name: statNames[i]!, now: write(value, row) };
  });
