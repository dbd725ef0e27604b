import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { SlimBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { daysOf } from './dates';

const { muted, text } = textColor.vellum;
const HEIGHT = 120;

/** The days of two duels on one way, and where on it the guild is. */
export class DateStrip extends Column {
  private readonly bar = make(SlimBar, {
    kind: 'energy',
    style: { position: 'absolute', left: 90, right: 90, top: 30 },
  });
  private readonly row = make(Row, { justify: 'space-between' });
  private shown = '';

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: HEIGHT, paddingHorizontal: 16, paddingVertical: 12 };
    this.append([this.bar, this.row]);
  }

  set dates(dates: Body<'GuildWarDateList'>) {
    const { days, now, part } = daysOf(dates);
    // It is asked anew whenever somebody signs up.
    const shown = JSON.stringify([days, now]);
    if (shown === this.shown) return;
    this.shown = shown;
    this.bar.part = part;
    this.row.refill(
      days.map(({ isBattle, name, date }, i) => {
        const isNow = i === now;
        const color = isNow ? text : muted;
        return (
          <Column align="center" gap={4} style={{ width: 140 }}>
            <Row skin={isNow ? 'rowOwn' : 'row'} justify="center" style={{ width: isNow ? 84 : 60, height: 46 }}>
              <Icon icon={isBattle ? 'arena' : 'write'} size={34} />
            </Row>
            <Label look="chip" color={color} text={name} />
            <Label look="small" color={color} text={date} />
          </Column>
        );
      }),
    );
  }
}
