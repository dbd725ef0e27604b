import { make } from '../../../../engine/make';
import { animate } from '../../../../engine/motion';
import { motion } from '../../../../ui/kit/appear';
import { circle, type Drawing } from '../../../../ui/kit/art/drawing';
import { Box, fillParent } from '../../../../ui/kit/box';
import { Label } from '../../../../ui/kit/label';
import { Painting } from '../../../../ui/kit/painting';
import { color } from '../../../../ui/kit/theme';
import { UserModelComp } from '../../../../ui/model/user-model-comp';
import { FORK_POSITIONS, fork } from './fork';

const FIGURE_SCALE = 1.72;
/** Factor for the figure's size in front of a door, far away. */
const DISTANT_SCALE = 0.62;
const SIGN_WIDTH = 150;
const signTexts = ['Explore Unknown Zones', 'Visit Known Zones'] as const;
/** Drawings for players on a new server and on an old one. The lantern always hangs at the new house. */
const scenes = { new: fork(true, 0), old: fork(false, 1) };
/** Radius of the light before it grows. */
const LIGHT_RADIUS = 100;
const glow = (): Drawing => [
  ...[1, 0.92, 0.84, 0.76].map((part) => ({
    d: circle(LIGHT_RADIUS, LIGHT_RADIUS, LIGHT_RADIUS * part),
    fill: '#FFEFC4',
    alpha: 0.4,
  })),
  { d: circle(LIGHT_RADIUS, LIGHT_RADIUS, LIGHT_RADIUS * 0.68), fill: '#FFF6DC' },
];
/** Seconds in which the figure walks up the road, and to a door. */
const [ARRIVE_SECONDS, ENTER_SECONDS] = [0.6, 0.5];

/** Picture of a fork in the road at night, with the player's figure in front of it. Each road stands for a server. */
export class ForkStage extends Box {
  private readonly painting = make(Painting, { style: fillParent });
  private readonly figure = new UserModelComp();
  private readonly arms = signTexts.map(() =>
    make(Label, {
      look: 'chip',
      color: color.ink8,
      align: 'center',
      wrap: true,
      maxLines: 2,
      style: { position: 'absolute', width: SIGN_WIDTH },
    }),
  );
  /** Light that falls out of the door when the figure has reached it. */
  private readonly light = make(Box, {
    visible: false,
    style: { position: 'absolute', left: 0, top: 0, width: 0, height: 0 },
    children: make(Painting, {
      makeDrawing: glow,
      style: {
        position: 'absolute',
        left: -LIGHT_RADIUS,
        top: -LIGHT_RADIUS,
        width: 2 * LIGHT_RADIUS,
        height: 2 * LIGHT_RADIUS,
      },
    }),
  });
  private isNew = true;
  private hasArrived = false;

  view = () => {
    // Extends upwards, behind a button that host apps show there.
    this.style = { ...fillParent, top: -20 };
    return [this.painting, this.arms, this.figure, this.light];
  };

  onLoad(): void {
    this.figure.showPlayer();
  }

  show(isNew: boolean): void {
    this.isNew = isNew;
    this.painting.makeDrawing = scenes[isNew ? 'new' : 'old'];
    for (const [i, label] of this.arms.entries()) label.text = signTexts[isNew ? i : 1 - i]!;
    const { width, height } = this.node;
    if (width) this.onResize(width, height);
  }

  onResize(width: number, height: number): void {
    const { node } = this.figure;
    const feet = height * FORK_POSITIONS.feet;
    // The figure looks towards the lantern.
    node.scale.set(this.isNew ? -FIGURE_SCALE : FIGURE_SCALE, FIGURE_SCALE);
    node.position.set(width / 2, feet);
    for (const [i, label] of this.arms.entries())
      label.style = {
        left: width / 2 + (i ? 8 : -8 - SIGN_WIDTH),
        top: height * FORK_POSITIONS.sign + (i ? 58 : -22) - 26,
      };
    if (this.hasArrived || motion.isReduced) return;
    this.hasArrived = true;
    node.y = height * 0.76;
    animate(node, this).to(ARRIVE_SECONDS, { y: feet }, 'cubicOut').start();
  }

  /** Lets the figure walk to a door, whose light then fills the screen. A tap skips the animation. */
  enterDoor(way: number, then: () => void): void {
    const { width, height } = this.node;
    const door = {
      x: width * (way ? 1 - FORK_POSITIONS.door.x : FORK_POSITIONS.door.x),
      y: height * FORK_POSITIONS.door.y,
    };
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
    figure.node.scale.x = side * FIGURE_SCALE;
    const seconds = motion.isReduced ? 0 : ENTER_SECONDS;
    this.append(<Box style={fillParent} onTap={end} />);
    animate(figure.node, this)
      .together(
        animate(figure.node).to(seconds, door, 'quadIn'),
        animate(figure.node.scale).to(
          seconds,
          { x: side * DISTANT_SCALE * FIGURE_SCALE, y: DISTANT_SCALE * FIGURE_SCALE },
          'quadIn',
        ),
        animate(light.node.scale).to(
          seconds,
          { x: (1.4 * height) / LIGHT_RADIUS, y: (1.4 * height) / LIGHT_RADIUS },
          'cubicIn',
        ),
      )
      .call(end)
      .start();
  }
}
