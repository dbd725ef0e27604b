import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { unlockTable } from '../../hud/unlocking/unlock-table';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { ArenaState, SignUpArena } from './arena-state';

/** Day of the server, and level of the account's best character, from which the team arena is open. */
const UNLOCK_SERVER_DAY = 15;
const UNLOCK_CHARACTER_LEVEL = 50;
export const TEAM_SIZE = 3;
const BATTLEGROUND_UNLOCK_ID = 'so_moxizhanchang';

/** State of the cross-server arena, in which teams of three fight each other. */
export class ArenaCrossServerManager extends ArenaState {
  /** Arena in which this character has signed up. */
  baomingType: number = SignUpArena.nowhere;

  onGetArenaCrossServerRank(): void {
    NetClient.sendMsg(MsgId.C2S_961);
  }

  /** Whether there is something to do: rule 1 checks signing up, 2 challenging. */
  onGetCrossArenaBtnRed(rule: number): boolean {
    if (!this.isCrossArenaOpen()) return false;
    if (rule === 1) return this.baomingType === SignUpArena.nowhere && this.baomingCount < TEAM_SIZE;
    return (
      rule === 2 && this.challengeCount > 0 && this.baomingCount >= TEAM_SIZE && this.baomingType === SignUpArena.cross
    );
  }

  isCrossArenaOpen(): boolean {
    return SvrTimeUtils.getOpenServerDay() >= UNLOCK_SERVER_DAY && highestCharacterLevel() >= UNLOCK_CHARACTER_LEVEL;
  }

  isBattlefrontOpen(): boolean {
    return highestCharacterLevel() >= battlefrontUnlockLevel();
  }

  isEnterBattlefront(): boolean {
    return GlobalData.playerData.level >= battlefrontUnlockLevel();
  }
}

const highestCharacterLevel = (): number =>
  Math.max(GlobalData.playerData.level, ...GlobalConfig.selectedRoleList.map(({ lv }) => lv));

export const battlefrontUnlockLevel = (): number => unlockTable.get(BATTLEGROUND_UNLOCK_ID)?.openPars[0] ?? 0;
