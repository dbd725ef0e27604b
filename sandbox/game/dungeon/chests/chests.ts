import type { Given } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { below } from '../../items/luck.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Hoard } from '../loot/hoard.ts';
import { distributionOf } from '../loot/loot.ts';
import { findOwn } from '../loot/own-finds.ts';
import { LED } from '../party.ts';
import { Intentions, type Span } from '../rooms/intentions.ts';
import type { Run } from '../runs/run.ts';
import { Chest } from './chest.ts';
import { OwnChest } from './own-chest.ts';

const NOTHING = addReason(11270, 'There is nothing to open.');
const LOCKED = addReason(11271, 'Your party opens its chests when the last boss has fallen.');
const OPENED = addReason(11272, 'That chest is open already.');
const SHARING = addReason(11273, 'First decide who gets what was in the last one.');

const State = { LOCKED: 0, READY: 1, OPEN: 2 } as const;

/** For each who could have come along too, one chest in so many is empty; in raids none. */
const LUCK = 10;
const FULL = 5;
/** In one of so many somebody finds a key for the boss's own. */
const KEYS = 5;
/** Milliseconds to see who has got what, before the next one is opened. */
const PAUSE = 5000;
/** After so many a stranger who leads opens what nobody has touched: what is shared on the way isn't waited for at the end. */
const PATIENCE: Span = [3000, 6000];

/** What the bosses of a run leave. Somebody has to open it; only in the realm they leave no chests. */
export class Chests {
  private readonly chests: Chest[] = [];
  /** They are opened one after the other. */
  private readonly queue: Chest[] = [];
  private pauseEnd = 0;
  private readonly intentions = new Intentions();

  /** Without a hoard everybody has his own. */
  constructor(
    private readonly run: Run,
    private readonly hoard?: Hoard,
  ) {}

  get closed(): Chest[] {
    return this.chests.filter(({ isOpen }) => !isOpen);
  }

  /** Something is given away, or about to be. */
  get isSharing(): boolean {
    return this.queue.length > 0 || this.run.inside.some(distributionOf);
  }

  private get isLocked(): boolean {
    const { party, isWon, isOver } = this.run;
    return party.teamMode === LED && !isWon && !isOver;
  }

  /** He has fallen. */
  add(boss: Boss): void {
    const { run, hoard } = this;
    const { place, region, heirs } = run;
    hoard?.pay(heirs);
    for (const purse of heirs.map((role) => run.purseOf(role)))
      if (purse.isOpenFor(boss) && !below(KEYS)) purse.take(boss, goods.twistedKey, 1);
    if (!hoard && !heirs.some((role) => run.purseOf(role).holds(boss))) return;
    const chest = new Chest(boss, this);
    this.chests.push(chest);
    if (place.isRealm) this.queue.push(chest);
    else region.add(chest);
    if (hoard && !place.isRealm && !place.raid && boss === run.bosses.at(-1)) region.add(new OwnChest(boss, place));
  }

  /** Tells whether something is still to be shared. */
  live(now: number): boolean {
    const { queue, run } = this;
    if (!run.inside.length) return false;
    if (run.inside.some(distributionOf)) this.pauseEnd = now + PAUSE;
    else if (queue.length && now >= this.pauseEnd) this.openNext(now);
    else if (this.intentions.isDue('open', this.isForgotten, now, PATIENCE)) this.queue.push(...this.closed);
    return this.isSharing;
  }

  private get isForgotten(): boolean {
    const { party, isFighting } = this.run;
    const isLedByStranger = party.fellows.some(({ role, master }) => role === party.leader && !master);
    return isLedByStranger && this.closed.length > 0 && !this.isLocked && !isFighting;
  }

  // Opening

  /** Refuses whoever can't open it now. */
  check(chest: Chest): void {
    if (chest.isOpen) refuse(OPENED);
    if (this.isLocked) refuse(LOCKED);
    if (this.isSharing) refuse(SHARING);
  }

  open(bossId: string): void {
    const chest = this.chests.find(({ boss }) => boss.row.id === bossId) ?? refuse(NOTHING);
    this.check(chest);
    this.queue.push(chest);
    this.openNext(Date.now());
  }

  openAll(): void {
    const [first] = this.closed;
    this.check(first ?? refuse(NOTHING));
    this.queue.push(...this.closed);
    this.openNext(Date.now());
  }

  /** The place is about to close: what is to be shared mustn't be lost. */
  openRest(): void {
    if (this.hoard && !this.isLocked && !this.isSharing) this.queue.push(...this.closed);
  }

  /** Where nothing is shared, all at once. */
  private openNext(now: number): void {
    const { hoard, queue } = this;
    const opened = queue.splice(0, hoard ? 1 : queue.length);
    for (const chest of opened) {
      chest.isOpen = true;
      this.run.region.beings.delete(chest);
    }
    if (hoard) this.share(opened[0]!, hoard, now);
    else this.handOut(opened);
    this.pauseEnd = now + PAUSE;
    this.run.hasNews = true;
    this.tell();
  }

  private share(chest: Chest, hoard: Hoard, now: number): void {
    const { run } = this;
    const { party, place, heirs } = run;
    const bossId = chest.boss.row.id;
    const free = FULL - party.players.length - party.fellows.length;
    const isEmpty = !place.isRealm && !place.raid && below(LUCK) < free;
    for (const role of heirs)
      chest.finds.set(role, isEmpty ? findOwn(role, bossId) : run.purseOf(role).open([chest.boss]));
    if (isEmpty) this.show([chest]);
    else chest.distribution = hoard.share(bossId, heirs, chest.finds, now);
  }

  private handOut(opened: readonly Chest[]): void {
    for (const role of this.run.inside)
      for (const chest of opened) chest.finds.set(role, this.run.purseOf(role).open([chest.boss]));
    this.show(opened);
  }

  // What players hear

  private show(opened: readonly Chest[]): void {
    for (const role of this.run.heirs) {
      const items = opened.flatMap((chest) => chest.finds.get(role) ?? []);
      queueMicrotask(() => role.player?.push(MsgId.S2C_202, { items }));
    }
  }

  private tell(): void {
    for (const role of this.run.inside) {
      const body = this.describe(role);
      queueMicrotask(() => role.player?.push(MsgId.S2C_343, body));
    }
  }

  /**
   * Where he has had what a boss leaves in a day, there is no chest, and none of bosses who still stand when the time is
   * up. In the realm nobody has to open any.
   */
  describe(role: Role): Given<Answers[343]> {
    const { run, isLocked } = this;
    if (run.place.isRealm || !run.heirs.includes(role)) return { boxes: [] };
    const boxes = run.bosses.flatMap((boss) => {
      const bossId = boss.row.id;
      const chest = this.chests.find((one) => one.boss === boss);
      const canStillFall = !run.isOver && run.purseOf(role).isOpenFor(boss);
      if (!chest) return canStillFall ? { bossId, state: State.LOCKED } : [];
      const isOpen = chest.isOpen || this.queue.includes(chest);
      const state = isOpen ? State.OPEN : isLocked ? State.LOCKED : State.READY;
      return { bossId, state, items: chest.itemsOf(role) };
    });
    return { boxes };
  }
}
