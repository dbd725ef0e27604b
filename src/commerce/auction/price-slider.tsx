import { MyUtils, withCommas } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { Box, Column, Row } from '../../ui/kit/box';
import { ValueSlider } from '../../ui/kit/form';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import './skins';

/** Pixels between the slider's edges and the ends of its track: half a knob. */
const TRACK_INSET = 20;

const { link, muted } = textColor.vellum;

/** Slider for a price between a minimum and a maximum, with a mark at the price that others pay. */
export class PriceSlider extends Column {
  onChange?: (price: number) => void;
  private readonly slider = make(ValueSlider, { step: 1, onChange: (price: number) => this.onChange?.(price) });
  private readonly reference = make(Label, { name: 'reference', look: 'heavy', color: link });
  private readonly before = new Box();
  private readonly after = new Box();
  private readonly mark = make(SkinPicture, { skin: 'mark', tint: link });
  private readonly min = make(Label, { look: 'small', color: muted });
  private readonly max = make(Label, { look: 'small', color: muted });

  view = () => {
    this.style = { alignSelf: 'stretch' };
    return [
      <Row style={{ height: 32 }}>{[this.before, this.reference, this.after]}</Row>,
      <Box style={{ height: 14, marginHorizontal: TRACK_INSET }}>{this.mark}</Box>,
      <Box style={{ flexDirection: 'column', marginVertical: -8 }}>{this.slider}</Box>,
      <Row justify="space-between" style={{ paddingHorizontal: 6 }}>
        {[this.min, this.max]}
      </Row>,
    ];
  };

  /**
   * Sets the minimum, the maximum and the price that others pay. `price` 0: nobody has sold such an item yet. `max` 0:
   * the range isn't loaded yet.
   */
  set range({ min, max, price }: Omit<Body<'PMPrice'>, 'type'>) {
    const part = max > min ? Math.min(Math.max((price - min) / (max - min), 0), 1) : 0;
    Object.assign(this.slider, { min, max });
    this.min.text = MyUtils.formatNum2(min);
    this.max.text = MyUtils.formatNum2(max);
    const unknown = max > 0 ? 'No reference price' : '';
    this.reference.text = price ? StringUtils.formatStr(LanguageConst.auction_1, withCommas(price)) : unknown;
    // Moves the reference price as near to the mark as the edges of the slider allow.
    this.before.grow = price ? part ** 2 : 1;
    this.after.grow = price ? (1 - part) ** 2 : 1;
    this.mark.visible = price > 0;
    this.mark.style = { position: 'absolute', left: `${100 * part}%`, marginLeft: -10 };
  }

  set value(price: number) {
    this.slider.value = price;
  }
}
