/*
 * Moves a player without friends in high places in and out of guilds: by invitation, by founding
 * one, and through the chat. `belongsTo` waits until the client's state names the guild, so that
 * no step builds on a membership still being decided. `leave` ends in the view that lists guilds,
 * where the next attempt to join or found one begins.
 */
import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';

// Keeps the simulated players quiet, so that only the test changes guilds.
process.env.TESTING = 'yes';

const NAME = 'Lonny and Sons';
const NO_GUILD_TEXT = 'You are not in a guild!';

const belongsTo = (player: Player, name: string) => player.until(({ guild }) => guild?.bangpaiName === name);

/**
 * Expects the guild window to be open. Seeing "Create Guild" means that the player is out and can
 * go on from the list.
 */
async function leave(player: Player): Promise<void> {
  for (const button of ['Members', 'btnLeave', 'btnOk']) await player.tap(button);
  await player.see('Create Guild');
}

test('a player who leaves his first guild can found one at once, but has to wait after leaving that one', async () => {
  const lonny = await play('account=loner&open');
  lonny.open('GuildInviteListDlg');
  await lonny.tap('The Wet Boots/btnApprove');
  await lonny.see('This guild is full.');
  await lonny.tap('Second Breakfast/btnApprove');
  await belongsTo(lonny, 'Second Breakfast');
  // There is no waiting time after leaving one's first guild.
  await leave(lonny);

  await lonny.tap('guilds/Quiet Hammers/btnJoin');
  await lonny.see('from Lv 40');
  await lonny.tap('GuildDlg/btnCreate');
  // Two letters are one too few. `NAME` has 14 characters with its spaces, and fits between 3 and
  // 16.
  await lonny.write('GuildCreateDlg/editName', 'Lo');
  await lonny.tap('GuildCreateDlg/btnCreate');
  await lonny.see('3 to 16 letters');
  await lonny.write('GuildCreateDlg/editName', NAME);
  await lonny.tap('GuildCreateDlg/btnCreate');
  await belongsTo(lonny, NAME);
  await leave(lonny);

  await lonny.tap('guilds/Late Again/btnJoin');
  await lonny.see('You have to wait 24 hours after leaving a guild.');
});

test('the chat leads into a guild, and its window does not open again by itself', async () => {
  const lonny = await play('account=loner&open');
  lonny.order('guild,0');
  lonny.open('ChatDlg');
  await lonny.tap('ChatDlg/Guild');
  await lonny.see(NO_GUILD_TEXT);
  for (const button of ['btnJoinGuild', 'guilds/Late Again/btnJoin']) await lonny.tap(button);
  await belongsTo(lonny, 'Late Again');
  await lonny.tap('GuildDlg/btnClose');
  await lonny.gone(NO_GUILD_TEXT);
  await lonny.tap('ChatDlg/btnClose');
  // Gives the closed guild window time to come back. Checked at once, the list of dialogs would
  // prove little.
  await pass(5);
  expect(lonny.state().dialogs).not.toContain('GuildDlg');
});
