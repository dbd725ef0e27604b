import { Graphics } from 'pixi.js';
import type { Node } from '../src/engine/node';
import type { Touch, TouchListener } from '../src/engine/touch/touch';
import { Box } from '../src/ui/kit/box';
import { type Point, ThingUtils } from '../src/world/geometry/thing-utils';
import { zoneTable } from '../src/world/maps/map-tables';
import { WorldScene } from '../src/world/scene/world-scene';
import type { Thing } from '../src/world/things/thing';
import { ThingManager } from '../src/world/things/thing-manager';

/** The world itself, not an arena. */
class World extends WorldScene {
  override readonly isArena = false;
}

/** A piece of the first map, on which anybody may live. It tells what a touch has hit. */
export class Meadow extends Box implements TouchListener {
  readonly scene = new World();
  onGround?: (cell: Point) => void;
  onThing?: (thing: Thing) => void;
  private readonly window = new Graphics();

  constructor(node?: Node) {
    super(node);
    this.node.clipsTouch = true;
    this.node.blocksTouch = true;
    this.node.addChild(this.window, this.scene.node);
    this.node.mask = this.window;
  }

  onLoad(): void {
    const { scene } = this;
    const { resId, inPoints } = zoneTable.all()[0]!;
    const [x = 0, y = 0] = inPoints;
    ThingManager.instance.open(scene);
    scene.map.open(resId, () => ThingManager.instance.setOf()?.refreshCells());
    scene.camera.lookAt(ThingUtils.logicPos2PixesPos(x, y));
  }

  override onResize(width: number, height: number): void {
    this.window.clear().rect(0, 0, width, height).fill('#FFFFFF');
  }

  onTouchEnd({ x, y }: Touch): void {
    const thing = ThingManager.instance.getTouchThing({ x, y });
    const place = this.scene.mapNode.toLocal({ x, y });
    if (thing) this.onThing?.(thing);
    else this.onGround?.(ThingUtils.pixesPos2LogicPos(place.x, place.y));
  }
}
