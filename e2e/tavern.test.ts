import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

async function confirm(player: Player): Promise<void> {
  await player.see('Congratulations');
  await player.tap('Confirm');
  await player.gone('Congratulations');
}

test('ten runes bring a gift, dust and a hundred diamonds less; the tavern has something for that, and then another game', async () => {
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
  await tapAll(rhea, 'FuwenGiftPackDlg/btnClose', 'FuwenCallDlg/btnClose');

  rhea.open('XunHuanDlg');
  // Slow, so that what changes is seen before the answer comes.
  rhea.order('delay,150,100');
  await rhea.tap('packlb1/getGiftBtn');
  await confirm(rhea);
  await tapAll(rhea, 'Pack', 'packlt3/getGiftBtn', 'Topup');
  await confirm(rhea);
  expect(rhea.find('packlt3/getGiftBtn')).toBeNull();
  await tapAll(rhea, 'Consume', 'tasklx1/btnClaim');
  await confirm(rhea);
  const { full } = rhea.state().mail[1]!;

  // The net hangs over the pond when the week ends.
  rhea.order('feast,cycle,end');
  await pass(1);
  await tapAll(rhea, 'Fishing Master', 'btnStart');
  await pass(14);
  expect(rhea.state().cycle).toMatchObject({ game: 1, isPlaying: true });
  // He is kept at his game, also when he has looked away.
  rhea.open('XunHuanDlg');
  await pass(0.2);
  expect(rhea.texts()).not.toContain('Supply');
  // What he has left at the bar comes by letter.
  await rhea.until(({ mail }) => mail[1]!.full > full);
  await rhea.until(({ cycle }) => cycle.game === 2 && !cycle.isPlaying);
  await rhea.see('Tidy Master');
});
