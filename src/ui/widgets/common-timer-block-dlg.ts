import { TimeManager } from '../../core/time/time-manager';
import { BaseDialog } from '../dialogs/base-dialog';

/** Invisible dialog that blocks all touches for some seconds, while an animation plays. */
export class CommonTimerBlockDlg extends BaseDialog<number> {
  override kind = 'plain' as const;
  private timer = 0;

  override onLoad(): void {
    super.onLoad();
    this.node.blocksTouch = true;
  }

  override refresh(seconds = 0): void {
    TimeManager.clearTimer(this.timer);
    this.timer = TimeManager.doOnce(() => this.close(), seconds);
  }

  override preClose(): void {
    TimeManager.clearTimer(this.timer);
  }
}
