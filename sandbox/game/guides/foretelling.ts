/*
 * Tells a character of functions that open and pays the gift of each once. A getter derives the
 * open, unclaimed ids from the level and two sets kept per role; live, describe and claim all rely
 * on it, so they agree on what is ready. A claim changes the set, and the next description shows
 * the result.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { functions } from '../../tables/unlocking.ts';
import { award } from '../characters/awards.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addTryout } from '../world/tryouts.ts';

const LOCKED = 1;
const READY = 2;
const CLAIMED = 3;
const NOT_READY = addReason(10170, 'This gift waits until the function is open.');

const announced = functions.filter(({ isForetell }) => isForetell);

/** The functions that a character is told of before they open, and the gifts for whoever has opened them. */
class Foretellings {
  private readonly claimed = new Set<string>();
  /** Those that open before their time. */
  private readonly early = new Set<string>();
  /**
   * Ids that were ready at the last call of live, or at construction if it has not run yet.
   */
  private told: ReadonlySet<string>;

  constructor(private readonly role: Role) {
    this.told = this.ready;
  }

  private get ready(): Set<string> {
    const { lv } = this.role.record;
    const open = announced.filter(({ id, openPars }) => this.early.has(id) || lv >= openPars[0]!);
    return new Set(open.map(({ id }) => id).filter((id) => !this.claimed.has(id)));
  }

  describe() {
    const { ready } = this;
    // An id is never both ready and claimed, because the getter leaves claimed ones out.
    const statusOf = (id: string) => (ready.has(id) ? READY : this.claimed.has(id) ? CLAIMED : LOCKED);
    return { robotTask: announced.map(({ id }) => ({ id, status: statusOf(id) })) };
  }

  /** Tells of each that has opened since. */
  live(): void {
    const { ready, told } = this;
    // If the level falls below openPars[0], the id drops out here, and reaching the level again
    // pushes it a second time.
    this.told = ready;
    for (const id of ready) if (!told.has(id)) this.role.player?.push(MsgId.S2C_1053, { id, status: READY });
  }

  claim(player: Player, id: string): void {
    if (!this.ready.has(id)) refuse(NOT_READY);
    this.claimed.add(id);
    // Just the first entry of the reward list is paid.
    award(player, announced.find((row) => row.id === id)!.foretellReward.slice(0, 1));
    // From the next login on he needs no button for it.
    const yuGaoIsOpen = this.claimed.size < announced.length ? 1 : 0;
    // The spread keeps the other fields of extension. With 11 announced functions, the tenth claim
    // still gives 1 and the eleventh gives 0.
    this.role.extension = { ...this.role.extension, yuGaoIsOpen };
  }

  open(id: string): void {
    this.early.add(id);
  }
}

const foretellingsOf = oneForEach((role: Role) => new Foretellings(role));
moments.lives.add('coming functions', (role) => foretellingsOf(role).live());

on(MsgId.C2S_1051, ({ role }) => foretellingsOf(role).describe());

on(MsgId.C2S_1052, (player, { str }) => {
  foretellingsOf(player.role).claim(player, str);
  return { str };
});

addTryout(
  'foretell',
  'Coming function',
  'Its id, such as "so_arena": its gift can be claimed',
  ({ role }, [id = '']) => {
    // Without an argument the id is empty, and an id that no announced function has changes no
    // status.
    foretellingsOf(role).open(id);
  },
);
