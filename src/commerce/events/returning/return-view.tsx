import { EventType } from '../../../core/events/event-type';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { BaseView } from '../../../ui/dialogs/base-view';
import { Box, whole } from '../../../ui/kit/box';
import { textColor } from '../../../ui/kit/theme';
import { TimePill } from '../../../ui/offers/time-pill';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { feastPicture } from '../feast-head';
import { fill } from '../fill';
import { ReturnActivityManager } from './return-activity-manager';

/** Of the picture over a page. */
const HEIGHT = 240;

/** A page for whoever has come back: it counts to its end, and asks how he stands when it is opened. */
export abstract class ReturnView extends BaseView {
  protected readonly manager = ReturnActivityManager.getInstance();
  protected readonly fill = fill;
  /** How the time is written. */
  protected readonly display: string = TimeDisplay.DISPLAY_D_OR_H;
  protected readonly timer = make(TimerComp, { look: 'plate', color: textColor.ink.text });

  constructor() {
    super();
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 14, marginTop: -4 };
  }

  /** Until when it is here. */
  protected get end(): number {
    return ReturnActivityManager.ACT_endTimer;
  }

  override onLoad(): void {
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.visible && this.ask());
  }

  override refresh(): void {
    this.timer.init('{0} ends', 'Event closed', this.display);
    this.timer.startTimer(this.end - SvrTimeUtils.svrCurTime);
    this.ask();
  }

  /** The picture that stands for the page, with the time on it. */
  protected makeHead(key: string): Box {
    return make(Box, {
      style: { height: HEIGHT, flexShrink: 0 },
      children: [
        <Image src={feastPicture(this.manager.getADIMG(key) ?? '')} fit="cover" style={whole} />,
        <Box skin="window" style={whole} />,
        <TimePill timer={this.timer} at={{ right: 12, bottom: 12 }} />,
      ],
    });
  }

  protected abstract ask(): void;
}
