/*
 * Runs the wait between two filled sides and their battle. A call keeps for each fighter the time
 * from which he counts as ready, and a clock asks it again and again whether it goes on. Once all
 * are ready or the time is up, it tells its players how it ended and, if at least one of them goes
 * in, adds a battle to the shared set. The same clock drives those battles and drops the finished
 * ones.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { valleyRules } from '../../../tables/battlegrounds.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { isElsewhere } from '../../dungeon/rooms/room.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { seenOf } from '../../world/visitors.ts';
import { clocks } from '../../world/world.ts';
import { Battle, battles } from './battle.ts';
import { dismiss, FAREWELL } from './farewells.ts';
import { settle } from './records.ts';
import { BLUE, RED, SIDES, type Side } from './sides.ts';
import type { Squad } from './squad.ts';

const TOO_LATE = addReason(11955, 'The gates have opened without you.');

/** Milliseconds in which strangers get ready. */
const SLOW = 9000;

let made = 0;

/** Both sides are complete: now all have to say that they are ready. */
export class Call {
  readonly id = `valley${++made}`;
  private end: number;
  private readonly readyAt = new Map<string, number>();
  private told = 0;
  /** Who has thought better of it. */
  private readonly gone = new Set<Role>();
  /** Nobody waits in it any more. */
  private isOver = false;

  constructor(
    private readonly sides: Readonly<{ [side in Side]: readonly Squad[] }>,
    now: number,
  ) {
    this.end = now + valleyRules.readyTime;
    // Squads without a player get ready by themselves, between 1 and 10 seconds from now. A squad
    // with a player has no entry until he confirms.
    for (const { player, members } of this.squads)
      if (!player) for (const { role } of members) this.readyAt.set(role.id, now + 1000 + Math.random() * SLOW);
    // Comes last, because the message is built from the end and the ready times set above.
    for (const { player } of this.played) this.tell(player, now);
  }

  tell(role: Role, now: number): void {
    role.player?.push(MsgId.S2C_1150, this.describe(now));
  }

  private get squads(): readonly Squad[] {
    return SIDES.flatMap((side) => this.sides[side]);
  }

  private get played(): readonly (Squad & { player: Role })[] {
    return this.squads.filter(
      (squad): squad is Squad & { player: Role } => !!squad.player && !this.gone.has(squad.player),
    );
  }

  has = (role: Role): boolean => !this.isOver && this.played.some(({ player }) => player === role);

  describe(now: number) {
    const listOf = (side: Side) => this.sides[side].flatMap(({ members }) => members.map(({ role }) => seenOf(role)));
    return {
      roomId: this.id,
      closeTime: Math.max(0, this.end - now),
      readyPlayers: this.readyBy(now),
      redlist: listOf(RED),
      bluelist: listOf(BLUE),
    };
  }

  /**
   * A time still ahead means not ready yet, so the simulated fighters need no timers of their own.
   */
  readyBy = (now: number): string[] => [...this.readyAt].filter(([, time]) => time <= now).map(([id]) => id);

  /** His partners are ready with him. */
  confirm(role: Role, now: number): void {
    const squad = this.played.find(({ player }) => player === role)!;
    for (const { role: one } of squad.members) this.readyAt.set(one.id, now);
  }

  /** Somebody else goes in his place. */
  leave(role: Role, now: number): void {
    // Has to come before he is marked as gone: confirm looks for his squad among those still
    // played and would find none.
    this.confirm(role, now);
    this.gone.add(role);
  }

  /**
   * With every time and the end at 0, the next check begins the battle at once.
   */
  hurry(): void {
    for (const { role } of this.squads.flatMap(({ members }) => members)) this.readyAt.set(role.id, 0);
    this.end = 0;
  }

  /** Tells whether it goes on. */
  live(now: number): boolean {
    const ready = this.readyBy(now);
    // Entries are never taken out of the map, so comparing the count is enough to notice news.
    if (ready.length !== this.told) {
      this.told = ready.length;
      for (const { player: role } of this.played) role.player?.push(MsgId.S2C_1151, { strs: ready });
    }
    const isComplete = this.squads.every(({ members }) => members.every(({ role }) => ready.includes(role.id)));
    if (now < this.end && !isComplete) return true;
    // Set before the battle begins, as the list of calls still holds this one until the filter is
    // through.
    this.isOver = true;
    this.begin(ready);
    return false;
  }

  /** Who wasn't ready is replaced by somebody who fights like him. */
  private begin(ready: readonly string[]): void {
    const isThere = this.played.filter(({ player }) => ready.includes(player.id) && !isElsewhere(player));
    // Everybody is told before the return below, even if no battle comes of it.
    for (const { player: role } of this.played)
      dismiss(role, isThere.some(({ player }) => player === role) ? FAREWELL.goesIn : FAREWELL.wasNotReady);
    if (!isThere.length) return;
    // The squad keeps its members and loses only its player. This also covers those who left
    // earlier.
    const replace = (squad: Squad): Squad =>
      isThere.some((one) => one === squad) ? squad : { members: squad.members };
    const sides = { [RED]: this.sides[RED].map(replace), [BLUE]: this.sides[BLUE].map(replace) };
    battles.add(new Battle(sides, settle));
  }
}

export let calls: Call[] = [];

clocks.add('valley', (now) => {
  // A call that ends here adds its battle at once, so the loop below already runs it in the same
  // round.
  calls = calls.filter((call) => call.live(now));
  for (const battle of battles) if (!battle.live(now)) battles.delete(battle);
});

on(MsgId.C2S_1151, ({ role }) => {
  const call = calls.find((one) => one.has(role)) ?? refuse(TOO_LATE);
  const now = Date.now();
  call.confirm(role, now);
  // The same moment serves for both steps, so the answer includes the squad that has just
  // confirmed.
  return { strs: call.readyBy(now) };
});

// Whoever was away hears of it once more.
moments.isReady.add('valley', (role) => calls.find((call) => call.has(role))?.tell(role, Date.now()));
