import { Backdrop } from '../../login/roles/backdrop';
import { placeOfHome } from '../../login/roles/hero-stage';
import type { Theatre } from '../../ui/kit/showcase/theatre';

/** As far as the picture goes aside under a finger. */
const LEAN = 30;

/** The home of a people, behind whoever stands on a stage. */
export class Home {
  private readonly parts = [new Backdrop(), new Backdrop()] as const;

  constructor(private readonly theatre: Theatre) {
    for (const { node } of this.parts) theatre.backdrop.addChild(node);
    theatre.onScale = () => this.settle();
  }

  /** The name of its nearer picture. */
  show(home: string): void {
    const [far, near] = this.parts;
    far.show(`images/bg/${home}_mh.png`);
    near.show(`images/bg/${home}.png`);
  }

  /** He stands on its ground, and it fills the stage. */
  private settle(): void {
    const { node, backdrop } = this.theatre;
    const { left, top, width, height } = placeOfHome(node.width + 2 * LEAN, backdrop.y, node.height - backdrop.y);
    for (const part of this.parts) {
      part.style = { width, height };
      part.node.position.set(left - node.width / 2 - LEAN, top - backdrop.y);
    }
  }
}
