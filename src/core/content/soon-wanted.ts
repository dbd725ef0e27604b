import { hasUrgentTask } from '../../engine/game';
import { fetchFile } from '../../engine/pictures/assets';
import { DownloadRank, isDownloading } from '../../engine/pictures/download-queue';
import { Registry } from '../registry';
import { Singleton } from '../start/singleton';
import { TimeManager } from '../time/time-manager';

/**
 * Functions that list the URLs of files that most players will soon need, by the feature that shows them. For large
 * files and groups of many small ones.
 */
export const soonWanted = new Registry<string, () => readonly string[]>();

/** Seconds between two checks whether other downloads have finished. */
const IDLE_CHECK_SECONDS = 0.5;
/** Number of files that are downloaded at the same time. Half of the connections stay free for more urgent files. */
const PARALLEL_DOWNLOADS = 3;

/** Downloads the files of `soonWanted` into the browser's cache while no other downloads are running. */
export class Prefetcher extends Singleton {
  private readonly abortController = new AbortController();
  private remainingUrls?: string[];
  private timer = 0;

  override _init(): void {
    this.timer = TimeManager.doLoop(() => this.fetchNext(), IDLE_CHECK_SECONDS);
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
    this.abortController.abort();
  }

  private fetchNext(): void {
    const { signal } = this.abortController;
    if (signal.aborted || hasUrgentTask() || isDownloading()) return;
    this.remainingUrls ??= [...new Set(soonWanted.entries().flatMap(([, addresses]) => addresses()))];
    const next = this.remainingUrls.splice(0, PARALLEL_DOWNLOADS);
    if (!next.length) return void TimeManager.clearTimer(this.timer);
    // Failures are ignored here: the file is requested again when it is needed, and an error is shown then.
    const files = next.map((address) => fetchFile(address, signal, { attempts: 1, rank: DownloadRank.idle }));
    void Promise.allSettled(files).then(() => this.fetchNext());
  }
}
