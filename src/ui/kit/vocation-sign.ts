import { VocationCommonImg } from '../../core/constants/vocations';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';

/** Icon of a class, beside the name of a player. */
export class VocationSign extends Image {
  constructor(node?: Node) {
    super(node);
    this.style = { width: 30, height: 30 };
  }

  set vocation(vocation: number) {
    this.frame = VocationCommonImg[vocation] ?? '';
  }
}
