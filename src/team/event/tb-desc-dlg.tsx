/*
 * Shows a popup with a title and a rich text that come from the argument of `refresh`. The frame
 * and the text node are created once with the dialog, and each `refresh` only replaces their
 * contents.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { RichText } from '../../ui/kit/rich-text';

const DIALOG_WIDTH = 630;

/** Dialog with a text about the event: its story or its rules. */
export class TBDescDlg extends BaseDialog<{ title: string; text: string }> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly text = make(RichText, { name: 'text', maxWidth: DIALOG_WIDTH });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    style: { width: 706 },
    pageStyle: { alignItems: 'stretch', padding: 28 },
    children: <Column>{this.text}</Column>,
  });

  view = () => this.frame;

  override refresh(about?: { title: string; text: string }): void {
    // Without an argument, the title and text of the previous call stay.
    if (!about) return;
    this.frame.title = about.title;
    this.text.text = about.text;
  }
}
