import type { Role } from '../characters/role.ts';
import { addWorldCommand } from '../world/gm-commands.ts';

/** Adds a GM command that gives a character what players have to earn, mostly by an id and a level. */
export function addGrowthOrder(
  cmd: string,
  name: string,
  desc: string,
  grow: (role: Role, id: string, level: number) => void,
): void {
  addWorldCommand(cmd, name, desc, ({ role }, [id = '', level = 1]) => grow(role, id, Number(level) || 1));
}
