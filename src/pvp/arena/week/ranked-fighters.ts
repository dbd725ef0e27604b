/*
 * Converts arena entrants into the rows of the two rankings, and the arena's state into the
 * player's own row. The order of the entrants is kept, as nothing here sorts them. In the own row,
 * a rank of 0 or below becomes the text for unranked players, and a score of -1 shows as 0.
 */
import { DownLoadManager } from '../../../core/content/down-load-manager';
import { withCommas } from '../../../core/my-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { ownRankingRow } from '../../../social/ranking/ranking-rows';
import type { Ranked } from '../../../ui/kit/rank-row';
import type { ScoredTeam } from '../../../ui/kit/team-score-row';
import { worldServices } from '../../../world/services';
import type { Entrant } from '../../fights/entrants';
import { personOf } from '../../fights/side-result';
import type { ArenaState } from '../arena-state';

/**
 * Keeps the entrant beside the values on display, so that a tap on the row can open the menu of
 * its fighter.
 */
export interface RankedFighter extends Ranked {
  entrant: Entrant;
}
export interface RankedArenaTeam extends ScoredTeam {
  entrant: Entrant;
}

export const rankedFighters = (entrants: readonly Entrant[]): RankedFighter[] =>
  entrants.flatMap((entrant) => {
    const { rank, score, fighters } = entrant;
    const [fighter] = fighters;
    // An empty array makes flatMap drop an entrant without fighters.
    if (!fighter) return [];
    // A fighter whose player data is missing still gets a row, with these defaults for the emblem.
    const { junXianId = '', race = 0 } = fighter.playerInfo?.playerMsg ?? {};
    const emblem = worldServices.rankPicture(junXianId, race);
    // Here power carries the entrant's score, whereas the fighter's own strength goes into the
    // note.
    return {
      entrant,
      ...personOf(fighter),
      rank,
      power: score,
      note: `Power ${withCommas(fighter.fight)}`,
      emblem: emblem && DownLoadManager.getRemoteUrl(emblem),
    };
  });

export const rankedArenaTeams = (entrants: readonly Entrant[]): RankedArenaTeam[] =>
  entrants.map((entrant) => ({
    entrant,
    rank: entrant.rank,
    points: entrant.score,
    members: entrant.fighters.map((fighter) => ({ ...personOf(fighter), power: fighter.fight })),
  }));

/** Own row of the player in the ranking, with a note if he hasn't signed up. */
export const ownArenaRow = ({ isBaoMing, myRank, myScore }: ArenaState): Ranked => ({
  ...ownRankingRow(),
  rank: myRank > 0 ? myRank : LanguageConst.rank_no_ranking,
  power: Math.max(0, myScore),
  picture: '',
  note: isBaoMing === 1 ? 'Rank resets weekly' : "This role didn't register for Arena",
});
