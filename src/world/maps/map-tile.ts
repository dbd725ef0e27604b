import { DownLoadManager } from '../../core/content/down-load-manager';
import type { Picture } from '../../core/content/texture-cache';
import { MyLog } from '../../core/my-log';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { endFrameDelay } from '../../engine/pause';
import { type AssetHold, textures } from '../../engine/pictures/assets';
import { DownloadRank } from '../../engine/pictures/download-queue';
import type { Sprite } from '../../engine/pictures/sprite';
import { createMirroredSprites } from './mirrored';

export interface MapSizes {
  imageWidth: number;
  imageHeight: number;
  tileWidth: number;
  tileHeight: number;
}

/** Visible part of a map, in pixels of the map. */
export interface VisiblePart {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Tile {
  row: number;
  column: number;
  hold?: AssetHold;
  /** Time when the download has started. `undefined`: it isn't running. */
  requestedAt?: number;
  picture?: Picture;
  /** Sprites with the picture. At the edge of the map, there are mirrored ones too. */
  sprites?: readonly Sprite[];
}

/** Number of rings of tiles around the view that are shown, and of rings whose pictures are kept. */
const SHOWN_TILE_RINGS = 1;
const CACHED_TILE_RINGS = 2;
/** Number of running downloads from which on tiles outside the view have to wait. */
const MAX_DOWNLOADS = 6;
/** Milliseconds after which a slow download no longer counts as running. */
const SLOW_DOWNLOAD_MS = 3000;
/** Number of pictures that are sent to the graphics card in one frame. More would delay it. */
const MAX_NEW_PER_FRAME = 2;
/** Seconds in which a tile in view replaces the blurred picture. */
const FADE_SECONDS = 0.15;

/** Shows a map from its tiles. Those in view are requested immediately, then a ring around them, the nearest first. */
export class MapTile {
  private readonly columns: number;
  private readonly rows: number;
  private readonly tiles = new Map<number, Tile>();
  /** Tiles that aren't requested yet. The next one is the last in the list. */
  private queuedTiles: Tile[] = [];
  /** Tiles that are loaded, and will be shown in the next frames. */
  private loadedTiles: Tile[] = [];
  private tilesInView = { left: 0, top: 0, right: -1, bottom: -1 };
  private overlap = 0;
  /** Whether the player waits for the map. Then frames may take longer, and tiles outside the view have to wait. */
  isAwaited = false;

  /** `beyond`: width in pixels of the border around the map, which mirrors its edges. */
  constructor(
    private readonly parent: Node,
    private readonly resId: string,
    private readonly sizes: MapSizes,
    private readonly beyond = 0,
  ) {
    this.columns = Math.ceil(sizes.imageWidth / sizes.tileWidth);
    this.rows = Math.ceil(sizes.imageHeight / sizes.tileHeight);
  }

  get shownTileCount(): number {
    return [...this.tiles.values()].filter(({ sprites }) => sprites).length;
  }

  /** Whether all tiles in view are shown. Missing files don't count. */
  get isComplete(): boolean {
    return this.tilesInView.right >= 0 && !this.isViewLoading && !this.loadedTiles.some(this.isInView);
  }

  private get isViewLoading(): boolean {
    return [this.queuedTiles, this.loadingTiles()].some((tiles) => tiles.some(this.isInView));
  }

  private readonly isInView = (tile: Tile): boolean => this.ringOf(tile) === 0;

  /** Shows the tiles of the visible part. `overlap`: pixels by which each tile covers the next one. */
  render({ x, y, width, height }: VisiblePart, overlap = 0): void {
    const { tileWidth, tileHeight } = this.sizes;
    if (overlap !== this.overlap) {
      this.overlap = overlap;
      for (const { sprites = [] } of this.tiles.values()) for (const sprite of sprites) this.fitSprite(sprite);
    }
    const left = Math.max(0, Math.floor(x / tileWidth));
    const top = Math.max(0, Math.floor(y / tileHeight));
    const right = Math.min(this.columns, Math.ceil((x + width) / tileWidth)) - 1;
    const bottom = Math.min(this.rows, Math.ceil((y + height) / tileHeight)) - 1;
    const { tilesInView: seen } = this;
    if (left === seen.left && top === seen.top && right === seen.right && bottom === seen.bottom) return;
    this.tilesInView = { left, top, right, bottom };
    this.removeDistantTiles();
    this.queuedTiles = this.findMissingTiles(x + width / 2, y + height / 2);
    this.loadNextTiles();
  }

  onFrame(): void {
    if (this.queuedTiles.length) this.loadNextTiles();
    const most = this.isAwaited ? this.loadedTiles.length : MAX_NEW_PER_FRAME;
    if (this.loadedTiles.length) for (const tile of this.loadedTiles.splice(0, most)) this.show(tile);
  }

