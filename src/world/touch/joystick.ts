import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { circle } from '../../ui/kit/art/drawing';
import { Painting } from '../../ui/kit/painting';
import { color } from '../../ui/kit/theme';
import type { Point } from '../geometry/thing-utils';

const PAD_SIZE = 196;
const KNOB_SIZE = 88;
/** Position of the pad's centre while it isn't used, from the lower left corner of the screen. */
const REST_POSITION = { left: 136, bottom: 314 };
const OPACITY_AT_REST = 0.6;
/** Maximum distance of the knob from the centre. */
const MAX_KNOB_DISTANCE = 80;
const KNOB_SCALE_WHILE_HELD = 1.2;
/** Distance from the centre within which the finger doesn't change the direction. */
const DEAD_ZONE_RADIUS = 8;

/** Joystick on the screen: a pad with a knob. It moves to the finger that drags, and then back to its corner. */
export class Joystick extends Component {
  private readonly hand = make(Painting, {
    name: 'hand',
    makeDrawing: () => [
      { d: circle(KNOB_SIZE / 2, KNOB_SIZE / 2, KNOB_SIZE / 2 - 2), line: color.ink9, width: 4, fill: '#E2CFA4' },
      { d: circle(KNOB_SIZE / 2, KNOB_SIZE / 2 - 3, KNOB_SIZE / 2 - 6), fill: color.vellum1 },
    ],
    style: { width: KNOB_SIZE, height: KNOB_SIZE },
  });
  private readonly rocker = make(Painting, {
    name: 'rocker',
    makeDrawing: () => [
      { d: circle(PAD_SIZE / 2, PAD_SIZE / 2, PAD_SIZE / 2 - 2), fill: `${color.ink9}54`, line: '#FFF6DF78', width: 4 },
      ...[0, 1, 2, 3].map((side) => ({ d: arrowPath(side), fill: '#FFF6DFA0' })),
    ],
    style: { width: PAD_SIZE, height: PAD_SIZE, alignItems: 'center', justifyContent: 'center' },
    children: this.hand,
  });

  view = () => this.rocker;

  constructor() {
    super();
    this.style = {
      position: 'absolute',
      left: REST_POSITION.left - PAD_SIZE / 2,
      bottom: REST_POSITION.bottom - PAD_SIZE / 2,
    };
    this.rocker.node.alpha = OPACITY_AT_REST;
  }

  /** Whether a point of the stage lies on the pad. */
  contains(point: Point): boolean {
    return this.rocker.node.contains(point);
  }

  /** Moves the centre of the pad to the finger. */
  moveToFinger(point: Point): void {
    const { x, y } = this.node.toLocal(point);
    this.rocker.node.position.set(x - PAD_SIZE / 2, y - PAD_SIZE / 2);
    this.rocker.node.alpha = 1;
    this.hand.node.scale.set(KNOB_SCALE_WHILE_HELD);
  }

  /** Moves the knob, and returns the direction of the finger. `undefined` near the centre. */
  moveKnob(finger: Point): Point | undefined {
    const local = this.rocker.node.toLocal(finger);
    const [x, y] = [Math.round(local.x - PAD_SIZE / 2), Math.round(local.y - PAD_SIZE / 2)];
    const length = Math.hypot(x, y);
    const part = length > MAX_KNOB_DISTANCE ? MAX_KNOB_DISTANCE / length : 1;
    this.hand.node.position.set(x * part, y * part);
    return length < DEAD_ZONE_RADIUS ? undefined : { x, y };
  }

  /** Moves the pad back to its corner. */
  release(): void {
    this.rocker.node.position.set(0, 0);
    this.rocker.node.alpha = OPACITY_AT_REST;
    this.hand.node.position.set(0, 0);
    this.hand.node.scale.set(1);
  }
}

/** Path of a small triangle near the edge of the pad. `side`: 0 up, 1 right, 2 down, 3 left. */
function arrowPath(side: number): string {
  const middle = PAD_SIZE / 2;
  const [across, out] = [(side % 2) * Math.sign(2 - side), (1 - (side % 2)) * Math.sign(side - 1)];
  const at = (far: number, aside: number) =>
    `${middle + across * far + out * aside} ${middle + out * far + across * aside}`;
  return `M${at(84, 0)}L${at(72, 11)}L${at(72, -11)}Z`;
}
