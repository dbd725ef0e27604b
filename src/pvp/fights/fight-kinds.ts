import { Registry } from '../../core/registry';
import type { Body } from '../../net/bodies';
import type { MsgId } from '../../net/message-proto';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import type { Entrant } from './entrants';

/** Rounds of a fight in which several teams of each side fight one after the other. */
export interface Rounds {
  /** Number of the current round, from 1. */
  number: () => number;
  /** Result of the current round as a word. */
  verdict: () => string;
  /** Starts the next round; returns undefined after the last one. */
  next: () => { sides: readonly [Entrant, Entrant]; log: Body<'CombatLogList'> } | undefined;
}

/** Everything in which the kinds of fights differ. */
export interface FightKind {
  /** Dialogs for the countdown and for the fight in the ring. */
  dialogs: { countDown: DialogName; ring: DialogName };
  asks: {
    log: typeof MsgId.C2S_637 | typeof MsgId.C2S_967 | typeof MsgId.C2S_1113;
    result: typeof MsgId.C2S_638 | typeof MsgId.C2S_968 | typeof MsgId.C2S_1110;
  };
  /** Id of the fight to watch again; empty for the one that has just been fought. */
  replay: () => string;
  /** Whether the player skips the fight and only sees its result. */
  isQuick: () => boolean;
  rounds?: Rounds;
}

/** Kinds of fights by `arenaType`. */
export const fightKinds = new Registry<number, FightKind>();
