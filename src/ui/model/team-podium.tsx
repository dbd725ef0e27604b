import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { PODIUM_SIZE, podiumHills, teamPodiumDrawing, teamSteps } from '../kit/art/podium';
import { Box, fillParent, Row } from '../kit/box';
import { Carousel } from '../kit/carousel';
import { Label } from '../kit/label';
import { Painting } from '../kit/painting';
import { medalIcons } from '../kit/rank-badge';
import { color, textColor } from '../kit/theme';
import { Podium, type Winner } from './podium';

const SHOWN_RANKS = [1, 2, 3] as const;

/** Members of a team. `undefined`: nobody knows how the member looks. */
type TeamWinners = readonly (Winner | undefined)[];

/** Page with one team on steps in the colour of its rank. */
class TeamPage extends Podium {
  private readonly txtRank = make(Label, { look: 'nameTag', color: textColor.ink.gold });

  override onLoad(): void {
    super.onLoad();
    this.append(
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 8 }}>
        {this.txtRank}
      </Row>,
    );
  }

  protected override get steps() {
    return teamSteps;
  }

  protected override makeGround() {
    return make(Painting, { style: fillParent });
  }

  show(rank: number, members: TeamWinners): void {
    this.txtRank.text = members.length ? `Rank ${rank} team` : '';
    this.ground.makeDrawing = () => teamPodiumDrawing(rank);
    for (const { medal } of this.places) {
      medal.icon = medalIcons[rank]!;
      medal.visible = members.length > 0;
    }
    this.winners = members;
  }
}

/** The first three teams of a ranking, one after the other, each member in full figure. */
export class TeamPodium extends Box {
  onWinner?: (team: number, member: number) => void;
  private best: readonly TeamWinners[] = [];
  private readonly pages = make(Carousel<TeamPage>, {
    style: fillParent,
    colours: [color.gold3, color.ink5],
    makeRow: () => new TeamPage(),
    renderRow: (page, team) => {
      page.show(SHOWN_RANKS[team]!, this.best[team] ?? []);
      page.onWinner = (member) => this.onWinner?.(team, member);
    },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { width: PODIUM_SIZE.width, height: PODIUM_SIZE.height };
  }

  view = () => [
    <Painting style={fillParent} radius={18} makeDrawing={() => podiumHills} />,
    this.pages,
    <Box skin="window" style={fillParent} />,
    <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 13 }}>
      <Row skin="pill" style={{ height: 28, paddingHorizontal: 14 }}>
        {this.pages.dots}
      </Row>
    </Row>,
  ];

  /** Teams in the order of their rank. Steps of missing teams stay empty. */
  set teams(teams: readonly TeamWinners[]) {
    this.best = teams;
    this.pages.count = SHOWN_RANKS.length;
  }
}
