import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { closeAllDialogs, tapAll } from './driver/taps.ts';

const RAID_ID = 'f4101';
const SECOND_RAID_ID = 'f4102';
const PASSWORD = '2718';
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 3;
/** Maximum number of seconds until four teams and the supporters have gathered, and until all of them are ready. */
const MAX_GATHERING_SECONDS = 200;
/** Number of teams in a raid room, without the supporters. */
const TEAM_COUNT = 5;
/** Number of characters, out of the raid's thirty, that are in sight at once. */
const MIN_VISIBLE = 20;

/** Seconds until all loot of a boss is given away. */
const LOOT_SECONDS = 400;
/** State of a chest that can be opened. */
const CAN_OPEN = 1;

const countDefeatedBosses = (player: Player) => player.state().run?.bosses.filter(({ isDead }) => isDead).length;

test('a raid that was won costs one attempt', async () => {
  const ward = await play('account=raider&open');
  await tapAll(ward, 'Raids', 'place1');
  await ward.see('2/2');
  await tapAll(ward, `${RAID_ID}/btnCreate`, 'btnCreate');
  await ward.see('Dismiss Team');
  // The other teams join by themselves.
  await ward.until(({ raidRoom }) => raidRoom && raidRoom.teams.length > TEAM_COUNT, MAX_GATHERING_SECONDS);
  await ward.tap('Start Dungeon');
  await ward.tap('btnReady');
  await ward.until(({ map }) => map.id === RAID_ID && map.isSharp, MAX_GATHERING_SECONDS);
  await ward.until(({ entities }) => entities.length > MIN_VISIBLE);
  for (const count of [1, 2]) {
    ward.order(`clear,${count}`);
    await ward.until(() => countDefeatedBosses(ward) === count);
    await ward.until(({ chests }) => chests[count - 1] === CAN_OPEN);
    await closeAllDialogs(ward);
    await tapAll(ward, 'btnChests', count === 1 ? 'FubenBoxDlg/btnOpen' : 'Open all');
    await ward.until(({ loot }) => loot);
    await ward.until(({ loot }) => !loot, LOOT_SECONDS);
  }
  await closeAllDialogs(ward);
  await ward.tap('tuichuBtn');
  await ward.until(({ map }) => map.id !== RAID_ID && map.isSharp);
  await tapAll(ward, 'Raids', 'place1');
  await ward.see('1/2');
});

test('all in a raid room see who comes, goes and follows whom, and without its leader it ends', async () => {
  const leader = await play('account=raider&open');
  const captain = await play('account=captain&open');
  const mercy = await play('account=healer&open');
  const all = [leader, captain, mercy];
  const look = (player: Player) => tapAll(player, 'Raids', 'Team Finder', 'tab3/Raids', 'list1/btnLookRoom');

  await tapAll(leader, 'Raids', 'place1', `${RAID_ID}/btnCreate`, 'Password');
  await leader.write('editPwd', PASSWORD);
  await leader.tap('btnCreate');
  await leader.see('Dismiss Team');
  for (const [player, button] of [
    [captain, 'Join'],
    [mercy, 'Join Support'],
  ] as const) {
    await look(player);
    await player.tap(button);
    await player.write('editPwd', PASSWORD);
    await player.tap('btnOk');
    await player.see('Leave Team');
  }
  await captain.tap('btnHuoban');
  for (const count of [2, 3]) {
    await captain.tap('Join');
    await captain.see(`(${count}/5)`);
  }
  await captain.tap('btnHuoban');
  for (const player of all) await player.see('3/5');

  // Recruited players who aren't friends follow the team that the leader chooses.
  await leader.tap('recruit');
  await tapAll(leader, 'playerList/btnRecruit', 'TeamRecruitDlg/btnRecruit');
  await leader.gone('Total CP:');
  await leader.tap('YongbingRecruitDlg/btnClose');
  for (const player of all) await player.see('Follow Team 1');
  await tapAll(leader, 'btnFollow', 'follow2');
  for (const player of all) await player.see('Follow Team 2');

  await tapAll(leader, 'Support', 'btnTi');
  await mercy.see('You have been removed from the Team by the leader');
  for (const player of [leader, captain]) await player.see('0/5');
  mercy.close();
  leader.close();
  await captain.until(({ raidRoom }) => !raidRoom, MAX_GATHERING_SECONDS);
  await captain.see('Your team of dungeons has been disbanded');
});

test('on a bad line a raid costs one attempt, its chest is bought once, and no dialog stays open', async () => {
  const ward = await play('account=raider&open');
  const breakOff = async () => {
    ward.order('kick');
    await pass(RECONNECT_SECONDS);
  };
  const dialogs = () => ward.state().dialogs.filter((name) => name !== 'MainUI');
  ward.order('delay,150,100');
  await tapAll(ward, 'Raids', 'place1', `${SECOND_RAID_ID}/btnCreate`, 'TeamFubenCreateRoomDlg/btnCreate');
  await ward.see('Dismiss Team');
  await breakOff();
  expect([dialogs(), ward.state().raidRoom?.teams.length]).toEqual([[], 1]);
  ward.open('TeamFubenRoomDlg');
  ward.order('people,9');
  await ward.tap('Start Dungeon');
  await ward.see('btnReady');
  await breakOff();
  await ward.tap('btnReady');
  await breakOff();
  await ward.until(({ map }) => map.id === SECOND_RAID_ID && map.isSharp, MAX_GATHERING_SECONDS);
  expect(dialogs()).toEqual([]);

  // Disconnects the player before the answer arrives: what he has bought must not be offered again.
  ward.order('raid,offer,1');
  await tapAll(ward, 'Open', 'btnuse');
  await breakOff();
  expect(dialogs()).not.toContain('TeamOtherRewardDlg');
  await closeAllDialogs(ward);
  ward.order('raid,offer,1');
  await breakOff();
  await ward.tap('Open');
  await ward.see('btncancel');
  const texts = ward.texts();
  expect(texts[texts.lastIndexOf('· you have') + 1]).toBe('9');
  await ward.tap('btncancel');
  await ward.tap('tuichuBtn');
  await ward.tap('Leave');
  await breakOff();
  await ward.until(({ map }) => map.id !== SECOND_RAID_ID && map.isSharp);
  expect([dialogs(), ward.state().raidRoom]).toEqual([[], null]);
  await tapAll(ward, 'Raids', 'place1');
  await ward.see('1/2');
});
