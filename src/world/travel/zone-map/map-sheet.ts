import { DownLoadManager } from '../../../core/content/down-load-manager';
import { DownLoadUtils } from '../../../core/content/down-load-utils';
import { TextureCache } from '../../../core/content/texture-cache';
import { MyLog } from '../../../core/my-log';
import { MyComponent } from '../../../core/start/my-component';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import type { AssetHold } from '../../../engine/pictures/assets';
import { Sprite } from '../../../engine/pictures/sprite';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { MIN_DRAG_DISTANCE, type Touch, type TouchListener } from '../../../engine/touch/touch';
import type { Point } from '../../geometry/thing-utils';
import { type MapFile, readMapFile } from '../../grid/map-file';
import { LatestRequest } from '../../latest-request';
import { UIMapTile } from '../../maps/ui-map-tile';
import { mapScale } from './map-scale';

/** Factor by which the blurred picture of a map is smaller than the map. */
const BLUR_FACTOR = 8;

/** Handles taps on the map. Drags scroll it. */
class TapArea extends Component implements TouchListener {
  onTap?: (point: Point) => void;

  onTouchEnd({ x, y, startX, startY }: Touch): void {
    // A map that is completely in view can't be scrolled, so a drag on it arrives here too.
    if (Math.hypot(x - startX, y - startY) < MIN_DRAG_DISTANCE) this.onTap?.(this.node.toLocal({ x, y }));
  }
}

/** Scrollable map of a zone. It is blurred until its tiles are loaded. */
export class MapSheet extends MyComponent {
  /** Called when the player taps a point of the sheet. */
  onTap?: (point: Point) => void;
  /** Parent of the markers on the map. Positions are in pixels of the sheet. */
  readonly thingNode = new Node('thingNode');
  private readonly mapNode = new Node('mapNode');
  private readonly mapBgSprite = new Sprite();
  private readonly content = make(TapArea, {
    name: 'content',
    style: { flexShrink: 0 },
    onTap: (point) => this.onTap?.(point),
  });
  private readonly scroll = make(ScrollView, {
    name: 'ScrollView',
    direction: 'both',
    style: { width: '100%', height: '100%' },
    // A map that is smaller than the screen is centred.
    contentStyle: { minWidth: '100%', minHeight: '100%', alignItems: 'center', justifyContent: 'center' },
    children: this.content,
  });
  private tiles?: UIMapTile;
  private hold?: AssetHold;
  private readonly latestRequest = new LatestRequest(this);
  private size = { width: 0, height: 0 };
  private middle?: Point;

  override view = () => this.scroll;

  override onLoad(): void {
    this.content.node.addChild(this.mapBgSprite, this.mapNode, this.thingNode);
  }

  /** Whether all tiles in view are loaded. */
  get isSharp(): boolean {
    return this.tiles?.isComplete ?? false;
  }

  /**
   * Shows another map. `ready` is called when its file is loaded. Without a file, only the blurred picture is shown.
   */
  open(resId: string, ready: () => void): void {
    this.clear();
    const isWanted = this.latestRequest.startRequest();
    this.hold = TextureCache.getInstance().loadRemoteTexture(DownLoadUtils.getBlurMapUrl(resId), (_, picture) => {
      this.mapBgSprite.texture = picture;
      this.mapBgSprite.visible = true;
      if (this.tiles) this.mapBgSprite.setSize(this.size);
      else this.resize(picture.width * BLUR_FACTOR, picture.height * BLUR_FACTOR);
    });
    void DownLoadManager.downLoad(`config/${resId}.bin`, { ext: '.bin' }, (_, file) => {
      if (!isWanted()) return;
      const map = file && readFile(file.buffer());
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

  /** Scrolls until a point is in the middle, as far as the map reaches. `point` is in pixels of the map. */
  lookAt(point: Point): void {
    const { width, height } = this.node;
    const scale = mapScale();
    this.middle = point;
    this.scroll.scrollTo({ x: point.x * scale - width / 2, y: point.y * scale - height / 2 });
  }

  clear(): void {
    this.latestRequest.startRequest();
    this.tiles?.dispose();
    this.hold?.release();
    this.tiles = this.hold = this.middle = undefined;
    this.mapBgSprite.visible = false;
    this.size = { width: 0, height: 0 };
  }

  override update(seconds: number): void {
    this.tiles?.render(
      visibleCentre(this.scroll.across, this.size.width),
      visibleCentre(this.scroll.down, this.size.height),
    );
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
    // The player may have scrolled since the first size was known, so later ones don't move the view.
    if (isNew && this.middle) this.lookAt(this.middle);
  }
}

/** Centre of the visible part of the map, along one axis. */
const visibleCentre = ({ offset, room }: ScrollView['across'], length: number): number =>
  length < room ? length / 2 : offset + room / 2;

function readFile(bytes: ArrayBuffer): MapFile | undefined {
  try {
    return readMapFile(bytes);
  } catch (error) {
    MyLog.error(error);
    return undefined;
  }
}
