import { EventType } from '../../core/events/event-type';
import { MapBgLayer } from '../maps/map-bg-layer';
import { MapVeil } from './map-veil';
import { WorldScene } from './world-scene';

declare module '../../core/events/event-center' {
  interface EventArgs {
    SCENE_TWEEN_ZOOM: [zoom: number];
  }
}

/** The world, below the whole interface. */
export class MainScene extends WorldScene {
  static instance?: MainScene;
  override readonly isArena = false;
  readonly veil = new MapVeil();

  override onLoad(): void {
    MainScene.instance = this;
    MapBgLayer.instance = this.map;
    this.node.addChild(this.veil.node);
    this.on.addEvent(EventType.SCENE_TWEEN_ZOOM, (zoom) => this.tweenZoom(zoom));
  }

  override lateUpdate(): void {
    super.lateUpdate();
    if (this.veil.visible) this.veil.fit(this.node.parentNode!);
  }

  override onDestroy(): void {
    MainScene.instance = undefined;
    MapBgLayer.instance = undefined;
  }
}
