import { dialogs } from '../../../ui/dialogs/dialogs';
import { tabOf } from '../feast';
import { feasts } from '../feasts';
import { BoxesStage } from './boxes-stage';
import { BeltPreviewDlg, BoxesPreviewDlg } from './preview-dlgs';
import { BeltWonDlg, BoxesWonDlg } from './won-dlg';

for (const feast of feasts) {
  const [boxes, belt] = [tabOf(feast, 'boxes'), tabOf(feast, 'belt')];
  if (boxes) {
    dialogs.add(boxes.stage, () => new BoxesStage(feast, boxes));
    dialogs.add(boxes.won, () => new BoxesWonDlg());
    dialogs.add(boxes.preview, () => new BoxesPreviewDlg(boxes));
  }
  if (belt) {
    dialogs.add(belt.won, () => new BeltWonDlg());
    dialogs.add(belt.preview, () => new BeltPreviewDlg(belt));
  }
}
