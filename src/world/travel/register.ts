import { mainScene } from '../../core/start/main';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { MapButton } from './map-button';
import { MapShowDlg } from './zone-map/map-show-dlg';

dialogs.add(DialogName.MapShowDlg, () => new MapShowDlg());
mainScene.add('MapButton', { layer: 'BottomLayer', create: () => new MapButton() });
