import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { BaseView } from '../dialogs/base-view';
import { Column, Row } from '../kit/box';
import { Cross } from '../kit/float';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import type { Call } from '../main-screen/main-buttons';
import { TimerComp } from '../widgets/timer-comp';

/** A bubble beside a button of the main screen: something waits there, but not for ever. */
export class QipaoDlg extends BaseView {
  private readonly subject = make(Label, { look: 'plate', color: textColor.ink.gold });
  private readonly timer = make(TimerComp, { ground: 'ink', look: 'small' });
  private readonly bubble = (
    <Row name="bubble" skin="tooltip" gap={4} style={{ height: 72, paddingLeft: 16 }}>
      <Column gap={2}>
        {this.subject}
        {this.timer}
      </Column>
      <Cross height={60} onTap={() => this.leave()} />
    </Row>
  );

  view = () => this.bubble;

  /** What waits there, and what a tap on the bubble does. */
  init({ about, countdown, until }: Call, onTap: () => void): void {
    this.visible = true;
    this.subject.text = about;
    this.bindNodeClick(this.bubble, onTap);
    this.timer.init(countdown, '', undefined, () => this.leave());
    this.timer.startTimer(until - SvrTimeUtils.svrCurTime);
  }

  private leave(): void {
    this.timer.stop();
    this.visible = false;
  }
}
