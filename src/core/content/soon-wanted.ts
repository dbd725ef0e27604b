import { isHurried } from '../../engine/game';
import { fetchFile } from '../../engine/pictures/assets';
import { isLineBusy, Rank } from '../../engine/pictures/line';
import { Registry } from '../registry';
import { Singleton } from '../start/singleton';
import { TimeManager } from '../time/time-manager';

/** Addresses of large files, and of many small ones, that most players soon want: by what shows them. */
export const soonWanted = new Registry<string, () => readonly string[]>();

/** Seconds between two looks whether the line is free. */
const LOOK = 0.5;
/** Half of the line stays free for what is asked for meanwhile. */
const SIDE_BY_SIDE = 3;

/** While nobody waits for anything else, these files travel: the browser has them when they are wanted. */
export class Forerunner extends Singleton {
  private readonly end = new AbortController();
  private left?: string[];
  private timer = 0;

  override _init(): void {
    this.timer = TimeManager.doLoop(() => this.fetchNext(), LOOK);
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
    this.end.abort();
  }

  private fetchNext(): void {
    const { signal } = this.end;
    if (signal.aborted || isHurried() || isLineBusy()) return;
    this.left ??= [...new Set(soonWanted.entries().flatMap(([, addresses]) => addresses()))];
    const next = this.left.splice(0, SIDE_BY_SIDE);
    if (!next.length) return void TimeManager.clearTimer(this.timer);
    // Whoever needs a file that can't be had asks for it again, and says so.
    const files = next.map((address) => fetchFile(address, signal, { attempts: 1, rank: Rank.idle }));
    void Promise.allSettled(files).then(() => this.fetchNext());
  }
}
