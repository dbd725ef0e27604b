import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../../world/maps/map-manager';
import { creatureTable } from '../../world/things/tables';
import { teaches } from './lessons';

/** Whom he would hunt where he stands now: the nearest one whom he may strike. */
export const findPrey = () =>
  MapManager.getInstance().getNearEnemy(ThingType.THING_MONSTER, false, MapManager.SelectEnemyDis, false);

const findRow = () => creatureTable.get(findPrey()?.getData().getString(NET_ATT.net_template_id) ?? '');

/** He would hunt all night, and learn nothing. */
export function isBeneathHim(): boolean {
  const prey = findRow();
  return !!prey && !teaches(prey.lv, GlobalData.playerData.level);
}

let last = '';

/** The model of what he hunts. Between two of them it is the one before. */
export function preyModel(): string {
  const { resId } = findRow() ?? {};
  if (resId) last = `monster/${resId}`;
  return last;
}
