import { timeUntilReset } from '../../core/time/periods';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { TimerComp } from '../../ui/widgets/timer-comp';

const { muted, link } = textColor.vellum;

/** Countdown until rewards are sent. */
export class DeliveryTime extends Row {
  private readonly timecomp = make(TimerComp, { name: 'timecomp', look: 'heading', color: link });

  constructor(node?: Node) {
    super(node);
    Object.assign(this, { gap: 8, justify: 'center', style: { height: 40 } });
  }

  view = () => [
    <Label color={muted} text="Rewards by mail:" />,
    <Icon icon="time" size={34} />,
    this.timecomp,
    <Label color={muted} text="to be delivered" />,
  ];

  /** Counts down to the end of the day or week, when the rewards are sent, or for the milliseconds that a function returns. */
  countTo(end: 'day' | 'week' | (() => number)): void {
    this.timecomp.init('{0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.timecomp.startRounds(typeof end === 'string' ? () => timeUntilReset(end) : end);
  }
}
