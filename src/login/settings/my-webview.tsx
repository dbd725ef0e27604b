/*
 * Shows a web page in a titled frame, with the address and the title taken from the parameters
 * with which the dialog is refreshed.
 */
import { make } from '../../engine/make';
import { WebView } from '../../engine/touch/web-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';

/** Dialog that shows a web page above the game. */
export class MyWebview extends BaseDialog<{ url: string; title: string }> {
  private readonly page = make(WebView, { style: { flexGrow: 1 } });
  /**
   * Must stay below page, since fields are initialized in order.
   */
  private readonly frame = make(DialogFrame, { children: this.page, onClose: this.onClickCloseBtn });

  view = () => this.frame;

  override refresh(page = { url: '', title: '' }): void {
    this.frame.title = page.title;
    this.page.url = page.url;
  }
}
