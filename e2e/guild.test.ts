/*
 * Drives one or two clients through the life of a guild, from applying and chatting to ranks,
 * notices, funds, the bank and leaving. Orders bring about the situation in which a test begins,
 * and taps do what is being tested. The outcome is then awaited in the state or on the screen of
 * the client it concerns, which may be another than the one that tapped. The first two tests play
 * the leader and Lonny side by side; the later ones start from `playOfficer`, which leaves the
 * guild window open.
 */
import { expect, test } from 'vitest';
import { Job } from '../sandbox/game/social/guilds/guild.ts';
import { CHANNEL_TAG } from '../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../src/core/record/identity.ts';
import { clock, type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

clock.frame = 1 / 20;

// Keeps the simulated players quiet, so that only the test changes the guild.
process.env.TESTING = 'yes';

const GUILD = 'Lanternwatch';
const NOTICE = 'Soup at <b>nine</b>.';
const DRAG_DISTANCE = 600;

/**
 * Waits for the words to appear before it closes the chat. Two calls in a row therefore keep their
 * order in the channel.
 */
async function say(player: Player, words: string): Promise<void> {
  player.open('ChatDlg');
  await tapAll(player, 'ChatDlg/Guild');
  await player.write('inputMsg', words);
  await tapAll(player, 'btnSend');
  await player.see(words);
  await player.tap('ChatDlg/btnClose');
}

/** Scrolls the roster until a member is in sight: down (`y` < 0) from the officers at the top, or up again. */
async function findMember(player: Player, name: string, y: number): Promise<void> {
  for (let drags = 0; !player.find(`members/${name}`); drags++) {
    // Ends the search with a failure after 30 drags, for a name that isn't in the roster or a
    // wrong direction.
    expect(drags).toBeLessThan(30);
    await player.drag('members', { y });
  }
  // Drags once more the same way, since the member may have only just appeared at the edge of the
  // list.
  await player.drag('members', { y });
  // A tap on a list that is still scrolling only stops it.
  await pass(1);
}

/**
 * Gives undefined when the character isn't among the entities that this player's client knows.
 * That differs from the empty string of a character without a guild, so a test for '' also
 * requires that he is still there.
 */
const guildNameOver = (player: Player, id: string) => player.state().entities.find((one) => one.id === id)?.guild;

test('an applicant who is approved belongs to the guild, bears its name, and talks in its channel', async () => {
  const lumen = await play('account=leader&open');
  const lonny = await play('account=loner&open');
  const { player: self } = lonny.state();

  await lonny.tap('tabCity');
  await lonny.drag('scroll', { x: DRAG_DISTANCE, y: DRAG_DISTANCE });
  await tapAll(lonny, 'btn_family', `guilds/${GUILD}/btnJoin`);
  await lonny.see('Applied');
  // The application has to reach the leader before his list is opened and the name tapped.
  await lumen.until(({ guild }) => guild?.applicants.length === 1);
  lumen.open('GuildApplyListDlg', null);
  await tapAll(lumen, 'applicants/Lonny/btnApprove');
  await lonny.until(({ guild }) => guild?.bangpaiName === GUILD);
  await lonny.see('Guild Info');
  await tapAll(lonny, 'GuildDlg/btnClose');
  await lumen.tap('GuildApplyListDlg/btnClose');

  // Both clients must show the guild's name over Lonny, his own as well as the leader's.
  for (const player of [lumen, lonny]) await player.until(() => guildNameOver(player, self.id) === GUILD);
  await say(lumen, 'Welcome, Lonny!');
  await say(lonny, 'Is that my chair?');
  // The channel may hold older messages, so just the last two are compared. They have to stand in
  // the order in which they were spoken.
  const heardBy = (player: Player) => player.state().chat[CHANNEL_TAG.GUILD]!.slice(-2);
  expect(heardBy(lumen)).toEqual([
    expect.stringContaining('Welcome, Lonny!'),
    expect.stringContaining('Is that my chair?'),
  ]);
  expect(heardBy(lonny)).toEqual(heardBy(lumen));
});

test('a new officer approves applicants at once, and no longer when he is removed from the guild', async () => {
  const lumen = await play('account=leader&open');
  const lonny = await play('account=loner&open');
  const { player: self } = lonny.state();
  lonny.order(`guild,${Job.MEMBER},${GUILD}`);
  await lumen.until(() => guildNameOver(lumen, self.id) === GUILD);

  lumen.open('GuildDlg');
  await lumen.tap('Members');
  await lumen.see('members');
  await findMember(lumen, 'Lonny', -DRAG_DISTANCE);
  await tapAll(lumen, 'members/Lonny', 'Edit Position', 'PlayerMenuTips/Officer');
  await lonny.until(({ guild }) => guild?.rank === Job.OFFICER);
  lonny.order('applicants,1');
  const applicant = nameWithoutPrefix(await lonny.until(({ guild }) => guild?.applicants[0]));
  lonny.open('GuildApplyListDlg', null);
  await tapAll(lonny, `applicants/${applicant}/btnApprove`);
  // Read from the leader's client, so the approval by the new officer has to hold for the whole
  // guild and not just on his own screen.
  await lumen.until(({ guild }) => guild && applicant in guild.roster);

  // The search goes up this time, because the promotion has moved Lonny towards the officers at
  // the top.
  await findMember(lumen, 'Lonny', DRAG_DISTANCE);
  await tapAll(lumen, 'members/Lonny', 'Remove from Guild', 'btnOk');
  // The list of applicants was left open on purpose: losing his place in the guild has to close
  // it.
  await lonny.until(({ dialogs }) => !dialogs.includes('GuildApplyListDlg'));
  await lumen.until(() => guildNameOver(lumen, self.id) === '');
});

async function playOfficer(account: string): Promise<Player> {
  const officer = await play(`account=${account}&open`);
  officer.order(`guild,${Job.OFFICER},${GUILD}`);
  await officer.until(({ guild }) => guild?.rank === Job.OFFICER);
  officer.open('GuildDlg');
  return officer;
}

test('a notice is saved as it was written, and what happens meanwhile leaves the text alone', async () => {
  const mika = await playOfficer('member');
  const { info: before = '' } = mika.state().guild!;
  // An empty notice isn't published, and the officer can edit it again.
  await mika.tap('btnEdit');
  await mika.write('editNotice', '');
  await mika.tap('btnEdit');
  await mika.see(before);

  await mika.tap('btnEdit');
  await mika.write('editNotice', NOTICE);
  // Changes the guild while the text is being edited. The new funds must have arrived before the
  // notice is saved, or nothing would have had the chance to disturb the text.
  mika.order('funds,500000');
  await mika.until(({ guild }) => guild?.money === 500_000);
  await mika.tap('btnEdit');
  await mika.until(({ guild }) => guild?.info === NOTICE);
  await mika.see(NOTICE);
});

test('an officer upgrades the guild and unlocks a boss with its funds', async () => {
  const mika = await playOfficer('member');
  // The level is read first, so that the test asks for one level more and doesn't depend on where
  // the guild stands.
  const { lv = 0 } = mika.state().guild!;
  mika.order('funds,500000');
  await tapAll(mika, 'btnLvUp', 'Upgrade');
  await mika.until(({ guild }) => guild?.lv === lv + 1);
  await tapAll(mika, 'GuildUpLvUI/btnClose', 'btnBoss', 'fgh1003', 'btnFunds');
  await mika.see('btnChallenge');
});

test('an officer decides who is let in: one, all others, and from which level', async () => {
  const mika = await playOfficer('member');
  mika.order('applicants,4');
  // Yields the list itself once at least four applicants are there: one to approve, one to reject,
  // and the rest for the button that approves all.
  const applicants = await mika.until(({ guild }) => guild && guild.applicants.length > 3 && guild.applicants);
  const [approved = '', rejected = '', ...others] = applicants.map(nameWithoutPrefix);
  await tapAll(mika, 'Members', 'btnApply');
  await tapAll(mika, `applicants/${approved}/btnApprove`, `applicants/${rejected}/btnReject`, 'btnApproveAll');
  // An empty list alone doesn't tell where the applicants went, so one of those approved together
  // must also be in the roster.
  const { roster } = await mika.until(
    ({ guild }) => guild && !guild.applicants.length && others[0]! in guild.roster && guild,
  );
  // With applicants A, B, C and D, A is approved, B rejected, and C and D follow together. The
  // names missing from the roster must then be just B.
  expect([approved, rejected, ...others].filter((name) => !(name in roster))).toEqual([rejected]);
  await tapAll(mika, 'levels/30', 'togAuto');
  await mika.until(({ guild }) => guild?.limitLv === 30 && guild.auto === 0);
});

test('an officer gives a member another rank', async () => {
  const mika = await playOfficer('member');
  await mika.tap('Members');
  await mika.see('members');
  const { roster } = mika.state().guild!;
  // Vertical position of a member in the roster, to find the first one in sight.
  const placeOf = (name: string) => mika.find(`members/${name}`)?.y ?? Number.POSITIVE_INFINITY;
  const elites = Object.keys(roster).filter((name) => roster[name] === Job.ELITE);
  // Members out of sight have an infinite position and go to the end, so the topmost visible elite
  // comes first. A tap needs one that is on the screen.
  const elite = elites.toSorted((a, b) => placeOf(a) - placeOf(b))[0]!;
  await tapAll(mika, `members/${elite}`, 'Edit Position', 'PlayerMenuTips/Member');
  await mika.until(({ guild }) => guild?.roster[elite] === Job.MEMBER);
});

test('an officer clears the bank, and its log tells of it', async () => {
  const mika = await playOfficer('member');
  await tapAll(mika, 'Bank', 'btnFilter', 'grade_999', 'btnDestroy', 'btnOk', 'btnLog');
  await mika.see('destroyed');
});

test('a player who leaves his guild can look for another one', async () => {
  const mika = await playOfficer('member');
  await mika.see('Guild Hall');
  await tapAll(mika, 'Members', 'btnLeave', 'btnOk');
  // The roster of guilds takes the place of the hall, which shows that the window has followed the
  // change.
  await mika.see('Guild Roster');
  await mika.gone('Guild Hall');
});
