import { MyComponent } from '../../core/start/my-component';

/** The face of who speaks stands out above his words. */
const GAP = 14;

/** Keeps the place free where a hint's words stand, so that nothing else comes below them. */
export class HintSeat extends MyComponent {
  /** Below the quests. */
  static instance?: HintSeat;
  /** Above the skills. */
  static inFight?: HintSeat;
  place: 'instance' | 'inFight' = 'instance';

  override onLoad(): void {
    HintSeat[this.place] = this;
    this.height = 0;
  }

  override onDestroy(): void {
    if (HintSeat[this.place] === this) HintSeat[this.place] = undefined;
  }

  /** 0: nobody sits there. */
  set height(height: number) {
    if (height !== this.node.height) this.style = { height, marginTop: height && GAP };
  }
}
