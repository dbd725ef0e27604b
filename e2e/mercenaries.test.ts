/*
 * Follows a hired team from both sides. The owner registers his mercenaries, the captain hires
 * them for a raid, sends them away, hires them again and starts. The captain's purse is compared
 * before and after the start, and the owner then finds the finished order and claims his share.
 * The owner has to register first, or the captain would find nobody to hire.
 */
import { expect, test } from 'vitest';
import { play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const RAID = 'f4202';
const PASSWORD = '2718';

test('hired mercenaries are paid when the raid begins, and their owner gets his share', async () => {
  const owner = await play('account=raider&open=YongbingTeamFubenDlg');
  await owner.tap('f4402/btnRegister');
  for (let i = 0; i < 5; i++) await owner.tap('Deploy');
  await tapAll(owner, 'btnSign', 'btnQuick', 'btnConfirm');
  await owner.gone('Quick apply will use recent configuration');

  const captain = await play('account=captain&open');
  await tapAll(captain, 'tabDungeons', 'Raids', 'place2', `${RAID}/btnCreate`, 'Password');
  await captain.write('editPwd', PASSWORD);
  await captain.tap('TeamFubenCreateRoomDlg/btnCreate');
  // Taken before the first hiring, so that a payment made too early would be noticed.
  const { bMoney: before } = captain.state().purse;
  const hire = async () => {
    await captain.tap('recruit');
    await captain.see('Loose Change');
    await tapAll(captain, 'playerList/btnRecruit', 'TeamRecruitDlg/btnRecruit');
    await captain.gone('Total CP:');
    await captain.tap('YongbingRecruitDlg/btnClose');
    await captain.see('Follow Team 1');
  };
  await hire();
  await tapAll(captain, 'Team2', 'btnTi', 'btnOk');
  await captain.gone('Follow Team 1');
  await captain.tap('recruit');
  await captain.see('Week attempt:');
  // Hiring a team and removing it again must not use up one of the week's attempts.
  await captain.see('5 left');
  await captain.tap('YongbingRecruitDlg/btnClose');

  await hire();
  await captain.tap('Start Dungeon');
  await captain.see('Detected mercenaries in team');
  const texts = captain.texts();
  // The price is the text directly before this label. It is read from the screen, so the test
  // compares what the captain was told with what he pays.
  const bill = texts[texts.indexOf('· you have') - 1]!;
  expect(captain.state().purse.bMoney, 'nothing is paid until then').toBe(before);
  await tapAll(captain, 'YongbingFubenStartDlg/btnConfirm', 'btnReady');
  await captain.until(({ map }) => map.id === RAID && map.isSharp);
  // Drops everything but the digits, since the price may contain separators: '1,500' becomes 1500.
  expect(captain.state().purse.bMoney).toBe(before - Number(bill.replace(/\D/g, '')));

  await owner.tap('btnReward');
  for (const text of ['Sigrun', 'Queen Pippin', 'Orders done: 1', '10/300']) await owner.see(text);
  await owner.tap('btnClaim');
  await owner.see('Congratulations');
});
