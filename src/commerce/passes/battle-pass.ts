/*
 * Keeps the latest battle pass panel from the server and derives the levels, the period and the
 * claimable state from it. `requestPanel` only sends; the answer comes back through `handlePanel`,
 * which replaces the whole panel. The getters compute on each read, so they follow the panel
 * without a cache to update.
 */
import { FAKE_ITEM } from '../../core/constants/codes';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { hasClaimable } from '../../ui/offers/rungs';
import type { PassLevelRow, PassPeriodRow } from './tables';

/** Manages the current battle pass and the player's progress in it. */
export class BattlePass extends Singleton {
  /**
   * Placeholder until the first answer, so readers get zeros and an empty list, not undefined.
   */
  panel: Body<'ZhanLingPanel'> = { type: 0, endTime: 0, status: 0, count: 0, list: [] };

  requestPanel(): void {
    NetClient.sendMsg(MsgId.C2S_426);
  }

  handlePanel(panel: Body<'ZhanLingPanel'>): void {
    this.panel = panel;
  }

  get levels(): readonly Readonly<PassLevelRow>[] {
    return ConfigManager.getHuoYueDuByPeriod<PassLevelRow>(this.panel.type);
  }

  get period(): Readonly<PassPeriodRow> | undefined {
    return ConfigManager.getHYDInfoByPeriod<PassPeriodRow>(this.panel.type);
  }

  /** Number of diamonds on the paid track of the battle pass. */
  get paidTrackDiamonds(): number {
    // Counts are texts in the table: two diamond rewards of '50' and '30' add up to 80, and other
    // items add 0.
    const goods = this.levels.flatMap(({ superRewards }) => superRewards);
    return goods.reduce((sum, [tempId, count]) => sum + (`${tempId}` === FAKE_ITEM.GOLD ? Number(count) : 0), 0);
  }

  get canClaimAny(): boolean {
    return hasClaimable(this.panel);
  }
}
