/*
 * Pays a character once for each topic of the game guide and answers with the ids of all topics
 * paid so far. A request with an empty id only fetches that list.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { topics } from '../../tables/game-guide.ts';
import { award } from '../characters/awards.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';

const ALREADY_REWARDED = addReason(10461, 'You have had the reward for this one.');

/** Topics of the game guide for which a character has already got the reward. */
const readTopicsOf = oneForEach((_role: Role) => new Set<string>());

on(MsgId.C2S_461, (player, { str }) => {
  const read = readTopicsOf(player.role);
  if (str) {
    // An unknown topic and one already paid both end in this refusal, before anything is recorded.
    const topic = topics.find(({ id }) => id === str && !read.has(id)) ?? refuse(ALREADY_REWARDED);
    read.add(topic.id);
    award(player, topic.awards);
  }
  return { str: [...read].join(',') };
});
