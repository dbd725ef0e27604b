/*
 * Announces features to a character before they unlock and gives one gift for each afterwards. The
 * state per role is two sets of ids, claimed and early; which gifts are ready is worked out anew
 * from these sets and the level at each use. Ticks compare the ready gifts with those of the call
 * before and push the new ones, while the message handlers list all statuses or claim a gift.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { functions } from '../../tables/unlocking.ts';
import { award } from '../characters/awards.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addWorldCommand } from '../world/gm-commands.ts';

const GIFT_LOCKED = 1;
const GIFT_READY = 2;
const GIFT_CLAIMED = 3;
const NOT_READY = addReason(10170, 'This gift waits until the function is open.');

const announcedFeatures = functions.filter(({ isForetell }) => isForetell);

/**
 * Features that are announced before they unlock. Each brings a gift, which the character can claim when the feature
 * unlocks.
 */
class Foretellings {
  private readonly claimed = new Set<string>();
  /** Features that a GM command has unlocked early. */
  private readonly early = new Set<string>();
  /**
   * Starts with the gifts that are ready when the object is made, so live does not announce those.
   */
  private readyBefore: ReadonlySet<string>;

  constructor(private readonly role: Role) {
    this.readyBefore = this.readyGifts;
  }

  private get readyGifts(): Set<string> {
    const { lv } = this.role.record;
    // With openPars[0] at 8, level 7 leaves the feature locked and level 8 unlocks it; an id in
    // early needs no level.
    const unlocked = announcedFeatures.filter(({ id, openPars }) => this.early.has(id) || lv >= openPars[0]!);
    return new Set(unlocked.map(({ id }) => id).filter((id) => !this.claimed.has(id)));
  }

  describe() {
    const { readyGifts: ready } = this;
    const statusOf = (id: string) => (ready.has(id) ? GIFT_READY : this.claimed.has(id) ? GIFT_CLAIMED : GIFT_LOCKED);
    return { robotTask: announcedFeatures.map(({ id }) => ({ id, status: statusOf(id) })) };
  }

  /** Tells the player of each feature that has unlocked since the last call. */
  live(): void {
    const { readyGifts: ready, readyBefore: told } = this;
    // This is replaced even when no player is connected, so such an unlock is not pushed later,
    // though describe still shows it.
    this.readyBefore = ready;
    for (const id of ready) if (!told.has(id)) this.role.player?.push(MsgId.S2C_1053, { id, status: GIFT_READY });
  }

  claim(player: Player, id: string): void {
    // Unknown, locked and already claimed ids all end here, so the lookup of the row below cannot
    // fail.
    if (!this.readyGifts.has(id)) refuse(NOT_READY);
    this.claimed.add(id);
    award(player, announcedFeatures.find((row) => row.id === id)!.foretellReward.slice(0, 1));
    // When all gifts are claimed, the button for them is gone after the next login.
    const yuGaoIsOpen = this.claimed.size < announcedFeatures.length ? 1 : 0;
    this.role.extension = { ...this.role.extension, yuGaoIsOpen };
  }

  unlockEarly(id: string): void {
    this.early.add(id);
  }
}

const foretellingsOf = oneForEach((role: Role) => new Foretellings(role));
characterEvents.ticks.add('coming functions', (role) => foretellingsOf(role).live());

on(MsgId.C2S_1051, ({ role }) => foretellingsOf(role).describe());

on(MsgId.C2S_1052, (player, { str }) => {
  foretellingsOf(player.role).claim(player, str);
  return { str };
});

addWorldCommand(
  'foretell',
  'Coming function',
  'Its id, such as "so_arena": its gift can be claimed',
  ({ role }, [id = '']) => {
    foretellingsOf(role).unlockEarly(id);
  },
);
