import type { Role } from '../../characters/role.ts';
import type { Account } from '../../login/accounts.ts';
import { Player } from '../../server/player.ts';

const nowhere = { send() {}, terminate() {} };

/** Takes the place of a player who has gone: his character is still played, and earns what others earn. */
export class Absent extends Player {
  constructor(account: Account | undefined, role: Role) {
    super(nowhere);
    this.account = account;
    this.enter(role);
  }

  override answer(): void {}
}
