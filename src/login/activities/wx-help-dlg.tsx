/*
 * Shows a fixed popup with a banner and, below it, the three steps that lead to the club's gifts.
 * The texts are constants, so nothing is loaded or refreshed, and closing is left to the handler
 * inherited from the base dialog.
 */
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Steps } from '../../ui/kit/steps';
import { Banner } from './banner';

const STEPS = [
  'Close this, then tap "Go" to open the club.',
  'Like and answer posts there.',
  'Come back and claim your gifts.',
];

/** Dialog that explains how to get the gifts of the club. */
export class WxHelpDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;

  view = () => (
    <Popup title="Description" onClose={this.onClickCloseBtn}>
      <Column gap={26} style={{ alignSelf: 'stretch' }}>
        <Banner height={260} />
        <Steps texts={STEPS} />
      </Column>
    </Popup>
  );
}
