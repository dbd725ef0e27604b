import type { Body } from '../../../net/bodies';
import { Outcome } from '../outcomes';

type Fight = Body<'GuildWarBattleInfoLog'>;

/** A fight as the own guild sees it. */
export interface LoggedDuel {
  id: string;
  timestamp: number;
  /** The own member has gone out; else somebody has come for him. */
  isAttack: boolean;
  hasWon: boolean;
  own: Fight['attacker'];
  other: Fight['attacker'];
  /** Won or lost. */
  stars: number;
}

const ATTACK = 0;

export function loggedOf(fight: Fight): LoggedDuel {
  const { id, pkTime: timestamp, battleType, resultType, attacker, defender, attackerStarNum, defenderStarNum } = fight;
  const common = { id, timestamp, hasWon: resultType === Outcome.WIN };
  return battleType === ATTACK
    ? { ...common, isAttack: true, own: attacker, other: defender, stars: attackerStarNum }
    : { ...common, isAttack: false, own: defender, other: attacker, stars: defenderStarNum };
}
