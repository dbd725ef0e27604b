/*
 * Builds complete fight results for samples from shared numbers, sample items and sample fighters.
 * The duel spreads one fighter of each side over flat fields, while the team fight keeps both
 * teams whole. In both, fields passed by the caller win over the sample values.
 */
import { create } from '@bufbuild/protobuf';
import { CrossFightResultSchema, FightResultSchema } from '../../../proto/generated/index';
import type { Body, PartialBody } from '../../net/bodies';
import { sampleItems } from '../../ui/rewards/samples';
import { sampleTeams } from '../fights/sample-fighters';

/**
 * Names that end in `target` belong to the opponent, the others to the player.
 */
const sampleRankAndScoreChange = {
  res: 1,
  rank: 112,
  rankChange: 16,
  score: 1268,
  scoreChange: 22,
  ranktarget: 121,
  rankChangetarget: 4,
  scoretarget: 1261,
  scoreChangetarget: 11,
};

/** Sample result of a 1v1 fight, which the player has won unless `more` says otherwise. */
export function sampleDuel(more: PartialBody<Body<'FightResult'>> = {}): Body<'FightResult'> {
  // Takes the first fighter of each team. The cast only satisfies the type checker: an empty team
  // would fail below at `own.name`.
  const [[own], [target]] = sampleTeams() as [[Body<'ArenaPlayerInfo'>], [Body<'ArenaPlayerInfo'>]];
  const result = {
    ...sampleRankAndScoreChange,
    itemList: sampleItems(2),
    name: own.name,
    lv: own.lv,
    fight: own.fight,
    curTouxinag: own.curTouxinag,
    vocation: own.vocation,
    nametarget: target.name,
    lvtarget: target.lv,
    fighttarget: target.fight,
    curTouxinagtarget: target.curTouxinag,
    vocationtarget: target.vocation,
  };
  // `more` is spread last to override. The merge is shallow, so an `itemList` in it replaces the
  // whole list.
  return create(FightResultSchema, { ...result, ...more } as object) as unknown as Body<'FightResult'>;
}

export function sampleTeamFight(more: PartialBody<Body<'CrossFightResult'>> = {}): Body<'CrossFightResult'> {
  const [playerInfo, playerInfotarget] = sampleTeams();
  const result = { ...sampleRankAndScoreChange, itemList: sampleItems(2), playerInfo, playerInfotarget };
  return create(CrossFightResultSchema, { ...result, ...more } as object) as unknown as Body<'CrossFightResult'>;
}
