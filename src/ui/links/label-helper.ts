import { COLOR_PALETTE } from '../../core/constants/colours';
import { Label } from '../kit/label';
import { readableColor } from '../kit/theme';

/** Label whose colour is set by a number, as tables and messages do. */
export class LabelHelper extends Label {
  private id = 0;
  private standsOn: 'vellum' | 'ink' = 'vellum';

  /** One of `ColorId`, or any index of the colour palette. */
  set colorId(id: number) {
    this.id = id;
    this.updateColor();
  }

  set ground(ground: 'vellum' | 'ink') {
    this.standsOn = ground;
    this.updateColor();
  }

  private updateColor(): void {
    this.color = readableColor(this.standsOn, COLOR_PALETTE[this.id] ?? COLOR_PALETTE[0]!);
  }
}
