import { CmdUtils } from '../../../core/cmd-utils';
import { GlobalData } from '../../../core/record/global-data';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { MapManager } from '../../maps/map-manager';
import { zoneTable } from '../../maps/map-tables';

const SAFE_COLOR = '#2eef15';
const DANGEROUS_COLOR = '#ff5a75';

/** Asks the player whether to teleport to another zone or to walk there. */
export function askHowToTravel(mapId: string): void {
  const { name, lv, inPoints } = zoneTable.get(mapId)!;
  const color = lv > GlobalData.playerData.level ? DANGEROUS_COLOR : SAFE_COLOR;
  const question = `<color=#ffffff>Go to 【${name}】? </color><color=${color}>(Rec. Lv:${lv})</color>`;
  const fly = () => {
    MapManager.getInstance().sendMapFly(mapId);
    closeMaps();
  };
  const walk = () => {
    CmdUtils.doCmdOption({ cmd: 'goto', pars: [mapId, inPoints[0], inPoints[1]] });
    closeMaps();
  };
  const params = { okStr: 'Teleport', cancelStr: 'Go', cancelClose: true };
  PopManager.showPop(`<outline color=black width=2>${question}</outline>`, fly, walk, params, true);
}

function closeMaps(): void {
  for (const name of [DialogName.MapWorldDlg, DialogName.MapShowDlg]) LayerManager.instance?.closeDlg(name);
}
