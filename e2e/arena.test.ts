/*
 * Plays arena fights through the game's client: a duel with its replay, a fight that is left in
 * different ways, and a team fight at the turn of the week. Fights are followed through the
 * playback in the player's state, whose health values are kept by player id, and rewards through
 * the purse. The tests build on each other, as the second one counts a fight from the first, so
 * their order matters.
 */
import { expect, test } from 'vitest';
import { endOfWeek } from '../sandbox/game/server/days.ts';
import { boxes, fightRewards } from '../sandbox/tables/arenas.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** Honour coins for a defeat, and for a victory. */
const POSSIBLE_REWARDS = [fightRewards.defeat[0], fightRewards.victory[0]];
/** Point below the result of a fight. A tap there closes it. */
const BELOW_RESULT = { x: 375, y: 1190 };

/**
 * Returns only when the playback is gone and no dialog with "Result" in its name is left, so that
 * the caller can read the purse or open the next dialog.
 */
async function closeResult(player: Player): Promise<void> {
  await player.see('Tap to close');
  await pass(1);
  player.touch(BELOW_RESULT);
  await player.until(({ dialogs, playback }) => !playback && dialogs.every((name) => !name.includes('Result')));
}

test('an arena fight lasts until one falls, brings its reward, and the loser sees the same fight again', async () => {
  // The opponent signs up first, because the champion later picks exactly this character from the
  // list.
  const wren = await play('account=two&open');
  wren.open('ArenaSignUpDlg');
  await pass(6);
  await wren.tap('button_signup');
  await wren.see('Signed');
  await wren.tap('ArenaSignUpDlg/btnClose');

  const brand = await play('account=champion&open');
  await brand.tap('tabCity');
  await brand.drag('scroll', { x: -400 });
  await tapAll(brand, 'Arena', 'button_sign');
  await pass(6);
  await brand.tap('button_signup');
  await brand.see('Signed');
  await tapAll(brand, 'ArenaSignUpDlg/btnClose', 'button_challenge', 'Wren/btn_tz');
  const first = await brand.until(({ playback }) => playback && playback.time > 0 && playback.health);
  // The wait hands back the last value of its condition, here the health of all fighters at the
  // moment when one has reached 0. It is kept to compare the replay with it.
  const last = await brand.until(
    ({ playback }) => Object.values(playback!.health).includes(0) && playback!.health,
    120,
  );
  expect(first[wren.state().player.id]).toBeGreaterThan(0);
  expect(last[wren.state().player.id]).toBe(0);
  await brand.see('Victory');
  await closeResult(brand);
  // Read after the result is closed and just before the box is tapped, so that the difference is
  // the box's gold alone.
  const { bMoney: before } = brand.state().purse;
  const [[, gold]] = boxes[0]!.rewards as [[string, string]];
  await brand.tap('btn_wins1');
  await brand.until(({ purse }) => purse.bMoney === before + Number(gold));

  wren.open('ArenaRiZhiDlg', null);
  await wren.tap('btn_hf');
  await wren.until(({ playback }) => playback && Object.values(playback.health).includes(0), 120);
  // The replay has to end with the same health for every fighter, the winner included, and not
  // just with the same loser.
  expect(wren.state().playback!.health).toEqual(last);
});

test('a fight counts once, however it is left', async () => {
  const brand = await play('account=champion&open');
  const coinsOf = (player: Player) => player.state().purse.rongyu;
  const begin = async () => {
    brand.open('ArenaFightDlg', null);
    await brand.tap('btn_tz');
    await brand.see('timerSpine');
  };
  const skip = () => brand.tap('btnSkip');
  // Resolves to the playback itself once the fight is well under way, so that a caller can take
  // its time from it.
  const lookOn = () => brand.until(({ playback }) => playback && playback.time > 1000 && playback);

  for (const leave of [
    () => brand.tap('ArenaBattleView/btnClose'),
    async () => {
      const { time } = await lookOn();
      // The page is in the background for a minute, where browsers run two frames a second: the fight waits.
      brand.hide(true);
      // 120 steps of half a second make up the minute. The time afterwards has to be exactly the
      // same, so not a single hidden frame may count.
      for (let frame = 0; frame < 120; frame++) brand.step(0.5);
      expect(brand.state().playback!.time).toBe(time);
      // On a phone that runs only two frames a second the fight goes on.
      brand.hide(false);
      brand.step(0.5);
      expect(brand.state().playback!.time).toBeGreaterThan(time);
      await skip();
    },
    async () => {
      // The connection breaks once before the fight is watched and once right after it is skipped.
      // The result still has to appear, and the reward has to come once.
      brand.order('kick');
      await lookOn();
      await skip();
      brand.order('kick');
    },
  ]) {
    // Read anew for each way of leaving, as the coins of the earlier fights add up.
    const before = coinsOf(brand);
    await begin();
    await leave();
    await closeResult(brand);
    // Who wins is left open, so the gain may be either reward, but it has to be exactly one of
    // them.
    expect(POSSIBLE_REWARDS).toContain(coinsOf(brand) - before);
  }

  const before = coinsOf(brand);
  await begin();
  brand.close();
  const again = await play('account=champion&open');
  again.open('ArenaFightDlg', null);
  // The character has also fought in the test before.
  await again.see('Attempt: 5 / 10');
  // The five attempts are one from the first test, three from the loop and the one that was just
  // cut off by closing the client.
  expect(POSSIBLE_REWARDS).toContain(coinsOf(again) - before);
});

test('teams of three fight each other, and their registration and attempts are reset each week', async () => {
  const ragna = await play('account=rival&open');
  ragna.order('arena,team');
  ragna.open('ArenaDlg', { tab: 1 });
  await ragna.tap('button_sign');
  await pass(6);
  await ragna.tap('button_signup');
  await ragna.see('Signed');
  await tapAll(ragna, 'ArenaSignUpDlg/btnClose', 'button_challenge', 'btn_tz');
  const health = await ragna.until(({ playback }) => playback && playback.time > 0 && playback.health);
  // Three fighters on each side make six entries.
  expect(Object.keys(health)).toHaveLength(6);
  await ragna.tap('btnSkip');
  await closeResult(ragna);
  await ragna.see('9/10 left');

  // At the end of the week the open list of opponents is cleared as well.
  await ragna.tap('button_challenge');
  await ragna.see('btn_refresh');
  // Sets the clock two seconds before the week ends, so that the change happens while the list is
  // open. Months count from 0 in a Date, hence the 1 that is added below.
  const end = new Date(endOfWeek() - 2000);
  const time = [end.getHours(), end.getMinutes(), end.getSeconds()];
  ragna.order(`date,${[end.getFullYear(), end.getMonth() + 1, end.getDate(), ...time].join('/')}`);
  await ragna.see("This role didn't register for Arena");
  await ragna.see('10/10 left');
  await ragna.tap('button_challenge');
  await ragna.see('5 Seconds');
});
