import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { motion } from '../kit/appear';
import { circle, type Drawing } from '../kit/art/drawing';
import { Row, whole } from '../kit/box';
import { Painting } from '../kit/painting';

/** Within the rim of the plate. */
const SIZE = 54;
/** Seconds of a breath. */
const BREATH = 2.2;

/** From its edge to its middle. */
const dusk = ['#4A3A86', '#74408A', '#A64C7C', '#D9685E', '#F59A52'] as const;
const glow = (width: number): Drawing =>
  dusk.map((fill, i) => ({ d: circle(width / 2, width / 2, width * (0.5 - 0.075 * i)), fill }));

/** What stands on a button, before a light that breathes. */
export class LitPicture extends Component {
  private readonly light = make(Painting, { makeDrawing: glow, style: whole });
  private time = 0;

  constructor(private readonly picture: Component) {
    super();
    this.style = { width: SIZE, height: SIZE };
  }

  view = () => (
    <Row justify="center" style={whole}>
      {[this.light, this.picture]}
    </Row>
  );

  update(seconds: number): void {
    this.time += seconds;
    this.light.node.visible = !motion.isReduced;
    this.light.node.alpha = 0.55 - 0.45 * Math.cos((this.time / BREATH) * Math.PI * 2);
  }
}
