import { expect, test } from 'vitest';
import { Job } from '../sandbox/game/social/guilds/guild.ts';
import { donations } from '../sandbox/tables/guild.ts';
import { ShortcutBtnType } from '../src/core/constants/const.ts';
import { type Player, pass, play } from './driver/play.ts';

// Keeps the simulated players quiet, so that only the test changes the guild.
process.env.TESTING = 'yes';

const CALL_NOTICE = `notice${ShortcutBtnType.Guild}`;
/** Funds that the guild gets for a donation of gold, and the number of such donations allowed per day. */
const { money: FUNDS_PER_DONATION, everyCount: DAILY_DONATIONS } = donations[0]!;

/** Plays an officer of a guild in which there are no other real players. */
async function playOfficer(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  for (const order of [`guild,${Job.OFFICER},Late Again`, 'attr,me,bind_money,50000']) player.order(order);
  player.open('GuildDlg');
  await player.until(({ guild }) => guild?.rank === Job.OFFICER);
  await player.tap('GuildDlg/btnClose');
  return player;
}

test('nobody can donate more than the daily limit, however fast he taps and whenever he is disconnected', async () => {
  const player = await playOfficer('gm-donor');
  const before = player.state().guild!.money!;
  player.open('GuildJuanXianUI');
  player.order('delay,1500,100');
  // Some taps come while the client is disconnected.
  for (let breaks = 0; breaks < DAILY_DONATIONS + 2; breaks++) {
    for (let taps = 0; taps < 2; taps++) if (player.find('btnYuanBao')?.enabled) await player.tap('btnYuanBao');
    player.order('kick');
    await pass(4);
  }
  expect(player.state().guild!.money).toBe(before + DAILY_DONATIONS * FUNDS_PER_DONATION);
});

test('a skill and a level of the guild make its members stronger', async () => {
  const officer = await playOfficer('gm-raises');
  const member = await playOfficer('gm-learns');
  for (const order of ['guildlv,1', 'funds,10000', 'attr,me,guild_gongxian,100']) member.order(order);
  member.open('GuildDlg', 3);
  await member.see('Unlocks at Guild Lv 2');
  const power = member.state().player.power;
  await member.tap('Upgrade');
  await member.see('Lv: 1/5');
  const learned = await member.until(({ player }) => player.power > power && player.power);
  // After the first level the member has enough guild contribution for one more, but not for two.
  await member.tap('Upgrade');
  await member.see('Lv: 2/5');
  await member.tap('Upgrade');
  await member.see('Not enough Guild Contribution');

  officer.open('GuildUpLvUI');
  await officer.until(({ guild }) => guild?.money === 10_000);
  await officer.tap('Upgrade');
  await officer.until(({ guild }) => guild?.lv === 2);
  await member.until(({ player }) => player.power > learned);
  await member.see('Lv: 2/10');
});

test('a member can follow the call of an officer, or turn such calls off', async () => {
  const player = await playOfficer('gm-called');
  player.order('summon');
  await player.tap(CALL_NOTICE);
  await player.see('calls you to');
  await player.tap('btnGo');
  await player.until(({ map }) => map.isUnderWay || player.state().player.action !== 'idle');
  player.order('summon');
  await player.tap(CALL_NOTICE);
  await player.tap('tog');
  await player.tap('btnRecycle');
  player.order('summon');
  await pass(3);
  expect(player.find(CALL_NOTICE)).toBeNull();
});
