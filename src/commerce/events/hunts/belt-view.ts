/*
 * Runs the draws of a tab of kind `belt`: a request goes out, its answer updates the page, the
 * belt plays the result, and a dialog then shows what was won. While the belt plays, a lock marks
 * the page as busy and announces this through an event. The same lock keeps new state from
 * resetting the belt halfway. If the player skips the animation, the lock is never set and the
 * dialog follows at once.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import type { Body } from '../../../net/bodies';
import { sendRequest } from '../../../net/send-request';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { MsgBoard } from '../../../ui/messages/msg-board';
import { makeLostDrawHandler } from '../lost-draws';
import { HuntView } from './hunt-view';
import type { JackpotRow } from './tables';
import { TBItemSript } from './tb-item-sript';

/** Page with a belt from which each draw takes an item. The player can't leave the page during the animation. */
export class BeltView extends HuntView<'belt', Body<'TanBaoInfo'>> {
  protected readonly game = new TBItemSript(this.tab, this.bannerUrl('xunbao'));
  protected readonly words = { skip: 'Skip Animation', hint: 'All roles in same server share Draw count.' };
  private isLocked = false;

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(this.tab.state, (info) => this.handleInfo(info));
  }

  /** Unlocks the other pages, however this one is closed. */
  override onDisable(): void {
    this.setLocked(false);
  }

  protected override handleInfo(info: Body<'TanBaoInfo'>): void {
    super.handleInfo(info);
    // A state message can arrive while the belt is moving. The base class still takes it, but the
    // belt keeps its current picture.
    if (!this.isLocked) this.game.initInfo(info);
  }

  protected startDraw(count: number): void {
    const refused = () => this.offerTickets(count);
    // Any reward in the prize table could be the result of a lost draw, so the handler gets all of
    // them.
    const prizes = table<JackpotRow>(this.tab.prizes).all();
    const lost = makeLostDrawHandler(
      this.manager.on,
      prizes.flatMap(({ reward }) => reward),
    );
    sendRequest(this, this.tab.draw, { it: count }, (info) => this.playDraw(info, count), refused, lost);
  }

  /**
   * Milestones use the same request as draws and differ by sign: a draw sends its positive count,
   * row 0 sends -1 and row 2 sends -3. The extra 1 keeps row 0 from sending 0.
   */
  protected claimMilestone(row: number, prize: Component, thank: () => void): void {
    sendRequest(prize, this.tab.draw, { it: -row - 1 }, (info) => {
      this.handleInfo(info);
      thank();
    });
  }

  private async playDraw(info: Body<'TanBaoInfo'>, count: number): Promise<void> {
    // Read once, so that changing the skip setting during the animation can't separate locking
    // from unlocking.
    const { game, isSkipping } = this;
    // The belt shows the items itself.
    MsgBoard.instance?.clearGains();
    // The lock must come before `handleInfo`, which would otherwise set the belt to the new state
    // before it has played the draw.
    if (!isSkipping) this.setLocked(true);
    this.handleInfo(info);
    if (!isSkipping) {
      await (count > 1 ? game.showTenReward(info) : game.showTBOnce(info));
      await game.continueDraws(info, count);
      game.showGlist();
      this.setLocked(false);
    }
    // The page may have been closed during the animation, and then no dialog should appear.
    if (this.isValid) LayerManager.showDlgById(this.tab.won, info);
  }

  /**
   * Repeated calls with the same value do nothing. Both `onDisable` and the end of `playDraw` may
   * unlock, yet listeners hear of each change once.
   */
  private setLocked(isLocked: boolean): void {
    if (isLocked === this.isLocked) return;
    this.isLocked = isLocked;
    this.busy = isLocked;
    EventCenter.instance.emit(EventType.LABOUR_DAY_AWARD, isLocked);
  }
}
