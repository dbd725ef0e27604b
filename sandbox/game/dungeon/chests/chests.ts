import type { PartialBody } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { randomBelow } from '../../items/random.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Hoard } from '../loot/hoard.ts';
import { distributionOf } from '../loot/loot.ts';
import { findPersonalLoot } from '../loot/personal-loot.ts';
import { LED } from '../party.ts';
import { DelayedActions, type DelayRange } from '../rooms/delayed-actions.ts';
import type { Run } from '../runs/run.ts';
import { Chest } from './chest.ts';
import { OwnChest } from './own-chest.ts';

const NO_CHEST = addReason(11270, 'There is nothing to open.');
const LOCKED = addReason(11271, 'Your party opens its chests when the last boss has fallen.');
const ALREADY_OPEN = addReason(11272, 'That chest is open already.');
const STILL_SHARING = addReason(11273, 'First decide who gets what was in the last one.');

const State = { LOCKED: 0, READY: 1, OPEN: 2 } as const;

/** For each free place in the team, one chest in ten is empty. In raids no chest is. */
const CHESTS_PER_EMPTY = 10;
const PARTY_SIZE = 5;
/** One in this many bosses drops a key, with which a player can open another chest of the last boss. */
const BOSSES_PER_KEY = 5;
/** Milliseconds to read who has got what, before the next chest is opened. */
const PAUSE_MS = 5000;
/**
 * Milliseconds after which a simulated leader opens chests that nobody has touched. Loot that is shared out early
 * needn't be waited for at the end.
 */
const LEADER_DELAY: DelayRange = [3000, 6000];

/** Chests of the bosses in a run, which players have to open. The realm has no chests: loot is shared out at once. */
export class Chests {
  private readonly chests: Chest[] = [];
  /** Chests that are opened next, one after the other. */
  private readonly queue: Chest[] = [];
  private pauseEnd = 0;
  private readonly intentions = new DelayedActions();

  /** `hoard`: loot that the team shares; undefined if every player gets personal loot. */
  constructor(
    private readonly run: Run,
    private readonly hoard?: Hoard,
  ) {}

  get closed(): Chest[] {
    return this.chests.filter(({ isOpen }) => !isOpen);
  }

  /** Whether loot is being shared out, or is about to be. */
  get isSharing(): boolean {
    return this.queue.length > 0 || this.run.inside.some(distributionOf);
  }

  private get isLocked(): boolean {
    const { party, isWon, isOver } = this.run;
    return party.teamMode === LED && !isWon && !isOver;
  }

  /** Adds the chest of a boss who has died. */
  add(boss: Boss): void {
    const { run, hoard } = this;
    const { place, region, lootPlayers: heirs } = run;
    hoard?.payGold(heirs);
    for (const purse of heirs.map((role) => run.purseOf(role)))
      if (purse.hasLootFrom(boss) && !randomBelow(BOSSES_PER_KEY)) purse.addFind(boss, goods.twistedKey, 1);
    if (!hoard && !heirs.some((role) => run.purseOf(role).hasChestFrom(boss))) return;
    const chest = new Chest(boss, this);
    this.chests.push(chest);
    if (place.isRealm) this.queue.push(chest);
    else region.add(chest);
    if (hoard && !place.isRealm && !place.raid && boss === run.bosses.at(-1)) region.add(new OwnChest(boss, place));
  }

  /** Returns whether loot still has to be shared out. */
  live(now: number): boolean {
    const { queue, run } = this;
    if (!run.inside.length) return false;
    if (run.inside.some(distributionOf)) this.pauseEnd = now + PAUSE_MS;
    else if (queue.length && now >= this.pauseEnd) this.openNext(now);
    else if (this.intentions.isDue('open', this.isLeftToLeader, now, LEADER_DELAY)) this.queue.push(...this.closed);
    return this.isSharing;
  }

  private get isLeftToLeader(): boolean {
    const { party, isFighting } = this.run;
    const isLedByStranger = party.fellows.some(({ role, master }) => role === party.leader && !master);
    return isLedByStranger && this.closed.length > 0 && !this.isLocked && !isFighting;
  }

