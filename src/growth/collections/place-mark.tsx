import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { color } from '../../ui/kit/theme';

/** Scale of the coloured lozenge inside its outline. */
const INNER_SCALE = 0.64;

/** Lozenge in the colour of a place. It stands before the name of the place on a button. */
export class PlaceMark extends Row {
  private readonly face = make(SkinPicture, { skin: 'lozenge', style: { position: 'absolute' } });

  constructor(node?: Node) {
    super(node);
    this.append([make(SkinPicture, { skin: 'lozenge', tint: color.ink9 }), this.face]);
    this.face.node.scale.set(INNER_SCALE);
  }

  /** Colour of the place. `undefined` hides the lozenge. */
  set colour(colour: string | undefined) {
    this.visible = !!colour;
    if (colour) this.face.tint = colour;
  }
}

/** Style of a button whose children stand before its text. */
export const markBeforeTextStyle = { flexDirection: 'row-reverse', gap: 8 } as const;
