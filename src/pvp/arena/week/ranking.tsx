/*
 * Builds the podium and the list for a ranking of single fighters or of teams, and hides the
 * difference behind one interface. Each call of show passes the same entrants to both widgets.
 * Taps on either lead to the fighter menu, by way of the entrant kept in the list's rows.
 */
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { winnerOf } from '../../../social/ranking/ranking-rows';
import { RankRow } from '../../../ui/kit/rank-row';
import { TeamScoreRow } from '../../../ui/kit/team-score-row';
import { Podium } from '../../../ui/model/podium';
import { TeamPodium } from '../../../ui/model/team-podium';
import { List } from '../../../ui/widgets/list';
import type { Entrant } from '../../fights/entrants';
import { openFighterMenu } from '../../fights/menu';
import { type RankedArenaTeam, type RankedFighter, rankedArenaTeams, rankedFighters } from './ranked-fighters';

/** Arena ranking of the week: the first three as figures on a podium, and all in a list. */
export interface Ranking {
  readonly podium: Component;
  /**
   * Limited to what the page uses, because the type of the rows differs between the two rankings.
   */
  readonly list: Pick<List, 'node' | 'visible' | 'scrollTo'> & Component;
  /**
   * Replaces the contents of both widgets. The entrants must come sorted by rank, since the podium
   * simply takes the first three.
   */
  show(entrants: readonly Entrant[]): void;
}

const PODIUM_SIZE = 3;

function makeFighterRow(): RankRow<RankedFighter> {
  const row = make(RankRow<RankedFighter>, { unit: 'honour' });
  // The data is read on the tap, so the menu fits whatever the row shows by then. A row without
  // data ignores taps.
  row.onTap = () => row.dataSource && openFighterMenu(row.dataSource.entrant, 0, row.node);
  return row;
}

function makeTeamRow(): TeamScoreRow<RankedArenaTeam> {
  const row = make(TeamScoreRow<RankedArenaTeam>, { unit: 'honour' });
  // The index of the tapped head selects the member, where a row for a single fighter passes 0.
  row.onMember = (index, head) => row.dataSource && openFighterMenu(row.dataSource.entrant, index, head);
  return row;
}

class SingleRanking implements Ranking {
  /**
   * The handler uses the list, which is created after the podium. That works because it runs only
   * on a tap.
   */
  readonly podium = make(Podium, {
    onWinner: (place) => {
      const entrant = this.list.dataList[place]?.entrant;
      if (entrant) openFighterMenu(entrant, 0, this.podium.node);
    },
  });
  readonly list = new List({ name: 'rankList', gap: 10, makeRow: makeFighterRow });

  show(entrants: readonly Entrant[]): void {
    // With two entrants only two places are filled, and an entrant without fighters yields
    // undefined for its place.
    this.podium.winners = entrants.slice(0, PODIUM_SIZE).map(({ fighters: [fighter] }) => fighter && winnerOf(fighter));
    this.list.setData(rankedFighters(entrants));
  }
}

class TeamRanking implements Ranking {
  readonly podium = make(TeamPodium, {
    onWinner: (team, member) => {
      const entrant = this.list.dataList[team]?.entrant;
      if (entrant) openFighterMenu(entrant, member, this.podium.node);
    },
  });
  readonly list = new List({ name: 'rankList', gap: 10, makeRow: makeTeamRow });

  show(entrants: readonly Entrant[]): void {
    // Each team becomes an array of its members' figures, so three teams of three give three
    // arrays of three.
    this.podium.teams = entrants.slice(0, PODIUM_SIZE).map(({ fighters }) => fighters.map(winnerOf));
    this.list.setData(rankedArenaTeams(entrants));
  }
}

/**
 * A team size of 1 selects the ranking of single fighters.
 */
export const makeRanking = (team: number): Ranking => (team > 1 ? new TeamRanking() : new SingleRanking());
