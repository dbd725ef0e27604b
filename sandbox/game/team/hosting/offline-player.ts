import type { Role } from '../../characters/role.ts';
import type { Account } from '../../login/accounts.ts';
import { Player } from '../../server/player.ts';

const closedSocket = { send() {}, terminate() {} };

/**
 * Replaces the player of an AFK character after the player has gone offline, so that the character still counts as
 * played.
 */
export class OfflinePlayer extends Player {
  constructor(account: Account | undefined, role: Role) {
    super(closedSocket);
    this.account = account;
    this.enter(role);
  }

  override sendAnswer(): void {}
}
