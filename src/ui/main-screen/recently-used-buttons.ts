import { SetManager } from '../../core/set-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';

declare module '../../core/user-config-const' {
  interface Settings {
    /** When the player last used the button, in milliseconds of the server's clock. */
    [used: `used_${string}`]: number;
  }
}

/** Milliseconds after which a button that wasn't used gives its position to others. */
const RECENT_USE_MS = 7 * DAY;

const settingKeyOf = (button: string) => `used_${button}` as const;

/** Remembers which buttons the player has used in the last days. */
export const recentlyUsedButtons = {
  note: (button: string): void => SetManager.setConfig(settingKeyOf(button), SvrTimeUtils.svrCurTime),
  has: (button: string): boolean =>
    SvrTimeUtils.svrCurTime - SetManager.getConfigVal(settingKeyOf(button), 0) < RECENT_USE_MS,
};
