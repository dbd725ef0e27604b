/*
 * Shows a small bubble with a subject and a countdown, and hides it when the time is up or the
 * cross is tapped. init() fills it, binds the tap and starts the timer, and both ways out go
 * through hideBubble().
 */
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { BaseView } from '../dialogs/base-view';
import { Column, Row } from '../kit/box';
import { Label } from '../kit/label';
import { Cross } from '../kit/overlays';
import { textColor } from '../kit/theme';
import type { ButtonBubble } from '../main-screen/main-buttons';
import { TimerComp } from '../widgets/timer-comp';

/** Bubble beside a button of the main screen, about something with a time limit. */
export class QipaoDlg extends BaseView {
  private readonly subject = make(Label, { look: 'plate', color: textColor.ink.gold });
  private readonly timer = make(TimerComp, { ground: 'ink', look: 'small' });
  private readonly bubble = (
    <Row name="bubble" skin="tooltip" gap={4} style={{ height: 72, paddingLeft: 16 }}>
      <Column gap={2}>
        {this.subject}
        {this.timer}
      </Column>
      <Cross height={60} onTap={() => this.hideBubble()} />
    </Row>
  );

  view = () => this.bubble;

  /** Sets what the bubble says, and what a tap on it does. */
  init({ about, countdown, until }: ButtonBubble, onTap: () => void): void {
    // hideBubble() leaves the bubble invisible, so calling init() again has to bring it back.
    this.visible = true;
    this.subject.text = about;
    this.bindNodeClick(this.bubble, onTap);
    this.timer.init(countdown, '', undefined, () => this.hideBubble());
    // The timer takes the time that is left and not the end itself, so until must be on the
    // server's clock and in the same unit as svrCurTime.
    this.timer.startTimer(until - SvrTimeUtils.svrCurTime);
  }

  private hideBubble(): void {
    // Stops the countdown as well, so that it doesn't run on behind a bubble closed by its cross.
    this.timer.stop();
    this.visible = false;
  }
}
