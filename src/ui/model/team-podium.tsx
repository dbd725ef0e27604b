import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { hills, PODIUM, teamSteps } from '../kit/art/podium';
import { Box, Row, whole } from '../kit/box';
import { Carousel } from '../kit/carousel';
import { Label } from '../kit/label';
import { Painting } from '../kit/painting';
import { medals } from '../kit/rank-badge';
import { color, textColor } from '../kit/theme';
import { Podium, type Winner } from './podium';

const BEST = [1, 2, 3] as const;

/** Of some nobody knows how they look. */
type Team = readonly (Winner | undefined)[];

/** A team on steps in the colour of its place. */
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

  protected override makeGround() {
    return make(Painting, { style: whole });
  }

  show(rank: number, members: Team): void {
    this.txtRank.text = members.length ? `Rank ${rank} team` : '';
    this.ground.makeDrawing = () => teamSteps(rank);
    for (const { medal } of this.places) medal.icon = medals[rank]!;
    this.winners = members;
  }
}

/** The first three teams of a ranking, one after the other, each member in full figure. */
export class TeamPodium extends Box {
  onWinner?: (team: number, member: number) => void;
  private best: readonly Team[] = [];
  private readonly pages = make(Carousel<TeamPage>, {
    style: whole,
    colours: [color.gold3, color.ink5],
    makeRow: () => new TeamPage(),
    renderRow: (page, team) => {
      page.show(BEST[team]!, this.best[team] ?? []);
      page.onWinner = (member) => this.onWinner?.(team, member);
    },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { width: PODIUM.width, height: PODIUM.height };
  }

  view = () => [
    <Painting style={whole} radius={18} makeDrawing={() => hills} />,
    this.pages,
    <Box skin="window" style={whole} />,
    <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 13 }}>
      <Row skin="pill" style={{ height: 28, paddingHorizontal: 14 }}>
        {this.pages.dots}
      </Row>
    </Row>,
  ];

  /** The first one first. Where there are fewer, steps stay empty. */
  set teams(teams: readonly Team[]) {
    this.best = teams;
    this.pages.count = BEST.length;
  }
}
