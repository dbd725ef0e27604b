import type { Monster } from '../../world/beings/monsters.ts';
import type { Spell } from '../temper.ts';

/** In dungeons with the rule "echo", repeats a boss's move once, including the warning. */
export function withEcho(
  { region }: Monster,
  cast: (now: number) => Spell | undefined,
  now: number,
): Spell | undefined {
  let spell = cast(now);
  let hasEcho = region.affixes.has('echo');
  return (
    spell &&
    ((at, isBroken) => {
      if (spell?.(at, isBroken)) return true;
      spell = hasEcho && !isBroken ? cast(at) : undefined;
      hasEcho = false;
      return !!spell;
    })
  );
}
