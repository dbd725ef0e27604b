import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { ArenaCrossServerManager } from './arena-cross-server-manager';
import { ArenaState, SignUpArena } from './arena-state';

/** State of the local arena, in which single characters fight each other. */
export class ArenaManager extends ArenaState {
  // Counts as signed up until the server has answered, so that no red dot calls for signing up.
  baomingType: number = SignUpArena.local;
  /** Career scores in both arenas, and the states of the career rewards. */
  ArenaShengYaStatus: Body<'ArenaShengYaStatus'> = { historyScore: 0, crossScore: 0, shengyaList: [] };

  /** Requests the rankings of both arenas. */
  onGetArenaRankMsg(): void {
    NetClient.sendMsg(MsgId.C2S_631);
    NetClient.sendMsg(MsgId.C2S_961);
  }

  /**
   * Whether there is something to do: rule 1 checks challenging, 2 signing up, 3 chests to claim, 4 career rewards to
   * claim.
   */
  onGetArenaBtnRed(rule: number): boolean {
    const { baomingType: elsewhere } = ArenaCrossServerManager.getInstance();
    if (rule === 1) return this.isBaoMing === 1 && this.challengeCount > 0;
    if (rule === 2)
      return this.baomingType === SignUpArena.nowhere && elsewhere === SignUpArena.nowhere && this.baomingCount < 1;
    if (rule === 3) return this.arenaReward.some(({ rewardstate }) => boxStateOf(rewardstate) === 'claimable');
    return this.ArenaShengYaStatus.shengyaList.some(({ intValue }) => boxStateOf(intValue) === 'claimable');
  }
}
