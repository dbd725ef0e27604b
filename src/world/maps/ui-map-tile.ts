import { GlobalConfig } from '../../core/global-config';
import { Node } from '../../engine/node';
import { textures } from '../../engine/pictures/assets';
import { screen } from '../../engine/screen';
import { MapTile } from './map-tile';

/** Map in a dialog or an arena, with a scale of its own. */
export class UIMapTile {
  private readonly node = new Node('tiles');
  private readonly tiles: MapTile;

  constructor(
    parent: Node,
    resId: string,
    imageWidth: number,
    imageHeight: number,
    tileWidth: number,
    tileHeight: number,
    private readonly scale: number,
  ) {
    this.node.scale.set(scale);
    parent.addChild(this.node);
    this.tiles = new MapTile(this.node, resId, { imageWidth, imageHeight, tileWidth, tileHeight });
  }

  /** Frees the pictures of maps that aren't shown. */
  static clearCache(): void {
    for (const address of textures.unusedAddresses()) if (address.includes('images/maps/')) textures.free(address);
  }

  /** Whether all tiles in view are shown. Missing files don't count. */
  get isComplete(): boolean {
    return this.tiles.isComplete;
  }

  /** Shows the area around a point of the parent, as large as the screen. */
  render(x: number, y: number): void {
    const { scale } = this;
    const [width, height] = [GlobalConfig.curViewSize.width / scale, GlobalConfig.curViewSize.height / scale];
    const view = { x: x / scale - width / 2, y: y / scale - height / 2, width, height };
    this.tiles.render(view, 1 / (scale * screen.resolution));
  }

  onFrame(_seconds: number): void {
    this.tiles.onFrame();
  }

  dispose(): void {
    this.tiles.dispose();
    this.node.destroy();
  }
}
