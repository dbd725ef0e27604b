/*
 * Builds the gallery page for rankings, with three tabs that show players, parties and best teams.
 * `RankingPage` puts a new instance of the chosen class into its panel, and each class fills its
 * list and podium from the sample functions at the top. Those functions build new objects on each
 * call, so a view can change its own data without touching another's.
 */
import { PartyScene } from '../../src/dungeon/party-scene';
import { make } from '../../src/engine/make';
import { Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { type Ranked, RankRow } from '../../src/ui/kit/rank-row';
import { type RankedTeam, TeamRankRow } from '../../src/ui/kit/team-rank-row';
import { type ScoredTeam, TeamScoreRow } from '../../src/ui/kit/team-score-row';
import { Podium } from '../../src/ui/model/podium';
import { TeamPodium } from '../../src/ui/model/team-podium';
import { List } from '../../src/ui/widgets/list';
import { Tab } from '../../src/ui/widgets/tab';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';

const names = ['Aldith', 'Bramwell', 'Thora', 'Osric', 'Elowen the Unforgettable'];
/**
 * The last of the five leaves the sequence: the ranks are 1, 2, 3, 4 and 214, while level and
 * power fall evenly, from 60 and 84,210 to 56 and 68,210.
 */
const samplePositions = (): Ranked[] =>
  names.map((name, i) => ({
    name,
    rank: i === 4 ? 214 : i + 1,
    level: 60 - i,
    vocation: 1,
    power: 84_210 - i * 4_000,
    note: 'Fury',
    head: pictureUrl('portrait/player/human_warrior'),
  }));

/** The second winner has no title, and the third position is empty. */
const makeWinners = () =>
  [
    { name: 'Aldith', ribbon: pictureUrl('waiguan/title_gold_keeper_of_the_gate'), vocation: 1 },
    { name: 'Bramwell', vocation: 6 },
  ].map(({ vocation, ...winner }) => ({ ...winner, look: { playerMsg: { race: 1, vocation } } }));

/**
 * The teams shrink from five members to two. The last has floor 16, a time of '13min 08s' and the
 * mark of the player's own team.
 */
const makeTeams = (): RankedTeam[] =>
  [20, 19, 19, 16].map((floor, i) => ({
    rank: i + 1,
    reached: `Floor ${floor}`,
    time: `1${i}min 08s`,
    isOwn: i === 3,
    members: samplePositions().slice(0, 5 - i),
  }));

/** The first three of a ranking, the list of the others, and the player's own position. */
class Ranking extends Column {
  private readonly list = new List<RankRow, Ranked>({ cell: RankRow, gap: 10 });
  private readonly own = new RankRow<Ranked>();

  view = () => {
    Object.assign(this, { gap: 14, grow: 1 });
    const all = samplePositions();
    this.list.setData(all);
    this.own.own = true;
    // The copy keeps the text out of the list, where the same person still has rank 214.
    this.own.dataSource = { ...all[4]!, rank: 'Not Ranked!' };
    return [make(Podium, { winners: makeWinners() }), this.list, this.own];
  };
}

/**
 * Ranking of teams, with the members in the dungeon that they have cleared. Two members of the second team are missing.
 */
class Teams extends Column {
  private readonly list = new List<TeamRankRow, RankedTeam>({ cell: TeamRankRow, gap: 10 });

  view = () => {
    Object.assign(this, { gap: 14, grow: 1 });
    this.list.setData(makeTeams());
    const party = samplePositions().map(({ name, vocation }, i) => ({
      name,
      isSelf: i === 3,
      title: i % 2 ? 'Gatekeeper' : '',
      look: { playerMsg: { race: i + 1, vocation } },
    }));
    const scene = make(PartyScene, { mapId: 'f1003', style: { height: 440, flexGrow: 0 }, party });
    const next = () => {
      // Positions 0 and 3 become `undefined` instead of being filtered out, so the others keep
      // their places. It starts from the full party each time, so a second tap changes nothing
      // more.
      scene.party = party.map((one, i) => (i % 3 ? one : undefined));
    };
    return [scene, <Button text="Next party" onTap={next} />, this.list];
  };
}

/** The best teams, shown one after the other. The third position is empty. */
class BestTeams extends Column {
  private readonly list = new List<TeamScoreRow, ScoredTeam>({ cell: TeamScoreRow, gap: 10 });

  view = () => {
    Object.assign(this, { gap: 14, grow: 1 });
    this.list.setData(
      [1488, 1420, 1360, 0].map((points, i) => ({
        rank: i + 1,
        points,
        isOwn: i === 3,
        members: samplePositions().slice(0, 3),
      })),
    );
    // `reverse` works in place, but only on the array that this call of `makeWinners` has just
    // built.
    return [make(TeamPodium, { teams: [makeWinners(), makeWinners().reverse()] }), this.list];
  };
}

/**
 * The order must match the texts of `tabs`, since the index of the tab picks the class.
 */
const pages = [Ranking, Teams, BestTeams];

class RankingPage extends Column {
  private readonly panel = make(Column, { grow: 1 });
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['Players', 'Parties', 'Best teams'] });

  view = () => {
    Object.assign(this, { gap: 14, grow: 1 });
    // Nothing of a tab is kept: going back to the parties shows the full party again.
    this.tabs.bindSelectHandler((index) => this.panel.replaceChildren(new pages[index]!()));
    return [this.tabs, this.panel];
  };

  onLoad(): void {
    // The panel starts empty, and this first selection fills it.
    this.tabs.selectIndex = 0;
  }
}

export const page: Page = { title: 'Ranking', place: 48, make: () => <RankingPage /> };
