import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { color } from '../../ui/kit/theme';

/** How much smaller it is than its outline. */
const INNER = 0.64;

/** A lozenge in the colour of a place, before its name on a button. */
export class PlaceMark extends Row {
  private readonly face = make(SkinPicture, { skin: 'lozenge', style: { position: 'absolute' } });

  constructor(node?: Node) {
    super(node);
    this.append([make(SkinPicture, { skin: 'lozenge', tint: color.ink9 }), this.face]);
    this.face.node.scale.set(INNER);
  }

  /** Without one there is nothing to see. */
  set colour(colour: string | undefined) {
    this.visible = !!colour;
    if (colour) this.face.tint = colour;
  }
}

/** Of a button: what is added to it stands before its words. */
export const markFirst = { flexDirection: 'row-reverse', gap: 8 } as const;
