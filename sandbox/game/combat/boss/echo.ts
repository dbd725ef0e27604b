import type { Monster } from '../../world/beings/monsters.ts';
import type { Spell } from '../temper.ts';

/** Where there are echoes, what has run its course begins once more: with its warning it lands two seconds later. */
export function echoing({ region }: Monster, cast: (now: number) => Spell | undefined, now: number): Spell | undefined {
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
