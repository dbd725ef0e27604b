import type { EventType } from '../../core/events/event-type';
import { Registry } from '../../core/registry';
import type { DialogName } from '../dialogs/dialog-name';
import type { IconName } from '../kit/icon-names';
import type { RedPoint } from '../red-dots/red-point-id';

/** A button at the right edge. It shows while its function is unlocked, `isShown` holds and its dialog is registered. */
export interface MainButton {
  /** Its place among the others, in steps of ten, so that some fit between. */
  order: number;
  icon: IconName;
  text: string;
  /** What a tap opens. */
  dialog?: DialogName;
  /** What a tap does in place of that. */
  onTap?: () => void;
  /** The function that must be unlocked: an id that begins with "so_". Without a dialog, a tap runs its command. */
  system?: string;
  isShown?: () => boolean | Promise<boolean>;
  /** After these events `isShown` is asked again. */
  asks?: readonly EventType[];
  dots?: readonly RedPoint[] | (() => boolean);
  /** When the offer ends, in milliseconds of the server's clock: the time that is left stands below it. */
  endsAt?: () => number | undefined;
  /** Stays on instance maps. */
  inDungeons?: boolean;
}

/** By their names. A feature adds its own, and no feature changes the main screen itself. */
export const mainButtons = new Registry<string, MainButton>();
