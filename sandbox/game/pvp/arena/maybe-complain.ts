/*
 * Sends the winner of a fight a private message from the simulated player who lost, with a random
 * text that suits the loser's temper.
 */
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { defeatWhispers } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom } from '../../items/random.ts';
import { simulatedPlayerOf } from '../../social/simulated-players.ts';
import { nameOf, typeMessage } from '../../social/talk/play-scene.ts';
import type { Contestant } from './contestant.ts';

const MESSAGE_CHANCE = 0.3;

/** Lets a defeated simulated player complain to the winner in the chat, now and then. */
export function maybeComplain({ id }: Pick<Contestant, 'id'>, winner: Role): void {
  const person = simulatedPlayerOf(id);
  // Ids without a simulated player end here, so callers can pass any contestant's id. A draw of
  // 0.2 goes on to the message, a draw of 0.5 doesn't.
  if (!person || !winner.player || Math.random() > MESSAGE_CHANCE) return;
  const cue = { channel: CHANNEL_TAG.PRIVATE, target: winner, words: { name: nameOf(winner) } };
  void typeMessage(person, pickRandom(defeatWhispers[person.temper]), cue);
}
