import { make } from '../../engine/make';
import { Row } from './box';
import { SkinPicture } from './icon';
import { color } from './theme';

/** Row of small marks, one for each step, of which some are done. */
export class Pips extends Row {
  private readonly pips: SkinPicture[] = [];

  show(done: number, count: number): void {
    while (this.pips.length < count) {
      const pip = make(SkinPicture, { skin: 'lozenge' });
      this.pips.push(pip);
      this.append(pip);
    }
    for (const [i, pip] of this.pips.entries()) {
      pip.visible = i < count;
      pip.tint = i < done ? color.gold5 : color.vellum4;
    }
  }
}
