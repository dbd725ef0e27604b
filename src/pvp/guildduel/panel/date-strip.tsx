/*
 * Draws the duel days in a row with a bar that is filled up to the current one. Setting `dates`
 * converts the server's list by `duelDaysFrom`, compares the result with what was drawn last, and
 * rebuilds the row only if it differs.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { SlimBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { duelDaysFrom } from './dates';

const { muted, text } = textColor.vellum;
const STRIP_HEIGHT = 120;

/** Row with the sign-up and battle days of two guild duels, and a bar up to the current day. */
export class DateStrip extends Column {
  /**
   * The outer days have their centres 86 pixels from the sides (16 of padding and half of 140), so
   * the bar ends behind their icons.
   */
  private readonly bar = make(SlimBar, {
    kind: 'energy',
    style: { position: 'absolute', left: 90, right: 90, top: 30 },
  });
  private readonly row = make(Row, { justify: 'space-between' });
  private shownDates = '';

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: STRIP_HEIGHT, paddingHorizontal: 16, paddingVertical: 12 };
    this.append([this.bar, this.row]);
  }

  set dates(dates: Body<'GuildWarDateList'>) {
    // `part` depends on `now` alone, so the comparison below can leave it out: `now` = 1 gives (1
    // + 1) / 4 = 0.5.
    const { days, now, part } = duelDaysFrom(dates);
    // The dates arrive again whenever a member signs up: redraws only if they have changed.
    const shown = JSON.stringify([days, now]);
    if (shown === this.shownDates) return;
    this.shownDates = shown;
    this.bar.part = part;
    this.row.replaceChildren(
      days.map(({ isBattle, name, date }, i) => {
        // No day is marked before the first date, when `now` is -1, or once all dates have passed,
        // when it equals the length of the list.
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
