import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

async function confirm(player: Player): Promise<void> {
  await player.see('Congratulations');
  await player.tap('Confirm');
  await player.gone('Congratulations');
}

test('ten drawn runes finish a task of the rune page, and its exchange and packs sell as often as they say', async () => {
  const rhea = await play('account=patron&open=FuwenCallDlg');
  await tapAll(rhea, 'button_skip', 'button_tenGold', 'btnOk', 'btnDone');

  // The page shows tasks for the character's own class, hunter, unless another one is chosen for the week.
  await tapAll(rhea, 'Welfare', 'task502/btnClaim');
  await confirm(rhea);
  await rhea.see('task502/claimed');
  await tapAll(rhea, 'Exchange', '505/btnBuy', 'BUY');
  await confirm(rhea);
  await rhea.see('Weekly: 4/5 left');
  await tapAll(rhea, 'FuWenFuliDlg/btnClose', 'Gift Packs', 'pack201301/getGiftBtn', 'Topup');
  await confirm(rhea);
  await rhea.see('Purchase Limit: 1/5 bought');
});

test('after a week the tavern mails unclaimed rewards, lets the player finish his game, and offers the other game', async () => {
  const hob = await play('account=patron&open');
  hob.open('XunHuanDlg');
  // With this latency the changed data is seen before the answer arrives.
  hob.order('delay,150,100');
  await hob.tap('packlb1/getGiftBtn');
  await confirm(hob);
  await hob.see('Supply');
  await tapAll(hob, 'Pack', 'packlt3/getGiftBtn', 'Topup');
  await confirm(hob);
  expect(hob.find('packlt3/getGiftBtn')).toBeNull();
  hob.order('spend,100');
  await tapAll(hob, 'Consume', 'tasklx1/btnClaim');
  await confirm(hob);
  const { full } = hob.state().mail[1]!;

  // The player is fishing when the week ends.
  hob.order('feast,cycle,end');
  await pass(1);
  await tapAll(hob, 'Fishing Master', 'btnStart');
  await pass(14);
  expect(hob.state().cycle).toMatchObject({ game: 1, isPlaying: true });
  // Until the cast is over the dialog shows only the game, also when it is opened again.
  hob.open('XunHuanDlg');
  await pass(0.2);
  expect(hob.texts()).not.toContain('Supply');
  // Unclaimed rewards are sent by mail.
  await hob.until(({ mail }) => mail[1]!.full > full);
  await hob.until(({ cycle }) => cycle.game === 2 && !cycle.isPlaying);
  await hob.see('Tidy Master');
});
