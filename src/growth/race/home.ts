import { Backdrop } from '../../login/roles/backdrop';
import { pictureArea } from '../../login/roles/hero-stage';
import type { Theatre } from '../../ui/kit/showcase/theatre';

/** Maximum distance in pixels by which the picture moves aside under a finger. */
const MAX_SHIFT = 30;

/** Pictures of a race's home, behind the character on a stage. */
export class Home {
  private readonly parts = [new Backdrop(), new Backdrop()] as const;

  constructor(private readonly theatre: Theatre) {
    for (const { node } of this.parts) theatre.backdrop.addChild(node);
    theatre.onScale = () => this.updateLayout();
  }

  /** Shows the home of a race. `home`: name of the nearer picture. */
  show(home: string): void {
    const [far, near] = this.parts;
    far.show(`images/bg/${home}_mh.png`);
    near.show(`images/bg/${home}.png`);
  }

  /** Scales the pictures so that they fill the stage, and the character stands on their ground. */
  private updateLayout(): void {
    const { node, backdrop } = this.theatre;
    const { left, top, width, height } = pictureArea(node.width + 2 * MAX_SHIFT, backdrop.y, node.height - backdrop.y);
    for (const part of this.parts) {
      part.style = { width, height };
      part.node.position.set(left - node.width / 2 - MAX_SHIFT, top - backdrop.y);
    }
  }
}
