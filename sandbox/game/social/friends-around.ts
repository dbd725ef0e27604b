import { MsgId } from '../../../src/net/message-proto.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { contactsOf } from './contacts.ts';
import { acceptRequest, FRIEND, hasRoom } from './friends.ts';
import { describeContact, findCharacter, isOnline, simulatedPlayerOf } from './simulated-players.ts';

const CHECK_INTERVAL_MS = 1000;
/** Milliseconds after which a friend counts as offline. Before that, the friend may only have reloaded the page. */
const OFFLINE_AFTER_MS = 4000;

/** Tells a player which friends have come online or left, and lets simulated players answer friend requests. */
class FriendWatcher {
  private lookedAt = 0;
  private readonly offlineSince = new Map<string, number>();

  constructor(private readonly role: Role) {}

  update(now: number): void {
    if (Math.abs(now - this.lookedAt) < CHECK_INTERVAL_MS) return;
    this.lookedAt = now;
    const { friends, requestedUntil: asked } = contactsOf(this.role);
    for (const id of friends) this.checkFriend(id, now);
    for (const [id, at] of asked) if (now >= at) this.answerRequest(id);
  }

  private checkFriend(id: string, now: number): void {
    const friend = simulatedPlayerOf(id) ?? findCharacter(id);
    const { friends, onlineStates: seen } = contactsOf(this.role);
    // The friend's character was deleted.
    if (!friend) {
      friends.delete(id);
      this.role.player?.push(MsgId.S2C_374, { intValue: FRIEND, strValue: id });
      return;
    }
    const isHere = isOnline(friend);
    if (isHere) this.offlineSince.delete(id);
    else if (!this.offlineSince.has(id)) this.offlineSince.set(id, now);
    if (seen.get(id) === isHere || (!isHere && now - this.offlineSince.get(id)! < OFFLINE_AFTER_MS)) return;
    seen.set(id, isHere);
    this.role.player?.push(MsgId.S2C_380, { intValue: FRIEND, strValue: id, intValue2: Number(isHere) });
  }

  /** Lets a simulated player accept a friend request, as soon as the simulated player is online. */
  private answerRequest(id: string): void {
    if (!isOnline({ id })) return;
    const other = findCharacter(id)!;
    const { requestedUntil: asked } = contactsOf(this.role);
    asked.delete(id);
    if (contactsOf(other).applicants.has(this.role.id) && hasRoom(this.role)) acceptRequest(other, this.role);
  }
}

const lookoutOf = oneForEach((role: Role) => new FriendWatcher(role));
characterEvents.ticks.add('friends', (role, now) => lookoutOf(role).update(now));

/** Sends open friend requests again, because the client doesn't keep them. */
characterEvents.becomesReady.add('friends', (role) => {
  for (const id of contactsOf(role).applicants) {
    const applicant = findCharacter(id);
    if (applicant) role.player?.push(MsgId.S2C_372, describeContact(applicant));
  }
});
