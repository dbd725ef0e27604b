import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Offer } from './auction-manager';
import { isAhead, leftUntil } from './seconds';

const { link, muted } = textColor.vellum;

/** How long an offer is only shown, and after that how long it can be bought. */
export class OfferClock extends Row {
  private readonly sign = make(Icon, { size: 28 });
  private readonly left = make(Label, { look: 'caption' });
  /** Before the time for which it is only shown. */
  prefix = '';

  constructor(node?: Node) {
    super(node);
    this.gap = 6;
    this.append([this.sign, this.left]);
  }

  show({ GSdate, date }: Pick<Offer, 'GSdate' | 'date'>): void {
    const isPublic = isAhead(GSdate);
    this.sign.icon = isPublic ? 'view' : 'time';
    this.left.text = isPublic ? this.prefix + leftUntil(GSdate) : leftUntil(date);
    this.left.color = isPublic ? link : muted;
  }
}
