import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GameUtils } from '../core/game-utils';
import { GlobalConfig } from '../core/global-config';
import { GlobalData } from '../core/record/global-data';
import { Main } from '../core/start/main';
import { Singleton } from '../core/start/singleton';
import { TimeManager } from '../core/time/time-manager';
import { make } from '../engine/make';
import { PopManager } from '../ui/popups/pop-manager';
import { takeTurn } from '../ui/turns/turns';
import { MsgId } from './message-proto';
import { NetClient } from './net-client';
import { ReconnectingOverlay } from './reconnecting';
import { netServices } from './services';

/** Seconds before each attempt to reconnect. */
const RECONNECT_DELAYS_SECONDS = [1, 2, 4, 8, 16];
/** Seconds until the player is told of a lost connection. Shorter losses aren't worth a message. */
const INDICATOR_DELAY_SECONDS = 1;

/** Tells the player that the client doesn't reconnect by itself any more. The button logs in again. */
export function offerRelogin(): void {
  const text = NetClient.isThrownOut
    ? 'You were disconnected again and again. Is somebody else playing with your account?'
    : 'You have disconnected, please reconnect';
  const params = { okStr: 'Retry', buttonNum: 1 };
  takeTurn('alarm', { open: () => PopManager.showTopPopupView(text, GameUtils.gameRelogin, null, params) });
}

/** Reconnects and logs the character in again when the connection is lost. */
export class ReLoginManager extends Singleton {
  private isLost = false;
  private attempt = 0;
  /** Counts the attempts. An attempt ends when a newer one has begun. */
  private round = 0;
  private timers: number[] = [];
  private indicator?: ReconnectingOverlay;

  override _init(): void {
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => {
      if (!GlobalConfig.IS_IN_GAME) return;
      // If somebody else plays with the same account, reconnecting would throw him out again and again.
      if (NetClient.isThrownOut) this.attempt = RECONNECT_DELAYS_SECONDS.length;
      this.onLost();
    });
    this.on.addEvent(EventType.GAME_ENTER_BG_CHANGE, (isInBackground) => {
      if (!isInBackground) this.restartAttempts();
    });
    globalThis.addEventListener?.('online', this.restartAttempts);
  }

  override destroy(): void {
    globalThis.removeEventListener?.('online', this.restartAttempts);
    this.endAttempts();
  }

  private onLost(): void {
    if (!this.isLost) this.scheduleStep(INDICATOR_DELAY_SECONDS, () => this.showIndicator());
    this.isLost = true;
    const seconds = RECONNECT_DELAYS_SECONDS[this.attempt++];
    // The random part keeps clients from reconnecting all at once after a server has restarted.
    if (seconds) this.scheduleStep(seconds * (0.5 + Math.random() / 2), () => void this.reconnect());
    // In the background there is nobody to answer: the attempts start again when the player is back.
    else if (!GlobalConfig.isInBackground) this.stopReconnecting();
  }

  /** Starts the attempts again from the first one. Those made in the background or without a network don't count. */
  private readonly restartAttempts = (): void => {
    if (!this.isLost) return;
    for (const timer of this.timers.splice(0)) TimeManager.clearTimer(timer);
    if (!this.indicator) this.scheduleStep(INDICATOR_DELAY_SECONDS, () => this.showIndicator());
    this.attempt = 1;
    void this.reconnect();
  };

  private async reconnect(): Promise<void> {
    this.indicator?.showAttempt(this.attempt, RECONNECT_DELAYS_SECONDS.length);
    const round = ++this.round;
    const isOpen = await NetClient.connect();
    // The game may have ended meanwhile, or a newer attempt has begun.
    if (round !== this.round) return;
    if (!isOpen) return this.onLost();
    const login = { ...netServices.account(), roleId: GlobalData.selfId };
    NetClient.sendMsgCallBack(MsgId.C2S_35, login, (_body, code) => {
      this.endAttempts();
      if (code === 0) EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
      else netServices.loginAnew();
    });
  }

  private stopReconnecting(): void {
    this.endAttempts();
    offerRelogin();
  }

  private showIndicator(): void {
    this.indicator = make(ReconnectingOverlay, { name: 'Reconnecting' });
    Main.instance!.layers.TopPopupLayer.children = this.indicator;
  }

  private scheduleStep(seconds: number, run: () => void): void {
    this.timers.push(TimeManager.doOnce(run, seconds));
  }

  private endAttempts(): void {
    this.isLost = false;
    this.attempt = 0;
    this.round++;
    for (const timer of this.timers.splice(0)) TimeManager.clearTimer(timer);
    this.indicator?.destroy();
    this.indicator = undefined;
  }
}
