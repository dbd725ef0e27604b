import { MyComponent } from '../../core/start/my-component';

/** Pixels above the text, where the speaker's portrait stands out. */
const TOP_MARGIN = 14;

/** Reserves the space where the text of a hint stands, so that nothing else lies below it. */
export class HintSeat extends MyComponent {
  /** Space for hints below the quests. */
  static instance?: HintSeat;
  /** Space for hints above the skills, which is used in fights. */
  static inFight?: HintSeat;
  place: 'instance' | 'inFight' = 'instance';

  override onLoad(): void {
    HintSeat[this.place] = this;
    this.height = 0;
  }

  override onDestroy(): void {
    if (HintSeat[this.place] === this) HintSeat[this.place] = undefined;
  }

  /** Height of the space. 0: there is no hint. */
  set height(height: number) {
    if (height !== this.node.height) this.style = { height, marginTop: height && TOP_MARGIN };
  }
}
