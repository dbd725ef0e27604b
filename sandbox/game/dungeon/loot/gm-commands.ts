/*
 * Registers a command that shares out loot without a fight. Its first word picks the mode, and the
 * boss is the one in the last room of a heroic dungeon near the character's level. Four different
 * simulated members join, then everything goes to `distribute`.
 */
import type { Requests } from '../../../../src/net/message-proto.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import type { Role } from '../../characters/role.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { findStranger } from '../rooms/find-stranger.ts';
import type { Member } from '../rooms/room.ts';
import { distribute } from './loot.ts';
import { modes } from './modes.ts';

const STRANGER_COUNT = 4;

/** Returns the last heroic dungeon that is unlocked for a character. */
function placeFor({ record }: Role) {
  const heroic = [...allDungeons.values()]
    .filter(({ isHeroic, raid }) => isHeroic && !raid)
    .sort((a, b) => a.lv - b.lv);
  // With dungeons at levels 20, 30 and 40, a character at 35 gets the one at 30; a character at 10
  // is below all and gets the one at 20.
  return heroic.findLast(({ lv }) => lv <= record.lv) ?? heroic[0]!;
}

const isMode = (word: string): word is keyof typeof modes => word in modes;
const desc = `What a boss has left, for you and four strangers: ${Object.keys(modes).join(', ')}`;

addWorldCommand('loot', 'Loot', desc, ({ role }, [mode = '']) => {
  if (!isMode(mode)) return;
  const { id: mapId, lv, rooms } = placeFor(role);
  const terms = { mapId } as Requests[302];
  const members: Member[] = [];
  // Counts accepted members, not tries: a stranger who is already in the list is dropped and
  // another one is looked up.
  while (members.length < STRANGER_COUNT) {
    const stranger = findStranger({ terms, members });
    if (!members.some((member) => member.role === stranger.role)) members.push(stranger);
  }
  const strangers = members.map((member) => member.role);
  distribute(mode, { id: rooms.at(-1)!.boss!, lv }, { players: [role], strangers }, Date.now());
});
