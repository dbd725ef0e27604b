/*
 * Shows one opponent or team of the ring: a painted stone with names, rank, power, points and a
 * button, and the figures standing on top. The labels and figures are fields that the view only
 * arranges; show() refills them, so one Opponent can present different rivals in turn. Set
 * looksLeft and figureHeight before calling show(), because the figures are placed with them
 * there. Taps on the button go to onChallenge, and taps on a figure open the menu of that fighter
 * unless he is a robot.
 */
import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { color, textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { type Entrant, type Fighter, totalPowerOf } from '../../fights/entrants';
import { openFighterMenu } from '../../fights/menu';
import { Figure } from './figure';
import type { ComparedNumbers } from './own-numbers';
import { STONE_SIZE, stoneHeightFor, stonePaintings } from './stones';

const { width, depth } = STONE_SIZE;
/** Offsets and sizes of the figures on a stone: the first member of a team stands in front. */
const singleFigurePosition = [{ aside: 0, up: 0, size: 1 }] as const;
/**
 * Sizes are shares of figureHeight: at 170 the front figure is 115.6 pixels tall and the two
 * beside it 105.4. Standing 6 pixels higher makes these seem further away.
 */
const teamFigurePositions = [
  { aside: 0, up: 0, size: 0.68 },
  { aside: -62, up: 6, size: 0.62 },
  { aside: 62, up: 6, size: 0.62 },
] as const;

/** Row with one member of a team: class, name and power. */
const TeamMemberRow = ({ who: { vocation, name, fight } }: { who: Fighter }) => (
  <Row gap={4} style={{ height: 25 }}>
    <VocationSign vocation={vocation} style={{ width: 24, height: 24 }} />
    <Row grow={1}>
      <Label look="chip" text={GameUtils.getRealName(name)} fit />
    </Row>
    <Label look="small" color={textColor.vellum.muted} text={MyUtils.formatNum2(fight)} />
  </Row>
);

/** An opponent or a team on a stone: names, strength, and the button that begins the fight. */
export class Opponent extends Box {
  /**
   * Looked up at the moment of the tap, so the owner can replace it whenever the stone gets
   * another rival.
   */
  onChallenge?: (button: Button) => void;
  /** Whether the figures face left, towards the middle of the ring. */
  looksLeft = false;
  /** Height in pixels of a single figure. */
  figureHeight = 170;
  /**
   * Starts 17 pixels above the box, so the round top sticks out and the box's own upper edge runs
   * along the front of the stone.
   */
  private readonly stone = make(Painting, { style: { position: 'absolute', left: 0, top: -depth, width } });
  /**
   * There are as many figures as a team has places; a single opponent uses the first and the
   * others are hidden.
   */
  private readonly figures: readonly Figure[] = teamFigurePositions.map(() => new Figure());
  private readonly rank = make(Label, { look: 'bar', color: textColor.ink.gold });
  private readonly who = make(Column, { style: { alignSelf: 'stretch' } });
  private readonly power = make(Label, { look: 'chip' });
  private readonly score = make(Label, { look: 'chip', color: color.ink8 });

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', width };
  }

  /**
   * Order decides what covers what: the stone lies at the bottom, and the figures are reversed so
   * that the first member comes last and stands in front.
   */
  view = () => [
    this.stone,
    this.figures.toReversed(),
    <Column align="center" gap={3} style={{ marginTop: 9, paddingHorizontal: 14, width }}>
      <Row skin="pill" style={{ height: 28, paddingHorizontal: 12, marginBottom: 2 }}>
        {this.rank}
      </Row>
      {this.who}
      <Row gap={4}>
        <Icon icon="power" size={24} />
        {this.power}
        <Icon icon="honour" size={24} style={{ marginLeft: 6 }} />
        {this.score}
      </Row>
      <Button
        name="btn_tz"
        text="Challenge"
        look="primary"
        size="small"
        style={{ alignSelf: 'stretch', marginTop: 6, paddingHorizontal: 8 }}
        onTap={(button: Button) => this.onChallenge?.(button)}
      />
    </Column>,
  ];

  /** Shows an opponent. Colours compare him with the player's own numbers. */
  show(rival: Entrant, own: ComparedNumbers): void {
    const { fighters, rank, score } = rival;
    const [first] = fighters;
    const power = totalPowerOf(rival);
    const name = GameUtils.getRealName(first?.name ?? '');
    const height = stoneHeightFor(fighters.length);
    // The part above the box is left out of its height: a stone of 210 pixels gives a box of 193,
    // and both end at the same lower edge.
    this.style = { height: height - depth };
    this.stone.style = { height };
    // Equal points are not better, so they give the plain stone.
    this.stone.makeDrawing = stonePaintings[score > own.score ? 'better' : 'other'];
    this.rank.text = `Rank: ${rank}${fighters.length > 1 ? '' : `  Lv.${first?.lv}`}`;
    this.name = name;
    // Replaced as a whole, since the number of rows differs between a team and a single opponent.
    this.who.replaceChildren(
      fighters.length > 1 ? (
        fighters.map((fighter) => <TeamMemberRow who={fighter} />)
      ) : (
        <Row gap={5} justify="center">
          <VocationSign vocation={first?.vocation ?? 0} style={{ width: 26, height: 26 }} />
          <Label look="plate" text={name} fit />
        </Row>
      ),
    );
    this.power.text = MyUtils.formatNum2(power);
    // Compares the total of the whole team; equal power still gets the good colour.
    this.power.color = textColor.vellum[power > own.power ? 'bad' : 'good'];
    this.score.text = MyUtils.formatNum2(score);
    this.placeFigures(rival);
  }

  private placeFigures(rival: Entrant): void {
    const { fighters, isRobot } = rival;
    const spots = fighters.length > 1 ? teamFigurePositions : singleFigurePosition;
    // Goes through every figure and not just the fighters, so that those left from a larger team
    // before are hidden.
    for (const [i, figure] of this.figures.entries()) {
      const [fighter, spot] = [fighters[i], spots[i]];
      figure.visible = !!fighter && !!spot;
      if (!fighter || !spot) continue;
      const tall = this.figureHeight * spot.size;
      // Feet stand 3 pixels below the box's upper edge, or 3 above it for the members at the sides
      // (3 - 6). A negative height mirrors the figure.
      figure.placeFeet(width / 2 + spot.aside, 3 - spot.up, this.looksLeft ? -tall : tall);
      figure.show(fighter);
      // Setting undefined also removes the handler of a player who stood here before a robot.
      figure.onTap = isRobot ? undefined : () => openFighterMenu(rival, i, figure.node);
    }
  }
}
