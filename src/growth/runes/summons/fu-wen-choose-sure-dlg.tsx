/*
 * Asks for confirmation before the pool is changed. `view` builds the popup once with empty texts,
 * and `refresh` fills in the class with which the dialog was opened and connects the buttons.
 */
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { PopButtons } from '../../../ui/popups/pop-buttons';
import { PopupText } from '../../../ui/popups/popup-text';
import { runePoolChoiceTable } from '../summon-tables';
import { Summons } from './summons';

/** Popup that asks whether the player wants the runes of this class for the rest of the week. */
export class FuWenChooseSureDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  private readonly question = new PopupText();
  private readonly runes = make(Label, { align: 'center', wrap: true });
  private readonly buttons = new PopButtons();

  view = () => {
    this.buttons.show({});
    return (
      <Popup title="Class Pool Selection" onClose={this.onClickCloseBtn}>
        {[this.question, this.runes]}
        <Label align="center" color={textColor.vellum.muted} text={LanguageConst.fuwenChooseTxt1} wrap />
        {this.buttons}
      </Popup>
    );
  };

  override refresh(vocation = 0): void {
    const pool = runePoolChoiceTable.get(vocation);
    // Class 0 restricts nothing, so its description from the table is shown instead of the
    // sentence about a single class. A class that isn't in the table leaves the text empty.
    this.runes.text = vocation && pool ? `You then summon only ${pool.name} runes.` : (pool?.desc ?? '');
    this.question.text = StringUtils.formatStr(LanguageConst.fuwenChooseTxt2, pool?.name ?? '');
    this.buttons.btnCancel.onTap = this.onClickCloseBtn;
    // Set on each refresh, as the handler holds the class of this opening. The tap alone doesn't
    // close the popup: `choosePool` gets the closing as a callback, and the button to show that it
    // is busy.
    this.buttons.btnOk.onTap = (button) => Summons.getInstance().choosePool(button, vocation, () => this.close());
  }
}
