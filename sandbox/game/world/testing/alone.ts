import { afterAll } from 'vitest';
import type { Role } from '../../characters/role.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, openWorld } from './guest.ts';

/** Starts the world for a test file, with one player in the game. */
export async function playAlone(account: string): Promise<{ guest: Guest; role: Role }> {
  afterAll(await openWorld());
  const guest = await Guest.enter(account, ENTRY);
  return { guest, role: [...players].at(-1)!.role };
}
