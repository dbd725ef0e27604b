import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

// Keeps the simulated players quiet, so that only the test takes part in the duel.
process.env.TESTING = 'yes';

const [OURS, THEIRS] = ['Lanternwatch', 'The Good Chairs'];
/** Point below the report of a duel. A tap there closes it. */
const BELOW_REPORT = { x: 375, y: 1290 };

/** Signs the leader's guild up for the duel with three teams. The guild is registered already. */
async function signUp(leader: Player): Promise<void> {
  leader.open('GuildDlg', 1);
  await tapAll(leader, 'duelEntry', 'button_guild_signup', 'button_signup');
  await leader.see('Signed');
  await leader.tap('button_buzhen');
  // After a member has joined, the next seat of the same team is selected.
  for (const [i, place] of ['team0/place0', '', 'team1/place0', 'team2/place0'].entries()) {
    if (place) await leader.tap(place);
    await leader.tap('btnJoin');
    await leader.until(({ duel }) => duel?.formation?.flat().filter((id) => id).length === i + 1);
  }
  await leader.tap('GuildPlayerBuZhenDlg/btnClose');
}

/** Returns the stars of both guilds as the player reads them, those of the player's own guild first. */
const starsOf = (player: Player): number[] =>
  ['lbMyGuildStar', 'lbOtherGuildStar'].map((label) => Number(player.find(label)!.text));

test('two guilds fight a duel, both read the same stars, and the winner opens the vault as often as he may', async () => {
  const herald = await play('account=gm-herald&open');
  for (const order of [`guild,4,${OURS}`, 'duel,sign', `duel,against,${THEIRS}`]) herald.order(order);
  const leader = await play('account=leader&open');
  const rival = await play('account=eight&open');
  await Promise.all([leader, rival].map(signUp));
  await tapAll(leader, 'button_guild_buzhen', 'button_Allocation');
  // Half of the members sign up in the first two minutes.
  await pass(120);
  await leader.tap('GuildBuZhenDlg/btnClose');

  herald.order('duel,battle');
  await tapAll(leader, 'button_joinBattle', 'button_challenge');
  for (const round of [1, 2, 3]) await leader.until(() => leader.texts().includes(`Round ${round}`), 120);
  await leader.until(({ dialogs }) => dialogs.includes('GuildBattleResultDlg'), 120);
  await pass(1);
  leader.touch(BELOW_REPORT);

  await tapAll(rival, 'button_rizhi', 'All Logs', 'btnDetail');
  await rival.see('Total CP:');
  await rival.tap('GuildPKResultInfoDlg/btnClose');
  await leader.until(() => leader.find('GuildDuiJueDlg') && !leader.find('GuildBattleResultDlg'));
  expect(starsOf(rival)).toEqual(starsOf(leader).toReversed());
  await tapAll(rival, 'GuildBattleRiZhiDlg/btnClose', 'button_joinBattle', 'button_challenge', 'btnSkip');
  await rival.see('Battle Report');
  await pass(1);
  rival.touch(BELOW_REPORT);

  herald.order('duel,truce');
  await Promise.all([leader, rival].map((player) => player.see('GuildPKResultDlg')));
  expect(starsOf(rival)).toEqual(starsOf(leader).toReversed());
  // The red dot stays lit until the player has opened all vault chests that he may open.
  await leader.tap('Confirm');
  await leader.see('button_baoku/redPoint');
  await leader.tap('button_baoku');
  await leader.see('openings');
  const openings = () => Number(leader.find('openings')?.text);
  for (let box = 0; openings(); box++) {
    const left = openings();
    await leader.tap(`box${box}`);
    await leader.until(() => openings() < left);
  }
  await leader.tap('GuildPKBaokuDlg/btnClose');
  await leader.until(() => leader.find('button_baoku') && !leader.find('button_baoku/redPoint'));
  herald.open('GuildDlg', 1);
  await tapAll(herald, 'duelEntry', 'button_baoku');
  await herald.until(() => herald.find('box0')?.text.includes('Lumen'));
});
