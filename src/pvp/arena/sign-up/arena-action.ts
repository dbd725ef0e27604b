import { SignUpArena } from '../arena-state';
import type { Arena } from '../arenas';
import { canFormTeam, countTeamCandidates, minArenaLevel } from '../team';

/**
 * Action that the player has in an arena: sign up his character, or see him in the ring. Otherwise a hint says why he
 * has none. `lack` and `details`: the account has too few characters for a team.
 */
export type ArenaAction = { can: 'signUp' | 'see' } | { hint: string } | { lack: string; details: string };

const signedUpElsewhere = {
  [SignUpArena.local]: 'Character registered for Local Arena',
  [SignUpArena.cross]: 'Character registered for Cross-Server Arena',
};

/** Action that the player has in an arena. `count`: number of his characters that have signed up there. */
export function arenaActionFor(arena: Arena, count: number): ArenaAction {
  const where = arena.state().baomingType;
  if (where === arena.type) return { can: 'see' };
  if (where in signedUpElsewhere) return { hint: signedUpElsewhere[where as keyof typeof signedUpElsewhere] };
  if (count >= arena.team) return { hint: 'Sign up limit reached' };
  // Offers the team arena only to complete teams: a single character would be locked out of both arenas for the week.
  if (arena.team === 1 || canFormTeam()) return { can: 'signUp' };
  return {
    lack: `A team needs ${arena.team} characters: you have ${countTeamCandidates()}.`,
    details: `Each needs Lv ${minArenaLevel()} and can't be in 1v1.`,
  };
}
