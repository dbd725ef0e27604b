import { VOCATION } from '../../../src/core/constants/codes.ts';
import { FULL, strengthOf } from '../combat/rules.ts';

/** What a character is at a level, well rested. */
export function strengthAt(vocation: number, lv: number) {
  const { maxHp, minAttack, maxAttack, maxExp } = strengthOf(vocation, lv);
  const most = `${FULL}`;
  return {
    net_lv: `${lv}`,
    net_currHp: `${maxHp}`,
    net_maxHp: `${maxHp}`,
    net_minAttack: `${minAttack}`,
    net_maxAttack: `${maxAttack}`,
    net_maxExp: `${maxExp}`,
    // Rage comes with the fight.
    net_currMp: vocation === VOCATION.WARRIOR ? '0' : most,
    net_maxMp: most,
    net_nuQi: most,
    net_nengLiang: most,
  };
}
