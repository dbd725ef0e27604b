import { GlobalData } from '../../../core/record/global-data';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { moments } from '../../../ui/turns/moments';
import { mapChangeHandlers } from '../../maps/map-change';
import { MapManager } from '../../maps/map-manager';
import { vehicleBetween } from './vehicles';

/**
 * Shows the travel scene when the player goes through a gate. Teleports have none, and it doesn't open over a page or a
 * dialog.
 */
mapChangeHandlers.add('TransferSceneDlg', {
  interrupt({ mapId }): void {
    if (moments.page() || moments.dialog()) return;
    const travels = MapManager.getInstance().isTransferPending && vehicleBetween(GlobalData.playerData.curMapId, mapId);
    if (travels) LayerManager.showDlgById(DialogName.TransferSceneDlg, mapId);
  },
});
