import type { Body } from '../../../net/bodies';
import { Outcome } from '../outcomes';

type Fight = Body<'GuildWarBattleInfoLog'>;

/** Fight of the guild duel from the view of the player's guild. */
export interface LoggedDuel {
  id: string;
  timestamp: number;
  /** Whether the own guild's member has attacked; false when he was challenged. */
  isAttack: boolean;
  hasWon: boolean;
  own: Fight['attacker'];
  other: Fight['attacker'];
  /** Stars for the own guild; below 0 if it has lost some. */
  stars: number;
}

const ATTACK_TYPE = 0;

export function loggedDuelFrom(fight: Fight): LoggedDuel {
  const { id, pkTime: timestamp, battleType, resultType, attacker, defender, attackerStarNum, defenderStarNum } = fight;
  const common = { id, timestamp, hasWon: resultType === Outcome.WIN };
  return battleType === ATTACK_TYPE
    ? { ...common, isAttack: true, own: attacker, other: defender, stars: attackerStarNum }
    : { ...common, isAttack: false, own: defender, other: attacker, stars: defenderStarNum };
}
