import { CHANNEL_TAG } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { SetManager } from '../../core/set-manager';
import { TimeManager } from '../../core/time/time-manager';
import { UserConfigConst } from '../../core/user-config-const';
import type { ChatLine } from './chat-line';
import { chatServices } from './services';

/** Seconds for which lines are collected, to cross the screen together. */
const BATCH_SECONDS = 0.2;

/** Setting that switches crossing lines on, for each channel. */
const settingByChannel = {
  [CHANNEL_TAG.WORLD]: UserConfigConst.worldChatBullet,
  [CHANNEL_TAG.JIHESHI]: UserConfigConst.jiheshiChatBullet,
  [CHANNEL_TAG.GUILD]: UserConfigConst.familyChatBullet,
  [CHANNEL_TAG.GROUP]: UserConfigConst.teamChatBullet,
  [CHANNEL_TAG.BATTLEFRONT]: UserConfigConst.battlefrontChatBullet,
} as const;

/** Collects chat lines that are about to cross the screen. */
export class BulletBatch {
  private cacheNewMsg: ChatLine[] = [];
  private delayBroadcastTimer = 0;

  /** Adds a line, unless its channel is switched off or the game is in the background. */
  add(line: ChatLine): void {
    const key = settingByChannel[line.type as keyof typeof settingByChannel];
    if (!key || GlobalConfig.isInBackground || SetManager.getConfigVal(key) !== 1) return;
    this.cacheNewMsg.push(line);
    this.delayBroadcastTimer ||= TimeManager.doOnce(() => this.show(), BATCH_SECONDS);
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
