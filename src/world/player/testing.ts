import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { serveFiles, waitForFiles } from '../../engine/testing/files';
import { MapManager } from '../maps/map-manager';
import { MainScene } from '../scene/main-scene';
import { createNetData, passSeconds } from '../things/testing';
import './register';
import { PlayerControl } from './player-control';
import { ThingPlayer } from './thing-player';

export const OWN_ID = 'own';

/** Fills the tables with maps. On each map, a gate on the cell (9, 5) leads to the next one. */
export function setMaps(...mapIds: string[]): void {
  const zone = { name: 'Somewhere', special: 0, isAuto: 0, ignore: 0, lv: 1, inPoints: [1, 1] };
  setTable(
    DataFileName.MapConfig,
    mapIds.map((id) => ({ id, resId: id, ...zone })),
  );
  setTable(
    DataFileName.MapTransferData,
    mapIds.slice(1).map((targetId, i) => ({ id: targetId, mapId: mapIds[i], currX: 9, currY: 5, targetId, ignore: 1 })),
  );
}

/** Moves the player to a cell of a map without walls. */
export async function goTo(mapId: string, x: number, y: number): Promise<void> {
  MapManager.getInstance().change.begin({ mapId, x, y });
  await waitForFiles();
  passSeconds(0.3);
}

/** Brings the player's character into an empty world, on the cell (5, 5) of the map m1. */
export async function enterWorld(): Promise<{ player: ThingPlayer; control: PlayerControl }> {
  SingletonManager.destroyAllInstances();
  for (const node of stage.nodes) node.destroy();
  GlobalData.destroy();
  const { playerData } = GlobalData;
  playerData.id = OWN_ID;
  const bag = createNetData(OWN_ID, { [NET_ATT.net_type]: ThingType.THING_SELF });
  for (const [key, value] of bag.entries()) playerData.netData.setValue(key, value);
  stage.addChild(new MainScene().node);
  serveFiles({});
  await goTo('m1', 5, 5);
  const { player } = GlobalData;
  if (!(player instanceof ThingPlayer)) throw new Error('nobody is there');
  return { player, control: PlayerControl.getInstance() };
}
