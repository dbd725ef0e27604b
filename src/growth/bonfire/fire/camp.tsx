/*
 * Places a fire and moving sparks in a drawn night scene. `view` puts both into the scene's node,
 * `onResize` fits them to the new size, and `update` moves the sparks on.
 */
import type { Child } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { Column } from '../../../ui/kit/box';
import { Scene } from '../../../ui/kit/scene';
import { Motes } from '../../../ui/kit/showcase/motes';
import { campfire, FIRE_BOTTOM } from './campfire';
import { Fire } from './fire';

/** Scene with a camp at night and the bonfire in the middle. `over` is shown above the scene. */
export class Camp extends Column {
  readonly fire = new Fire();
  private readonly scene = new Scene();
  private readonly sparks = new Motes();
  over?: Child;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.scene.makeDrawing = campfire;
  }

  view = () => {
    this.scene.node.addChild(this.fire.node, this.sparks.node);
    return [this.scene, this.over];
  };

  onResize(width: number, height: number): void {
    // This is the same point that `campfire` takes as the middle of its ground, so the fire stands
    // in the clearing.
    this.fire.node.position.set(width / 2, height - FIRE_BOTTOM);
    this.sparks.setSize(width, height);
  }

  override update(seconds: number): void {
    this.sparks.moveMotes(seconds);
  }
}
