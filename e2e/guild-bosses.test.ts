/*
 * Takes an officer to the bosses of his guild: into the fight and out, to the chest, and to the
 * unlocking of the next one. `playOfficer` sets rank, guild level, money and damage by orders, and
 * returns when the client knows of the rank, because the taps that follow depend on it. The damage
 * chosen decides which side of a boss a test meets.
 */
import { expect, test } from 'vitest';
import { Job } from '../sandbox/game/social/guilds/guild.ts';
import { ThingType } from '../src/core/constants/codes.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

// Keeps the simulated players quiet, so that only the test fights the bosses.
process.env.TESTING = 'yes';

/**
 * Plays an officer. `done` is the damage that his guild has done to the first boss, in percent of the boss's health.
 */
async function playOfficer(account: string, done: number): Promise<Player> {
  const player = await play(`account=${account}&open`);
  for (const order of [`guild,${Job.OFFICER},Late Again`, 'guildlv,3', 'attr,me,bind_money,50000']) player.order(order);
  player.order(`guildboss,fgh1001,${done}`);
  await player.until(({ guild }) => guild?.rank === Job.OFFICER);
  return player;
}

test('an officer goes from the guild hall to its boss, and out again', async () => {
  // At 99 percent the boss still has some health left, so there is a monster to wait for on its
  // map.
  const player = await playOfficer('gm-hunts', 99);
  player.open('GuildDlg');
  await tapAll(player, 'Event', 'bossEntry', 'btnChallenge');
  await player.until(({ map }) => map.id === 'fgh1001');
  await player.until(({ entities }) => entities.some(({ kind }) => kind === ThingType.THING_MONSTER));
  await pass(10);
  await tapAll(player, 'Exit', 'Leave');
  await player.until(({ map }) => map.id !== 'fgh1001');
});

test('the chest of a guild boss opens after two donations', async () => {
  // At 100 percent the boss has no health left, which is the state in which its chest is tried.
  const player = await playOfficer('gm-donates', 100);
  player.open('GuildDlg', 1);
  await tapAll(player, 'bossEntry', 'fgh1001', 'btnChest');
  await player.see('Guild Donate for 2 times to claim');
  player.open('GuildJuanXianUI');
  for (const count of [1, 2]) {
    await player.tap('btnYuanBao');
    // The count has to reach 1 before the second tap. Otherwise both taps could fall before the
    // first answer, and the chest would be tried too early.
    await player.until(({ guild }) => guild?.weekJXNum === count);
  }
  await tapAll(player, 'GuildJuanXianUI/btnClose', 'fgh1001', 'btnChest');
  await player.see('Congratulations');
});

test('to unlock the next boss costs the guild its price', async () => {
  const player = await playOfficer('gm-unlocks', 100);
  player.order('funds,30000');
  player.open('GuildDlg', 1);
  await tapAll(player, 'bossEntry', 'fgh1002', 'btnFunds');
  await player.see('btnChallenge');
  // The funds were set to exactly 30,000, so a single payment of the price leaves 0. The challenge
  // button is awaited first, as it shows that the unlocking has been answered.
  expect(player.state().guild!.money).toBe(0);
});
