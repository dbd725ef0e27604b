import { EventType } from '../../core/events/event-type';
import { screen } from '../../engine/screen';
import { MapBgLayer } from '../maps/map-bg-layer';
import { MapVeil } from './map-veil';
import { WorldScene } from './world-scene';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Changes the zoom of the world. Without `seconds`, it doesn't change back. */
    SCENE_TWEEN_ZOOM: [zoom: number, seconds?: number];
  }
}

type SideWidths = Record<'left' | 'top' | 'right' | 'bottom', number>;

/** The player's world, below the interface. */
export class MainScene extends WorldScene {
  static instance?: MainScene;
  override readonly isArena = false;
  readonly veil = new MapVeil();
  private readonly sides: SideWidths = { left: 0, top: 0, right: 0, bottom: 0 };

  override onLoad(): void {
    MainScene.instance = this;
    MapBgLayer.instance = this.map;
    this.node.addChild(this.veil.node);
    screen.on('resize', this.updateCovered, this);
    this.on.addEvent(EventType.SCENE_TWEEN_ZOOM, (zoom, seconds) => this.tweenZoom(zoom, seconds));
  }

  override lateUpdate(): void {
    super.lateUpdate();
    if (this.veil.visible) this.veil.fit(this.node.parentNode!);
  }

  override onDestroy(): void {
    MainScene.instance = undefined;
    MapBgLayer.instance = undefined;
    screen.off('resize', this.updateCovered, this);
  }

  /**
   * Sets how many pixels plates and bars cover on each side of the screen, so that nobody walks under them at the edges
   * of the map.
   */
  setCoveredWidths(sides: Partial<SideWidths>): void {
    Object.assign(this.sides, sides);
    this.updateCovered();
  }

  private updateCovered(): void {
    const { sides, camera } = this;
    for (const side of ['left', 'top', 'right', 'bottom'] as const)
      camera.covered[side] = sides[side] + (sides[side] && screen.safeArea[side]);
  }
}
