import type { EventKey } from '../../core/events/event-center';
import { Registry } from '../../core/registry';
import type { DialogName } from '../dialogs/dialog-name';
import type { ButtonIcon } from '../kit/edge-button';
import type { RedPoint } from '../red-dots/red-point-id';

type Answer = boolean | undefined;

/** Something calls the player to a button, until then in milliseconds of the server's clock. */
export interface Call {
  about: string;
  /** Tells what comes then: "{0}" is the time that is left. */
  countdown: string;
  until: number;
}

/** The time that is left of an offer. It stands below the button, which is looked at again when it is over. */
interface Countdown {
  /** In milliseconds of the server's clock; without an end there is no time below it. */
  endsAt: () => number | undefined;
  /** How it is written: one of `TimeDisplay`. */
  display: string;
  /** What stands there when no time is left. */
  zero: string;
}

/** A button over the game. It shows while its function is unlocked, `isShown` holds and its dialog is registered. */
export interface MainButton {
  /** Its place among those that call as loudly, in steps of ten, so that some fit between. */
  order: number;
  /** Where it stands: at the right edge of the main screen, or among the events of the town. */
  place?: 'edge' | 'town';
  icon: ButtonIcon;
  /** No wider than the button: eight or nine letters. */
  text: string | (() => string);
  /** What a tap opens. */
  dialog?: DialogName;
  /** What a tap does in place of that. */
  onTap?: () => void;
  /** The function that must be unlocked: an id that begins with "so_". Without a dialog, a tap runs its command. */
  system?: string;
  /** Without an answer it stays as it was. */
  isShown?: () => Answer | Promise<Answer>;
  /** After these events, or messages of the server, `isShown` is asked again. */
  asks?: readonly EventKey[];
  dots?: readonly RedPoint[] | (() => boolean);
  /** The name by which the game remembers that the player has been there: until then it has a dot. */
  firstLook?: string;
  countdown?: Countdown;
  /** A bubble beside it. Another call opens it again, after the player has closed it. */
  call?: () => Call | undefined;
  /** Stays on instance maps. */
  inDungeons?: boolean;
}

/** By their names. A feature adds its own, and no feature changes the main screen itself. */
export const mainButtons = new Registry<string, MainButton>();
