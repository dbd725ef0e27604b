import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Offer } from './auction-manager';
import { isAhead, leftUntil } from './seconds';

const { link, muted } = textColor.vellum;

class Clock extends Row {
  private readonly left = make(Label, { look: 'caption' });

  constructor(icon: IconName, color: string) {
    super();
    this.gap = 6;
    this.left.color = color;
    this.append([<Icon icon={icon} size={28} />, this.left]);
  }

  show(instant: number, prefix = ''): void {
    this.left.text = prefix + leftUntil(instant);
  }
}

/** How long an offer is only shown, and after that how long it can be bought. */
export class OfferClock extends Row {
  /** Before the time for which it is only shown. */
  prefix = '';
  /** Its seller sees from the start when the sale ends. */
  isOwn = false;
  private readonly onView = new Clock('view', link);
  private readonly onSale = new Clock('time', muted);

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    this.append([this.onView, this.onSale]);
  }

  show({ GSdate, date }: Pick<Offer, 'GSdate' | 'date'>): void {
    const isPublic = isAhead(GSdate);
    this.onView.visible = isPublic;
    this.onSale.visible = this.isOwn || !isPublic;
    if (isPublic) this.onView.show(GSdate, this.prefix);
    if (this.onSale.visible) this.onSale.show(date);
  }
}
