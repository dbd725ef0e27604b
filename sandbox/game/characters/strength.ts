import { VOCATION } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { FULL, grow, strengthOf } from '../combat/rules.ts';
import type { Role } from './role.ts';

/** What a character is at a level, well rested. */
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
    // Rage comes with the fight.
    net_currMp: vocation === VOCATION.WARRIOR ? 0 : FULL,
    net_maxMp: FULL,
    net_nuQi: FULL,
    net_nengLiang: FULL,
  };
}

/** What changes with more experience: a new level brings its strength, and full health. */
export function learned({ netData }: Pick<Role, 'netData'>, gain: number) {
  const before = netData.getNumber(NET_ATT.net_lv);
  const { lv, exp } = grow(before, netData.getNumber(NET_ATT.net_exp) + gain);
  return { net_exp: exp, ...(lv > before && strengthAt(netData.getNumber(NET_ATT.net_job), lv)) };
}
