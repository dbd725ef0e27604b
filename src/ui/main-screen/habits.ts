import { SetManager } from '../../core/set-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';

declare module '../../core/user-config-const' {
  interface Settings {
    /** When the character last went there, in milliseconds of the server's clock. */
    [used: `used_${string}`]: number;
  }
}

/** What nobody has touched for so long gives its place to others. */
const MEMORY = 7 * DAY;

const keyOf = (button: string) => `used_${button}` as const;

/** Which buttons the player uses. */
export const habits = {
  note: (button: string): void => SetManager.setConfig(keyOf(button), SvrTimeUtils.svrCurTime),
  has: (button: string): boolean => SvrTimeUtils.svrCurTime - SetManager.getConfigVal(keyOf(button), 0) < MEMORY,
};
