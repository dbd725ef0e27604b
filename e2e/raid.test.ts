import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { closeAll, tapAll } from './driver/taps.ts';

const PLACE = 'f4101';
const SECOND = 'f4102';
const PASSWORD = '2718';
/** Seconds until a lost connection is there again. */
const BACK = 3;
/** Seconds for four teams and those who support them, and until all of them are ready. */
const GATHERING = 200;
/** Teams that a room has, besides those who support them. */
const TEAMS = 5;
/** So many of thirty are in sight at once. */
const MANY = 20;

/** Seconds until all that a boss has left has found somebody. */
const LOOT = 400;
/** Of a chest. */
const CAN_OPEN = 1;

const fallen = (player: Player) => player.state().run?.bosses.filter(({ isDead }) => isDead).length;

test('a raid that was won costs one attempt', async () => {
  const ward = await play('account=raider&open');
  await tapAll(ward, 'Raids', 'place1');
  await ward.see('2/2');
  await tapAll(ward, `${PLACE}/btnCreate`, 'btnCreate');
  await ward.see('Dismiss Team');
  // They come by themselves.
  await ward.until(({ raidRoom }) => raidRoom && raidRoom.teams.length > TEAMS, GATHERING);
  await ward.tap('Start Dungeon');
  await ward.tap('btnReady');
  await ward.until(({ map }) => map.id === PLACE && map.isSharp, GATHERING);
  await ward.until(({ entities }) => entities.length > MANY);
  for (const count of [1, 2]) {
    ward.order(`clear,${count}`);
    await ward.until(() => fallen(ward) === count);
    await ward.until(({ chests }) => chests[count - 1] === CAN_OPEN);
    await closeAll(ward);
    await tapAll(ward, 'btnChests', count === 1 ? 'FubenBoxDlg/btnOpen' : 'Open all');
    await ward.until(({ loot }) => loot);
    await ward.until(({ loot }) => !loot, LOOT);
  }
  await closeAll(ward);
  await ward.tap('tuichuBtn');
  await ward.until(({ map }) => map.id !== PLACE && map.isSharp);
  await tapAll(ward, 'Raids', 'place1');
  await ward.see('1/2');
});

test('all in a raid room see who comes, goes and follows whom, and without its leader it ends', async () => {
  const leader = await play('account=raider&open');
  const captain = await play('account=captain&open');
  const mercy = await play('account=healer&open');
  const all = [leader, captain, mercy];
  const look = (player: Player) => tapAll(player, 'Raids', 'Team Finder', 'tab3/Raids', 'list1/btnLookRoom');

  await tapAll(leader, 'Raids', 'place1', `${PLACE}/btnCreate`, 'Password');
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

  // Strangers, who follow whom the leader chooses.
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
  await captain.until(({ raidRoom }) => !raidRoom, GATHERING);
  await captain.see('Your team of dungeons has been disbanded');
});

test('on a bad line a raid costs one attempt, its chest is bought once, and no window stays', async () => {
  const ward = await play('account=raider&open');
  const breakOff = async () => {
    ward.order('kick');
    await pass(BACK);
  };
  const dialogs = () => ward.state().dialogs.filter((name) => name !== 'MainUI');
  ward.order('delay,150,100');
  await tapAll(ward, 'Raids', 'place1', `${SECOND}/btnCreate`, 'TeamFubenCreateRoomDlg/btnCreate');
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
  await ward.until(({ map }) => map.id === SECOND && map.isSharp, GATHERING);
  expect(dialogs()).toEqual([]);

  // With the answer the line is gone: what he has bought isn't offered again.
  ward.order('raid,offer,1');
  await tapAll(ward, 'Open', 'btnuse');
  await breakOff();
  expect(dialogs()).not.toContain('TeamOtherRewardDlg');
  await closeAll(ward);
  ward.order('raid,offer,1');
  await breakOff();
  await ward.tap('Open');
  await ward.see('btncancel');
  const texts = ward.texts();
  expect(texts[texts.lastIndexOf('Cost:') + 1]).toBe('9');
  await ward.tap('btncancel');
  await ward.tap('tuichuBtn');
  await ward.tap('Leave');
  await breakOff();
  await ward.until(({ map }) => map.id !== SECOND && map.isSharp);
  expect([dialogs(), ward.state().raidRoom]).toEqual([[], null]);
  await tapAll(ward, 'Raids', 'place1');
  await ward.see('1/2');
});
