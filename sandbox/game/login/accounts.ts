import { randomUUID } from 'node:crypto';
import type { Role } from '../characters/role.ts';
import { testAccounts } from '../characters/test-accounts.ts';
import type { Player } from '../server/player.ts';

export interface Account {
  readonly id: string;
  /** Characters of the account by server, the newest first. */
  readonly roles: Map<string, Role[]>;
  /** Id of the server on which the account plays now. */
  serverId: string;
  /** Time at which the player asked for the deletion of the account; undefined: never. */
  deletedAt?: number;
  /** Last connection of the account, which may be closed. */
  player?: Player;
}

export const accounts = new Map<string, Account>();
/** Accounts by their login tokens, with the time at which each token expires; 0: revoked. */
const accountsByToken = new Map<string, { account: Account; end: number }>();
const TOKEN_LIFETIME_MS = 12 * 3_600_000;

/** Returns a new token, with which the account can log in to the game servers. */
export function issueToken(accountId: string): string {
  const account = accounts.get(accountId) ?? { id: accountId, roles: new Map(), serverId: '' };
  accounts.set(accountId, account);
  const token = randomUUID();
  accountsByToken.set(token, { account, end: Date.now() + TOKEN_LIFETIME_MS });
  return token;
}

/** Revokes a token, because the account is played in another window now. */
export function revokeToken(token: string): void {
  const owner = accountsByToken.get(token);
  if (owner) owner.end = 0;
}

export const isRevoked = (token: string): boolean => accountsByToken.get(token)?.end === 0;

/** Returns the account with this id, if the token belongs to the account and hasn't expired. */
export function findAccount(accountId: string, token: string): Account | undefined {
  const owner = accountsByToken.get(token);
  return owner?.account.id === accountId && Date.now() < owner.end ? owner.account : undefined;
}

/** Returns the account's characters on the server where the account plays now. */
export function rolesOf({ id, roles, serverId }: Account): Role[] {
  const known = roles.get(serverId) ?? testAccounts[id]?.(serverId) ?? [];
  roles.set(serverId, known);
  return known;
}
