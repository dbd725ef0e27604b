/*
 * Puts a single looks page into a dialog frame and hands the dialog's parameters straight on to
 * that page.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { GeXingHuaView, type LooksParams } from './ge-xing-hua-view';

/** Dialog with only the page for avatars, titles and outfits. */
export class WaiGuanDlg extends BaseDialog<LooksParams | undefined> {
  /**
   * One instance serves every refresh, so new parameters reach the page that is already in the
   * frame.
   */
  private readonly page = make(GeXingHuaView, {
    canChangeRace: false,
    style: { flexGrow: 1, flexDirection: 'column' },
  });

  view = () => (
    <DialogFrame title="Appearance" onClose={this.onClickCloseBtn}>
      {this.page}
    </DialogFrame>
  );

  override refresh(params?: LooksParams): void {
    this.page.refresh(params);
  }
}
