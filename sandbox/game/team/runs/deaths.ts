/*
 * Counts the deaths in a raid run and keeps track of who carries the buff for them. On each tick
 * of a raid, new deaths raise the count, which is pushed to the player, and strengthen the
 * character. The fall of a boss or the closing of the run ends the buffs but keeps the counts, so
 * the count can still be asked for afterwards.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { endBuff, giveBuff } from '../../combat/buffs.ts';
import { DeathWatcher } from '../../dungeon/runs/death-watcher.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { on } from '../../server/handlers.ts';
import type { Character } from '../../world/beings/characters.ts';

/** Buff that makes characters stronger after they have died in a raid. */
const REVIVED_BUFF = 'tbjdbybuff';

/** Counts the deaths of each player in a raid, and strengthens characters after a death. */
class RaidDeaths {
  private readonly deathDetector = new DeathWatcher();
  private readonly counts = new Map<Role, number>();
  /**
   * Characters whose buff this run still has to end.
   */
  private readonly strengthened = new Set<Character>();

  constructor(private readonly run: Run) {}

  countOf(role: Role): number {
    return this.counts.get(role) ?? 0;
  }

  setCount(role: Role, count: number): void {
    this.counts.set(role, count);
    this.sendCount(role);
  }

  sendCount(role: Role): void {
    // Without a connected player the push is skipped, but the count is already stored and is sent
    // when the character becomes ready again.
    role.player?.push(MsgId.S2C_336, { it: this.countOf(role) });
  }

  /** Counts new deaths. Characters who have left the raid are ignored. */
  update(): void {
    const { run } = this;
    for (const one of this.deathDetector.newDeaths(run.members.filter(({ role }) => run.has(role)))) {
      if (run.isOver) continue;
      this.setCount(one.role, this.countOf(one.role) + 1);
      giveBuff(one, REVIVED_BUFF);
      this.strengthened.add(one);
    }
    // Checked on each update, because leaving causes no death that would lead here. Deleting from
    // a Set while looping over it skips no other entry.
    for (const one of this.strengthened) if (run.isAway(one.role)) this.endBuffOf(one);
  }

  endAllBuffs(): void {
    for (const one of this.strengthened) this.endBuffOf(one);
  }

  private endBuffOf(one: Character): void {
    this.strengthened.delete(one);
    endBuff(one, REVIVED_BUFF);
  }
}

export const deathsIn = oneForEach((run: Run) => new RaidDeaths(run));

runEvents.ticks.add('deaths', (run) => {
  if (run.place.raid) deathsIn(run).update();
});
// Needs no check for a raid: in other runs update() is not called, so there is nobody to end a
// buff for.
runEvents.bossFalls.add('deaths', (run) => deathsIn(run).endAllBuffs());
runEvents.closes.add('deaths', (run) => deathsIn(run).endAllBuffs());

on(MsgId.C2S_336, ({ role }) => {
  const run = runOf(role);
  return { it: run ? deathsIn(run).countOf(role) : 0 };
});

/** Sends the number of deaths again after a lost connection. */
characterEvents.becomesReady.add('deaths', (role) => {
  const run = runOf(role);
  if (run?.place.raid) deathsIn(run).sendCount(role);
});
