import { Registry } from '../../core/registry';
import type { MsgId } from '../../net/message-proto';
import type { DialogName } from '../../ui/dialogs/dialog-name';

/** What is different from one kind of fight to the next. */
export interface FightKind {
  /** Both sides come in, and then it is seen in the ring. */
  dialogs: { countDown: DialogName; ring: DialogName };
  asks: {
    log: typeof MsgId.C2S_637 | typeof MsgId.C2S_967;
    result: typeof MsgId.C2S_638 | typeof MsgId.C2S_968;
  };
  /** The fight that may be watched once more; "" is the one that has just been fought. */
  replay: () => string;
  /** The player only wants to know how it ends. */
  isQuick: () => boolean;
}

/** By `arenaType` of the player's record. */
export const fightKinds = new Registry<number, FightKind>();
