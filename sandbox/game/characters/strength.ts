import { VOCATION } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { NetAttConst } from '../../../src/core/record/net-att-const.ts';
import { shareOf } from '../../../src/items/model/piece.ts';
import { FULL, grow, LAST_LEVEL, mostPowerOf, staminaFor, strengthOf } from '../combat/rules.ts';
import { tallyOf } from '../server/tallies.ts';
import { type Attribute, attributes, nameOf, type Values } from './attributes.ts';
import type { Role } from './role.ts';

type Owner = Pick<Role, 'netData'>;
type Name = keyof typeof NET_ATT;

/** An attribute as gear has it, and how much of it there is. "zhanli" is power; "talentPoints" are there to be spent. */
export type Gain = readonly [id: string, value: number];

/** What makes a character stronger, besides his level. Each feature that knows something adds it. */
export const strengthSources: ((owner: Owner) => readonly Gain[])[] = [];

/** The attribute of a character for each that gear has. */
const attributeOf = new Map<string, Name>([
  ['zhanli', 'net_zhanli'],
  ['talentPoints', 'net_talent_point'],
  ...Object.entries(NetAttConst.need_tips_attr).map(([key, { key: id }]) => [id, nameOf.get(Number(key))!] as const),
]);
/** These are ratings, which are worth less at higher levels. */
const RATINGS: readonly string[] = Object.values(NetAttConst.need_tips_attr)
  .filter(({ value_type }) => value_type === 2)
  .map(({ key }) => key);

/** One with level 10, and one more with every second level. */
export const talentPointsAt = (lv: number): number => Math.max(0, Math.floor(lv / 2) - 4);

/** What a character is at a level, well rested and with nothing on. */
export function strengthAt(vocation: number, lv: number) {
  const { maxHp, minAttack, maxAttack, maxExp } = strengthOf(vocation, lv);
  return {
    net_lv: lv,
    net_currHp: maxHp,
    net_maxHp: maxHp,
    net_minAttack: minAttack,
    net_maxAttack: maxAttack,
    net_maxExp: maxExp,
    net_zhanli: 120 * lv,
    net_talent_point: talentPointsAt(lv),
    // Rage comes with the fight.
    net_currMp: vocation === VOCATION.WARRIOR ? 0 : mostPowerOf(vocation),
    net_maxMp: mostPowerOf(vocation),
    net_nuQi: FULL,
    net_nengLiang: FULL,
  };
}

/** The same with all that makes him stronger. */
export function reach(owner: Owner, lv: number): Values & { net_maxHp: number } {
  const vocation = owner.netData.getNumber(NET_ATT.net_job);
  const sum: Record<string, number> = {
    net_naiLi: 0,
    net_defense: 0,
    net_attackStren: 0,
    net_baoJi: 0,
    net_jiSu: 0,
    net_shanDuo: 0,
    net_zhaoJia: 0,
    net_mingZhong: 0,
    net_quanNeng: 0,
    ...strengthAt(vocation, lv),
  };
  for (const [id, value] of strengthSources.flatMap((source) => source(owner))) {
    const name = attributeOf.get(id);
    if (name) sum[name] = (sum[name] ?? 0) + (RATINGS.includes(id) ? (shareOf(id, value, lv) ?? 0) / 100 : value);
  }
  const net_maxHp = sum.net_maxHp!;
  const net_naiLi = sum.net_naiLi! + staminaFor(vocation, net_maxHp);
  return { ...sum, net_naiLi, net_maxHp, net_currHp: net_maxHp };
}

const changing = new Set<Role>();

/** Changes much about somebody, and reckons only once what has come of it. */
export function changeAtOnce(role: Role, change: () => void): void {
  changing.add(role);
  change();
  changing.delete(role);
  refresh(role);
}

/** He wears, or has learned, something else. He is as tired as before. */
export function refresh(role: Role): void {
  if (changing.has(role)) return;
  const { netData } = role;
  const { net_currHp: _, net_currMp: __, ...now } = reach(role, netData.getNumber(NET_ATT.net_lv));
  const net_currHp = Math.min(netData.getNumber(NET_ATT.net_currHp), now.net_maxHp);
  const isNew = ({ key, value }: Attribute) => netData.getNumber(Number(key)) !== Number(value);
  const attrs = attributes({ ...now, net_currHp }).filter(isNew);
  if (attrs.length) role.become(attrs);
}

/** All that somebody has ever learnt, also what lifts no level any more. */
export const lessonsOf = (owner: Owner) => tallyOf('learnt', owner, 'ever');

/** What changes with more experience: a new level brings its strength, and full health. After the last it is spirit. */
export function learned(owner: Owner, gain: number): Values {
  const { netData } = owner;
  lessonsOf(owner).count += gain;
  const before = netData.getNumber(NET_ATT.net_lv);
  const { lv, exp } = grow(before, netData.getNumber(NET_ATT.net_exp) + gain);
  const isDead = netData.getNumber(NET_ATT.net_dead) === 1;
  const news = lv > before ? { ...reach(owner, lv), ...(isDead && { net_currHp: 0 }) } : {};
  if (lv < LAST_LEVEL) return { net_exp: exp, ...news };
  return { net_exp: 0, net_spiritExp: netData.getNumber(NET_ATT.net_spiritExp) + exp, ...news };
}

/** He is as well as he can be. */
export const restore = (role: Role): void =>
  role.become(attributes({ net_currHp: role.netData.getNumber(NET_ATT.net_maxHp), net_dead: 0 }));
