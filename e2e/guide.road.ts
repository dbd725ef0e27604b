/*
 * Leads a fresh account from hint to hint, then reloads the page and plays on to show that the
 * skill hint stays away. `followHint` waits for a hint to vanish before the next one is looked
 * for, so a tap that leaves its hint standing stops the run.
 */
import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

const HUNT_QUEST = 'TM100002';
/** Beginning of the guide's text about the first skill, for all classes. */
const SKILL_HINT = 'This skill';

/** Taps what the guide's hand points at. */
async function followHint(game: Game, words: string, target: string): Promise<void> {
  await game.see(words);
  await game.tap(target);
  await game.gone(words);
}

road('a new player follows the guide through his first steps, and never sees them again', async (game) => {
  await game.open('/?account=first-steps&open');
  await followHint(game, "Tap here whenever you don't know what to do.", 'mainNode');
  await followHint(game, 'Tap it to hear more.', 'A Place at the Fire');
  await followHint(game, 'Then accept the quest.', 'btnjiequ');
  await game.tap('Complete');
  await game.tap('Accept');
  await followHint(game, SKILL_HINT, 'skill0');

  await game.page.reload();
  const { count } = await game.until(({ quests }) => quests.inHand[HUNT_QUEST]);
  await game.tap('mainNode');
  // Waits for the hunt to move on from the count read after the reload, for example from 2 to 3.
  // The check below then covers resumed play and not just a page that has barely loaded.
  await game.until(({ quests }) => quests.inHand[HUNT_QUEST]!.count[0]! > count[0]!);
  assert.ok(!(await game.texts()).some((text) => text.startsWith(SKILL_HINT)));
});
