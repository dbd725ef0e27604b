import type { RingFigure } from '../../ui/kit/showcase/ring';
import { UISpineComp } from '../../ui/model/ui-spine-comp';

const DIM_COLOR = '#8C86B4';

/** Model of an outfit in the ring. The model moves only while it stands in the middle. */
export class OutfitFigure implements RingFigure {
  private readonly model = new UISpineComp();
  readonly node = this.model.node;
  private isFirst = false;

  constructor(name: string) {
    this.model.play(name, 'idle', () => this.handleRingTurn(this.isFirst));
  }

  playAction(): void {
    this.model.playAttack();
  }

  handleRingTurn(isFirst: boolean): void {
    this.isFirst = isFirst;
    this.model.setColor(isFirst ? '#FFFFFF' : DIM_COLOR);
    this.model.skeleton.timeScale = isFirst ? 1 : 0;
  }
}
