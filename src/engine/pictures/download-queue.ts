/**
 * Priorities of downloads, the highest first: `ground` for pictures without which the screen would be empty, `page` for
 * the page that the player has opened or the map on which he stands, `world` for what is around him, and `idle` for
 * files that nobody waits for.
 */
export const DownloadRank = { ground: 0, page: 1, world: 2, idle: 3 } as const;
export type DownloadRank = (typeof DownloadRank)[keyof typeof DownloadRank];

/**
 * Number of files that browsers download from one host at the same time. A browser would hold back more, so that they
 * seem to hang.
 */
const MAX_DOWNLOADS = 6;
/**
 * Milliseconds after which a download counts as long, so that those with a worse rank wait for it. On a good connection
 * hardly any takes that long.
 */
const LONG_DOWNLOAD_MS = 150;
/** Milliseconds without any data after which a download doesn't keep others waiting any more. */
const STALL_TIMEOUT_MS = 3000;
/** Milliseconds without a request after which the next ones belong to something new that the player looks at. */
const REQUEST_GAP_MS = 100;

/** A download in the queue, and then among those that run. */
export class QueuedDownload {
  /** Resolves when the download may begin. `undefined` if it may begin at once. */
  wait?: Promise<void>;
  /** Whether the download was interrupted for a more urgent one. It may be queued again. */
  wasInterrupted = false;
  isLong = false;
  private silence?: ReturnType<typeof setTimeout>;
  private long?: ReturnType<typeof setTimeout>;
  private begin = () => {};

  constructor(
    readonly rank: DownloadRank,
    readonly burst: number,
    private readonly breakOff: () => void,
  ) {}

  queue(): void {
    waitingDownloads.add(this);
    startNextDownloads();
    if (waitingDownloads.has(this))
      this.wait = new Promise((begin) => {
        this.begin = begin;
      });
  }

  start(): void {
    waitingDownloads.delete(this);
    this.restartStallTimer();
    this.begin();
  }

  /** Called when a part of the file has arrived. The next one has to come within `patience` milliseconds. */
  handleData(patience = STALL_TIMEOUT_MS): void {
    this.restartStallTimer(patience);
    this.long ??= setTimeout(() => {
      this.isLong = true;
      for (const turn of runningDownloads) if (turn.rank === DownloadRank.idle && mustWait(turn)) turn.interrupt();
    }, LONG_DOWNLOAD_MS);
  }

  end(): void {
    clearTimeout(this.silence);
    clearTimeout(this.long);
    waitingDownloads.delete(this);
    runningDownloads.delete(this);
    this.begin();
    startNextDownloads();
  }

  private restartStallTimer(patience = STALL_TIMEOUT_MS): void {
    clearTimeout(this.silence);
    runningDownloads.add(this);
    this.silence = setTimeout(() => {
      runningDownloads.delete(this);
      startNextDownloads();
    }, patience);
  }

  private interrupt(): void {
    this.wasInterrupted = true;
    this.breakOff();
  }
}

const waitingDownloads = new Set<QueuedDownload>();
const runningDownloads = new Set<QueuedDownload>();
let burst = 0;
let lastRequestAt = 0;

/** Whether a file is being downloaded, or waits for it. */
export const isDownloading = (): boolean => runningDownloads.size + waitingDownloads.size > 0;

/** Queues a download. The caller has to call `end` on the result, even after an error. */
export function queueDownload(rank: DownloadRank, breakOff: () => void): QueuedDownload {
  const now = performance.now();
  if (now - lastRequestAt > REQUEST_GAP_MS) burst++;
  lastRequestAt = now;
  const turn = new QueuedDownload(rank, burst, breakOff);
  turn.queue();
  return turn;
}

/** Whether a download goes first. Of those with the same rank, the latest belong to what the player looks at now. */
const isMoreUrgent = (one: QueuedDownload, other: QueuedDownload): boolean =>
  one.rank === other.rank ? one.burst > other.burst : one.rank < other.rank;

const mustWait = ({ rank }: QueuedDownload): boolean =>
  [...runningDownloads].some((turn) => turn.isLong && turn.rank < rank);

function startNextDownloads(): void {
  while (runningDownloads.size < MAX_DOWNLOADS && waitingDownloads.size) {
    const next = [...waitingDownloads].reduce((first, turn) => (isMoreUrgent(turn, first) ? turn : first));
    if (mustWait(next)) return;
    next.start();
  }
}
