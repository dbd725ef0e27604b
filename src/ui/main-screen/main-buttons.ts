import type { EventKey } from '../../core/events/event-center';
import { Registry } from '../../core/registry';
import type { DialogName } from '../dialogs/dialog-name';
import type { ButtonIcon } from '../kit/edge-button';
import type { RedPoint } from '../red-dots/red-point-id';

type ShownAnswer = boolean | undefined;

/** Bubble beside a button that calls the player there. `until` is in milliseconds of the server's clock. */
export interface ButtonBubble {
  about: string;
  /** Text that tells what happens at the end. "{0}" is replaced by the remaining time. */
  countdown: string;
  until: number;
}

/** Remaining time of an offer, below its button. The button is refreshed when the time is over. */
interface Countdown {
  /** End in milliseconds of the server's clock. `undefined`: no time is shown. */
  endsAt: () => number | undefined;
  /** Format of the time: one of `TimeDisplay`. */
  display: string;
  /** Text that is shown when no time is left. */
  zero: string;
}

/** Button over the game. Visible while its feature is unlocked, `isShown` returns true and its dialog is registered. */
export interface MainButton {
  /** Order among equally urgent buttons, in steps of ten, so that others fit between. */
  order: number;
  /** Where the button stands: at the right edge of the main screen (default), or among the events of the town. */
  place?: 'edge' | 'town';
  icon: ButtonIcon;
  /** Text of eight or nine letters at most, to be no wider than the button. */
  text: string | (() => string);
  /** Dialog that a tap opens. */
  dialog?: DialogName;
  /** Called on a tap, in place of opening a dialog. */
  onTap?: () => void;
  /**
   * Id of the feature that must be unlocked, beginning with "so_". Without a dialog, a tap runs the feature's command.
   */
  system?: string;
  /** Whether the button should be visible. `undefined`: it stays as it was. */
  isShown?: () => ShownAnswer | Promise<ShownAnswer>;
  /** Events and server messages after which `isShown` is called again. */
  asks?: readonly EventKey[];
  dots?: readonly RedPoint[] | (() => boolean);
  /** Key under which the game remembers that the player has opened the button: until then, it has a red dot. */
  firstLook?: string;
  countdown?: Countdown;
  /** Bubble beside the button. A new bubble opens even if the player has closed the previous one. */
  call?: () => ButtonBubble | undefined;
  /** The button is also visible on instance maps. */
  inDungeons?: boolean;
}

/** Buttons of the main screen by name. Features add their own, and never change the main screen itself. */
export const mainButtons = new Registry<string, MainButton>();
