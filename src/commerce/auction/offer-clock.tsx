import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Offer } from './auction-manager';
import { isInFuture, timeLeftUntil } from './seconds';

const { link, muted } = textColor.vellum;

/** Icon with a countdown. */
class Clock extends Row {
  private readonly left = make(Label, { look: 'caption' });

  constructor(icon: IconName, color: string) {
    super();
    this.gap = 6;
    this.left.color = color;
    this.append([<Icon icon={icon} size={28} />, this.left]);
  }

  show(instant: number, prefix = ''): void {
    this.left.text = prefix + timeLeftUntil(instant);
  }
}

/** Countdown of an offer: until the sale begins, then until it ends. */
export class OfferClock extends Row {
  /** Text before the time until the sale begins. */
  prefix = '';
  /** Whether the offer is the player's own. The seller sees both countdowns from the start. */
  isOwn = false;
  private readonly onView = new Clock('view', link);
  private readonly onSale = new Clock('time', muted);

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    this.append([this.onView, this.onSale]);
  }

  show({ GSdate, date }: Pick<Offer, 'GSdate' | 'date'>): void {
    const isPublic = isInFuture(GSdate);
    this.onView.visible = isPublic;
    this.onSale.visible = this.isOwn || !isPublic;
    if (isPublic) this.onView.show(GSdate, this.prefix);
    if (this.onSale.visible) this.onSale.show(date);
  }
}
