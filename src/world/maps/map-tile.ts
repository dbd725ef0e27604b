import { DownLoadManager } from '../../core/content/down-load-manager';
import type { Picture } from '../../core/content/texture-cache';
import { MyLog } from '../../core/my-log';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { showNow } from '../../engine/pause';
import { type Hold, textures } from '../../engine/pictures/assets';
import { Rank } from '../../engine/pictures/line';
import type { Sprite } from '../../engine/pictures/sprite';
import { mirrored } from './mirrored';

export interface MapSizes {
  imageWidth: number;
  imageHeight: number;
  tileWidth: number;
  tileHeight: number;
}

/** What is seen of a map, in its own pixels. */
export interface View {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Tile {
  row: number;
  column: number;
  hold?: Hold;
  /** Since when it has been on its way. */
  askedAt?: number;
  picture?: Picture;
  /** More than one where the map's edge mirrors it. */
  sprites?: readonly Sprite[];
}

/** So many rings of tiles round the view are shown, and the pictures of so many are kept. */
const SHOWN = 1;
const KEPT = 2;
/** So many are on their way before one is asked for that isn't in view. */
const DOWNLOADS = 6;
/** Milliseconds after which a download that hangs lets another one pass. */
const SLOW = 3000;
/** Pictures that reach the graphics card in one frame: more would make it late. */
const NEW_IN_A_FRAME = 2;
/** Seconds in which a tile that the player sees coming takes the place of the blurred picture. */
const FADE = 0.15;

/** Shows a map from its tiles: those in view, which are asked for at once, and then a ring round them, the nearest first. */
export class MapTile {
  private readonly columns: number;
  private readonly rows: number;
  private readonly tiles = new Map<number, Tile>();
  /** Not asked for yet; the next one stands last. */
  private wanted: Tile[] = [];
  /** Have come, and wait for their frame. */
  private ready: Tile[] = [];
  private seen = { left: 0, top: 0, right: -1, bottom: -1 };
  private overlap = 0;
  /** Nobody minds a late frame, nor misses yet what isn't in view. */
  isAwaited = false;

  /** `beyond`: so many pixels outside of the map show it mirrored. */
  constructor(
    private readonly parent: Node,
    private readonly resId: string,
    private readonly sizes: MapSizes,
    private readonly beyond = 0,
  ) {
    this.columns = Math.ceil(sizes.imageWidth / sizes.tileWidth);
    this.rows = Math.ceil(sizes.imageHeight / sizes.tileHeight);
  }

  /** How many are shown. */
  get count(): number {
    return [...this.tiles.values()].filter(({ sprites }) => sprites).length;
  }

  /** Whether everything in view is there that can be had. */
  get isComplete(): boolean {
    return this.seen.right >= 0 && !this.isDue && !this.ready.some(this.isSeen);
  }

  /** Whether something in view hasn't come yet. */
  private get isDue(): boolean {
    return [this.wanted, this.loading()].some((tiles) => tiles.some(this.isSeen));
  }

  private readonly isSeen = (tile: Tile): boolean => this.ringOf(tile) === 0;

  /** `overlap`: by how much each tile covers the next. */
  render({ x, y, width, height }: View, overlap = 0): void {
    const { tileWidth, tileHeight } = this.sizes;
    if (overlap !== this.overlap) {
      this.overlap = overlap;
      for (const { sprites = [] } of this.tiles.values()) for (const sprite of sprites) this.fit(sprite);
    }
    const left = Math.max(0, Math.floor(x / tileWidth));
    const top = Math.max(0, Math.floor(y / tileHeight));
    const right = Math.min(this.columns, Math.ceil((x + width) / tileWidth)) - 1;
    const bottom = Math.min(this.rows, Math.ceil((y + height) / tileHeight)) - 1;
    const { seen } = this;
    if (left === seen.left && top === seen.top && right === seen.right && bottom === seen.bottom) return;
    this.seen = { left, top, right, bottom };
    this.clearAway();
    this.wanted = this.missing(x + width / 2, y + height / 2);
    this.loadMore();
  }

