import { expect, test } from 'vitest';
import { Job } from '../sandbox/game/social/guilds/guild.ts';
import { donations } from '../sandbox/tables/guild.ts';
import { ShortcutBtnType } from '../src/core/constants/const.ts';
import { type Player, pass, play } from './driver/play.ts';

// Who lives there keeps quiet, and leaves the guild to those who play.
process.env.TESTING = 'yes';

const CALL = `notice${ShortcutBtnType.Guild}`;
/** What the guild gets for a donation of gold, and how many of them a day allows. */
const { money: FUNDS, everyCount: DAY } = donations[0]!;

/** A member of a guild in which nobody else plays. */
async function enter(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  for (const order of [`guild,${Job.OFFICER},Late Again`, 'attr,me,bind_money,50000']) player.order(order);
  player.open('GuildDlg');
  await player.until(({ guild }) => guild?.rank === Job.OFFICER);
  await player.tap('GuildDlg/btnClose');
  return player;
}

test('nobody gives more than a day allows, however he taps and whatever becomes of the line', async () => {
  const player = await enter('gm-donor');
  const before = player.state().guild!.money!;
  player.open('GuildJuanXianUI');
  player.order('delay,1500,100');
  // Some taps come while nobody hears them.
  for (let breaks = 0; breaks < DAY + 2; breaks++) {
    for (let taps = 0; taps < 2; taps++) if (player.find('btnYuanBao')?.enabled) await player.tap('btnYuanBao');
    player.order('kick');
    await pass(4);
  }
  expect(player.state().guild!.money).toBe(before + DAY * FUNDS);
});

test('a skill and a level of the guild make its members stronger', async () => {
  const officer = await enter('gm-raises');
  const member = await enter('gm-learns');
  for (const order of ['guildlv,1', 'funds,10000', 'attr,me,guild_gongxian,100']) member.order(order);
  member.open('GuildDlg', 3);
  await member.see('Unlocks at Guild Lv 2');
  const power = member.state().player.power;
  await member.tap('Upgrade');
  await member.see('Lv: 1/5');
  const learned = await member.until(({ player }) => player.power > power && player.power);
  // The first level has left him too little for a second and a third one.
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
  const player = await enter('gm-called');
  player.order('summon');
  await player.tap(CALL);
  await player.see('calls you to');
  await player.tap('btnGo');
  await player.until(({ map }) => map.isUnderWay || player.state().player.action !== 'idle');
  player.order('summon');
  await player.tap(CALL);
  await player.tap('tog');
  await player.tap('btnRecycle');
  player.order('summon');
  await pass(3);
  expect(player.find(CALL)).toBeNull();
});
