import type { Role } from '../characters/role.ts';
import { addDeed } from '../world/tryouts.ts';

/** What characters can be given of what they would have to earn. Each feature adds its own. */
export const growKinds = new Map<string, (role: Role, id: string, level: number) => void>();

addDeed(
  'grow',
  'Grow',
  'A kind such as "rune"; an id or a number; a level',
  ({ role }, [kind = '', id = '', level = 1]) => growKinds.get(kind)?.(role, id, Number(level) || 1),
);
