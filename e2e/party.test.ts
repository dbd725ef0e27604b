/*
 * Plays the dungeon with two clients, or with one client and a partner, and compares what each
 * player sees. The first test takes a team through a run, with a death, a lost connection and a
 * second run beside it. The second goes through the reasons for which a player can't join or
 * start, and the third lets "Auto" walk. GM commands force deaths, strength and full teams, so
 * that the tests needn't wait for them.
 */
import { expect, test } from 'vitest';
import { CHANNEL_TAG } from '../src/core/constants/codes.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const DUNGEON_ID = 'f2001';
/** Seconds after which the client requests the list of rooms again. */
const REFRESH_SECONDS = 6;
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 3;
/** Maximum number of seconds for a path through the whole dungeon. */
const MAX_RUN_SECONDS = 300;
const PASSWORD = '2718';

const waitForDungeon = (player: Player) => player.until(({ map }) => map.id === DUNGEON_ID && map.isSharp);

/** Makes the character strong, until the server calculates its stats again. */
function strengthen(player: Player, ...values: string[]): void {
  // `maxHealth` goes first, so that health isn't set above the maximum of that moment.
  for (const value of ['maxHealth', 'health', ...values]) player.order(`attr,me,${value},99999`);
}

test('a team fights the same boss, sees who falls and leaves, and hears nothing from other runs', async () => {
  const ward = await play('account=guard&open');
  // Replaced below, when the healer comes back with a new client.
  let mercy = await play('account=healer&open');
  const { map: home } = mercy.state();
  // With "Approval", an application doesn't suffice: the leader has to accept it below.
  await tapAll(ward, 'tabDungeons', 'Heroic', DUNGEON_ID, 'btnCreate2', 'Approval', 'Leader mode', 'btnCreate');
  await ward.see('Dismiss Team');
  mercy.open('ChatDlg');
  await tapAll(mercy, 'Team Finder', 'Heroic Silent Barrow', 'Apply');
  await tapAll(ward, 'btnApplyList', 'Accept all', 'FubenApplyDlg/btnClose');
  await mercy.see('Leave Team');
  await ward.tap('Start Dungeon');
  for (const player of [ward, mercy]) await player.tap('btnReady');
  for (const player of [ward, mercy]) await waitForDungeon(player);

  await mercy.tap('btnFollow');
  await ward.tap('btnGo');
  // `until` returns the truthy value of its check, here the id of the boss that the leader fights.
  const target = await ward.until(({ fight }) => fight.target);
  const healthOf = (player: Player) => player.state().entities.find(({ id }) => id === target)?.health;
  const unhurt = healthOf(ward)!;
  // The stats are set again at each check, as the server's next calculation would undo them.
  // Attack stays as it is, so that raised damage doesn't end the fight before both clients are
  // compared.
  await ward.until(() => {
    for (const player of [ward, mercy]) strengthen(player);
    return healthOf(ward)! < unhurt;
  });
  // Reads both values anew at each check, since the boss goes on losing health.
  await mercy.until(() => healthOf(mercy) === healthOf(ward));

  mercy.order('attr,me,health,0');
  await ward.see('Mercy fell');
  mercy.close();
  await ward.see('Mercy left');
  // The new client finds her in the same run and still fallen, and the leader is told so again.
  mercy = await play('account=healer&open');
  await mercy.see('You Have Fallen');
  await ward.see('Mercy fell');

  // Mercy starts a dungeon run of her own.
  mercy.order(`run,${DUNGEON_ID}`);
  await ward.see('Mercy left');
  ward.open('ChatDlg');
  await ward.tap('Nearby');
  await ward.write('inputMsg', 'Is anybody here?');
  await ward.tap('btnSend');
  await ward.see('Is anybody here?');
  // The leader has seen his own message by now. The other client gets one more second, as an empty
  // chat proves nothing before a stray message could have arrived.
  await pass(1);
  expect(mercy.state().chat[CHANNEL_TAG.CURRENT]).toEqual([]);
  await ward.tap('ChatDlg/btnClose');

  ward.order('clear,3');
  await ward.see('Victory');
  ward.order('kick');
  await pass(RECONNECT_SECONDS);
  // Nobody has opened the chests, so the game asks before a player leaves.
  await tapAll(ward, 'btnQuit', 'Leave');
  mercy.order('attr,me,death,0');
  await tapAll(mercy, 'tuichuBtn', 'Leave');
  for (const player of [ward, mercy]) await player.until(({ map }) => map.id === home.id);
  await tapAll(ward, 'tabDungeons', 'Heroic', DUNGEON_ID);
  // The number is the text right after its label. Without the label `indexOf` gives -1, so the
  // first text on the screen is read instead.
  const freeRuns = () => ward.texts()[ward.texts().indexOf('Free today') + 1];
  await ward.until(() => freeRuns() === '0');
});

