import { GameUtils } from '../../core/game-utils';
import { Alert } from './alert';

let reason = '';

/** Goes back to the title, which says why until the player has read it. */
export function goBackBecause(why: string): void {
  reason = why;
  GameUtils.gameRelogin();
}

/** Why he is here again. It may mean that somebody else has his account. */
export class LastWord extends Alert {
  onLoad(): void {
    if (reason) this.show(reason);
    reason = '';
  }
}
