import { DownLoadManager } from '../../../core/content/down-load-manager';
import { DownLoadUtils } from '../../../core/content/down-load-utils';
import { TextureCache } from '../../../core/content/texture-cache';
import { MyLog } from '../../../core/my-log';
import { MyComponent } from '../../../core/start/my-component';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import type { Hold } from '../../../engine/pictures/assets';
import { Sprite } from '../../../engine/pictures/sprite';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { DRAG_SLACK, type Touch, type TouchListener } from '../../../engine/touch/touch';
import type { Point } from '../../geometry/thing-utils';
import { type MapFile, readMapFile } from '../../grid/map-file';
import { UIMapTile } from '../../maps/ui-map-tile';
import { Wish } from '../../wish';
import { mapScale } from './map-scale';

/** How much smaller than the map its blurred picture is. */
const BLURRED = 8;

/** What a finger does on the map when it doesn't scroll. */
class Ground extends Component implements TouchListener {
  onTap?: (point: Point) => void;

  onTouchEnd({ x, y, startX, startY }: Touch): void {
    // A map that is all in view doesn't follow the finger.
    if (Math.hypot(x - startX, y - startY) < DRAG_SLACK) this.onTap?.(this.node.toLocal({ x, y }));
  }
}

/** A whole map under a finger: blurred at first, until its tiles have come. */
export class MapSheet extends MyComponent {
  /** A point of the sheet was touched. */
  onTap?: (point: Point) => void;
  /** Whatever stands on the map. It counts in pixels of the sheet. */
  readonly thingNode = new Node('thingNode');
  private readonly mapNode = new Node('mapNode');
  private readonly mapBgSprite = new Sprite();
  private readonly content = make(Ground, {
    name: 'content',
    style: { flexShrink: 0 },
    onTap: (point) => this.onTap?.(point),
  });
  private readonly scroll = make(ScrollView, {
    name: 'ScrollView',
    direction: 'both',
    style: { width: '100%', height: '100%' },
    // A map that is smaller than the screen stands in its middle.
    contentStyle: { minWidth: '100%', minHeight: '100%', alignItems: 'center', justifyContent: 'center' },
    children: this.content,
  });
  private tiles?: UIMapTile;
  private hold?: Hold;
  private readonly wish = new Wish(this);
  private size = { width: 0, height: 0 };
  private middle?: Point;

  override view = () => this.scroll;

  override onLoad(): void {
    this.content.node.addChild(this.mapBgSprite, this.mapNode, this.thingNode);
  }

  /** Whether all that is in view has come. */
  get isSharp(): boolean {
    return this.tiles?.isComplete ?? false;
  }

  /** Shows another map. `ready` runs when all is known of it; of a map without a file only the blurred picture shows. */
  open(resId: string, ready: () => void): void {
    this.clear();
    const isWanted = this.wish.renew();
    this.hold = TextureCache.getInstance().loadRemoteTexture(DownLoadUtils.getBlurMapUrl(resId), (_, picture) => {
      this.mapBgSprite.texture = picture;
      this.mapBgSprite.visible = true;
      if (this.tiles) this.mapBgSprite.setSize(this.size);
      else this.resize(picture.width * BLURRED, picture.height * BLURRED);
    });
    void DownLoadManager.downLoad(`config/${resId}.bin`, { ext: '.bin' }, (_, file) => {
      if (!isWanted()) return;
      const map = file && read(file.buffer());
      if (!map) {
        MyLog.error('map config load error', resId);
        return;
      }
      const { imageWidth, imageHeight, tileWidth, tileHeight } = map;
      this.resize(imageWidth, imageHeight);
      this.tiles = new UIMapTile(this.mapNode, resId, imageWidth, imageHeight, tileWidth, tileHeight, mapScale());
      ready();
    });
  }

  /** A point of the map, in its own pixels, comes into the middle as far as the map reaches. */
  lookAt(point: Point): void {
    const { width, height } = this.node;
    const scale = mapScale();
    this.middle = point;
    this.scroll.scrollTo({ x: point.x * scale - width / 2, y: point.y * scale - height / 2 });
  }

  clear(): void {
    this.wish.renew();
    this.tiles?.dispose();
    this.hold?.release();
    this.tiles = this.hold = this.middle = undefined;
    this.mapBgSprite.visible = false;
    this.size = { width: 0, height: 0 };
  }

  override update(seconds: number): void {
    this.tiles?.render(centre(this.scroll.across, this.size.width), centre(this.scroll.down, this.size.height));
    this.tiles?.onFrame(seconds);
  }

  override onResize(): void {
    if (this.middle) this.lookAt(this.middle);
  }

  override onDestroy(): void {
    this.clear();
    UIMapTile.clearCache();
  }

  private resize(width: number, height: number): void {
    const isNew = !this.size.width;
    this.size = { width: width * mapScale(), height: height * mapScale() };
    this.content.style = this.size;
    this.mapBgSprite.setSize(this.size);
    // Later the player may have scrolled.
    if (isNew && this.middle) this.lookAt(this.middle);
  }
}

/** Of what is seen of the map along one side. */
const centre = ({ offset, room }: ScrollView['across'], length: number): number =>
  length < room ? length / 2 : offset + room / 2;

function read(bytes: ArrayBuffer): MapFile | undefined {
  try {
    return readMapFile(bytes);
  } catch (error) {
    MyLog.error(error);
    return undefined;
  }
}