test('a player who cannot come along reads why, and so do the others', async () => {
  const ward = await play('account=guard&open');
  const mercy = await play('account=healer&open');
  // Waits for a fresh list, as an older one may still show the room as it was before.
  const look = async () => {
    await pass(REFRESH_SECONDS);
    await mercy.tap('list1/btnLookRoom');
  };
  const enter = async (password: string) => {
    // After a wrong password the field is still open, and "Join" must not be tapped again.
    if (!mercy.find('editPwd')) await mercy.tap('Join');
    await mercy.write('editPwd', password);
    await mercy.tap('btnOk');
  };
  await tapAll(ward, 'tabDungeons', 'Heroic', DUNGEON_ID, 'btnCreate2', 'Password');
  await ward.write('editPwd', PASSWORD);
  await ward.tap('btnCreate');
  await tapAll(mercy, 'tabDungeons', 'Team Finder');

  await look();
  await enter('1234');
  await mercy.see('That is not the password.');
  await enter(PASSWORD);
  await mercy.see('Leave Team');

  await ward.tap('Start Dungeon');
  await ward.tap('btnReady');
  // Only the leader was ready. Both players get the same dialog, which names the one who wasn't.
  for (const player of [ward, mercy]) {
    await player.until(() => player.find('CommonPopDlg'));
    await player.see('Prepare to time out, unable to start the game');
    await player.see('Not ready: Mercy');
    await player.tap('Confirm');
  }

  // All players were ready, but the healer has died meanwhile.
  await ward.tap('Start Dungeon');
  await mercy.tap('btnReady');
  mercy.order('attr,me,health,0');
  await mercy.see('You Have Fallen');
  await ward.tap('btnReady');
  await ward.see('Mercy can not come along yet.');
  expect([ward, mercy].map((player) => player.find('CommonPopDlg'))).toEqual([null, null]);
  // No dialog covers the button. The team can't start until the healer has revived.
  await ward.tap('Start Dungeon');
  await ward.see('Somebody in your team has to get up first.');
  await pass(10);
  await mercy.tap('btn_yuandi');
  await mercy.until(() => !mercy.find('ReliveBianQiangDlg'));

  await ward.tap('btnTi');
  await mercy.see('You have been removed from the Team by the leader');
  await mercy.tap('Confirm');
  await look();
  // The team fills up after the healer has opened the room, so even the right password is refused.
  ward.order('people,4');
  await enter(PASSWORD);
  await mercy.see('That team is full.');
  await tapAll(mercy, 'FubenPwdDlg/btnClose', 'btnClose');

  // Frees a place again, so that the same password now lets her in.
  await ward.tap('btnTi');
  await look();
  await enter(PASSWORD);
  await mercy.see('Leave Team');
  await ward.tap('Dismiss Team');
  await mercy.see('Your dungeon Team has been disbanded');
});

test('"Auto" leads a player with one partner from boss to boss, also after a death', async () => {
  const mercy = await play('account=healer&open');
  mercy.order('privilege,2');
  await tapAll(mercy, 'tabDungeons', 'Heroic', DUNGEON_ID, 'btnCreate2', 'Solo (Ticket cost +)', 'btnCreate');
  await tapAll(mercy, 'partners/btnJoin');
  await mercy.until(({ room }) => room?.members.length === 2);
  await tapAll(mercy, 'Start Dungeon', 'btnReady', 'btnAutoGo');
  const entry = mercy.state().player.cell;
  const isBackAtEntry = () => Math.abs(mercy.state().player.cell.y - entry.y) < 5;
  // Waits for exactly this number of dead bosses; without a run the comparison fails and the wait
  // goes on. Attack is raised too, to keep the whole path within its time limit.
  const fell = (count: number) =>
    mercy.until(({ run }) => {
      strengthen(mercy, 'minAttack', 'maxAttack');
      return run?.bosses.filter(({ isDead }) => isDead).length === count;
    }, MAX_RUN_SECONDS);
  await fell(1);
  mercy.order('attr,me,health,0');
  // Nothing is tapped from here on: "Auto" has to lead her from the entry to the remaining bosses.
  await mercy.until(isBackAtEntry);
  await fell(3);
});
