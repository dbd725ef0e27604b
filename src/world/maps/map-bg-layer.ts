import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { TextureCache } from '../../core/content/texture-cache';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { hurry } from '../../engine/game';
import { Node } from '../../engine/node';
import { waitForMore } from '../../engine/pause';
import type { Hold } from '../../engine/pictures/assets';
import type { Sprite } from '../../engine/pictures/sprite';
import { rush } from '../../engine/skeleton/turns';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import { ThingUtils } from '../geometry/thing-utils';
import { readMapFile } from '../grid/map-file';
import { MapGrid } from '../grid/map-grid';
import { MapSpineEffComp } from './map-spine-eff-comp';
import { MapTile, type View } from './map-tile';
import { mirrored } from './mirrored';

/** How much smaller than the map its blurred picture is. */
const BLURRED = 8;
/** So many pixels beyond its edges the map goes on, mirrored: there the player sees it between the plates and bars. */
const BEYOND = 512;
/**
 * Seconds after which a map is entered without its file, and others no longer wait for its ground: the blurred picture is
 * enough to begin with.
 */
const PATIENCE = 10;
/** Milliseconds in which the ground comes if the browser has kept it. */
const GLANCE = 400;

/** The picture of a map, its cells, and the effects on its ground. */
export class MapBgLayer extends MyComponent {
  /** That of the world, while there is one. */
  static instance?: MapBgLayer;
  /** In pixels; nothing while nobody knows. */
  size?: { readonly width: number; readonly height: number };
  /** Something lies over it until the player has arrived. */
  isVeiled = false;
  private cells = MapGrid.unknown;
  private areas: ReadonlyMap<number, boolean> = new Map();
  private resId = '';
  private tiles?: MapTile;
  private readonly blurred = new Node('blurred');
  private hold?: Hold;
  private request?: AbortController;
  private endRush?: () => void;
  private readonly effects = new Map<string, MapSpineEffComp>();

  constructor(
    node: Node,
    private readonly effectNode: Node,
  ) {
    super(node);
    this.node.addChild(this.blurred);
  }

  get grid(): MapGrid {
    return this.cells;
  }

  /** Whether all that is in view has come. */
  get isSharp(): boolean {
    return this.tiles?.isComplete ?? false;
  }

  /** Until all that is in view has come, or takes too long. */
  get isAwaited(): boolean {
    return !!this.endRush;
  }

  get tileCount(): number {
    return this.tiles?.count ?? 0;
  }

  /** Shows another map: blurred at first. `ready` runs when its cells are known, or aren't to be had soon. */
  open(resId: string, ready?: () => void): void {
    this.clear();
    this.resId = resId;
    if (MapBgLayer.instance === this) this.hurry();
    this.hold = TextureCache.getInstance().loadRemoteTexture(DownLoadUtils.getBlurMapUrl(resId), (_, picture) => {
      this.size ??= { width: picture.width * BLURRED, height: picture.height * BLURRED };
      const { width, height } = picture;
      this.blurred.addChild(...mirrored(picture, { x: 0, y: 0, width, height }, picture, BEYOND / BLURRED));
      this.fitBlurred();
    });
    this.request = new AbortController();
    const { signal } = this.request;
    let isWaiting = true;
    const enter = () => {
      if (isWaiting) ready?.();
      isWaiting = false;
    };
    const endPatience = this.scheduleOnce(enter, PATIENCE);
    signal.addEventListener('abort', endPatience);
    void DownLoadManager.downLoad(`config/${resId}.bin`, { ext: '.bin', signal }, (_, file) => {
      endPatience();
      if (file) this.take(file.buffer());
      enter();
    });
  }

  clear(): void {
    this.request?.abort();
    this.endRush?.();
    this.tiles?.dispose();
    for (const picture of this.blurred.removeChildren()) picture.destroy();
    this.hold?.release();
    for (const effect of this.effects.values()) effect.dispose();
    this.effects.clear();
    this.tiles = this.hold = this.size = undefined;
    this.know(MapGrid.unknown);
    this.areas = new Map();
  }

  /** Once a frame. `overlap`: by how much each tile covers the next. */
  render(view: View, overlap: number): void {
    if (this.tiles) {
      this.tiles.isAwaited = this.isAwaited;
      this.tiles.render(view, overlap);
      this.tiles.onFrame();
    }
    if (this.endRush && this.isSharp && !this.isVeiled) this.endRush();
  }

  getLogicBlock(x: number, y: number): boolean {
    return this.grid.isBlocked(x, y);
  }

  /** Whether something tall stands before the cell. */
  checkCellIsAlpha(x: number, y: number, _isSelf?: boolean): boolean {
    return this.grid.isTranslucent(x, y);
  }

  /** Whether players may fight each other there. */
  isFightingArea(x: number, y: number): boolean {
    return this.areas.get(this.grid.areaOf(x, y)) ?? false;
  }

  /** Plays an effect on a cell, so many times or for ever (-1). */
  addMapEffect(
    x: number,
    y: number,
    effectId: string,
    animation: string,
    loops = 0,
    onFinish?: () => void,
    folder?: string,
  ): void {
    this.remMapEffect(x, y, effectId);
    const effect = MapSpineEffComp.create(this.effectNode);
    const end = () => {
      this.remMapEffect(x, y, effectId);
      onFinish?.();
    };
    this.effects.set(keyOf(x, y, effectId), effect);
    effect.node.position.copyFrom(ThingUtils.logicPos2PixesPos(x, y));
    effect.play(effectId, loops, 0, 0, end, folder);
    effect.playAni(animation);
  }

  remMapEffect(x: number, y: number, effectId: string): void {
    const key = keyOf(x, y, effectId);
    this.effects.get(key)?.dispose();
    this.effects.delete(key);
  }

  override onDestroy(): void {
    this.clear();
  }

  /** First the ground and the player himself, who comes with it, then all others. */
  private hurry(): void {
    const own = GlobalData.playerData.getNetString(NET_ATT.net_resData);
    const endHurry = hurry();
    const endRush = rush((address) => !!own && address.includes(own));
    const hero = own ? SpineDataManager.loadSpine(own) : undefined;
    const endPatience = this.scheduleOnce(() => this.endRush?.(), PATIENCE);
    this.endRush = () => {
      this.endRush = undefined;
      endPatience();
      endHurry();
      endRush();
      hero?.release();
    };
  }

  private take(bytes: ArrayBuffer): void {
    try {
      const file = readMapFile(bytes);
      this.know(file.grid);
      this.areas = file.areas;
      this.tiles = new MapTile(this.node, this.resId, file, BEYOND);
      this.size = { width: file.imageWidth, height: file.imageHeight };
      this.fitBlurred();
      if (this.isAwaited) waitForMore(GLANCE);
    } catch (error) {
      MyLog.error(`map ${this.resId}:`, error);
    }
  }

  private fitBlurred(): void {
    const [picture] = this.blurred.children as Sprite[];
    const { size } = this;
    if (picture && size)
      this.blurred.scale.set(size.width / picture.texture.width, size.height / picture.texture.height);
  }

  private know(cells: MapGrid): void {
    this.cells = cells;
    if (MapBgLayer.instance === this) MapGrid.current = cells;
  }
}

const keyOf = (x: number, y: number, effectId: string): string => `${x} ${y} ${effectId}`;
