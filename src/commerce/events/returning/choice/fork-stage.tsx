import { make } from '../../../../engine/make';
import { move } from '../../../../engine/motion';
import { motion } from '../../../../ui/kit/appear';
import { circle, type Drawing } from '../../../../ui/kit/art/drawing';
import { Box, whole } from '../../../../ui/kit/box';
import { Label } from '../../../../ui/kit/label';
import { Painting } from '../../../../ui/kit/painting';
import { color } from '../../../../ui/kit/theme';
import { UserModelComp } from '../../../../ui/model/user-model-comp';
import { AT, fork } from './fork';

const SCALE = 1.72;
/** Where he stands before a door, he is so much smaller. */
const FAR = 0.62;
const ARM = 150;
const signs = ['Explore Unknown Zones', 'Visit Known Zones'] as const;
/** The new house on the left, or the old one; the lantern hangs at the new one. */
const scenes = { new: fork(true, 0), old: fork(false, 1) };
/** Of the light, before it grows. */
const REACH = 100;
const glow = (): Drawing => [
  ...[1, 0.92, 0.84, 0.76].map((part) => ({ d: circle(REACH, REACH, REACH * part), fill: '#FFEFC4', alpha: 0.4 })),
  { d: circle(REACH, REACH, REACH * 0.68), fill: '#FFF6DC' },
];
/** Seconds up the road, and to a door. */
const [UP, ON] = [0.6, 0.5];

/** A fork in the road by night, and the player before it. */
export class ForkStage extends Box {
  private readonly painting = make(Painting, { style: whole });
  private readonly figure = new UserModelComp();
  private readonly arms = signs.map(() =>
    make(Label, {
      look: 'chip',
      color: color.ink8,
      align: 'center',
      wrap: true,
      maxLines: 2,
      style: { position: 'absolute', width: ARM },
    }),
  );
  /** Falls out of the door that he opens. */
  private readonly light = make(Box, {
    visible: false,
    style: { position: 'absolute', left: 0, top: 0, width: 0, height: 0 },
    children: make(Painting, {
      makeDrawing: glow,
      style: { position: 'absolute', left: -REACH, top: -REACH, width: 2 * REACH, height: 2 * REACH },
    }),
  });
  private isNew = true;
  private hasArrived = false;

  view = () => {
    // Also behind the button that hosts lay over the game.
    this.style = { ...whole, top: -20 };
    return [this.painting, this.arms, this.figure, this.light];
  };

  onLoad(): void {
    this.figure.showPlayer();
  }

  show(isNew: boolean): void {
    this.isNew = isNew;
    this.painting.makeDrawing = scenes[isNew ? 'new' : 'old'];
    for (const [i, label] of this.arms.entries()) label.text = signs[isNew ? i : 1 - i]!;
    const { width, height } = this.node;
    if (width) this.onResize(width, height);
  }

  onResize(width: number, height: number): void {
    const { node } = this.figure;
    const feet = height * AT.feet;
    // He looks where the lantern hangs.
    node.scale.set(this.isNew ? -SCALE : SCALE, SCALE);
    node.position.set(width / 2, feet);
    for (const [i, label] of this.arms.entries())
      label.style = { left: width / 2 + (i ? 8 : -8 - ARM), top: height * AT.sign + (i ? 58 : -22) - 26 };
    if (this.hasArrived || motion.isReduced) return;
    this.hasArrived = true;
    node.y = height * 0.76;
    move(node, this).to(UP, { y: feet }, 'cubicOut').start();
  }

  /** He goes to a door, and its light fills the screen. A tap is enough of that. */
  enter(way: number, then: () => void): void {
    const { width, height } = this.node;
    const door = { x: width * (way ? 1 - AT.door.x : AT.door.x), y: height * AT.door.y };
    const { figure, light } = this;
    let isIn = false;
    const end = () => {
      if (isIn) return;
      isIn = true;
      then();
    };
    light.style = { left: door.x, top: door.y - 40 };
    light.node.scale.set(0);
    light.visible = true;
    const side = way ? 1 : -1;
    figure.node.scale.x = side * SCALE;
    const seconds = motion.isReduced ? 0 : ON;
    this.append(<Box style={whole} onTap={end} />);
    move(figure.node, this)
      .together(
        move(figure.node).to(seconds, door, 'quadIn'),
        move(figure.node.scale).to(seconds, { x: side * FAR * SCALE, y: FAR * SCALE }, 'quadIn'),
        move(light.node.scale).to(seconds, { x: (1.4 * height) / REACH, y: (1.4 * height) / REACH }, 'cubicIn'),
      )
      .call(end)
      .start();
  }
}
