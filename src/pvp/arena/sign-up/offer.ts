import { SignedUp } from '../arena-state';
import type { Arena } from '../arenas';

/** What the player can do: sign up his character, look at him in the ring, or read why he can't. */
export type Offer = { can: 'signUp' | 'see' } | { hint: string };

const elsewhere = {
  [SignedUp.local]: 'Character registered for Local Arena',
  [SignedUp.cross]: 'Character registered for Cross-Server Arena',
};

/** `count`: how many of his characters have signed up here. */
export function offerFor(arena: Arena, count: number): Offer {
  const where = arena.state().baomingType;
  if (where === arena.type) return { can: 'see' };
  if (where in elsewhere) return { hint: elsewhere[where as keyof typeof elsewhere] };
  return count < arena.team ? { can: 'signUp' } : { hint: 'Sign up limit reached' };
}
