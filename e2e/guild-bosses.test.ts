import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

// Who lives there keeps quiet, and leaves the bosses to those who play.
process.env.TESTING = 'yes';

const OFFICER = 2;

test('an officer fights the first boss, opens his chest and unlocks the next one', async () => {
  const player = await play('account=gm-hunts&open');
  for (const order of [`guild,${OFFICER},Late Again`, 'guildlv,3', 'attr,me,bind_money,50000']) player.order(order);
  player.order('guildboss,fgh1001,99');
  player.open('GuildDlg');
  await player.until(({ guild }) => guild?.rank === OFFICER);
  await player.tap('Event');
  await player.tap('bossEntry');
  await player.tap('btnChallenge');
  await player.until(({ map }) => map.id === 'fgh1001');
  await player.see('The Toll Keeper');
  await pass(10);
  await tapAll(player, 'Exit', 'Leave');
  await player.until(({ map }) => map.id !== 'fgh1001');

  player.order('guildboss,fgh1001,100');
  // It opens where he has left it.
  player.open('GuildDlg', 1);
  await player.tap('fgh1001');
  await player.tap('btnChest');
  await player.see('Guild Donate for 2 times to claim');
  player.open('GuildJuanXianUI');
  for (const count of [1, 2]) {
    await player.tap('btnYuanBao');
    await player.until(({ guild }) => guild?.weekJXNum === count);
  }
  await player.tap('GuildJuanXianUI/btnClose');
  await player.tap('fgh1001');
  await player.tap('btnChest');
  await player.see('Congratulations');
  await player.tap('Confirm');

  player.order('funds,30000');
  await player.tap('fgh1002');
  await player.tap('btnFunds');
  await player.see('btnChallenge');
  expect(player.state().guild!.money).toBe(0);
});
