import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { Bands } from './bands';

/** Dialog with the daily rewards for the fastest players of the game in which a cupboard has to be sorted. */
export class GuiNaShowReward extends BaseDialog {
  override kind = 'popup' as const;
  private readonly bands = make(Bands, { style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup title="Reward" style={{ width: 580 }} onClose={this.onClickCloseBtn} pageStyle={{ padding: 22 }}>
      <Label look="caption" color={textColor.vellum.muted} text="For the fastest at Tidy Master today" />
      {this.bands}
    </Popup>
  );

  override refresh(): void {
    this.bands.show('guinaReward');
  }
}
