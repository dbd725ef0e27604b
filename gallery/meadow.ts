/*
 * Shows the first map of the zone table in a clipped box and tells its owner what a tap has hit.
 * Loading hands the scene to the shared `ThingManager`, opens the map and points the camera at the
 * entry point. A tap goes to the thing under it, or else to the cell of the ground.
 */
import { Graphics } from 'pixi.js';
import type { Node } from '../src/engine/node';
import type { Touch, TouchListener } from '../src/engine/touch/touch';
import { Box } from '../src/ui/kit/box';
import { type Point, ThingUtils } from '../src/world/geometry/thing-utils';
import { zoneTable } from '../src/world/maps/map-tables';
import { WorldScene } from '../src/world/scene/world-scene';
import type { Thing } from '../src/world/things/thing';
import { ThingManager } from '../src/world/things/thing-manager';

/** World scene that uses the rules of the open world, not those of an arena. */
class World extends WorldScene {
  override readonly isArena = false;
}

/** Part of the first map, in which players and monsters can be added. Reports what a tap has hit. */
export class Meadow extends Box implements TouchListener {
  readonly scene = new World();
  onGroundTap?: (cell: Point) => void;
  onThingTap?: (thing: Thing) => void;
  private readonly clipMask = new Graphics();

  constructor(node?: Node) {
    super(node);
    this.node.clipsTouch = true;
    this.node.blocksTouch = true;
    this.node.addChild(this.clipMask, this.scene.node);
    // The mask is also a child, so it moves with the box. `onResize` gives it its shape.
    this.node.mask = this.clipMask;
  }

  onLoad(): void {
    const { scene } = this;
    const { resId, inPoints } = zoneTable.all()[0]!;
    // Only the first two numbers are used; a zone without them gives cell 0, 0.
    const [x = 0, y = 0] = inPoints;
    ThingManager.instance.open(scene);
    // The cells are refreshed in the callback because they depend on the opened map.
    scene.map.open(resId, () => ThingManager.instance.setOf()?.refreshCells());
    scene.camera.lookAt(ThingUtils.logicPos2PixesPos(x, y));
  }

  override onResize(width: number, height: number): void {
    this.clipMask.clear().rect(0, 0, width, height).fill('#FFFFFF');
  }

  onTouchEnd({ x, y }: Touch): void {
    const thing = ThingManager.instance.getTouchThing({ x, y });
    // The search for a thing takes the touch as it is, but a cell needs the point in the map's own
    // pixels, whatever the camera shows.
    const place = this.scene.mapNode.toLocal({ x, y });
    if (thing) this.onThingTap?.(thing);
    else this.onGroundTap?.(ThingUtils.pixesPos2LogicPos(place.x, place.y));
  }
}
