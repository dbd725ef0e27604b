import { SetManager } from '../../../core/set-manager';
import { Singleton } from '../../../core/start/singleton';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeManager } from '../../../core/time/time-manager';
import { anybody, ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { look } from '../../../net/look';
import { MsgId } from '../../../net/message-proto';
import { XunHuanManager } from '../cycle/xun-huan-manager';
import { Attempt } from './attempt';

declare module '../../../core/user-config-const' {
  interface Settings {
    /** A cupboard and what was moved in it, in case the game is closed in the middle. */
    guiNaMoves: readonly [board: string, moves: string];
    /** Like things go together there, and nothing flies. */
    guiNaQuick: number;
  }
}

const TIDYING = 2;
const ASK = 2;
/** Seconds for which one looks at what one has done. */
export const FAREWELL = 1;

/** Knows the cupboard that the player tidies, and how he has done today. */
export class GuiNaManager extends Singleton {
  /** Tries that cost nothing. */
  free = 0;
  /** His best time today in milliseconds; 0: none. */
  best = 0;
  attempt?: Attempt;
  private begunAt = 0;
  private timer = 0;

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  /** Milliseconds since he has begun. */
  get passed(): number {
    return SvrTimeUtils.clientTime - this.begunAt;
  }

  hear({ intValue: free, intValue2: passed, intValue3: best, strValue: board }: Body<'Int4StrMsg'>): void {
    Object.assign(this, { free, best });
    const wasTidy = this.attempt?.isTidy;
    if (passed < 0) this.attempt = undefined;
    TimeManager.clearTimer(this.timer);
    this.timer = TimeManager.doOnce(() => this.tellTavern(), wasTidy && passed < 0 ? FAREWELL : 0);
    if (passed < 0) return;
    this.begunAt = SvrTimeUtils.clientTime - passed;
    if (board !== this.attempt?.board) {
      const [known, moves] = SetManager.getConfigVal('guiNaMoves') ?? [];
      this.attempt = new Attempt(board, known === board ? moves : '');
    }
    // What he had sent was lost.
    this.finish();
  }

  ask(): void {
    look(this, MsgId.C2S_663, { it: ASK });
  }

  touch(shelf: number | undefined, takesAll: boolean): void {
    const { attempt } = this;
    if (!attempt || attempt.isTidy) return;
    attempt.touch(shelf, takesAll);
    this.note(attempt);
    this.finish();
  }

  reset(): void {
    const { attempt } = this;
    if (!attempt || attempt.isTidy) return;
    attempt.reset();
    this.note(attempt);
  }

  /** As long as somebody is at work it plays nothing else. */
  private tellTavern(): void {
    XunHuanManager.getInstance().play(TIDYING, !!this.attempt);
  }

  private note({ board, moves }: Attempt): void {
    SetManager.setConfig('guiNaMoves', [board, moves]);
  }

  private finish(): void {
    const { attempt } = this;
    if (!attempt?.isTidy) return;
    ask(anybody, MsgId.C2S_664, { str: attempt.moves }, undefined, () => {
      // What stands there is something else: the server tells it again, and it can be tidied from the beginning.
      this.attempt = undefined;
      SetManager.setConfig('guiNaMoves', ['', '']);
      this.ask();
    });
  }
}
