import { make } from '../../engine/make';
import { BaseView } from '../dialogs/base-view';
import { Column, Row } from '../kit/box';
import { Cross } from '../kit/float';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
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

  /** What waits there, how long it is to be had, and what a tap on the bubble does. */
  init(subject: string, milliseconds: number, onTap: () => void): void {
    this.visible = true;
    this.subject.text = subject;
    this.bindNodeClick(this.bubble, onTap);
    this.timer.init('Resets in {0}', '', undefined, () => this.leave());
    this.timer.startTimer(milliseconds);
  }

  private leave(): void {
    this.timer.stop();
    this.visible = false;
  }
}
