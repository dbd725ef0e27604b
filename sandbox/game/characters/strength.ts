import { VOCATION } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { NetAttConst } from '../../../src/core/record/net-att-const.ts';
import { ratingPercentage } from '../../../src/items/model/piece.ts';
import { applyExperience, classStrengthAt, LAST_LEVEL, MAX_RAGE, maxPowerOf, staminaFor } from '../combat/rules.ts';
import { tallyOf } from '../server/tallies.ts';
import { type Attribute, type AttributeValues, attributeNames, attributes } from './attributes.ts';
import type { Role } from './role.ts';

type Owner = Pick<Role, 'netData'>;
type AttributeName = keyof typeof NET_ATT;

/**
 * Bonus to an attribute, by the id that gear uses for it. "zhanli" is power; "talentPoints" are points to spend on
 * talents.
 */
export type AttributeBonus = readonly [id: string, value: number];

/**
 * Functions that return a character's bonuses from gear, talents and so on. Each feature that makes characters stronger
 * adds a function.
 */
export const strengthSources: ((owner: Owner) => readonly AttributeBonus[])[] = [];

/** Attributes of a character that gear raises, by the id that gear uses for each attribute. */
const attributesByGearId = new Map<string, AttributeName>([
  ['zhanli', 'net_zhanli'],
  ['talentPoints', 'net_talent_point'],
  ...Object.entries(NetAttConst.need_tips_attr).map(
    ([key, { key: id }]) => [id, attributeNames.get(Number(key))!] as const,
  ),
]);
/** Ids of attributes that gear gives as ratings: the higher the character's level, the less a point is worth. */
const RATING_IDS: readonly string[] = Object.values(NetAttConst.need_tips_attr)
  .filter(({ value_type }) => value_type === 2)
  .map(({ key }) => key);

/** Talent points at a level: the first at level 10, then one for every second level. */
export const talentPointsAt = (lv: number): number => Math.max(0, Math.floor(lv / 2) - 4);

/** Attributes of a class at a level, with full health and without gear. */
export function strengthAt(vocation: number, lv: number) {
  const { maxHp, minAttack, maxAttack, maxExp } = classStrengthAt(vocation, lv);
  return {
    net_lv: lv,
    net_currHp: maxHp,
    net_maxHp: maxHp,
    net_minAttack: minAttack,
    net_maxAttack: maxAttack,
    net_maxExp: maxExp,
    net_zhanli: 120 * lv,
    net_talent_point: talentPointsAt(lv),
    // Warriors begin without rage and gain it in fights.
    net_currMp: vocation === VOCATION.WARRIOR ? 0 : maxPowerOf(vocation),
    net_maxMp: maxPowerOf(vocation),
    net_nuQi: MAX_RAGE,
    net_nengLiang: MAX_RAGE,
  };
}

/** Attributes of a character at a level, with the bonuses from gear and all other sources, and full health. */
export function fullStrengthAt(owner: Owner, lv: number): AttributeValues & { net_maxHp: number } {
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
    const name = attributesByGearId.get(id);
    if (name)
      sum[name] = (sum[name] ?? 0) + (RATING_IDS.includes(id) ? (ratingPercentage(id, value, lv) ?? 0) / 100 : value);
  }
  const net_maxHp = sum.net_maxHp!;
  const net_naiLi = sum.net_naiLi! + staminaFor(vocation, net_maxHp);
  return { ...sum, net_naiLi, net_maxHp, net_currHp: net_maxHp };
}

/** Characters whose strength isn't calculated now, but when `batchStrengthChanges` ends. */
const rolesInBatch = new Set<Role>();

/** Runs several changes to a character, and calculates the character's strength only once afterwards. */
export function batchStrengthChanges(role: Role, change: () => void): void {
  rolesInBatch.add(role);
  change();
  rolesInBatch.delete(role);
  refreshStrength(role);
}

/**
 * Calculates the character's attributes again, after a change of gear or talents for example. Health isn't restored.
 */
export function refreshStrength(role: Role): void {
  if (rolesInBatch.has(role)) return;
  const { netData } = role;
  const { net_currHp: _, net_currMp: __, ...now } = fullStrengthAt(role, netData.getNumber(NET_ATT.net_lv));
  const net_currHp = Math.min(netData.getNumber(NET_ATT.net_currHp), now.net_maxHp);
  const isNew = ({ key, value }: Attribute) => netData.getNumber(Number(key)) !== Number(value);
  const attrs = attributes({ ...now, net_currHp }).filter(isNew);
  if (attrs.length) role.setAttributes(attrs);
}

/** Tally of all experience that a character has ever gained, including what came after the last level. */
export const totalExperienceOf = (owner: Owner) => tallyOf('learnt', owner, 'ever');

/**
 * Adds experience and returns the changed attributes: a new level raises strength and restores health. At the last
 * level the experience becomes spirit.
 */
export function gainExperience(owner: Owner, gain: number): AttributeValues {
  const { netData } = owner;
  totalExperienceOf(owner).count += gain;
  const before = netData.getNumber(NET_ATT.net_lv);
  const { lv, exp } = applyExperience(before, netData.getNumber(NET_ATT.net_exp) + gain);
  const isDead = netData.getNumber(NET_ATT.net_dead) === 1;
  const news = lv > before ? { ...fullStrengthAt(owner, lv), ...(isDead && { net_currHp: 0 }) } : {};
  if (lv < LAST_LEVEL) return { net_exp: exp, ...news };
  return { net_exp: 0, net_spiritExp: netData.getNumber(NET_ATT.net_spiritExp) + exp, ...news };
}

/** Restores full health, and revives a dead character. */
export const restoreHealth = (role: Role): void =>
  role.setAttributes(attributes({ net_currHp: role.netData.getNumber(NET_ATT.net_maxHp), net_dead: 0 }));
