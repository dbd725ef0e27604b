import { GlobalData } from '../../core/record/global-data';
import { fubenTable, levelFor } from '../../dungeon/tables';
import { type YongbingRow, yongbingTable } from './tables';
import { YongbingManager } from './yongbing-manager';

/** From which level on the player's partners are strong enough for a raid: they are as experienced as he is. */
export const levelOf = ({ id }: YongbingRow): number => levelFor(fubenTable.get(id)!);

export const isTooWeak = (row: YongbingRow): boolean => GlobalData.playerData.level < levelOf(row);

/** Nobody gets into its place now. */
export const isShut = ({ id }: YongbingRow): boolean =>
  YongbingManager.getInstance().getGroupStatusInfo(fubenTable.get(id)!.mainType!)?.intValue2 === 0;

/** Raids for which he could register somebody. */
export const registrable = (): YongbingRow[] => yongbingTable.all().filter((row) => !isShut(row) && !isTooWeak(row));

/** One of them has none of his teams. */
export function isMissing(): boolean {
  const manager = YongbingManager.getInstance();
  return manager.hasCompany && registrable().some(({ id }) => !manager.getTeamInfoMap(id)?.playerInfo.length);
}

/** Where those could go who were registered last, and don't wait yet. */
export function openToLatest(): YongbingRow[] {
  const manager = YongbingManager.getInstance();
  const idsOf = (mapId: string) =>
    manager.getTeamInfoMap(mapId)?.playerInfo.map(({ playerMsg }) => playerMsg?.id) ?? [];
  const latest = manager.getAllTeamArr().at(-1);
  if (!latest) return [];
  const ids = idsOf(latest.id);
  const power = latest.playerInfo.reduce((sum, { playerMsg }) => sum + (playerMsg?.zhanli ?? 0), 0);
  const isNew = ({ id }: YongbingRow) => !ids.every((one) => idsOf(id).includes(one));
  return registrable().filter((row) => isNew(row) && power >= row.combatRequire);
}
