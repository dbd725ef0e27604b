/*
 * Shows the teams of a raid room as two rows of cards under a line with the team count and duties.
 * The owner passes the whole state to show, which hands each card a team or a free place; taps
 * come back through the optional callbacks. The gids of the last call are kept, so that only teams
 * which arrive later are animated. Call reset before another room is shown.
 */
import { DutyCounts } from '../../../dungeon/room-dialogs/duty-counts';
import { MAX_TEAM_SIZE } from '../../../dungeon/rooms/rooms';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { swell } from '../../../ui/kit/animations';
import { Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { type FreeSlot, TeamCard } from './team-card';
import { NO_TEAM, type TeamView } from './teams';

interface TeamBoardState {
  teams: readonly TeamView[];
  chosen: string;
  /** Whether the player may hire teams. */
  canRecruit: boolean;
  /** Whether the raid has seats for supporters. */
  hasSupport: boolean;
}

/** Card for the supporters while there are none. */
const noSupport: TeamView = { gid: NO_TEAM, kind: 'support', title: 'Support', duties: [], power: 0 };
/**
 * With five teams at most there are six cards, which fill two rows of three.
 */
const CARDS_PER_ROW = 3;
const { muted, good, bad } = textColor.vellum;

/** Cards of all teams in a raid room, with the number of teams and their duties. */
export class TeamBoard extends Column {
  onChoose?: (team: TeamView) => void;
  onFollow?: (team: TeamView, button: Component) => void;
  onRecruit?: () => void;
  /**
   * The last card belongs to the supporters. The callbacks are looked up on each tap, so they may
   * be set after construction.
   */
  private readonly cards = Array.from({ length: MAX_TEAM_SIZE + 1 }, () =>
    make(TeamCard, {
      onChoose: (team) => this.onChoose?.(team),
      onFollow: (team, button) => this.onFollow?.(team, button),
      onRecruit: () => this.onRecruit?.(),
    }),
  );
  private readonly count = make(Label, { name: 'count', look: 'heavy' });
  private readonly duties = new DutyCounts();
  private knownTeams?: ReadonlySet<string>;

  constructor(node?: Node) {
    super(node);
    this.gap = 12;
    this.append([
      <Row justify="space-between" style={{ height: 40, paddingHorizontal: 4 }}>
        <Row gap={8}>
          <Label color={muted} text="Team Count:" />
          {this.count}
        </Row>
        {this.duties}
      </Row>,
      [0, CARDS_PER_ROW].map((from) => (
        <Row gap={12} justify="center">
          {this.cards.slice(from, from + CARDS_PER_ROW)}
        </Row>
      )),
    ]);
  }

  /** Called before another room is shown: its teams don't count as new. */
  reset(): void {
    // Without known teams, the next call of show animates neither cards nor the count.
    this.knownTeams = undefined;
  }

  show({ teams, chosen, canRecruit, hasSupport }: TeamBoardState): void {
    const support = teams.find(({ kind }) => kind === 'support') ?? noSupport;
    const others = teams.filter((team) => team !== support);
    // Only the first free place offers hiring: with three teams, place 3 is for recruiting and
    // place 4 is just free.
    const free = (place: number): FreeSlot => (canRecruit && place === others.length ? 'recruit' : 'free');
    for (const [place, card] of this.cards.entries()) {
      const team = place < MAX_TEAM_SIZE ? (others[place] ?? free(place)) : support;
      card.show(team);
      card.isChosen = typeof team !== 'string' && team.gid === chosen;
      // On the first call nothing is known yet, so teams that were there from the start appear
      // without animation.
      if (this.knownTeams && typeof team !== 'string' && team.gid && !this.knownTeams.has(team.gid))
        card.animateArrival();
    }
    this.cards[MAX_TEAM_SIZE]!.visible = hasSupport;
    this.duties.duties = teams.flatMap(({ duties }) => duties);
    // This has to run before knownTeams is replaced, because countTeams uses it to recognize the
    // first call.
    this.countTeams(others.length);
    this.knownTeams = new Set(teams.map(({ gid }) => gid));
  }

  private countTeams(count: number): void {
    const text = `${count}/${MAX_TEAM_SIZE}`;
    // Compares with the old text before it is overwritten, so the count swells when it reaches 5/5
    // and not on later redraws.
    if (this.knownTeams && count === MAX_TEAM_SIZE && text !== this.count.text) swell(this.count.node, this.count);
    this.count.text = text;
    this.count.color = count === MAX_TEAM_SIZE ? good : bad;
  }
}
