import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';

/** Number of times that a character has cleared each dungeon. The dungeon that was cleared last is at the end. */
export const victoriesOf = oneForEach((_role: Role) => new Map<string, number>());

export function countVictory(role: Role, { id }: Dungeon): void {
  const victories = victoriesOf(role);
  const count = victories.get(id) ?? 0;
  victories.delete(id);
  victories.set(id, count + 1);
  characterEvents.performsAction.tell(role, `finished ${id}`);
  characterEvents.performsAction.tell(role, `finished kind ${id.slice(0, 2)}`);
}

on(MsgId.C2S_341, ({ role }, { str }) => ({ it: victoriesOf(role).get(str) ?? 0 }));
