/*
 * Shows a stone, a text and a bar for the summons left until a rune of one quality is certain.
 * `runeQuality` builds the children and sets the colour and the quality that `show` names, so it
 * comes first; `show` can then be repeated with new numbers.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { ProgressBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { qualities } from '../../../ui/kit/theme';
import { qualityOf, runeQualityNames } from '../runes';
import { BareStone } from '../stones/bare-stone';

/** Bar that shows within how many summons a rune of a quality is certain. */
export class SureBar extends Row {
  private readonly text = make(Label, { look: 'heavy', fit: true });
  private readonly bar = new ProgressBar();
  private quality = 1;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 12;
  }

  /** Quality of the rune. */
  set runeQuality(quality: number) {
    this.quality = quality;
    this.text.color = qualities[qualityOf({ quality })].onVellum;
    this.append([
      <BareStone quality={qualityOf({ quality })} />,
      <Column gap={8} grow={1}>
        {[this.text, this.bar]}
      </Column>,
    ]);
  }

  show(left: number, within: number): void {
    this.text.text = `${runeQualityNames[this.quality]} in ${left} summon${left === 1 ? '' : 's'}`;
    // The bar fills as the certain rune comes closer: 3 left within 10 gives 0.7. `within` must be
    // above zero.
    this.bar.part = (within - left) / within;
  }
}
