import { make } from '../../../engine/make';
import { move } from '../../../engine/motion';
import { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import type { Drawing } from '../../../ui/kit/art/drawing';
import { Box, Column, Row, whole } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { Theatre } from '../../../ui/kit/showcase/theatre';
import { color, textColor } from '../../../ui/kit/theme';
import { type PlayerLook, UserModelComp } from '../../../ui/model/user-model-comp';

/** Each end has an evening of its own. */
const ends = {
  victory: { text: 'Victory', mood: 5, color: color.gold3 },
  draw: { text: 'Draw', mood: 3, color: textColor.ink.title },
  /** Nobody was to win it. */
  over: { text: 'The fight is over', mood: 3, color: textColor.ink.title },
  late: { text: 'Time-out', mood: 1, color: '#C9D3EE' },
  defeat: { text: 'Defeat', mood: 1, color: '#C9D3EE' },
} as const;
export type End = keyof typeof ends;

interface Spot {
  aside: number;
  back: number;
  size: number;
}

/** The first stands in the middle and in front. */
const party: readonly Spot[] = [
  { aside: 0, back: 0, size: 1 },
  { aside: -82, back: 13, size: 0.86 },
  { aside: 82, back: 13, size: 0.86 },
  { aside: -148, back: 23, size: 0.74 },
  { aside: 148, back: 23, size: 0.74 },
];
/** One side of a fight; the other one stands across from it. */
const side: readonly Spot[] = [
  { aside: -52, back: 0, size: 1 },
  { aside: -111, back: 9, size: 0.86 },
  { aside: -158, back: 16, size: 0.75 },
];
const across = ({ aside, ...spot }: Spot): Spot => ({ ...spot, aside: -aside });

/** Leaves room for the words over the tallest hat. */
const TALL = { plain: 200, timed: 236 } as const;
const GROUND = { standing: 26, fallen: 64 } as const;
/** From the middle of a figure to what it holds out. */
const ROOM = 56;
/** Seconds until whoever has been beaten falls, and then from one to the next. */
const FALL = { first: 0.5, next: 0.15 } as const;
/** Whoever falls needs more room behind him. */
const NEARER = 0.56;

/** How something has ended, and those who were in it. */
export class Outcome extends Box {
  end: End = 'victory';
  heroes: readonly PlayerLook[] = [];
  /** Against whom they have fought: face to face with them. */
  rivals: readonly PlayerLook[] = [];
  /** Those of both who have been beaten. */
  fallen: readonly PlayerLook[] = [];
  /** The place where it was. Without one it is the evening of the end. */
  makeDrawing?: (width: number, height: number) => Drawing;
  /** How long it took. */
  time?: string;
  private readonly ground = new Node('ground');

  view = () => {
    const { text, mood, color } = ends[this.end];
    const { makeDrawing, time } = this;
    const words = make(Label, { look: 'triumph', color, text });
    if (!motion.isReduced) {
      words.node.scale.set(1.4);
      move(words.node, this).to(0.22, { scale: 1 }, 'cubicOut').start();
    }
    this.line(this.heroes, this.rivals.length ? side : party);
    this.line(this.rivals, side.map(across));
    const ground = make(Box, { style: whole });
    ground.node.addChild(this.ground);
    return [
      makeDrawing ? <Scene makeDrawing={makeDrawing} /> : <Theatre isOpen mood={mood} style={whole} />,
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
    const ground = GROUND[this.fallen.length ? 'fallen' : 'standing'];
    this.ground.position.set(width / 2, height - ground);
    const spots = this.rivals.length ? side : party;
    const outermost = spots[Math.min(this.heroes.length, spots.length) - 1]?.aside ?? 0;
    const wide = 2 * (Math.abs(outermost) + ROOM);
    const tall = TALL[this.time ? 'timed' : 'plain'];
    this.ground.scale.set(Math.min((height - ground) / tall, width / wide));
  }

  /** Whoever stands at the back comes first. */
  private line(looks: readonly PlayerLook[], spots: readonly Spot[]): void {
    for (const [i, look] of [...looks.slice(0, spots.length).entries()].reverse()) this.place(look, spots[i]!, i);
  }

  private place(look: PlayerLook, { aside, back, size }: Spot, order: number): void {
    const figure = new UserModelComp();
    const falls = this.fallen.includes(look);
    const isNear = falls && this.rivals.length > 1;
    figure.node.position.set(isNear ? aside * NEARER : aside, -back);
    figure.node.scale.set(aside > 0 ? -size : size, size);
    this.ground.addChild(figure.node);
    const fall = () => figure.scheduleOnce(() => figure.playAni2('die'), FALL.first + order * FALL.next);
    figure.showPlayer(look, falls ? fall : undefined);
  }
}
