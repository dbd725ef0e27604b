import { MyComponent } from '../../core/start/my-component';

/** The face of who speaks stands out above his words. */
const GAP = 14;

/** Keeps the place free where a hint's words stand, so that nothing else comes below them. */
export class HintSeat extends MyComponent {
  static instance?: HintSeat;

  override onLoad(): void {
    HintSeat.instance = this;
    this.height = 0;
  }

  override onDestroy(): void {
    if (HintSeat.instance === this) HintSeat.instance = undefined;
  }

  /** 0: nobody sits there. */
  set height(height: number) {
    if (height !== this.node.height) this.style = { height, marginTop: height && GAP };
  }
}
