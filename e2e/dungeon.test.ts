import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';

const QUEST = 'TM100015';
const DONE = 2;
/** Seconds until he may need another word. */
const PAUSE = 4;

/**
 * Sends him on until nobody there is left standing. What a boss leaves has to be taken first, and in a fight he needs no
 * word.
 */
async function clear(player: Player): Promise<void> {
  while (player.state().run?.bosses.some(({ isDead }) => !isDead)) {
    if (player.state().dialogs.includes('ShowReward')) await player.tap('Confirm');
    else if (player.find('btnGo')) await player.tap('btnGo');
    await pass(PAUSE);
  }
}

test('the story leads into the first dungeon, past three bosses, and out again', async () => {
  const player = await play('account=gm-barrow&open');
  player.order('setlv,15');
  await player.tap('Tap to return and auto-equip skills');
  player.order('quest,15');
  await player.see('The Silent Barrow');
  await player.tap('mainNode');
  await player.tap(`task${QUEST}/btnTask`);
  await player.until(({ quests }) => quests.inHand[QUEST]);
  await player.tap('btnClose');
  const { map: home } = player.state();
  await player.tap('mainNode');
  await player.tap('btnEnter');
  await player.until(({ map }) => map.id === 'f1001' && map.isSharp);
  for (const end of ['min', 'max']) player.order(`attr,me,${end}Attack,99999`);
  await clear(player);
  await player.until(({ quests }) => quests.inHand[QUEST]?.status === DONE);
  for (const button of ['Confirm', 'btnQuit']) await player.tap(button);
  await player.until(({ map }) => map.id === home.id);
  expect(player.state().quests.inHand[QUEST]!.status).toBe(DONE);
});
