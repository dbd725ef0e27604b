import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { endBuff, giveBuff } from '../../combat/buffs.ts';
import { Falls } from '../../dungeon/runs/falls.ts';
import { runMoments } from '../../dungeon/runs/moments.ts';
import type { Run } from '../../dungeon/runs/run.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { on } from '../../server/handlers.ts';
import type { Character } from '../../world/beings/characters.ts';

/** Whoever falls comes back stronger. */
const COURAGE = 'tbjdbybuff';

/** What it means to fall in a raid. */
class Deaths {
  private readonly falls = new Falls();
  private readonly counts = new Map<Role, number>();
  private readonly brave = new Set<Character>();

  constructor(private readonly run: Run) {}

  of(role: Role): number {
    return this.counts.get(role) ?? 0;
  }

  set(role: Role, count: number): void {
    this.counts.set(role, count);
    this.tell(role);
  }

  tell(role: Role): void {
    role.player?.push(MsgId.S2C_336, { it: this.of(role) });
  }

  /** Whoever has left by now falls elsewhere. */
  live(): void {
    const { run } = this;
    for (const one of this.falls.among(run.members.filter(({ role }) => run.has(role)))) {
      if (run.isOver) continue;
      this.set(one.role, this.of(one.role) + 1);
      giveBuff(one, COURAGE);
      this.brave.add(one);
    }
    for (const one of this.brave) if (run.isAway(one.role)) this.calm(one);
  }

  calmAll(): void {
    for (const one of this.brave) this.calm(one);
  }

  private calm(one: Character): void {
    this.brave.delete(one);
    endBuff(one, COURAGE);
  }
}

export const deathsIn = oneForEach((run: Run) => new Deaths(run));

runMoments.lives.add('deaths', (run) => {
  if (run.place.raid) deathsIn(run).live();
});
runMoments.bossFalls.add('deaths', (run) => deathsIn(run).calmAll());
runMoments.closes.add('deaths', (run) => deathsIn(run).calmAll());

on(MsgId.C2S_336, ({ role }) => {
  const run = runOf(role);
  return { it: run ? deathsIn(run).of(role) : 0 };
});

/** After a lost connection. */
moments.isReady.add('deaths', (role) => {
  const run = runOf(role);
  if (run?.place.raid) deathsIn(run).tell(role);
});
