import { Registry } from '../../core/registry';
import type { Body } from '../../net/bodies';
import type { MsgId } from '../../net/message-proto';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import type { Entrant } from './entrants';

/** Where others come in when one fight is over. */
export interface Rounds {
  /** From 1 on. */
  number: () => number;
  /** How the one that is shown has ended, in a word. */
  verdict: () => string;
  /** Goes on to the next one, if there is any. */
  next: () => { sides: readonly [Entrant, Entrant]; log: Body<'CombatLogList'> } | undefined;
}

/** What is different from one kind of fight to the next. */
export interface FightKind {
  /** Both sides come in, and then it is seen in the ring. */
  dialogs: { countDown: DialogName; ring: DialogName };
  asks: {
    log: typeof MsgId.C2S_637 | typeof MsgId.C2S_967 | typeof MsgId.C2S_1113;
    result: typeof MsgId.C2S_638 | typeof MsgId.C2S_968 | typeof MsgId.C2S_1110;
  };
  /** The fight that may be watched once more; "" is the one that has just been fought. */
  replay: () => string;
  /** The player only wants to know how it ends. */
  isQuick: () => boolean;
  rounds?: Rounds;
}

/** By `arenaType` of the player's record. */
export const fightKinds = new Registry<number, FightKind>();
