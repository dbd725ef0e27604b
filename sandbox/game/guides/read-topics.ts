import { MsgId } from '../../../src/net/message-proto.ts';
import { topics } from '../../tables/game-guide.ts';
import { award } from '../characters/awards.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';

const NOTHING_NEW = addReason(10461, 'You have had the reward for this one.');

/** The topics of the game guide for which he has been rewarded. */
const readBy = oneForEach((_role: Role) => new Set<string>());

on(MsgId.C2S_461, (player, { str }) => {
  const read = readBy(player.role);
  if (str) {
    const topic = topics.find(({ id }) => id === str && !read.has(id)) ?? refuse(NOTHING_NEW);
    read.add(topic.id);
    award(player, topic.awards);
  }
  return { str: [...read].join(',') };
});
