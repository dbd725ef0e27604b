import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Counter } from '../../ui/kit/counter';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const { text, muted, good } = textColor.vellum;

/** Card with the amount of something earned during AFK hunting, and how fast it grows. */
export class YieldCard extends Row {
  icon: IconName = 'boundCoins';
  caption = '';
  private readonly amount = make(Counter, { size: 27, color: text });
  private readonly note = make(Label, { look: 'small', color: good, fit: true });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.style = { flexGrow: 1, flexBasis: 0, height: 104, gap: 10, paddingHorizontal: 12 };
  }

  view = () => [
    <Icon icon={this.icon} size={54} />,
    <Column grow={1} gap={5} style={{ flexBasis: 0 }}>
      <Label look="small" color={muted} text={this.caption} fit />
      {[this.amount, this.note]}
    </Column>,
  ];

  /** `isAnew`: the dialog was just opened, so the number runs up from 0. */
  show(amount: number, note: string, isAnew = false): void {
    this.note.text = note;
    if (isAnew) this.amount.amount = 0;
    if (Math.round(amount) !== this.amount.amount) this.amount.runTo(amount);
  }
}