  dispose(): void {
    this.queuedTiles = this.loadedTiles = [];
    for (const tile of this.tiles.values()) this.removeTile(tile);
  }

  /** Distance of a tile from the view, in tiles. 0: in view. */
  private ringOf({ row, column }: Tile): number {
    const { left, top, right, bottom } = this.tilesInView;
    return Math.max(left - column, column - right, top - row, row - bottom, 0);
  }

  private removeDistantTiles(): void {
    this.loadedTiles = [];
    for (const tile of this.tiles.values()) {
      const ring = this.ringOf(tile);
      if (ring > CACHED_TILE_RINGS) this.removeTile(tile);
      else if (ring > SHOWN_TILE_RINGS) this.hide(tile);
      else if (tile.picture && !tile.sprites) this.loadedTiles.push(tile);
    }
  }

  /** Tiles that aren't requested yet, the farthest first. */
  private findMissingTiles(x: number, y: number): Tile[] {
    const { left, top, right, bottom } = this.tilesInView;
    const { tileWidth, tileHeight } = this.sizes;
    const missing: Tile[] = [];
    for (
      let row = Math.max(0, top - SHOWN_TILE_RINGS);
      row <= Math.min(this.rows - 1, bottom + SHOWN_TILE_RINGS);
      row++
    ) {
      for (
        let column = Math.max(0, left - SHOWN_TILE_RINGS);
        column <= Math.min(this.columns - 1, right + SHOWN_TILE_RINGS);
        column++
      ) {
        if (!this.tiles.has(row * this.columns + column)) missing.push({ row, column });
      }
    }
    const farness = ({ row, column }: Tile) => Math.hypot((column + 0.5) * tileWidth - x, (row + 0.5) * tileHeight - y);
    return missing.sort((a, b) => this.ringOf(b) - this.ringOf(a) || farness(b) - farness(a));
  }

  /** Tiles whose downloads are running. `since`: only those that have started from this time on. */
  private loadingTiles(since = 0): Tile[] {
    return [...this.tiles.values()].filter(({ requestedAt }) => requestedAt !== undefined && requestedAt >= since);
  }

  private loadNextTiles(): void {
    for (let next = this.queuedTiles.at(-1); next; next = this.queuedTiles.at(-1)) {
      const most = this.isAwaited ? 0 : MAX_DOWNLOADS;
      if (this.ringOf(next) > 0 && this.loadingTiles(performance.now() - SLOW_DOWNLOAD_MS).length >= most) return;
      this.queuedTiles.pop();
      this.loadTile(next);
    }
  }

  private loadTile(tile: Tile): void {
    const path = `images/maps/${this.resId}/${tile.row}_${tile.column}${DownLoadManager.mapTextureExt}`;
    const settle = (picture?: Picture) => {
      tile.requestedAt = undefined;
      tile.picture = picture;
      if (!picture) MyLog.error('a tile is missing:', path);
      else if (this.ringOf(tile) <= SHOWN_TILE_RINGS) this.loadedTiles.push(tile);
      this.loadNextTiles();
      if (this.isAwaited && !this.isViewLoading) endFrameDelay();
    };
    this.tiles.set(tile.row * this.columns + tile.column, tile);
    tile.requestedAt = performance.now();
    tile.hold = textures.load(DownLoadManager.mapUrl + path, settle, () => settle(), { rank: DownloadRank.world });
  }

  private show(tile: Tile): void {
    const { imageWidth: width, imageHeight: height, tileWidth, tileHeight } = this.sizes;
    const picture = tile.picture!;
    const area = {
      x: tile.column * tileWidth,
      y: tile.row * tileHeight,
      width: picture.width,
      height: picture.height,
    };
    tile.sprites = createMirroredSprites(picture, area, { width, height }, this.beyond);
    this.parent.addChild(...tile.sprites);
    const isSeen = this.ringOf(tile) === 0;
    for (const sprite of tile.sprites) {
      this.fitSprite(sprite);
      if (!isSeen) continue;
      sprite.alpha = 0;
      animate(sprite).to(FADE_SECONDS, { alpha: 1 }).start();
    }
  }

  private fitSprite(sprite: Sprite): void {
    sprite.setSize(sprite.texture.width + this.overlap, sprite.texture.height + this.overlap);
  }

  private hide(tile: Tile): void {
    for (const sprite of tile.sprites ?? []) {
      stopMotions(sprite);
      sprite.destroy();
    }
    tile.sprites = undefined;
  }

  private removeTile(tile: Tile): void {
    this.tiles.delete(tile.row * this.columns + tile.column);
    this.hide(tile);
    tile.hold?.release();
  }
}
