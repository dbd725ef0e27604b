import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { ArenaCrossServerManager } from './arena-cross-server-manager';
import { ArenaState, SignedUp } from './arena-state';

/** The arena of the own server, in which one fights one. */
export class ArenaManager extends ArenaState {
  // Until the server has told, nobody is called on to sign up.
  baomingType: number = SignedUp.local;
  ArenaShengYaStatus: Body<'ArenaShengYaStatus'> = { historyScore: 0, crossScore: 0, shengyaList: [] };

  /** Of both arenas. */
  onGetArenaRankMsg(): void {
    NetClient.sendMsg(MsgId.C2S_631);
    NetClient.sendMsg(MsgId.C2S_961);
  }

  /** Whether there is something to do: 1 to challenge, 2 to sign up, 3 a box, 4 a goal. */
  onGetArenaBtnRed(rule: number): boolean {
    const { baomingType: elsewhere } = ArenaCrossServerManager.getInstance();
    if (rule === 1) return this.isBaoMing === 1 && this.challengeCount > 0;
    if (rule === 2)
      return this.baomingType === SignedUp.nowhere && elsewhere === SignedUp.nowhere && this.baomingCount < 1;
    if (rule === 3) return this.arenaReward.some(({ rewardstate }) => boxStateOf(rewardstate) === 'claimable');
    return this.ArenaShengYaStatus.shengyaList.some(({ intValue }) => boxStateOf(intValue) === 'claimable');
  }
}
