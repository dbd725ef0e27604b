import { GlobalData } from '../../core/record/global-data';
import { fubenTable, minLevelFor } from '../../dungeon/tables';
import { type YongbingRow, yongbingTable } from './tables';
import { YongbingManager } from './yongbing-manager';

/**
 * Character level from which the player's partners are strong enough for a raid: they have the level of their owner.
 */
export const requiredLevel = ({ id }: YongbingRow): number => minLevelFor(fubenTable.get(id)!);

export const isLevelTooLow = (row: YongbingRow): boolean => GlobalData.playerData.level < requiredLevel(row);

/** Whether the group to which a raid belongs is locked now. */
export const isGroupLocked = ({ id }: YongbingRow): boolean =>
  YongbingManager.getInstance().getGroupStatusInfo(fubenTable.get(id)!.mainType!)?.intValue2 === 0;

/** Raids for which the player could register a team. */
export const registrableRaids = (): YongbingRow[] =>
  yongbingTable.all().filter((row) => !isGroupLocked(row) && !isLevelTooLow(row));

/** Whether the player has registered no team for one of these raids. */
export function hasRaidWithoutTeam(): boolean {
  const manager = YongbingManager.getInstance();
  return manager.hasCompany && registrableRaids().some(({ id }) => !manager.getTeamInfoMap(id)?.playerInfo.length);
}

/** Raids for which the player could also register the team that he has registered last. */
export function raidsForLatestTeam(): YongbingRow[] {
  const manager = YongbingManager.getInstance();
  const idsOf = (mapId: string) =>
    manager.getTeamInfoMap(mapId)?.playerInfo.map(({ playerMsg }) => playerMsg?.id) ?? [];
  const latest = manager.getAllTeamArr().at(-1);
  if (!latest) return [];
  const ids = idsOf(latest.id);
  const power = latest.playerInfo.reduce((sum, { playerMsg }) => sum + (playerMsg?.zhanli ?? 0), 0);
  const isNew = ({ id }: YongbingRow) => !ids.every((one) => idsOf(id).includes(one));
  return registrableRaids().filter((row) => isNew(row) && power >= row.combatRequire);
}
