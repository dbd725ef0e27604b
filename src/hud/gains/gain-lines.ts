import { MyUtils } from '../../core/my-utils';
import { NET_ATT } from '../../core/record/net-att';
import { NetAttConst } from '../../core/record/net-att-const';
import type { AttChanges } from '../../core/record/player-attr-change-manager';
import { getMagicNameById } from '../../core/tables/queries/attributes';

/** Growth of attributes by their keys, in the order in which they have grown. */
export type AttributeGains = Map<number, number>;

/** Line such as "Attack: +3-5", split into name and value. */
export interface GainLine {
  name: string;
  gain: string;
}

const { need_tips_attr } = NetAttConst;
/** Attributes that are shown first. */
const FIRST_ATTRIBUTES: readonly number[] = [NET_ATT.net_maxHp, NET_ATT.net_minAttack, NET_ATT.net_maxAttack];

/** Returns by how much attributes have grown, if the player should be told about them. */
export function attributeGainsOf(changes: AttChanges): AttributeGains {
  const gains: AttributeGains = new Map();
  for (const [key, { newValue, oldValue }] of Object.entries(changes)) {
    const gain = MyUtils.numFloatSub(Number(newValue), Number(oldValue));
    if (need_tips_attr[Number(key)] && gain > 0) gains.set(Number(key), gain);
  }
  return gains;
}

/** Whether the line isn't repeated. Rogues and warriors have two attributes for the resource of their skills. */
const isNotRepeated = ({ name, gain }: GainLine, index: number, lines: readonly GainLine[]): boolean =>
  lines.findIndex((other) => other.name === name && other.gain === gain) === index;

/** Returns the lines for all gains. A range takes one line if both of its ends have grown. */
export function gainLinesOf(gains: AttributeGains): GainLine[] {
  const lowerEnds = new Set([...gains.keys()].map((key) => need_tips_attr[key]?.otherKey));
  const rank = ([key]: [number, number]) =>
    FIRST_ATTRIBUTES.includes(key) ? FIRST_ATTRIBUTES.indexOf(key) : FIRST_ATTRIBUTES.length;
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
    .filter(isNotRepeated);
}
