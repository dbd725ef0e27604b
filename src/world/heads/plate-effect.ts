import { Node } from '../../engine/node';
import { EffectComponent } from '../../ui/model/effect-component';
import { type PlateLayout, PlatePart } from './plate';

/** Animated effect on a name plate. It moves, so the layout leaves no room for it. */
export class PlateEffect extends PlatePart<Node> {
  override readonly width = 0;

  constructor(plate: PlateLayout) {
    super(plate, 0);
  }

  override release(): void {
    this.destroyViews();
  }

  override place(x: number, y: number): void {
    this.views[0]?.position.set(x, y);
  }

  protected override createViews(): Node[] {
    const node = this.plate.node.addChild(new Node());
    EffectComponent.create(node);
    return [node];
  }
}
