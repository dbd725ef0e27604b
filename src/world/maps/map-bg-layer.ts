import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { TextureCache } from '../../core/content/texture-cache';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { startUrgentTask } from '../../engine/game';
import { Node } from '../../engine/node';
import { delayNextFrame } from '../../engine/pause';
import type { AssetHold } from '../../engine/pictures/assets';
import type { Sprite } from '../../engine/pictures/sprite';
import { prioritizeModels } from '../../engine/skeleton/model-queue';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import { ThingUtils } from '../geometry/thing-utils';
import { readMapFile } from '../grid/map-file';
import { MapGrid } from '../grid/map-grid';
import { MapSpineEffComp } from './map-spine-eff-comp';
import { MapTile, type VisiblePart } from './map-tile';
import { createMirroredSprites } from './mirrored';

/** Factor by which the blurred picture of a map is smaller than the map. */
const BLUR_FACTOR = 8;
/**
 * Width in pixels of the mirrored border around a map. The player sees it between the plates and bars of the interface.
 */
const BORDER_WIDTH = 512;
/**
 * Seconds after which a map is entered without its file, and other downloads no longer wait for its ground. The blurred
 * picture is enough to begin with.
 */
const GROUND_TIMEOUT_SECONDS = 10;
/** Maximum milliseconds by which a frame waits for the ground. Enough if the browser has cached it. */
const CACHED_GROUND_MS = 400;

/** Ground of a map: its picture, its cells, and the effects on it. */
export class MapBgLayer extends MyComponent {
  /** Ground of the world. `undefined` while there is no world. */
  static instance?: MapBgLayer;
  /** Size of the map in pixels. `undefined` until a part of it is loaded. */
  size?: { readonly width: number; readonly height: number };
  /** Whether the map is hidden until the player has arrived. */
  isVeiled = false;
  private cells = MapGrid.unknown;
  private areas: ReadonlyMap<number, boolean> = new Map();
  private resId = '';
  private tiles?: MapTile;
  private readonly blurred = new Node('blurred');
  private hold?: AssetHold;
  private request?: AbortController;
  private endPriority?: () => void;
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

  /** Whether all tiles in view are loaded. */
  get isSharp(): boolean {
    return this.tiles?.isComplete ?? false;
  }

  /**
   * Whether other downloads wait for the ground. Ends when all tiles in view are loaded, or when that takes too long.
   */
  get isAwaited(): boolean {
    return !!this.endPriority;
  }

  get tileCount(): number {
    return this.tiles?.shownTileCount ?? 0;
  }

  /**
   * Shows another map, blurred at first. `ready` is called when its cells are known, or when loading them takes too
   * long.
   */
  open(resId: string, ready?: () => void): void {
    this.clear();
    this.resId = resId;
    if (MapBgLayer.instance === this) this.prioritizeGround();
    this.hold = TextureCache.getInstance().loadRemoteTexture(DownLoadUtils.getBlurMapUrl(resId), (_, picture) => {
      this.size ??= { width: picture.width * BLUR_FACTOR, height: picture.height * BLUR_FACTOR };
      const { width, height } = picture;
      this.blurred.addChild(
        ...createMirroredSprites(picture, { x: 0, y: 0, width, height }, picture, BORDER_WIDTH / BLUR_FACTOR),
      );
      this.scaleBlurredPicture();
    });
    this.request = new AbortController();
    const { signal } = this.request;
    let isWaiting = true;
    const enter = () => {
      if (isWaiting) ready?.();
      isWaiting = false;
    };
    const endPatience = this.scheduleOnce(enter, GROUND_TIMEOUT_SECONDS);
    signal.addEventListener('abort', endPatience);
    void DownLoadManager.downLoad(`config/${resId}.bin`, { ext: '.bin', signal }, (_, file) => {
      endPatience();
      if (file) this.readFile(file.buffer());
      enter();
    });
  }

  clear(): void {
    this.request?.abort();
    this.endPriority?.();
    this.tiles?.dispose();
    for (const picture of this.blurred.removeChildren()) picture.destroy();
    this.hold?.release();
    for (const effect of this.effects.values()) effect.dispose();
    this.effects.clear();
    this.tiles = this.hold = this.size = undefined;
    this.setCells(MapGrid.unknown);
    this.areas = new Map();
  }

  /** Called once a frame. `overlap`: pixels by which each tile covers the next one. */
  render(view: VisiblePart, overlap: number): void {
    if (this.tiles) {
      this.tiles.isAwaited = this.isAwaited;
      this.tiles.render(view, overlap);
      this.tiles.onFrame();
    }
    if (this.endPriority && this.isSharp && !this.isVeiled) this.endPriority();
  }

  getLogicBlock(x: number, y: number): boolean {
    return this.grid.isBlocked(x, y);
  }

  /** Whether something tall covers the cell. */
  checkCellIsAlpha(x: number, y: number, _isSelf?: boolean): boolean {
    return this.grid.isTranslucent(x, y);
  }

  /** Whether players may fight each other on the cell. */
  isFightingArea(x: number, y: number): boolean {
    return this.areas.get(this.grid.areaOf(x, y)) ?? false;
  }

  /** Plays an effect on a cell. `loops`: number of repetitions, -1 for endless ones. */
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
    this.effects.set(effectKey(x, y, effectId), effect);
    effect.node.position.copyFrom(ThingUtils.logicPos2PixesPos(x, y));
    effect.play(effectId, loops, 0, 0, end, folder);
    effect.playAni(animation);
  }

  remMapEffect(x: number, y: number, effectId: string): void {
    const key = effectKey(x, y, effectId);
    this.effects.get(key)?.dispose();
    this.effects.delete(key);
  }

  override onDestroy(): void {
    this.clear();
  }

  /** Downloads the ground and the player's own model first, and everything else after that. */
  private prioritizeGround(): void {
    const own = GlobalData.playerData.getNetString(NET_ATT.net_resData);
    const endHurry = startUrgentTask();
    const endRush = prioritizeModels((address) => !!own && address.includes(own));
    const hero = own ? SpineDataManager.loadSpine(own) : undefined;
    const endPatience = this.scheduleOnce(() => this.endPriority?.(), GROUND_TIMEOUT_SECONDS);
    this.endPriority = () => {
      this.endPriority = undefined;
      endPatience();
      endHurry();
      endRush();
      hero?.release();
    };
  }

  private readFile(bytes: ArrayBuffer): void {
    try {
      const file = readMapFile(bytes);
      this.setCells(file.grid);
      this.areas = file.areas;
      this.tiles = new MapTile(this.node, this.resId, file, BORDER_WIDTH);
      this.size = { width: file.imageWidth, height: file.imageHeight };
      this.scaleBlurredPicture();
      if (this.isAwaited) delayNextFrame(CACHED_GROUND_MS);
    } catch (error) {
      MyLog.error(`map ${this.resId}:`, error);
    }
  }

  private scaleBlurredPicture(): void {
    const [picture] = this.blurred.children as Sprite[];
    const { size } = this;
    if (picture && size)
      this.blurred.scale.set(size.width / picture.texture.width, size.height / picture.texture.height);
  }

  private setCells(cells: MapGrid): void {
    this.cells = cells;
    if (MapBgLayer.instance === this) MapGrid.current = cells;
  }
}

const effectKey = (x: number, y: number, effectId: string): string => `${x} ${y} ${effectId}`;
