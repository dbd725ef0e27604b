import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { circle } from '../../ui/kit/art/drawing';
import { Painting } from '../../ui/kit/painting';
import { color } from '../../ui/kit/theme';
import type { Point } from '../geometry/thing-utils';

const PAD = 196;
const KNOB = 88;
/** Where the middle of the pad rests, from the lower left corner of the screen. */
const REST = { left: 136, bottom: 314 };
const AT_REST = 0.6;
/** How far the knob goes from the middle. */
const REACH = 80;
const HELD = 1.2;
/** So near to the middle the finger doesn't point anywhere: the direction stays as it was. */
const STILL = 8;

/** A pad with a knob on it. It rests in its corner, and comes to the finger that takes hold of it. */
export class Joystick extends Component {
  private readonly hand = make(Painting, {
    name: 'hand',
    makeDrawing: () => [
      { d: circle(KNOB / 2, KNOB / 2, KNOB / 2 - 2), line: color.ink9, width: 4, fill: '#E2CFA4' },
      { d: circle(KNOB / 2, KNOB / 2 - 3, KNOB / 2 - 6), fill: color.vellum1 },
    ],
    style: { width: KNOB, height: KNOB },
  });
  private readonly rocker = make(Painting, {
    name: 'rocker',
    makeDrawing: () => [
      { d: circle(PAD / 2, PAD / 2, PAD / 2 - 2), fill: `${color.ink9}54`, line: '#FFF6DF78', width: 4 },
      ...[0, 1, 2, 3].map((side) => ({ d: arrow(side), fill: '#FFF6DFA0' })),
    ],
    style: { width: PAD, height: PAD, alignItems: 'center', justifyContent: 'center' },
    children: this.hand,
  });

  view = () => this.rocker;

  constructor() {
    super();
    this.style = { position: 'absolute', left: REST.left - PAD / 2, bottom: REST.bottom - PAD / 2 };
    this.rocker.node.alpha = AT_REST;
  }

  /** Whether a point of the stage lies on it. */
  contains(point: Point): boolean {
    return this.rocker.node.contains(point);
  }

  /** Puts its middle under the finger. */
  take(point: Point): void {
    const { x, y } = this.node.toLocal(point);
    this.rocker.node.position.set(x - PAD / 2, y - PAD / 2);
    this.rocker.node.alpha = 1;
    this.hand.node.scale.set(HELD);
  }

  /** Moves the knob, and tells where the finger points: nothing as long as it is in the middle. */
  point(finger: Point): Point | undefined {
    const local = this.rocker.node.toLocal(finger);
    const [x, y] = [Math.round(local.x - PAD / 2), Math.round(local.y - PAD / 2)];
    const length = Math.hypot(x, y);
    const part = length > REACH ? REACH / length : 1;
    this.hand.node.position.set(x * part, y * part);
    return length < STILL ? undefined : { x, y };
  }

  /** Back to its corner. */
  release(): void {
    this.rocker.node.position.set(0, 0);
    this.rocker.node.alpha = AT_REST;
    this.hand.node.position.set(0, 0);
    this.hand.node.scale.set(1);
  }
}

/** A small triangle near the edge of the pad: up, right, down or left. */
function arrow(side: number): string {
  const middle = PAD / 2;
  const [across, out] = [(side % 2) * Math.sign(2 - side), (1 - (side % 2)) * Math.sign(side - 1)];
  const at = (far: number, aside: number) =>
    `${middle + across * far + out * aside} ${middle + out * far + across * aside}`;
  return `M${at(84, 0)}L${at(72, 11)}L${at(72, -11)}Z`;
}
