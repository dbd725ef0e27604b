import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

const HUNT = 'TM100002';
/** So begins what he hears of his first skill, whatever he is. */
const SKILL = 'This skill';

/** Touches what the hand points at. */
async function follow(game: Game, words: string, target: string): Promise<void> {
  await game.see(words);
  await game.tap(target);
  await game.gone(words);
}

road('a newcomer follows the hand through his first steps, and it never comes back', async (game) => {
  await game.open('/?account=first-steps&open');
  await follow(game, "Tap here whenever you don't know what to do.", 'mainNode');
  await follow(game, 'Tap it to hear more.', 'A Place at the Fire');
  await follow(game, 'Then accept the quest.', 'btnjiequ');
  await game.tap('Complete');
  await game.tap('Accept');
  await follow(game, SKILL, 'skill0');

  await game.page.reload();
  const { count } = await game.until(({ quests }) => quests.inHand[HUNT]);
  await game.tap('mainNode');
  await game.until(({ quests }) => quests.inHand[HUNT]!.count[0]! > count[0]!);
  assert.ok(!(await game.texts()).some((text) => text.startsWith(SKILL)));
});
