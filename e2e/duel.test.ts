import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

// Who lives there keeps quiet, and leaves the duel to those who play.
process.env.TESTING = 'yes';

const [OURS, THEIRS] = ['Lanternwatch', 'The Good Chairs'];
/** Beside a report. */
const BELOW = { x: 375, y: 1290 };

/** His guild is registered, and he signs up with three teams. */
async function signUp(leader: Player): Promise<void> {
  leader.open('GuildDlg', 1);
  await tapAll(leader, 'duelEntry', 'button_guild_signup', 'button_signup');
  await leader.see('Signed');
  await leader.tap('button_buzhen');
  // After somebody has joined, the next place of his team waits.
  for (const [i, place] of ['team0/place0', '', 'team1/place0', 'team2/place0'].entries()) {
    if (place) await leader.tap(place);
    await leader.tap('btnJoin');
    await leader.until(({ duel }) => duel?.formation?.flat().filter((id) => id).length === i + 1);
  }
  await leader.tap('GuildPlayerBuZhenDlg/btnClose');
}

/** What his guild has come to, as he reads it: its own stars first. */
const starsOf = (player: Player): number[] =>
  ['lbMyGuildStar', 'lbOtherGuildStar'].map((label) => Number(player.find(label)!.text));

test('two guilds fight a duel, both read the same stars, and the winner opens the vault as often as he may', async () => {
  const herald = await play('account=gm-herald&open');
  for (const order of [`guild,4,${OURS}`, 'duel,sign', `duel,against,${THEIRS}`]) herald.order(order);
  const leader = await play('account=leader&open');
  const rival = await play('account=eight&open');
  await Promise.all([leader, rival].map(signUp));
  await tapAll(leader, 'button_guild_buzhen', 'button_Allocation');
  // Half of the members come in the first two minutes.
  await pass(120);
  await leader.tap('GuildBuZhenDlg/btnClose');

  herald.order('duel,battle');
  await tapAll(leader, 'button_joinBattle', 'button_challenge');
  for (const round of [1, 2, 3]) await leader.until(() => leader.texts().includes(`Round ${round}`), 120);
  await leader.until(({ dialogs }) => dialogs.includes('GuildBattleResultDlg'), 120);
  await pass(1);
  leader.touch(BELOW);

  await tapAll(rival, 'button_rizhi', 'All Logs', 'btnDetail');
  await rival.see('Total CP:');
  await rival.tap('GuildPKResultInfoDlg/btnClose');
  await leader.until(() => leader.find('GuildDuiJueDlg') && !leader.find('GuildBattleResultDlg'));
  expect(starsOf(rival)).toEqual(starsOf(leader).toReversed());
  await tapAll(rival, 'GuildBattleRiZhiDlg/btnClose', 'button_joinBattle', 'button_challenge', 'btnSkip');
  await rival.see('Battle Report');
  await pass(1);
  rival.touch(BELOW);

  herald.order('duel,truce');
  await Promise.all([leader, rival].map((player) => player.see('GuildPKResultDlg')));
  expect(starsOf(rival)).toEqual(starsOf(leader).toReversed());
  // Something waits there until he has opened all that he may.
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
