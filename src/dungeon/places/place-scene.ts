import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Drawing } from '../../ui/kit/art/drawing';
import { Box, fillParent } from '../../ui/kit/box';
import { Poster } from '../../ui/kit/poster';
import { Scene } from '../../ui/kit/scene';
import { fubenTable } from '../tables';
import { paintingRenderer } from './painting-renderer';

/** Returns the address of a raid's picture. `name` is the one in the raid's table row. */
export const raidPictureUrl = (name?: string): string =>
  name ? DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`bg/${name}`, 'png')) : '';

/** Picture of a dungeon: the image that its table row names, else its painting. */
export class PlaceScene extends Box {
  /** Draws a shade above the painting, where a text is shown on it. */
  makeShade = (_height: number): Drawing => [];
  private readonly scene = new Scene();
  private readonly poster = make(Poster, { over: [this.scene] });

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
    this.append([this.scene, this.poster]);
  }

  set dungeonId(mapId: string) {
    const paint = paintingRenderer(mapId);
    this.scene.makeDrawing = (width, height) => [...paint(width, height), ...this.makeShade(height)];
    this.poster.src = raidPictureUrl(fubenTable.get(mapId)?.mainTypeImg);
  }
}
