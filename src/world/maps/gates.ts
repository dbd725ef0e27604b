import type { MapBgLayer } from './map-bg-layer';
import { transferTable } from './map-tables';

/** Shows the effects of the gates that lead to other maps. */
export function showGateEffects(layer: MapBgLayer, map: string): void {
  for (const { mapId, currX, currY, ignore } of transferTable.all()) {
    if (mapId === map && ignore !== 1) layer.addMapEffect(currX, currY, 'chuansong', 'animation', -1);
  }
}
