import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { unlockTable } from '../../hud/unlocking/unlock-table';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { ArenaState, SignedUp } from './arena-state';

/** From this day of the server on teams can fight, if one of the account's characters has that level. */
const OPEN_DAY = 15;
const OPEN_LEVEL = 50;
/** So many characters make a team. */
export const TEAM = 3;
const BATTLEGROUND = 'so_moxizhanchang';

/** The arena of several servers, in which three fight three. */
export class ArenaCrossServerManager extends ArenaState {
  baomingType: number = SignedUp.nowhere;

  onGetArenaCrossServerRank(): void {
    NetClient.sendMsg(MsgId.C2S_961);
  }

  /** Whether there is something to do: 1 to sign up, 2 to challenge. */
  onGetCrossArenaBtnRed(rule: number): boolean {
    if (!this.isCrossArenaOpen()) return false;
    if (rule === 1) return this.baomingType === SignedUp.nowhere && this.baomingCount < TEAM;
    return rule === 2 && this.challengeCount > 0 && this.baomingCount >= TEAM && this.baomingType === SignedUp.cross;
  }

  isCrossArenaOpen(): boolean {
    return SvrTimeUtils.getOpenServerDay() >= OPEN_DAY && highestLevel() >= OPEN_LEVEL;
  }

  isBattlefrontOpen(): boolean {
    return highestLevel() >= battlefrontLevel();
  }

  isEnterBattlefront(): boolean {
    return GlobalData.playerData.level >= battlefrontLevel();
  }
}

const highestLevel = (): number =>
  Math.max(GlobalData.playerData.level, ...GlobalConfig.selectedRoleList.map(({ lv }) => lv));

export const battlefrontLevel = (): number => unlockTable.get(BATTLEGROUND)?.openPars[0] ?? 0;
