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
import { color } from '../../../ui/kit/theme';
import { type PlayerLook, UserModelComp } from '../../../ui/model/user-model-comp';

/** Each end has an evening of its own. */
const ends = {
  victory: { text: 'Victory', mood: 5, color: color.gold3 },
  late: { text: 'Time-out', mood: 1, color: '#C9D3EE' },
  defeat: { text: 'Defeat', mood: 1, color: '#C9D3EE' },
} as const;
export type End = keyof typeof ends;

/** The first stands in the middle and in front. */
const spots = [
  { aside: 0, back: 0, size: 1 },
  { aside: -82, back: 13, size: 0.86 },
  { aside: 82, back: 13, size: 0.86 },
  { aside: -148, back: 23, size: 0.74 },
  { aside: 148, back: 23, size: 0.74 },
] as const;

/** Leaves room for the words over the tallest hat. */
const TALL = 236;
const GROUND = 26;
/** From the middle of a figure to what it holds out. */
const ROOM = 56;

/** How something has ended, and those who were in it. */
export class Outcome extends Box {
  end: End = 'victory';
  heroes: readonly PlayerLook[] = [];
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
    for (const [i, look] of [...this.heroes.slice(0, spots.length).entries()].reverse()) this.place(look, spots[i]!);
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
    this.ground.position.set(width / 2, height - GROUND);
    const outermost = spots[Math.min(this.heroes.length, spots.length) - 1]?.aside ?? 0;
    const wide = 2 * (Math.abs(outermost) + ROOM);
    this.ground.scale.set(Math.min((height - GROUND) / TALL, width / wide));
  }

  private place(look: PlayerLook, { aside, back, size }: (typeof spots)[number]): void {
    const figure = new UserModelComp();
    figure.node.position.set(aside, -back);
    figure.node.scale.set(aside > 0 ? -size : size, size);
    this.ground.addChild(figure.node);
    figure.showPlayer(look);
  }
}
