import { SignedUp } from '../arena-state';
import type { Arena } from '../arenas';
import { arenaLevel, canFormTeam } from '../team';

/** What the player can do: sign up his character, look at him in the ring, or read why he can't. */
export type Offer = { can: 'signUp' | 'see' } | { hint: string; details?: string };

const elsewhere = {
  [SignedUp.local]: 'Character registered for Local Arena',
  [SignedUp.cross]: 'Character registered for Cross-Server Arena',
};

/** `count`: how many of his characters have signed up here. */
export function offerFor(arena: Arena, count: number): Offer {
  const where = arena.state().baomingType;
  if (where === arena.type) return { can: 'see' };
  if (where in elsewhere) return { hint: elsewhere[where as keyof typeof elsewhere] };
  if (count >= arena.team) return { hint: 'Sign up limit reached' };
  // A single character would be shut out of both arenas for the week.
  if (arena.team === 1 || canFormTeam()) return { can: 'signUp' };
  return {
    hint: 'You need three characters',
    details: `Each team member needs Lv ${arenaLevel()} and can't be in 1v1.`,
  };
}
