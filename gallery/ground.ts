import { Graphics } from 'pixi.js';
import { make } from '../src/engine/make';
import type { Node } from '../src/engine/node';
import { Image } from '../src/engine/pictures/image';
import { Box, fillParent } from '../src/ui/kit/box';

/** Background with a picture of the world, for components that lie over the world in the game. */
export class Ground extends Box {
  private readonly picture = make(Image, { fit: 'cover', style: fillParent });
  private readonly clipMask = new Graphics();

  constructor(node?: Node) {
    super(node);
    this.append([this.picture, make(Box, { skin: 'window', style: fillParent })]);
    this.picture.node.addChild(this.clipMask);
    this.picture.node.mask = this.clipMask;
  }

  /** Name of the tile of the map, such as `1001/2_2`. */
  set tile(name: string) {
    this.picture.src = `/cdn/remote_res/images/maps/${name}.jpg`;
  }

  onResize(width: number, height: number): void {
    this.clipMask.clear().roundRect(0, 0, width, height, 18).fill('#FFFFFF');
  }
}
