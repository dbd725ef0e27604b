import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import { BaseDialog } from '../dialogs/base-dialog';
import { ProgressBar } from '../kit/bar';
import { Column } from '../kit/box';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';

const SECONDS = 1;

/** The character takes on another set of skills. */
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

  override refresh(): void {
    move(this.usePb).to(SECONDS, { part: 1 }).call(this.onClickCloseBtn).start();
  }
}
