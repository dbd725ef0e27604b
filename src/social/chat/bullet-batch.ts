import { CHANNEL_TAG } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { SetManager } from '../../core/set-manager';
import { TimeManager } from '../../core/time/time-manager';
import { UserConfigConst } from '../../core/user-config-const';
import type { ChatLine } from './chat-line';
import { chatServices } from './services';

/** Seconds in which lines come together. */
const GATHERING = 0.2;

/** The switch of each channel whose lines can cross the screen. */
const switches = {
  [CHANNEL_TAG.WORLD]: UserConfigConst.worldChatBullet,
  [CHANNEL_TAG.JIHESHI]: UserConfigConst.jiheshiChatBullet,
  [CHANNEL_TAG.GUILD]: UserConfigConst.familyChatBullet,
  [CHANNEL_TAG.GROUP]: UserConfigConst.teamChatBullet,
  [CHANNEL_TAG.BATTLEFRONT]: UserConfigConst.battlefrontChatBullet,
} as const;

/** Lines that are about to cross the screen. */
export class BulletBatch {
  private cacheNewMsg: ChatLine[] = [];
  private delayBroadcastTimer = 0;

  /** Nobody wants to see what was said while the game was out of sight. */
  add(line: ChatLine): void {
    const key = switches[line.type as keyof typeof switches];
    if (!key || GlobalConfig.isInBackground || SetManager.getConfigVal(key) !== 1) return;
    this.cacheNewMsg.push(line);
    this.delayBroadcastTimer ||= TimeManager.doOnce(() => this.show(), GATHERING);
  }

  destroy(): void {
    TimeManager.clearTimer(this.delayBroadcastTimer);
  }

  private show(): void {
    const lines = this.cacheNewMsg;
    this.delayBroadcastTimer = 0;
    this.cacheNewMsg = [];
    chatServices.showBullets(lines);
  }
}
