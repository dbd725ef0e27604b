import { make } from '../../engine/make';
import { BaseView } from '../dialogs/base-view';
import { Row } from '../kit/box';
import { Cross } from '../kit/float';
import { Icon } from '../kit/icon';
import { TimerComp } from '../widgets/timer-comp';

/** A bubble beside a button of the main screen: something waits there, but not for ever. */
export class QipaoDlg extends BaseView {
  private readonly timer = make(TimerComp, { ground: 'ink' });
  private readonly bubble = (
    <Row name="bubble" skin="tooltip" gap={10} style={{ height: 72, paddingLeft: 16, paddingRight: 6 }}>
      <Icon icon="gifts" size={44} />
      {this.timer}
      <Cross height={60} onTap={() => this.leave()} />
    </Row>
  );

  view = () => this.bubble;

  /** How long it is there to be had, and what a tap on the bubble does. */
  init(milliseconds: number, onTap: () => void): void {
    this.visible = true;
    this.bindNodeClick(this.bubble, onTap);
    this.timer.init('Resets in {0}', '', undefined, () => this.leave());
    this.timer.startTimer(milliseconds);
  }

  private leave(): void {
    this.timer.stop();
    this.visible = false;
  }
}
