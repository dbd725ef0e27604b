/**
 * Who goes first: that without which a page is empty, then all that the player has opened or stands on, then the world
 * round him, then what nobody waits for.
 */
export const Rank = { ground: 0, page: 1, world: 2, idle: 3 } as const;
export type Rank = (typeof Rank)[keyof typeof Rank];

/** Browsers let so many files travel at once from one host. What they held back would seem to hang. */
const SIDE_BY_SIDE = 6;
/** Milliseconds after which a file that comes has the line for itself. On a good one hardly any takes so long. */
const LONG = 150;
/** Milliseconds without a byte after which a file keeps nobody else waiting. */
const HANGING = 3000;
/** Milliseconds without a wish after which the next ones are for something new. */
const GAP = 100;

/** Somebody's place in the queue, and then on the line. */
export class Turn {
  /** Kept when it may begin. Nothing when it may at once. */
  wait?: Promise<void>;
  /** It has broken off to make room, and may queue again. */
  hasGivenWay = false;
  isLong = false;
  private silence?: ReturnType<typeof setTimeout>;
  private long?: ReturnType<typeof setTimeout>;
  private begin = () => {};

  constructor(
    readonly rank: Rank,
    readonly burst: number,
    private readonly breakOff: () => void,
  ) {}

  queue(): void {
    waiting.add(this);
    goOn();
    if (waiting.has(this))
      this.wait = new Promise((begin) => {
        this.begin = begin;
      });
  }

  start(): void {
    waiting.delete(this);
    this.listen();
    this.begin();
  }

  /** Some of it is here, and more within so many milliseconds. */
  arrive(patience = HANGING): void {
    this.listen(patience);
    this.long ??= setTimeout(() => {
      this.isLong = true;
      for (const turn of underWay) if (turn.rank === Rank.idle && isHeldUp(turn)) turn.giveWay();
    }, LONG);
  }

  end(): void {
    clearTimeout(this.silence);
    clearTimeout(this.long);
    waiting.delete(this);
    underWay.delete(this);
    this.begin();
    goOn();
  }

  private listen(patience = HANGING): void {
    clearTimeout(this.silence);
    underWay.add(this);
    this.silence = setTimeout(() => {
      underWay.delete(this);
      goOn();
    }, patience);
  }

  private giveWay(): void {
    this.hasGivenWay = true;
    this.breakOff();
  }
}

const waiting = new Set<Turn>();
const underWay = new Set<Turn>();
let burst = 0;
let lastWish = 0;

/** Whether a file is on its way, or wants to be. */
export const isLineBusy = (): boolean => underWay.size + waiting.size > 0;

/** Whoever takes a turn ends it, however it goes. */
export function takeTurn(rank: Rank, breakOff: () => void): Turn {
  const now = performance.now();
  if (now - lastWish > GAP) burst++;
  lastWish = now;
  const turn = new Turn(rank, burst, breakOff);
  turn.queue();
  return turn;
}

/** What was wished for last is what the player looks at now. */
const isBefore = (one: Turn, other: Turn): boolean =>
  one.rank === other.rank ? one.burst > other.burst : one.rank < other.rank;

const isHeldUp = ({ rank }: Turn): boolean => [...underWay].some((turn) => turn.isLong && turn.rank < rank);

function goOn(): void {
  while (underWay.size < SIDE_BY_SIDE && waiting.size) {
    const next = [...waiting].reduce((first, turn) => (isBefore(turn, first) ? turn : first));
    if (isHeldUp(next)) return;
    next.start();
  }
}
