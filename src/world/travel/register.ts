import { soonWanted } from '../../core/content/soon-wanted';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { PlayerMoveBugDlg } from './rescue/player-move-bug-dlg';
import { TransferSceneDlg } from './transfer/transfer-scene-dlg';
import './transfer/opening';
import { firstMapPictures } from './world-map/first-pictures';
import { MapWorldDlg } from './world-map/map-world-dlg';
import { MapShowDlg } from './zone-map/map-show-dlg';

soonWanted.add('world map', firstMapPictures);

dialogs.add(DialogName.MapShowDlg, () => new MapShowDlg());
dialogs.add(DialogName.MapWorldDlg, () => new MapWorldDlg());
dialogs.add(DialogName.TransferSceneDlg, () => new TransferSceneDlg());
dialogs.add(DialogName.PlayerMoveBugDlg, () => new PlayerMoveBugDlg());
