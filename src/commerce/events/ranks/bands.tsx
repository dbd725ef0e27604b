/*
 * Shows which gifts each range of ranks earns, above a countdown to the next daily reset. The
 * constructor builds the fixed frame once, with an empty column for the rows. `show` then starts
 * the countdown and fills that column, so nothing is listed before it has been called. It may be
 * called again with another prefix, because it replaces the old rows instead of adding to them.
 */
import { timeUntilReset } from '../../../core/time/periods';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RankBadge } from '../../../ui/kit/rank-badge';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { XunHuanManager } from '../cycle/xun-huan-manager';
import { rankRanges } from './rank-ranges';

const { muted, link } = textColor.vellum;

/** List of the rewards for each range of ranks, and the time until they are sent at midnight. */
export class Bands extends Column {
  private readonly rows = make(Column, { name: 'rankShowList', gap: 10 });
  private readonly timer = make(TimerComp, { name: 'txtTime', look: 'heavy', color: link });

  constructor(node?: Node) {
    super(node);
    this.gap = 14;
    this.timer.init('{0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.append([
      this.rows,
      <Row gap={8} justify="center" style={{ height: 36 }}>
        <Icon icon="time" size={30} />
        <Label look="caption" color={muted} text="To be delivered by mail in" />
        {this.timer}
      </Row>,
    ]);
  }

  /** Shows the rewards from the constants whose keys are `prefix` with a number. */
  show(prefix: string): void {
    this.timer.startRounds(() => timeUntilReset('day'));
    // The number in a key is the position of the range, beginning with 1, and not a rank. With the
    // prefix `fishReward`, ranks 6 to 10 are the fifth range and read `fishReward5`. A change to
    // the order of `rankRanges` therefore gives the rewards to other ranks.
    this.rows.replaceChildren(
      rankRanges.map(([from, to], i) => (
        <Row skin="row" gap={9} style={{ height: 96, paddingHorizontal: 20, paddingBottom: 4 }}>
          <Row grow={1}>
            <RankBadge rank={from === to ? from : `${from}-${to}`} />
          </Row>
          <GiftCells size={74} items={XunHuanManager.getInstance().getLunXunConstVal(`${prefix}${i + 1}`)} />
        </Row>
      )),
    );
  }
}
