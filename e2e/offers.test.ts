/*
 * Offers limited-time packs by GM command and moves the clock to see which pack is shown, and when
 * each one ends. Both tests get their own `wait` from `startAtNoon`, which keeps the time in a
 * closure. The clock isn't set before the first call of `wait`.
 */
import { test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';

/** Returns a function that moves the clock on by some minutes. The clock starts at noon. */
function startAtNoon(player: Player) {
  let now = new Date().setHours(12, 0, 0, 0);
  // Sets an absolute time, so seconds spent on taps don't add up. In the first test the calls give
  // 13:00, 14:05, 16:05 and 16:05 on the next day.
  return async (minutes: number) => {
    now += minutes * 60_000;
    const time = new Date(now);
    player.order(
      `date,${time.getFullYear()}/${time.getMonth() + 1}/${time.getDate()}/${time.getHours()}/${time.getMinutes()}/0`,
    );
    await pass(1);
  };
}

test('an offer that the player looks at stays until it ends, and a new one is shown first', async () => {
  const patron = await play('account=patron&open');
  const wait = startAtNoon(patron);
  // The offer opens by itself.
  patron.order('deal,61040');
  await patron.see('Lv.40 Pack');
  await wait(60);
  patron.order('deal,61050');
  patron.order('deal,62000');
  await patron.tap('button_right');
  await patron.see('Lv.50 Pack');
  await wait(65);
  patron.order('deal,61060');
  await pass(1);
  await patron.see('Lv.50 Pack');
  await patron.tap('button_right');
  await patron.see('Lv.60 Pack');
  await wait(120);
  await patron.see('After the Net Mother');
  await wait(24 * 60);
  await patron.gone('Limited-Time Pack');
  // A new offer is shown before others that end earlier.
  patron.order('deal,61040');
  await patron.see('Lv.40 Pack');
  await patron.tap('btnClose');
  patron.order('deal,62000');
  await patron.see('After the Net Mother');
});

test('the button counts down to the offer that ends first, and stays for the others', async () => {
  const rival = await play('account=rival&open');
  const wait = startAtNoon(rival);
  // Sets the clock to noon before the offers begin.
  await wait(0);
  rival.order('deal,61060');
  rival.order('deal,62000');
  await rival.tap('btnClose');
  await rival.gone('Limited-Time Pack');
  await rival.see('01h59m');
  await wait(125);
  // It is 14:05, and the two-hour offer has ended. The other one began with 24 hours, of which a
  // little less than 21:55 is left.
  await rival.see('21h54m');
});
