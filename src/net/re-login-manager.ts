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
import { Reconnecting } from './reconnecting';
import { netServices } from './services';

/** Seconds before each attempt. */
const WAITS = [1, 2, 4, 8, 16];
/** A shorter loss isn't worth a word. */
const PATIENCE = 1;

/** For a connection that won't come back by itself. */
export function offerRelogin(): void {
  const text = NetClient.isThrownOut
    ? 'You were disconnected again and again. Is somebody else playing with your account?'
    : 'You have disconnected, please reconnect';
  const params = { okStr: 'Retry', buttonNum: 1 };
  takeTurn('alarm', { open: () => PopManager.showTopPopupView(text, GameUtils.gameRelogin, null, params) });
}

/** Brings the character back into the game when the connection is lost. */
export class ReLoginManager extends Singleton {
  private isLost = false;
  private attempt = 0;
  /** Counts the attempts: a new one ends the one before. */
  private round = 0;
  private timers: number[] = [];
  private indicator?: Reconnecting;

  override _init(): void {
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => {
      if (!GlobalConfig.IS_IN_GAME) return;
      // Whoever plays elsewhere with his account isn't thrown out again and again.
      if (NetClient.isThrownOut) this.attempt = WAITS.length;
      this.onLost();
    });
    this.on.addEvent(EventType.GAME_ENTER_BG_CHANGE, (isInBackground) => {
      if (!isInBackground) this.beginAnew();
    });
    globalThis.addEventListener?.('online', this.beginAnew);
  }

  override destroy(): void {
    globalThis.removeEventListener?.('online', this.beginAnew);
    this.rest();
  }

  private onLost(): void {
    if (!this.isLost) this.wait(PATIENCE, () => this.showIndicator());
    this.isLost = true;
    const seconds = WAITS[this.attempt++];
    // Clients don't all come at once when a server has started again.
    if (seconds) this.wait(seconds * (0.5 + Math.random() / 2), () => void this.comeBack());
    // While nobody looks there is nobody to ask: it begins anew when the player is back.
    else if (!GlobalConfig.isInBackground) this.giveUp();
  }

  /** What was tried in the player's pocket, or while the device had no network, doesn't count. */
  private readonly beginAnew = (): void => {
    if (!this.isLost) return;
    for (const timer of this.timers.splice(0)) TimeManager.clearTimer(timer);
    if (!this.indicator) this.wait(PATIENCE, () => this.showIndicator());
    this.attempt = 1;
    void this.comeBack();
  };

  private async comeBack(): Promise<void> {
    this.indicator?.tell(this.attempt, WAITS.length);
    const round = ++this.round;
    const isOpen = await NetClient.connect();
    // The game may have ended meanwhile, or another attempt has begun.
    if (round !== this.round) return;
    if (!isOpen) return this.onLost();
    const login = { ...netServices.account(), roleId: GlobalData.selfId };
    NetClient.sendMsgCallBack(MsgId.C2S_35, login, (_body, code) => {
      this.rest();
      if (code === 0) EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
      else netServices.loginAnew();
    });
  }

  private giveUp(): void {
    this.rest();
    offerRelogin();
  }

  private showIndicator(): void {
    this.indicator = make(Reconnecting, { name: 'Reconnecting' });
    Main.instance!.layers.TopPopupLayer.children = this.indicator;
  }

  private wait(seconds: number, run: () => void): void {
    this.timers.push(TimeManager.doOnce(run, seconds));
  }

  private rest(): void {
    this.isLost = false;
    this.attempt = 0;
    this.round++;
    for (const timer of this.timers.splice(0)) TimeManager.clearTimer(timer);
    this.indicator?.destroy();
    this.indicator = undefined;
  }
}
