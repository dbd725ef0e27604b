import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { unlockTable } from '../../hud/unlocking/unlock-table';
import { TEAM_SIZE } from './arena-cross-server-manager';
import { ArenaManager } from './arena-manager';

/** Level from which characters can sign up for the arena. */
export const minArenaLevel = (): number => unlockTable.get('so_arena')?.openPars[0] ?? 0;

/** Number of the account's characters that can join a team. Those who have signed up for 1v1 can't. */
export function countTeamCandidates(): number {
  const { selfId, playerData } = GlobalData;
  const adults = GlobalConfig.selectedRoleList.filter(
    ({ id, lv }) => (id === selfId ? playerData.level : lv) >= minArenaLevel(),
  );
  return Math.max(0, adults.length - ArenaManager.getInstance().baomingCount);
}

/** Whether the account has enough characters for a team. */
export const canFormTeam = (): boolean => countTeamCandidates() >= TEAM_SIZE;
