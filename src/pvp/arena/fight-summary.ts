import type { Body } from '../../net/bodies';
import type { SideResult } from '../fights/side-result';

/** Result of an arena fight, in the result dialog and in the log. */
export interface FightSummary extends Pick<Body<'FightResult'>, 'id' | 'timestamp' | 'itemList'> {
  hasWon: boolean;
  /** Whether the player has attacked; false when he was challenged. */
  isAttack: boolean;
  own: SideResult;
  rival: SideResult;
}

/** Converts the server's result: `own` is the player's side, whoever has attacked. */
export function summarizeFight(result: Body<'FightResult'> | Body<'CrossFightResult'>): FightSummary {
  const { id, timestamp, itemList, isattack, rank, rankChange, score, scoreChange } = result;
  const hasWon = result.res === 1;
  const theirs = {
    hasWon: !hasWon,
    rank: result.ranktarget,
    rankChange: result.rankChangetarget,
    score: result.scoretarget,
    scoreChange: result.scoreChangetarget,
  };
  const isTeam = 'playerInfo' in result;
  return {
    id,
    timestamp,
    itemList,
    hasWon,
    isAttack: isattack === 0,
    own: { hasWon, rank, rankChange, score, scoreChange, fighters: isTeam ? result.playerInfo : [result] },
    rival: { ...theirs, fighters: isTeam ? result.playerInfotarget : [rivalFrom(result)] },
  };
}

const rivalFrom = (result: Body<'FightResult'>) => ({
  name: result.nametarget,
  lv: result.lvtarget,
  vocation: result.vocationtarget,
  curTouxinag: result.curTouxinagtarget,
  fight: result.fighttarget,
});
