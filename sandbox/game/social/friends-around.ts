import { MsgId } from '../../../src/net/message-proto.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { accept, FRIEND, hasRoom } from './friends.ts';
import { describePerson, isOnline, personOf, somebody } from './people.ts';
import { tiesOf } from './ties.ts';

const SECOND = 1000;
/** Milliseconds after which somebody isn't about to come back. */
const PATIENCE = 4000;

/** Tells a character who of his friends has come or gone, and what became of his requests. */
class Lookout {
  private lookedAt = 0;
  private readonly missedSince = new Map<string, number>();

  constructor(private readonly role: Role) {}

  live(now: number): void {
    if (Math.abs(now - this.lookedAt) < SECOND) return;
    this.lookedAt = now;
    const { friends, asked } = tiesOf(this.role);
    for (const id of friends) this.lookFor(id, now);
    for (const [id, at] of asked) if (now >= at) this.hearFrom(id);
  }

  private lookFor(id: string, now: number): void {
    const friend = personOf(id) ?? somebody(id);
    const { friends, seen } = tiesOf(this.role);
    // His character has been deleted.
    if (!friend) {
      friends.delete(id);
      this.role.player?.push(MsgId.S2C_374, { intValue: FRIEND, strValue: id });
      return;
    }
    const isHere = isOnline(friend);
    if (isHere) this.missedSince.delete(id);
    else if (!this.missedSince.has(id)) this.missedSince.set(id, now);
    if (seen.get(id) === isHere || (!isHere && now - this.missedSince.get(id)! < PATIENCE)) return;
    seen.set(id, isHere);
    this.role.player?.push(MsgId.S2C_380, { intValue: FRIEND, strValue: id, intValue2: Number(isHere) });
  }

  /** Nobody answers in his sleep. */
  private hearFrom(id: string): void {
    if (!isOnline({ id })) return;
    const other = somebody(id)!;
    const { asked } = tiesOf(this.role);
    asked.delete(id);
    if (tiesOf(other).applicants.has(this.role.id) && hasRoom(this.role)) accept(other, this.role);
  }
}

const lookoutOf = oneForEach((role: Role) => new Lookout(role));
moments.lives.add('friends', (role, now) => lookoutOf(role).live(now));

/** The client keeps no requests from one day to the next. */
moments.isReady.add('friends', (role) => {
  for (const id of tiesOf(role).applicants) {
    const applicant = somebody(id);
    if (applicant) role.player?.push(MsgId.S2C_372, describePerson(applicant));
  }
});