  onFrame(): void {
    if (this.wanted.length) this.loadMore();
    const most = this.isAwaited ? this.ready.length : NEW_IN_A_FRAME;
    if (this.ready.length) for (const tile of this.ready.splice(0, most)) this.show(tile);
  }

  dispose(): void {
    this.wanted = this.ready = [];
    for (const tile of this.tiles.values()) this.drop(tile);
  }

  /** How many tiles away from the view: 0 is seen. */
  private ringOf({ row, column }: Tile): number {
    const { left, top, right, bottom } = this.seen;
    return Math.max(left - column, column - right, top - row, row - bottom, 0);
  }

  private clearAway(): void {
    this.ready = [];
    for (const tile of this.tiles.values()) {
      const ring = this.ringOf(tile);
      if (ring > KEPT) this.drop(tile);
      else if (ring > SHOWN) this.hide(tile);
      else if (tile.picture && !tile.sprites) this.ready.push(tile);
    }
  }

  /** The tiles that nobody has asked for, the farthest first. */
  private missing(x: number, y: number): Tile[] {
    const { left, top, right, bottom } = this.seen;
    const { tileWidth, tileHeight } = this.sizes;
    const missing: Tile[] = [];
    for (let row = Math.max(0, top - SHOWN); row <= Math.min(this.rows - 1, bottom + SHOWN); row++) {
      for (let column = Math.max(0, left - SHOWN); column <= Math.min(this.columns - 1, right + SHOWN); column++) {
        if (!this.tiles.has(row * this.columns + column)) missing.push({ row, column });
      }
    }
    const farness = ({ row, column }: Tile) => Math.hypot((column + 0.5) * tileWidth - x, (row + 0.5) * tileHeight - y);
    return missing.sort((a, b) => this.ringOf(b) - this.ringOf(a) || farness(b) - farness(a));
  }

  /** What is on its way since then. */
  private loading(since = 0): Tile[] {
    return [...this.tiles.values()].filter(({ askedAt }) => askedAt !== undefined && askedAt >= since);
  }

  private loadMore(): void {
    for (let next = this.wanted.at(-1); next; next = this.wanted.at(-1)) {
      const most = this.isAwaited ? 0 : DOWNLOADS;
      if (this.ringOf(next) > 0 && this.loading(performance.now() - SLOW).length >= most) return;
      this.wanted.pop();
      this.load(next);
    }
  }

  private load(tile: Tile): void {
    const path = `images/maps/${this.resId}/${tile.row}_${tile.column}${DownLoadManager.mapTextureExt}`;
    const settle = (picture?: Picture) => {
      tile.askedAt = undefined;
      tile.picture = picture;
      if (!picture) MyLog.error('a tile is missing:', path);
      else if (this.ringOf(tile) <= SHOWN) this.ready.push(tile);
      this.loadMore();
      if (this.isAwaited && !this.isDue) showNow();
    };
    this.tiles.set(tile.row * this.columns + tile.column, tile);
    tile.askedAt = performance.now();
    tile.hold = textures.load(DownLoadManager.mapUrl + path, settle, () => settle(), { rank: Rank.world });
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
    tile.sprites = mirrored(picture, area, { width, height }, this.beyond);
    this.parent.addChild(...tile.sprites);
    const isSeen = this.ringOf(tile) === 0;
    for (const sprite of tile.sprites) {
      this.fit(sprite);
      if (!isSeen) continue;
      sprite.alpha = 0;
      move(sprite).to(FADE, { alpha: 1 }).start();
    }
  }

  private fit(sprite: Sprite): void {
    sprite.setSize(sprite.texture.width + this.overlap, sprite.texture.height + this.overlap);
  }

  private hide(tile: Tile): void {
    for (const sprite of tile.sprites ?? []) {
      stopMotions(sprite);
      sprite.destroy();
    }
    tile.sprites = undefined;
  }

  private drop(tile: Tile): void {
    this.tiles.delete(tile.row * this.columns + tile.column);
    this.hide(tile);
    tile.hold?.release();
  }
}
