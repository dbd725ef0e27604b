/*
 * Shows a bar that fills with elapsed time and closes the dialog when it is full. It has no button
 * and doesn't check whether the change of skills has taken place.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../dialogs/base-dialog';
import { ProgressBar } from '../kit/bar';
import { Column } from '../kit/box';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';

/**
 * Time in which the bar fills: a frame of 0.05 seconds adds 0.05 / 1, a twentieth of its length.
 */
const CHANGE_SECONDS = 1;

/** Progress bar while the character changes to another set of skills. */
export class UseAnimDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly usePb = make(ProgressBar, { style: { alignSelf: 'stretch' } });

  view = () => (
    <Column skin="tooltip" align="center" gap={18} style={{ width: 420, padding: 28 }}>
      <Icon icon="refresh" size={72} />
      <Label look="heading" color={textColor.ink.text} text="Changing skills" />
      {this.usePb}
    </Column>
  );

  /**
   * Starts from an empty bar, as `update` only adds to what is there.
   */
  override refresh(): void {
    this.usePb.part = 0;
  }

  override update(seconds: number): void {
    this.usePb.part += seconds / CHANGE_SECONDS;
    if (this.usePb.part === 1) this.close();
  }
}
