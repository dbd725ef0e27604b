import { expect, test } from 'vitest';
import { type Player, play } from './driver/play.ts';

// Who lives there keeps quiet, and leaves the guild to those who play.
process.env.TESTING = 'yes';

const GUILD = 'Lanternwatch';
const JOB = { OFFICER: 2, ELITE: 3, MEMBER: 4 };
const SCREEN = 600;

async function tapAll(player: Player, ...buttons: string[]): Promise<void> {
  for (const button of buttons) await player.tap(button);
}

async function say(player: Player, words: string): Promise<void> {
  player.open('ChatDlg');
  await tapAll(player, 'ChatDlg/Guild');
  await player.write('inputMsg', words);
  await tapAll(player, 'btnSend');
  await player.see(words);
  await player.tap('ChatDlg/btnClose');
}

/** The last ones stand far below. */
async function findMember(player: Player, name: string): Promise<void> {
  player.open('GuildDlg');
  await player.tap('Members');
  await player.see('members');
  while (!player.find(`members/${name}`)) await player.drag('members', { y: -SCREEN });
}

test('a newcomer is let in, rises, lets somebody in himself, and is sent away', async () => {
  const lotte = await play('account=leader&open');
  const lonny = await play('account=loner&open');
  const { player: self } = lonny.state();

  await tapAll(lonny, 'tabCity', 'btn_family', `guilds/${GUILD}/btnJoin`);
  await lonny.see('Applied');
  await lotte.until(({ guild }) => guild?.applicants.includes('s1.Lonny'));
  lotte.open('GuildApplyListDlg');
  await tapAll(lotte, 'applicants/Lonny/btnApprove');
  await lonny.until(({ guild }) => guild?.bangpaiName === GUILD);
  await lonny.see('Guild Info');
  await tapAll(lonny, 'GuildDlg/btnClose');
  await lotte.tap('GuildApplyListDlg/btnClose');

  for (const player of [lotte, lonny]) await player.see(GUILD);
  await say(lotte, 'Welcome, Lonny!');
  await say(lonny, 'Is that my chair?');
  expect(lotte.state().chat[3]).toEqual(lonny.state().chat[3]);

  await findMember(lotte, 'Lonny');
  await tapAll(lotte, 'members/Lonny', 'Change To', 'Officer');
  await lonny.until(({ guild }) => guild?.rank === JOB.OFFICER);
  lonny.order('applicants,1');
  const applicant = await lonny.until(({ guild }) => guild?.applicants[0]?.slice(3));
  lonny.open('GuildApplyListDlg');
  await tapAll(lonny, `applicants/${applicant}/btnApprove`);
  await lonny.see('Nobody has applied');

  await tapAll(lotte, 'members/Lonny', 'Remove from Guild', 'btnOk');
  await lonny.until(({ guild }) => guild && !lonny.find('GuildApplyListDlg'));
  expect(lonny.state().player.id).toBe(self.id);
});

test('an officer has his day', async () => {
  const mika = await play('account=member&open');
  mika.order(`guild,${JOB.OFFICER},${GUILD}`);
  await mika.until(({ guild }) => guild?.rank === JOB.OFFICER);

  // A change of the guild doesn't take the pen out of his hand.
  mika.open('GuildDlg');
  await mika.tap('btnEdit');
  await mika.write('editNotice', 'Soup at <b>nine</b>.');
  mika.order('funds,500000');
  await mika.until(({ guild }) => guild?.money === 500_000);
  await mika.tap('btnEdit');
  await mika.until(({ guild }) => guild?.info === 'Soup at <b>nine</b>.');
  await mika.see('Soup at <b>nine</b>.');

  await tapAll(mika, 'btnLvUp', 'Upgrade');
  await mika.until(({ guild }) => guild?.lv === 7);
  await tapAll(mika, 'GuildUpLvUI/btnClose', 'btnBoss', 'fgh1003', 'btnFunds');
  await mika.see('btnChallenge');
  // Back to all events, and out.
  await tapAll(mika, 'GuildDlg/btnClose');
  await mika.see('Guild Events');

  mika.order('applicants,4');
  const [first, second] = await mika.until(({ guild }) => guild?.applicants.length === 4 && guild.applicants);
  await tapAll(mika, 'Info', 'Members', 'btnApply');
  await tapAll(mika, `applicants/${first?.slice(3)}/btnApprove`, `applicants/${second?.slice(3)}/btnReject`);
  await tapAll(mika, 'btnApproveAll');
  await mika.see('Nobody has applied');
  await tapAll(mika, 'levels/30', 'togAuto');
  await mika.until(({ guild }) => guild?.limitLv === 30 && guild.auto === 0);
  await mika.tap('GuildApplyListDlg/btnClose');
  const { roster } = await mika.until(({ guild }) => guild);
  expect([first, second].map((name) => (name?.slice(3) ?? '') in roster)).toEqual([true, false]);

  const elite = Object.keys(roster).find((name) => roster[name] === JOB.ELITE)!;
  await findMember(mika, elite);
  await tapAll(mika, `members/${elite}`, 'Edit Position', 'PlayerMenuTips/Member');
  await mika.until(({ guild }) => guild?.roster[elite] === JOB.MEMBER);

  await tapAll(mika, 'Bank', 'btnDestroy', 'btnOk');
  await mika.see('destroyed');
});
