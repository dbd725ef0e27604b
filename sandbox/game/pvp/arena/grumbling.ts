/*
 * Sends a private chat line from the loser of a fight to the winner, picked at random from the
 * lines for the loser's temper.
 */
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { grumbles } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { pick } from '../../items/luck.ts';
import { personOf } from '../../social/people.ts';
import { nameOf, type } from '../../social/talk/stage.ts';
import type { Contestant } from './contestant.ts';

const CHANCE = 0.3;

/** Whoever has lost may have something to say about it. */
export function grumble({ id }: Pick<Contestant, 'id'>, winner: Role): void {
  const person = personOf(id);
  // Nothing is said if the id belongs to no such person or the winner has no `player`. Otherwise
  // about 30% of the calls get past this line.
  if (!person || !winner.player || Math.random() > CHANCE) return;
  const cue = { channel: CHANNEL_TAG.PRIVATE, target: winner, words: { name: nameOf(winner) } };
  void type(person, pick(grumbles[person.temper]), cue);
}
