import { MsgId } from '../../../../src/net/message-proto.ts';
import { valleyRules } from '../../../tables/battlegrounds.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { isElsewhere } from '../../dungeon/rooms/room.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { describeRole } from '../../world/played-characters.ts';
import { worldUpdates } from '../../world/world.ts';
import { Battle, battles } from './battle.ts';
import { LEAVE_REASON, tellLeaveReason } from './leave-reasons.ts';
import { finishForPlayer } from './records.ts';
import { BLUE, RED, SIDES, type Side } from './sides.ts';
import type { Squad } from './squad.ts';

const TOO_LATE = addReason(11955, 'The gates have opened without you.');

/** Longest time in milliseconds until a simulated fighter is ready. */
const MAX_READY_MS = 9000;

let callCount = 0;

/** Ready check before a battle: asks all fighters whether they are ready, and then begins the battle. */
export class ReadyCheck {
  readonly id = `valley${++callCount}`;
  private end: number;
  private readonly readyAt = new Map<string, number>();
  private lastReadyCount = 0;
  /** Players who have left during the ready check. */
  private readonly leavers = new Set<Role>();
  /** Whether the battle has begun or was cancelled. */
  private isOver = false;

  constructor(
    private readonly sides: Readonly<{ [side in Side]: readonly Squad[] }>,
    now: number,
  ) {
    this.end = now + valleyRules.readyTime;
    for (const { player, members } of this.squads)
      if (!player) for (const { role } of members) this.readyAt.set(role.id, now + 1000 + Math.random() * MAX_READY_MS);
    for (const { player } of this.squadsWithPlayers) this.sendTo(player, now);
  }

  sendTo(role: Role, now: number): void {
    role.player?.push(MsgId.S2C_1150, this.describe(now));
  }

  private get squads(): readonly Squad[] {
    return SIDES.flatMap((side) => this.sides[side]);
  }

  private get squadsWithPlayers(): readonly (Squad & { player: Role })[] {
    return this.squads.filter(
      (squad): squad is Squad & { player: Role } => !!squad.player && !this.leavers.has(squad.player),
    );
  }

  has = (role: Role): boolean => !this.isOver && this.squadsWithPlayers.some(({ player }) => player === role);

  describe(now: number) {
    const listOf = (side: Side) =>
      this.sides[side].flatMap(({ members }) => members.map(({ role }) => describeRole(role)));
    return {
      roomId: this.id,
      closeTime: Math.max(0, this.end - now),
      readyPlayers: this.readyBy(now),
      redlist: listOf(RED),
      bluelist: listOf(BLUE),
    };
  }

  readyBy = (now: number): string[] => [...this.readyAt].filter(([, time]) => time <= now).map(([id]) => id);

  /** Marks the player and the player's partners as ready. */
  confirm(role: Role, now: number): void {
    const squad = this.squadsWithPlayers.find(({ player }) => player === role)!;
    for (const { role: one } of squad.members) this.readyAt.set(one.id, now);
  }

  /** Removes a player who doesn't take part. A simulated fighter replaces the player. */
  withdraw(role: Role, now: number): void {
    this.confirm(role, now);
    this.leavers.add(role);
  }

  startNow(): void {
    for (const { role } of this.squads.flatMap(({ members }) => members)) this.readyAt.set(role.id, 0);
    this.end = 0;
  }

  /** Runs one step, and returns whether the ready check goes on. */
  update(now: number): boolean {
    const ready = this.readyBy(now);
    if (ready.length !== this.lastReadyCount) {
      this.lastReadyCount = ready.length;
      for (const { player: role } of this.squadsWithPlayers) role.player?.push(MsgId.S2C_1151, { strs: ready });
    }
    const isComplete = this.squads.every(({ members }) => members.every(({ role }) => ready.includes(role.id)));
    if (now < this.end && !isComplete) return true;
    this.isOver = true;
    this.startBattle(ready);
    return false;
  }

  /** Begins the battle. Players who weren't ready are replaced by copies of their characters. */
  private startBattle(ready: readonly string[]): void {
    const isThere = this.squadsWithPlayers.filter(({ player }) => ready.includes(player.id) && !isElsewhere(player));
    for (const { player: role } of this.squadsWithPlayers)
      tellLeaveReason(
        role,
        isThere.some(({ player }) => player === role) ? LEAVE_REASON.goesIn : LEAVE_REASON.wasNotReady,
      );
    if (!isThere.length) return;
    const replace = (squad: Squad): Squad =>
      isThere.some((one) => one === squad) ? squad : { members: squad.members };
    const sides = { [RED]: this.sides[RED].map(replace), [BLUE]: this.sides[BLUE].map(replace) };
    battles.add(new Battle(sides, finishForPlayer));
  }
}

export let readyChecks: ReadyCheck[] = [];

worldUpdates.add('valley', (now) => {
  readyChecks = readyChecks.filter((call) => call.update(now));
  for (const battle of battles) if (!battle.update(now)) battles.delete(battle);
});

on(MsgId.C2S_1151, ({ role }) => {
  const call = readyChecks.find((one) => one.has(role)) ?? refuse(TOO_LATE);
  const now = Date.now();
  call.confirm(role, now);
  return { strs: call.readyBy(now) };
});

// Sends the ready check again to players whose connection is back.
characterEvents.becomesReady.add('valley', (role) =>
  readyChecks.find((call) => call.has(role))?.sendTo(role, Date.now()),
);
