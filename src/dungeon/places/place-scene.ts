import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Drawing } from '../../ui/kit/art/drawing';
import { Box, whole } from '../../ui/kit/box';
import { Poster } from '../../ui/kit/poster';
import { Scene } from '../../ui/kit/scene';
import { fubenTable } from '../tables';
import { paintingOf } from './places';

/** A picture of a raid, as its row names it. */
export const raidPicture = (name?: string): string =>
  name ? DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`bg/${name}`, 'png')) : '';

/** What a place looks like: in the picture that its row names, else as it is painted. */
export class PlaceScene extends Box {
  /** Over the painting, where something is written on it. */
  makeShade = (_height: number): Drawing => [];
  private readonly scene = new Scene();
  private readonly poster = make(Poster, { over: [this.scene] });

  constructor(node?: Node) {
    super(node);
    this.style = whole;
    this.append([this.scene, this.poster]);
  }

  set place(mapId: string) {
    const paint = paintingOf(mapId);
    this.scene.makeDrawing = (width, height) => [...paint(width, height), ...this.makeShade(height)];
    this.poster.src = raidPicture(fubenTable.get(mapId)?.mainTypeImg);
  }
}
