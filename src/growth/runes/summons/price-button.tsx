/*
 * Draws the price on a summon button and colours it by whether the player can pay. The price label
 * joins the button only through the `icon` setter, so that has to be set, even to `undefined`,
 * before a price can appear.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Button } from '../../../ui/kit/button';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { color, textColor } from '../../../ui/kit/theme';

export const PRICE_WIDTH = 150;
const { bad, disabled } = textColor.vellum;

/** Button for a summon, with its price. */
export class PriceButton extends Button {
  private readonly price = make(Label, { look: 'buttonSmall' });

  constructor(node?: Node) {
    super(node);
    this.size = 'small';
    this.style = { width: PRICE_WIDTH };
  }

  set icon(icon: IconName | undefined) {
    this.append([icon && <Icon icon={icon} size={36} style={{ marginRight: 6 }} />, this.price]);
  }

  /** `isMain`: the button is highlighted if the player can pay. */
  show(text: string, isMain: boolean, isShort = false): void {
    const isPrimary = isMain && !isShort;
    this.look = isPrimary ? 'primary' : 'secondary';
    this.price.text = text;
    this.price.outline = isPrimary && this.active ? { color: '#0B4B49', width: 5 } : null;
    // Inactive comes before short, so a button that can't be used never shows its price in the
    // colour for lacking funds.
    this.price.color = !this.active ? disabled : isShort ? bad : isPrimary ? '#FFFEF6' : color.ink7;
  }
}
