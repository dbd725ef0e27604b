import { randomUUID } from 'node:crypto';
import type { Role } from '../characters/role.ts';
import { veterans } from '../characters/veterans.ts';
import type { Player } from '../server/player.ts';

export interface Account {
  readonly id: string;
  /** By server, the newest first. */
  readonly roles: Map<string, Role[]>;
  /** Where it plays. */
  serverId: string;
  /** When its owner asked to have it deleted. */
  deletedAt?: number;
  /** Its last connection. */
  player?: Player;
}

export const accounts = new Map<string, Account>();
/** By their tokens, which end at a certain time. */
const owners = new Map<string, { account: Account; end: number }>();
const TOKEN_LIFE = 12 * 3_600_000;

/** Lets the account into the game servers. */
export function issueToken(accountId: string): string {
  const account = accounts.get(accountId) ?? { id: accountId, roles: new Map(), serverId: '' };
  accounts.set(accountId, account);
  const token = randomUUID();
  owners.set(token, { account, end: Date.now() + TOKEN_LIFE });
  return token;
}

/** Its account is played somewhere else now. */
export function endToken(token: string): void {
  const owner = owners.get(token);
  if (owner) owner.end = 0;
}

export const isEnded = (token: string): boolean => owners.get(token)?.end === 0;

/** Nothing when the token was issued to somebody else, too long ago, or never. */
export function findAccount(accountId: string, token: string): Account | undefined {
  const owner = owners.get(token);
  return owner?.account.id === accountId && Date.now() < owner.end ? owner.account : undefined;
}

/** The account's characters on the server where it plays. */
export function rolesOf({ id, roles, serverId }: Account): Role[] {
  const known = roles.get(serverId) ?? veterans[id]?.(serverId) ?? [];
  roles.set(serverId, known);
  return known;
}
