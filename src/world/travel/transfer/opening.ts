import { GlobalData } from '../../../core/record/global-data';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { travellers } from '../../maps/map-change';
import { MapManager } from '../../maps/map-manager';
import { vehicleBetween } from './vehicles';

/** Only who has stepped on a gate travels: others are there at once. */
travellers.add('TransferSceneDlg', {
  interrupt({ mapId }): void {
    const travels = MapManager.getInstance().isTransferPending && vehicleBetween(GlobalData.playerData.curMapId, mapId);
    if (travels) LayerManager.showDlgById(DialogName.TransferSceneDlg, mapId);
  },
});
