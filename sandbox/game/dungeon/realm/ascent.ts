import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import type { Character } from '../../world/beings/characters.ts';
import { DeathWatcher } from '../runs/death-watcher.ts';
import { runEvents } from '../runs/events.ts';
import type { Run } from '../runs/run.ts';
import { type Clear, clears } from './clears.ts';
import { currentEarnings, payCoins } from './coins.ts';
import { type Progress, progressOf, recordClearFor } from './progress.ts';

/** Seconds that the team loses for each death. */
const SECONDS_PER_DEATH = 10;

/** Additional rules for a run in the realm: deaths cost time, and a cleared floor is recorded and rewarded. */
class Ascent {
  /** Number of deaths of each member. */
  private readonly deaths = new Map<Character, number>();
  private readonly falls = new DeathWatcher();
  /**
   * Progress of each player when the run began: the result counts for that season, even if another season has begun.
   */
  private readonly progressAtStart: ReadonlyMap<Role, Progress>;
  private readonly coinsAtStart = currentEarnings();

  constructor(private readonly run: Run) {
    this.progressAtStart = new Map(run.party.players.map((role) => [role, progressOf(role)]));
  }

  live(now: number): void {
    const { run, deaths } = this;
    const fresh = this.falls.newDeaths(run.members);
    if (!fresh.length) return;
    for (const member of fresh) deaths.set(member, 1 + (deaths.get(member) ?? 0));
    const lost = SECONDS_PER_DEATH * fresh.length;
    run.end -= lost * 1000;
    run.sendBosses(now, lost);
  }

  /** Records and rewards the floor, when all bosses are dead. */
  finish(now: number): void {
    const { run, deaths } = this;
    const { mapId, floor = 1, isChallenge = false } = run.party;
    const party = run.members.map(({ role }) => role).filter((role) => run.has(role));
    const clear: Clear = { mapId, floor, isChallenge, time: run.time, party };
    const report = {
      ceng: floor,
      time: run.time,
      mapId,
      isChallenge: Number(isChallenge),
      deathCount: [...deaths.values()].reduce((sum, count) => sum + count, 0),
      playerInfo: run.members.map((member) => ({ ...member.describe(now), reliveTime: deaths.get(member) ?? 0 })),
    };
    for (const role of run.inside) {
      recordClearFor(role, this.progressAtStart.get(role) ?? progressOf(role), clear);
      payCoins(role, clear, this.coinsAtStart);
      role.player?.push(MsgId.S2C_800, report);
    }
    // The result doesn't count for the ranking if the rewards of the run's week have already been given.
    if (this.coinsAtStart === currentEarnings()) clears.tell(clear);
  }
}

const ascentOf = oneForEach((run: Run) => new Ascent(run));

runEvents.begins.add('realm', (run) => {
  if (run.place.isRealm) ascentOf(run);
});
runEvents.ticks.add('realm', (run, now) => {
  if (run.place.isRealm && !run.isOver) ascentOf(run).live(now);
});
runEvents.ends.add('realm', (run, isDone) => {
  if (run.place.isRealm && isDone) ascentOf(run).finish(Date.now());
});