  // Opening of chests

  /** Throws a refusal if the chest can't be opened now. */
  checkChest(chest: Chest): void {
    if (chest.isOpen) refuse(ALREADY_OPEN);
    if (this.isLocked) refuse(LOCKED);
    if (this.isSharing) refuse(STILL_SHARING);
  }

  open(bossId: string): void {
    const chest = this.chests.find(({ boss }) => boss.row.id === bossId) ?? refuse(NO_CHEST);
    this.checkChest(chest);
    this.queue.push(chest);
    this.openNext(Date.now());
  }

  openAll(): void {
    const [first] = this.closed;
    this.checkChest(first ?? refuse(NO_CHEST));
    this.queue.push(...this.closed);
    this.openNext(Date.now());
  }

  /** Opens the chests that are left before the dungeon closes, so that shared loot isn't lost. */
  openRest(): void {
    if (this.hoard && !this.isLocked && !this.isSharing) this.queue.push(...this.closed);
  }

  /** Opens the next chest, or all chests at once if nothing is shared. */
  private openNext(now: number): void {
    const { hoard, queue } = this;
    const opened = queue.splice(0, hoard ? 1 : queue.length);
    for (const chest of opened) {
      chest.isOpen = true;
      this.run.region.beings.delete(chest);
    }
    if (hoard) this.shareOut(opened[0]!, hoard, now);
    else this.handOut(opened);
    this.pauseEnd = now + PAUSE_MS;
    this.run.hasNews = true;
    this.sendChests();
  }

  private shareOut(chest: Chest, hoard: Hoard, now: number): void {
    const { run } = this;
    const { party, place, lootPlayers: heirs } = run;
    const bossId = chest.boss.row.id;
    const free = PARTY_SIZE - party.players.length - party.fellows.length;
    const isEmpty = !place.isRealm && !place.raid && randomBelow(CHESTS_PER_EMPTY) < free;
    for (const role of heirs)
      chest.finds.set(role, isEmpty ? findPersonalLoot(role, bossId) : run.purseOf(role).takeLoot([chest.boss]));
    if (isEmpty) this.showLoot([chest]);
    else chest.distribution = hoard.startSharing(bossId, heirs, chest.finds, now);
  }

  private handOut(opened: readonly Chest[]): void {
    for (const role of this.run.inside)
      for (const chest of opened) chest.finds.set(role, this.run.purseOf(role).takeLoot([chest.boss]));
    this.showLoot(opened);
  }

  // Messages about chests

  private showLoot(opened: readonly Chest[]): void {
    for (const role of this.run.lootPlayers) {
      const items = opened.flatMap((chest) => chest.finds.get(role) ?? []);
      queueMicrotask(() => role.player?.push(MsgId.S2C_202, { items }));
    }
  }

  private sendChests(): void {
    for (const role of this.run.inside) {
      const body = this.describe(role);
      queueMicrotask(() => role.player?.push(MsgId.S2C_343, body));
    }
  }

  /**
   * Returns the chests that a player sees. Left out are bosses whose loot the player has already had today, and bosses
   * who were alive when the time was up. In the realm the list is empty.
   */
  describe(role: Role): PartialBody<Answers[343]> {
    const { run, isLocked } = this;
    if (run.place.isRealm || !run.lootPlayers.includes(role)) return { boxes: [] };
    const boxes = run.bosses.flatMap((boss) => {
      const bossId = boss.row.id;
      const chest = this.chests.find((one) => one.boss === boss);
      const canStillFall = !run.isOver && run.purseOf(role).hasLootFrom(boss);
      if (!chest) return canStillFall ? { bossId, state: State.LOCKED } : [];
      const isOpen = chest.isOpen || this.queue.includes(chest);
      const state = isOpen ? State.OPEN : isLocked ? State.LOCKED : State.READY;
      return { bossId, state, items: chest.itemsOf(role) };
    });
    return { boxes };
  }
}
