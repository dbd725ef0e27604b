import { expect, test } from 'vitest';
import { nameWithoutPrefix } from '../src/core/record/identity.ts';
import { clock, type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

clock.frame = 1 / 20;

// Who lives there keeps quiet, and leaves the guild to those who play.
process.env.TESTING = 'yes';

const GUILD = 'Lanternwatch';
const JOB = { OFFICER: 2, ELITE: 3, MEMBER: 4 };
const SCREEN = 600;

async function say(player: Player, words: string): Promise<void> {
  player.open('ChatDlg');
  await tapAll(player, 'ChatDlg/Guild');
  await player.write('inputMsg', words);
  await tapAll(player, 'btnSend');
  await player.see(words);
  await player.tap('ChatDlg/btnClose');
}

/** Officers stand at the top of the roster, newcomers far below. */
async function findMember(player: Player, name: string, y: number): Promise<void> {
  for (let drags = 0; !player.find(`members/${name}`); drags++) {
    expect(drags).toBeLessThan(30);
    await player.drag('members', { y });
  }
  await player.drag('members', { y });
  // A touch on a list that still glides only stops it.
  await pass(1);
}

test('a newcomer is let in, rises, lets somebody in himself, and is sent away', async () => {
  const lumen = await play('account=leader&open');
  const lonny = await play('account=loner&open');
  const { player: self } = lonny.state();

  await lonny.tap('tabCity');
  await lonny.drag('scroll', { x: SCREEN, y: SCREEN });
  await tapAll(lonny, 'btn_family', `guilds/${GUILD}/btnJoin`);
  await lonny.see('Applied');
  await lumen.until(({ guild }) => guild?.applicants.length === 1);
  lumen.open('GuildApplyListDlg', null);
  await tapAll(lumen, 'applicants/Lonny/btnApprove');
  await lonny.until(({ guild }) => guild?.bangpaiName === GUILD);
  await lonny.see('Guild Info');
  await tapAll(lonny, 'GuildDlg/btnClose');
  await lumen.tap('GuildApplyListDlg/btnClose');

  for (const player of [lumen, lonny])
    await player.until(({ entities }) => entities.find(({ id }) => id === self.id)?.guild === GUILD);
  await say(lumen, 'Welcome, Lonny!');
  await say(lonny, 'Is that my chair?');
  expect(lumen.state().chat[3]).toEqual(lonny.state().chat[3]);

  lumen.open('GuildDlg');
  await lumen.tap('Members');
  await lumen.see('members');
  await findMember(lumen, 'Lonny', -SCREEN);
  await tapAll(lumen, 'members/Lonny', 'Edit Position', 'PlayerMenuTips/Officer');
  await lonny.see(`You are now Officer of ${GUILD}`);
  lonny.order('applicants,1');
  const applicant = nameWithoutPrefix(await lonny.until(({ guild }) => guild?.applicants[0]));
  lonny.open('GuildApplyListDlg', null);
  await tapAll(lonny, `applicants/${applicant}/btnApprove`);
  await lonny.see('Nobody has applied');

  await findMember(lumen, 'Lonny', SCREEN);
  await tapAll(lumen, 'members/Lonny', 'Remove from Guild', 'btnOk');
  await lonny.see(`You are no longer in ${GUILD}`);
  // He decides of nobody any more, and is looking for a guild again.
  await lonny.until(({ dialogs }) => !dialogs.includes('GuildApplyListDlg'));
  await lumen.until(({ entities }) => entities.find(({ id }) => id === self.id)?.guild === '');
});

test('an officer has his day', async () => {
  const mika = await play('account=member&open');
  mika.order(`guild,${JOB.OFFICER},${GUILD}`);
  await mika.until(({ guild }) => guild?.rank === JOB.OFFICER);

  // Without a word nothing is said, and he can begin anew.
  mika.open('GuildDlg');
  await mika.tap('btnEdit');
  await mika.write('editNotice', '');
  await mika.tap('btnEdit');
  await mika.see('Bring soup.');

  // A change of the guild doesn't take the pen out of his hand.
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
  const applicants = await mika.until(({ guild }) => guild && guild.applicants.length > 3 && guild.applicants);
  const [first = '', second = ''] = applicants.map(nameWithoutPrefix);
  await tapAll(mika, 'Info', 'Members', 'btnApply');
  await tapAll(mika, `applicants/${first}/btnApprove`, `applicants/${second}/btnReject`);
  await tapAll(mika, 'btnApproveAll');
  await mika.see('Nobody has applied');
  await tapAll(mika, 'levels/30', 'togAuto');
  await mika.until(({ guild }) => guild?.limitLv === 30 && guild.auto === 0);
  await mika.tap('GuildApplyListDlg/btnClose');
  const { roster } = await mika.until(({ guild }) => guild && first in guild.roster && guild);
  expect([first, second].map((name) => name in roster)).toEqual([true, false]);

  // The first one in sight.
  const placeOf = (name: string) => mika.find(`members/${name}`)?.y ?? Number.POSITIVE_INFINITY;
  const elites = Object.keys(roster).filter((name) => roster[name] === JOB.ELITE);
  const elite = elites.toSorted((a, b) => placeOf(a) - placeOf(b))[0]!;
  await tapAll(mika, `members/${elite}`, 'Edit Position', 'PlayerMenuTips/Member');
  await mika.until(({ guild }) => guild?.roster[elite] === JOB.MEMBER);

  await tapAll(mika, 'Bank', 'btnFilter', 'grade_999', 'btnDestroy', 'btnOk', 'btnLog');
  await mika.see('destroyed');

  await tapAll(mika, 'GuildDongTaiDlg/btnClose', 'Info', 'Members', 'btnLeave', 'btnOk');
  await mika.see('Guild Roster');
  await mika.gone('Guild Hall');
});
