/*
 * Plays four visits to dungeons: a quest run past three bosses, a death that leads to a team, a
 * team that outlasts a lost connection, and the dungeon of an event. The tests tap buttons,
 * prepare the character with orders, and wait for the client's state to show the result before
 * they go on. The first and the last share defeatBosses, which begins once the state holds a run
 * with bosses.
 */
import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';

const QUEST_ID = 'TM100015';
const QUEST_DONE = 2;
/** Seconds after which the character is made strong again, as new gear may have changed its stats. */
const RESTRENGTHEN_SECONDS = 4;
/** Maximum number of those pauses until a boss is defeated. */
const MAX_PAUSES = 30;

/** Defeats all bosses with one tap for each, whatever stands in the way. Returns the number of bosses. */
async function defeatBosses(player: Player): Promise<number> {
  // Looks the boss up in a fresh state on each call, as the list below is a snapshot that serves
  // only for its ids. Throws if the run has left the state.
  const isDead = (boss: string) => player.state().run!.bosses.find(({ id }) => id === boss)?.isDead;
  // An empty list gives false, so the wait goes on until the run has at least one boss.
  const bosses = await player.until(({ run }) => !!run?.bosses.length && run.bosses);
  for (const { id } of bosses) {
    await player.tap('btnGo');
    // Allows 30 pauses of 4 seconds, thus 120 seconds for one boss. The check inside fails only
    // when left has come down to 0 and the boss still lives; a boss that is dead after the tap
    // needs no pause.
    for (let left = MAX_PAUSES; !isDead(id); left--) {
      expect(left).toBeGreaterThan(0);
      for (const value of ['minAttack', 'maxAttack', 'maxHealth', 'health']) player.order(`attr,me,${value},99999`);
      await pass(RESTRENGTHEN_SECONDS);
    }
  }
  return bosses.length;
}

test('the story leads into the first dungeon, past three bosses, and out again', async () => {
  const player = await play('account=gm-barrow&open');
  player.order('setlv,16');
  await player.tap('Tap to return and auto-equip skills');
  player.order('quest,15');
  await player.see('The Silent Barrow');
  await player.tap('mainNode');
  await player.tap(`task${QUEST_ID}/btnTask`);
  await player.until(({ quests }) => quests.inHand[QUEST_ID]);
  await player.tap('btnClose');
  // Kept from before the dungeon, as the way out is over only when the map has this id again.
  const { map: home } = player.state();
  await player.tap('tabDungeons');
  await player.tap('btnEnter');
  // The character wears no gear that would protect it.
  await player.tap('Alone');
  await player.until(({ map }) => map.id === 'f1001' && map.isSharp);
  expect(await defeatBosses(player)).toBe(3);
  await player.until(({ quests }) => quests.inHand[QUEST_ID]?.status === QUEST_DONE);
  for (const button of ['FubenReward3Dlg/btnClose', 'btnChests', 'Open all', 'Confirm']) await player.tap(button);
  await player.tap('tuichuBtn');
  await player.until(({ map }) => map.id === home.id);
  // Leaving neither hands the quest in nor resets it: it is still in hand, and still done.
  expect(player.state().quests.inHand[QUEST_ID]!.status).toBe(QUEST_DONE);
});

test('a player who has died alone in a dungeon is led to a team of five, and enters it again', async () => {
  const player = await play('account=gm-weak&open');
  player.order('setlv,10');
  await player.until(({ unlocked }) => unlocked.includes('so_fuben'));
  await player.tap('tabDungeons');
  await player.tap('btnEnter');
  await player.tap('Alone');
  await player.until(({ map }) => map.id === 'f1002' && map.isSharp);
  player.order('die');
  await player.see('You Have Fallen');
  await player.tap('taskzhiyin109/btnGo');
  await player.until(({ map, room }) => map.id !== 'f1002' && room?.members.length === 5);
  await player.tap('Start Dungeon');
  await player.tap('btnReady');
  await player.until(({ map, run }) => map.id === 'f1002' && run?.bosses.length === 3);
});

test('a team that gathers is still there after a lost connection, and starts when all are ready', async () => {
  const player = await play('account=healer&open');
  await player.tap('tabDungeons');
  for (const button of ['Heroic', 'f2001', 'btnCreate2', 'btnCreate']) await player.tap(button);
  await player.see('Dismiss Team');
  player.order('kick');
  // The closed dialog tells the state after the lost connection from the one before it, and the
  // room shows that the team has survived.
  await player.until(({ dialogs, room }) => !dialogs.includes('FubenRoomDlg') && room?.mapId === 'f2001');
  player.order('people,4');
  await player.until(({ room }) => room?.members.length === 5);
  await player.tap('btnMyTeam');
  await player.tap('Start Dungeon');
  await player.tap('btnReady');
  await player.until(({ map, dialogs }) => map.id === 'f2001' && !dialogs.includes('FubenEnterDlg'));
  expect(player.state().room).toBeFalsy();
});

test('the dungeon of a seasonal event drops the currency of the event shop, and closes when the event ends', async () => {
  const player = await play('account=patron&open');
  player.order('feast,halfyear,begin');
  await pass(15);
  player.open('HalfYearDlg');
  await player.tap('Fest');
  await player.tap('btn');
  await player.see('f1006');
  await player.tap('btnEnter');
  await player.until(({ map }) => map.id === 'f1006' && map.isSharp);
  await defeatBosses(player);
  for (const button of ['FubenReward3Dlg/btnClose', 'btnChests', 'Open all', 'Confirm', 'tuichuBtn'])
    await player.tap(button);
  await player.until(({ map }) => map.id !== 'f1006');
  player.open('HalfYearDlg');
  await player.tap('Exchange');
  for (const button of ['5/btnBuy', 'BUY', 'Confirm', 'btnClose']) await player.tap(button);
  player.order('feast,halfyear,end');
  await pass(15);
  await player.tap('tabDungeons');
  await player.see('f1001');
  // Seeing f1001 first proves that the list is drawn. Without that, a list still on its way would
  // pass this check too.
  expect(player.find('f1006')).toBeFalsy();
});
