import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import type { Drawing } from '../../../ui/kit/art/drawing';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { Theatre } from '../../../ui/kit/showcase/theatre';
import { color, textColor } from '../../../ui/kit/theme';
import { type PlayerLook, UserModelComp } from '../../../ui/model/user-model-comp';

/** Title and background of each outcome. */
const outcomeStyles = {
  victory: { text: 'Victory', mood: 5, color: color.gold3 },
  draw: { text: 'Draw', mood: 3, color: textColor.ink.title },
  /** For fights that count the damage. They end when the time runs out, or when the player stays dead. */
  over: { text: 'The fight is over', mood: 3, color: textColor.ink.title },
  late: { text: "Time's up", mood: 1, color: '#C9D3EE' },
  defeat: { text: 'Defeat', mood: 1, color: '#C9D3EE' },
} as const;
export type OutcomeKind = keyof typeof outcomeStyles;

interface FigurePosition {
  aside: number;
  back: number;
  size: number;
}

/** Positions of a team. The first member stands in the middle and in front. */
const teamPositions: readonly FigurePosition[] = [
  { aside: 0, back: 0, size: 1 },
  { aside: -82, back: 13, size: 0.86 },
  { aside: 82, back: 13, size: 0.86 },
  { aside: -148, back: 23, size: 0.74 },
  { aside: 148, back: 23, size: 0.74 },
];
/** Positions of one side in a fight. The other side stands opposite. */
const sidePositions: readonly FigurePosition[] = [
  { aside: -46, back: 0, size: 1 },
  { aside: -104, back: 9, size: 0.86 },
  { aside: -178, back: 16, size: 0.75 },
];
const mirrorPosition = ({ aside, ...spot }: FigurePosition): FigurePosition => ({ ...spot, aside: -aside });

/** Height that has to fit into the picture, without and with the time: the tallest hat stays below the text. */
const FITTED_HEIGHT = { plain: 200, timed: 236 } as const;
const GROUND_HEIGHT = { standing: 26, fallen: 64 } as const;
/** Height of a figure's shadow below its feet. The shadow grows with the figure, and has to stay within the picture. */
const SHADOW_HEIGHT = 13;
/** Distance from the middle of a figure to the end of its weapon. */
const FIGURE_REACH = 56;
/** Seconds until the first defeated figure falls, and then from one figure to the next. */
const FALL_SECONDS = { first: 0.5, next: 0.15 } as const;
/**
 * Distances of a defeated side's figures from the middle: they fall outwards, and their heads have to lie side by side.
 */
const FALLEN_OFFSETS = [22, 68, 112];
/** Factor that moves defeated figures apart in depth. */
const FALLEN_DEPTH_FACTOR = 2;

/** Picture that shows how a run or fight has ended, with the players who took part. */
export class Outcome extends Box {
  end: OutcomeKind = 'victory';
  heroes: readonly PlayerLook[] = [];
  /** Opponents, who stand face to face with the heroes. */
  rivals: readonly PlayerLook[] = [];
  /** Defeated players of both sides. */
  fallen: readonly PlayerLook[] = [];
  /** Draws the background. Default: a stage in the colours of the outcome. */
  makeDrawing?: (width: number, height: number) => Drawing;
  /** Text with the duration. */
  time?: string;
  private readonly ground = new Node('ground');

  view = () => {
    const { text, mood, color } = outcomeStyles[this.end];
    const { makeDrawing, time } = this;
    const words = make(Label, { look: 'triumph', color, text });
    if (!motion.isReduced) {
      words.node.scale.set(1.4);
      animate(words.node, this).to(0.22, { scale: 1 }, 'cubicOut').start();
    }
    this.addFigures(this.heroes, this.rivals.length ? sidePositions : teamPositions);
    this.addFigures(this.rivals, sidePositions.map(mirrorPosition));
    const ground = make(Box, { style: fillParent });
    ground.node.addChild(this.ground);
    return [
      makeDrawing ? <Scene makeDrawing={makeDrawing} /> : <Theatre isOpen mood={mood} style={fillParent} />,
      ground,
      <Column align="center" gap={2} style={{ position: 'absolute', left: 0, right: 0, top: 10 }}>
        {words}
        {time && (
          <Row skin="pill" gap={6} style={{ height: 44, paddingLeft: 12, paddingRight: 18 }}>
            <Icon icon="time" size={30} />
            <Label look="heading" color="#FFFFFF" text={time} />
          </Row>
        )}
      </Column>,
    ];
  };

  override onResize(width: number, height: number): void {
    const ground = GROUND_HEIGHT[this.fallen.length ? 'fallen' : 'standing'];
    const spots = this.rivals.length ? sidePositions : teamPositions;
    const outermost = spots[Math.min(this.heroes.length, spots.length) - 1]?.aside ?? 0;
    const wide = 2 * (Math.abs(outermost) + FIGURE_REACH);
    const tall = FITTED_HEIGHT[this.time ? 'timed' : 'plain'];
    const scale = Math.min((height - ground) / tall, height / (tall + SHADOW_HEIGHT), width / wide);
    this.ground.scale.set(scale);
    this.ground.position.set(width / 2, height - Math.max(ground, SHADOW_HEIGHT * scale));
  }

  /** Adds the figures from back to front. */
  private addFigures(looks: readonly PlayerLook[], spots: readonly FigurePosition[]): void {
    for (const [i, look] of [...looks.slice(0, spots.length).entries()].reverse()) this.addFigure(look, spots[i]!, i);
  }

  private addFigure(look: PlayerLook, { aside, back, size }: FigurePosition, order: number): void {
    const figure = new UserModelComp();
    const falls = this.fallen.includes(look);
    const isNear = falls && this.rivals.length > 1;
    figure.node.position.set(
      isNear ? Math.sign(aside) * FALLEN_OFFSETS[order]! : aside,
      -back * (falls ? FALLEN_DEPTH_FACTOR : 1),
    );
    figure.node.scale.set(aside > 0 ? -size : size, size);
    this.ground.addChild(figure.node);
    const fall = () =>
      figure.scheduleOnce(() => figure.playAni2('die'), FALL_SECONDS.first + order * FALL_SECONDS.next);
    figure.showPlayer(look, falls ? fall : undefined);
  }
}
