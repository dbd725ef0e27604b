import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import type { Character } from '../../world/beings/characters.ts';
import { Falls } from '../runs/falls.ts';
import { runMoments } from '../runs/moments.ts';
import type { Run } from '../runs/run.ts';
import { type Clear, clears } from './clears.ts';
import { earningsNow, payCoins } from './coins.ts';
import { noteClear, type Progress, progressOf } from './progress.ts';

/** Seconds that a death takes off the clock. */
const PENALTY = 10;

/** What is different while a party is in the realm. */
class Ascent {
  /** How often each one has fallen. */
  private readonly deaths = new Map<Character, number>();
  private readonly falls = new Falls();
  /** It counts for the season and the week in which they have set out. */
  private readonly books: ReadonlyMap<Role, Progress>;
  private readonly earnings = earningsNow();

  constructor(private readonly run: Run) {
    this.books = new Map(run.party.players.map((role) => [role, progressOf(role)]));
  }

  live(now: number): void {
    const { run, deaths } = this;
    const fresh = this.falls.among(run.members);
    if (!fresh.length) return;
    for (const member of fresh) deaths.set(member, 1 + (deaths.get(member) ?? 0));
    const lost = PENALTY * fresh.length;
    run.end -= lost * 1000;
    run.tellBosses(now, lost);
  }

  /** All bosses of the floor have fallen. */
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
      noteClear(role, this.books.get(role) ?? progressOf(role), clear);
      payCoins(role, clear, this.earnings);
      role.player?.push(MsgId.S2C_800, report);
    }
    // Its week has been settled without it.
    if (this.earnings === earningsNow()) clears.tell(clear);
  }
}

const ascentOf = oneForEach((run: Run) => new Ascent(run));

runMoments.begins.add('realm', (run) => {
  if (run.place.isRealm) ascentOf(run);
});
runMoments.lives.add('realm', (run, now) => {
  if (run.place.isRealm && !run.isOver) ascentOf(run).live(now);
});
runMoments.ends.add('realm', (run, isDone) => {
  if (run.place.isRealm && isDone) ascentOf(run).finish(Date.now());
});
