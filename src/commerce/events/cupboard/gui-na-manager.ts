import { SetManager } from '../../../core/set-manager';
import { Singleton } from '../../../core/start/singleton';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeManager } from '../../../core/time/time-manager';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { XunHuanManager } from '../cycle/xun-huan-manager';
import { Attempt } from './attempt';

declare module '../../../core/user-config-const' {
  interface Settings {
    /** Cupboard and moves of the running game, to restore it if the app is closed meanwhile. */
    guiNaMoves: readonly [board: string, moves: string];
    /** 1: items of a kind are moved together, without a flight. */
    guiNaQuick: number;
  }
}

const TIDYING_GAME_ID = 2;
const STATE_REQUEST_TYPE = 2;
/** Seconds for which the finished cupboard stays visible. */
export const VICTORY_SECONDS = 1;

/** Manager of the game in which the player sorts a cupboard, with today's results. */
export class GuiNaManager extends Singleton {
  /** Number of free attempts. */
  free = 0;
  /** Player's best time today in milliseconds; 0: none. */
  best = 0;
  attempt?: Attempt;
  private begunAt = 0;
  private timer = 0;

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  /** Milliseconds since the player began to sort the cupboard. */
  get passed(): number {
    return SvrTimeUtils.clientTime - this.begunAt;
  }

  handleState({ intValue: free, intValue2: passed, intValue3: best, strValue: board }: Body<'Int4StrMsg'>): void {
    Object.assign(this, { free, best });
    const wasTidy = this.attempt?.isTidy;
    if (passed < 0) this.attempt = undefined;
    TimeManager.clearTimer(this.timer);
    this.timer = TimeManager.doOnce(() => this.updateEventGame(), wasTidy && passed < 0 ? VICTORY_SECONDS : 0);
    if (passed < 0) return;
    this.begunAt = SvrTimeUtils.clientTime - passed;
    if (board !== this.attempt?.board) {
      const [known, moves] = SetManager.getConfigVal('guiNaMoves') ?? [];
      this.attempt = new Attempt(board, known === board ? moves : '');
    }
    // Sends the moves again if the game was finished, but the request was lost.
    this.submitIfTidy();
  }

  requestState(): void {
    queryServer(this, MsgId.C2S_663, { it: STATE_REQUEST_TYPE });
  }

  touchShelf(shelf: number | undefined, takesAll: boolean): void {
    const { attempt } = this;
    if (!attempt || attempt.isTidy) return;
    attempt.handleTouch(shelf, takesAll);
    this.saveMoves(attempt);
    this.submitIfTidy();
  }

  reset(): void {
    const { attempt } = this;
    if (!attempt || attempt.isTidy) return;
    attempt.reset();
    this.saveMoves(attempt);
  }

  /**
   * Tells the tavern event whether the player is in the middle of this game: until the end of the game, the event
   * doesn't change to the game of the next week.
   */
  private updateEventGame(): void {
    XunHuanManager.getInstance().setPlaying(TIDYING_GAME_ID, !!this.attempt);
  }

  private saveMoves({ board, moves }: Attempt): void {
    SetManager.setConfig('guiNaMoves', [board, moves]);
  }

  private submitIfTidy(): void {
    const { attempt } = this;
    if (!attempt?.isTidy) return;
    sendRequest(unboundSender, MsgId.C2S_664, { str: attempt.moves }, undefined, () => {
      // The player has sorted another cupboard than the server's: requests the server's one, to be sorted from the
      // beginning.
      this.attempt = undefined;
      SetManager.setConfig('guiNaMoves', ['', '']);
      this.requestState();
    });
  }
}
