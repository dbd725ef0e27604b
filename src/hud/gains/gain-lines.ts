import { MyUtils } from '../../core/my-utils';
import { NET_ATT } from '../../core/record/net-att';
import { NetAttConst } from '../../core/record/net-att-const';
import type { AttChanges } from '../../core/record/player-attr-change-manager';
import { getMagicNameById } from '../../core/tables/queries/attributes';

/** How much each attribute has grown, in the order in which they did. */
export type Gains = Map<number, number>;

/** A line such as "Attack: +3-5", in its two halves. */
export interface GainLine {
  name: string;
  gain: string;
}

const { need_tips_attr } = NetAttConst;
/** What everybody looks for. */
const FIRST: readonly number[] = [NET_ATT.net_maxHp, NET_ATT.net_minAttack, NET_ATT.net_maxAttack];

/** What has grown, of that which the player is told. */
export function gainsOf(changes: AttChanges): Gains {
  const gains: Gains = new Map();
  for (const [key, { newValue, oldValue }] of Object.entries(changes)) {
    const gain = MyUtils.numFloatSub(Number(newValue), Number(oldValue));
    if (need_tips_attr[Number(key)] && gain > 0) gains.set(Number(key), gain);
  }
  return gains;
}

/** Rogues and warriors have two records of what their skills use up. */
const isFirst = ({ name, gain }: GainLine, index: number, lines: readonly GainLine[]): boolean =>
  lines.findIndex((other) => other.name === name && other.gain === gain) === index;

/** A range takes one line, when both of its ends have grown. */
export function linesOf(gains: Gains): GainLine[] {
  const lowerEnds = new Set([...gains.keys()].map((key) => need_tips_attr[key]?.otherKey));
  const rank = ([key]: [number, number]) => (FIRST.includes(key) ? FIRST.indexOf(key) : FIRST.length);
  return [...gains]
    .sort((a, b) => rank(a) - rank(b))
    .flatMap(([key, gain]) => {
      const { key: id, value_type, otherKey = 0 } = need_tips_attr[key]!;
      const name = lowerEnds.has(key) ? undefined : getMagicNameById(id);
      if (!name) return [];
      if (value_type === 2) return { name, gain: `+${MyUtils.GetPreciseDecimal(gain * 100, 2)}%` };
      const low = value_type === 3 ? `${gains.get(otherKey) ?? 0}-` : '';
      return { name, gain: `+${low}${gain}` };
    })
    .filter(isFirst);
}
