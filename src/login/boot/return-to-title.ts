import { GameUtils } from '../../core/game-utils';
import { Alert } from './alert';

let returnReason = '';

/** Returns to the title screen, which shows the reason. */
export function returnToTitle(why: string): void {
  returnReason = why;
  GameUtils.gameRelogin();
}

/**
 * Message on the title screen that says why the player was sent back. Somebody else may have logged in with his
 * account.
 */
export class ReturnReasonAlert extends Alert {
  onLoad(): void {
    if (returnReason) this.show(returnReason);
    returnReason = '';
  }
}
