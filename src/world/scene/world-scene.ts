import { MyComponent } from '../../core/start/my-component';
import { move, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { MapBgLayer } from '../maps/map-bg-layer';
import { Camera } from './camera';
import { LetterLayer } from './letter-layer';
import { SceneLayer } from './scene-layer';

/** Seconds in which the camera comes nearer or goes back. */
const ZOOMING = 0.5;

/**
 * A map with all that stands on it, seen through a camera; it fills the node that it is put on. Whoever puts something
 * into the world is handed its scene, since each arena has one of its own.
 */
export class WorldScene extends MyComponent {
  readonly isArena: boolean = true;
  /** From the lowest to the top-most. All of them count in pixels of the map. */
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
  /** The zoom to which the camera returns: how large the node is shown on which the scene stands. */
  private restingZoom = 1;
  /** The zoom that stays: one that was for a moment only ends with it. */
  private lastingZoom = 1;

  constructor(node?: Node) {
    super(node);
    const { mapNode, mapEffectNode, itemNode, thingNode, effectNode, headNode, topNode, shortMsgParent } = this;
    this.layers = [mapNode, mapEffectNode, itemNode, thingNode, effectNode, headNode, topNode, shortMsgParent];
    this.world.addChild(...this.layers);
    this.node.addChild(this.world);
  }

  /** The camera comes nearer, or goes back, by and by. After so many seconds it returns. */
  tweenZoom(zoom: number, seconds?: number): void {
    stopMotions(this.camera);
    const glide = move(this.camera, this).to(ZOOMING, { zoom }, 'sineInOut');
    if (seconds === undefined) this.lastingZoom = zoom;
    else glide.delay(seconds).to(ZOOMING, { zoom: this.lastingZoom }, 'sineInOut');
    glide.start();
  }

  restZoom(): void {
    stopMotions(this.camera);
    this.camera.zoom = this.lastingZoom = this.restingZoom;
  }

  /** Everybody has moved by now: a frame earlier, and the player would tremble against the ground. */
  override lateUpdate(): void {
    const around = this.node.parentNode!;
    if (around.scale.x !== this.restingZoom) {
      this.restingZoom = around.scale.x;
      this.restZoom();
    }
    this.camera.update(around, this.map.size, around.scale.x);
    this.map.render(this.camera.view, this.camera.overlap);
    if (!this.isArena) this.headNode.size = this.topNode.size = 1 / this.camera.zoom;
    for (const layer of this.layers) layer.sort();
  }
}
