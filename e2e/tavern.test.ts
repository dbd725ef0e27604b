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

  // He plays a hunter, and has chosen nobody else for this week.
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

test('when its week ends the tavern sends what was not claimed, lets the player finish, and plays its other game', async () => {
  const hob = await play('account=patron&open');
  hob.open('XunHuanDlg');
  // Slow, so that what changes is seen before the answer comes.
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

  // The net hangs over the pond when the week ends.
  hob.order('feast,cycle,end');
  await pass(1);
  await tapAll(hob, 'Fishing Master', 'btnStart');
  await pass(14);
  expect(hob.state().cycle).toMatchObject({ game: 1, isPlaying: true });
  // He is kept at his game, also when he has looked away.
  hob.open('XunHuanDlg');
  await pass(0.2);
  expect(hob.texts()).not.toContain('Supply');
  // What he has left at the bar comes by letter.
  await hob.until(({ mail }) => mail[1]!.full > full);
  await hob.until(({ cycle }) => cycle.game === 2 && !cycle.isPlaying);
  await hob.see('Tidy Master');
});
