import type { Body } from '../../net/bodies';
import type { FoughtSide } from '../fights/fought';

/** A fight of the arena that is over, or one of the log. */
export interface Fought extends Pick<Body<'FightResult'>, 'id' | 'timestamp' | 'itemList'> {
  hasWon: boolean;
  /** He has challenged; else somebody came for him. */
  isAttack: boolean;
  own: FoughtSide;
  rival: FoughtSide;
}

/** The player's side, then the other one, whoever of them has attacked. */
export function foughtOf(result: Body<'FightResult'> | Body<'CrossFightResult'>): Fought {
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
    rival: { ...theirs, fighters: isTeam ? result.playerInfotarget : [targetOf(result)] },
  };
}

const targetOf = (result: Body<'FightResult'>) => ({
  name: result.nametarget,
  lv: result.lvtarget,
  vocation: result.vocationtarget,
  curTouxinag: result.curTouxinagtarget,
  fight: result.fighttarget,
});
