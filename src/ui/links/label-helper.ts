import { COLOR_PALETTE } from '../../core/constants/colours';
import { Label } from '../kit/label';
import { toneOn } from '../kit/theme';

/** A label that is coloured by a number, as tables and messages name colours. */
export class LabelHelper extends Label {
  private id = 0;
  private standsOn: 'vellum' | 'ink' = 'vellum';

  /** One of `ColorId`, or any place of the palette. */
  set colorId(id: number) {
    this.id = id;
    this.paint();
  }

  set ground(ground: 'vellum' | 'ink') {
    this.standsOn = ground;
    this.paint();
  }

  private paint(): void {
    this.color = toneOn(this.standsOn, COLOR_PALETTE[this.id] ?? COLOR_PALETTE[0]!);
  }
}
