import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { motion } from '../kit/appear';
import { circle, type Drawing } from '../kit/art/drawing';
import { fillParent, Row } from '../kit/box';
import { Painting } from '../kit/painting';

/** Size in pixels that fits inside the rim of the button's plate. */
const PICTURE_SIZE = 54;
/** Seconds for one pulse of the light. */
const PULSE_SECONDS = 2.2;

/** Colours of the light from its edge to its middle. */
const lightColours = ['#4A3A86', '#74408A', '#A64C7C', '#D9685E', '#F59A52'] as const;
const drawGlow = (width: number): Drawing =>
  lightColours.map((fill, i) => ({ d: circle(width / 2, width / 2, width * (0.5 - 0.075 * i)), fill }));

/** Picture on a button, in front of a pulsing light. */
export class LitPicture extends Component {
  private readonly light = make(Painting, { makeDrawing: drawGlow, style: fillParent });
  private time = 0;

  constructor(private readonly picture: Component) {
    super();
    this.style = { width: PICTURE_SIZE, height: PICTURE_SIZE };
  }

  view = () => (
    <Row justify="center" style={fillParent}>
      {[this.light, this.picture]}
    </Row>
  );

  update(seconds: number): void {
    this.time += seconds;
    this.light.node.visible = !motion.isReduced;
    this.light.node.alpha = 0.55 - 0.45 * Math.cos((this.time / PULSE_SECONDS) * Math.PI * 2);
  }
}
