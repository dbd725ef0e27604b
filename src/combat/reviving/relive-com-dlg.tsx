import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { RichText } from '../../ui/kit/rich-text';
import { REVIVAL_TYPE } from './revival';

const AUTO_CLOSE_SECONDS = 5;

const revivalTexts: Readonly<Record<number, string>> = {
  [REVIVAL_TYPE.ENTRY]: 'You were revived at the entrance.',
  [REVIVAL_TYPE.HERE]: 'You were revived where you fell.',
  [REVIVAL_TYPE.TOWN]: 'You were revived in a safe place.<br/>Rest a little before you set out.',
};

/** Dialog that tells the player that his character was revived automatically. Its parameter is a `REVIVAL_TYPE`. */
export class ReliveComDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly txtDesc = make(RichText, { name: 'txt_desc', look: 'popup', align: 'center' });
  private readonly btnTrue = make(Button, {
    name: 'btnTrue',
    look: 'primary',
    style: { width: 320 },
    onTap: this.onClickCloseBtn,
  });
  private left = 0;
  private endCount?: () => void;

  view = () => (
    <Popup title="Revived" onClose={this.onClickCloseBtn}>
      <Icon icon="levelUp" size={84} />
      {this.txtDesc}
      {this.btnTrue}
    </Popup>
  );

  override refresh(type: number = REVIVAL_TYPE.HERE): void {
    this.txtDesc.text = revivalTexts[type] ?? revivalTexts[REVIVAL_TYPE.HERE]!;
    this.left = AUTO_CLOSE_SECONDS;
    this.endCount?.();
    this.endCount = this.schedule(() => this.updateCountdown(), 1);
    this.updateButton();
  }

  private updateCountdown(): void {
    this.left--;
    if (this.left > 0) this.updateButton();
    else this.close();
  }

  private updateButton(): void {
    this.btnTrue.text = `Confirm (${this.left})`;
  }
}
