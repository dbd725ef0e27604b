import { MyComponent } from '../../core/start/my-component';
import { animate, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { MapBgLayer } from '../maps/map-bg-layer';
import { Camera } from './camera';
import { LetterLayer } from './letter-layer';
import { SceneLayer } from './scene-layer';

const ZOOM_SECONDS = 0.5;

/**
 * A map with everything on it, seen through a camera. Fills its parent node. Code that adds something to a world gets
 * its scene as a parameter, because each arena has a scene of its own.
 */
export class WorldScene extends MyComponent {
  readonly isArena: boolean = true;
  /** Layers from the lowest to the topmost. Positions on them are in pixels of the map. */
  readonly mapNode = new SceneLayer('mapNode');
  readonly mapEffectNode = new SceneLayer('mapEffectNode');
  readonly itemNode = new SceneLayer('itemNode');
  readonly thingNode = new SceneLayer('thingNode');
  readonly effectNode = new SceneLayer('effectNode');
  readonly headNode = new LetterLayer('headNode');
  readonly topNode = new LetterLayer('topNode');
  readonly shortMsgParent = new SceneLayer('shortMsgParent');

  readonly map = new MapBgLayer(this.mapNode, this.mapEffectNode);
  private readonly world = new Node('world');
  readonly camera = new Camera(this.world);
  private readonly layers: readonly SceneLayer[];
  /** Zoom to which the camera returns: the scale of the parent node. */
  private defaultZoom = 1;
  /** Zoom without temporary changes. */
  private currentZoom = 1;

  constructor(node?: Node) {
    super(node);
    const { mapNode, mapEffectNode, itemNode, thingNode, effectNode, headNode, topNode, shortMsgParent } = this;
    this.layers = [mapNode, mapEffectNode, itemNode, thingNode, effectNode, headNode, topNode, shortMsgParent];
    this.world.addChild(...this.layers);
    this.node.addChild(this.world);
  }

  /** Changes the zoom smoothly. With `seconds`, it changes back after that time. */
  tweenZoom(zoom: number, seconds?: number): void {
    stopMotions(this.camera);
    const glide = animate(this.camera, this).to(ZOOM_SECONDS, { zoom }, 'sineInOut');
    if (seconds === undefined) this.currentZoom = zoom;
    else glide.delay(seconds).to(ZOOM_SECONDS, { zoom: this.currentZoom }, 'sineInOut');
    glide.start();
  }

  resetZoom(): void {
    stopMotions(this.camera);
    this.camera.zoom = this.currentZoom = this.defaultZoom;
  }

  /** Updates the camera after all entities have moved. Otherwise the player's character would tremble on the ground. */
  override lateUpdate(): void {
    const around = this.node.parentNode!;
    if (around.scale.x !== this.defaultZoom) {
      this.defaultZoom = around.scale.x;
      this.resetZoom();
    }
    this.camera.update(around, this.map.size, around.scale.x);
    this.map.render(this.camera.view, this.camera.tileOverlap);
    if (!this.isArena) this.headNode.size = this.topNode.size = 1 / this.camera.zoom;
    for (const layer of this.layers) layer.sort();
  }
}
