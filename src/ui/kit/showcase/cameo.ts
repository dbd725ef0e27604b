import { Graphics } from 'pixi.js';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { CAMEO_LAYOUT, cameoGround, cameoRing } from '../art/cameo';
import { Painting } from '../painting';
import type { QualityId } from '../theme';
import { theatreColours } from './theatre-colours';

const { width, height, x, y, face } = CAMEO_LAYOUT;
const wholeAreaStyle = { position: 'absolute', left: 0, top: 0, width, height } as const;

/** Large portrait in a ring with a gem for each level. */
export class Cameo extends Component {
  constructor(node?: Node) {
    super(node);
    this.style = { width, height };
  }

  /** `size` is the share of the ring that the portrait fills. */
  show(address: string, quality: QualityId, level: number, most: number, size = 1): void {
    const { sky, glow } = theatreColours[quality];
    const half = face * size;
    const head = make(Image, {
      src: address,
      style: { position: 'absolute', left: x - half, top: y - half, width: half * 2, height: half * 2 },
    });
    const opening = new Graphics().circle(half, half, face).fill('#FFFFFF');
    head.node.addChild(opening);
    head.node.mask = opening;
    this.replaceChildren([
      make(Painting, { style: wholeAreaStyle, makeDrawing: () => cameoGround(sky, glow) }),
      head,
      make(Painting, { style: wholeAreaStyle, makeDrawing: () => cameoRing(level, most) }),
    ]);
  }
}
