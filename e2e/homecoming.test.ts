/*
 * Plays returning players who choose a server, collect rewards and spend crystals, partly on a
 * line that delays and breaks. `playReturner` stops at the question of where to go on, and the
 * tests answer it differently or let time pass. In the first test `tapTwice` provokes double
 * claims, and the balance at the end, worked out from the tables with `crystalsIn`, reveals
 * whether something was booked twice.
 */
import { expect, test } from 'vitest';
import { HEARTH_CRYSTAL, returnDays, returnOffers, returnPacks, returnTasks } from '../sandbox/tables/returning.ts';
import { DAY } from '../src/core/time/time-display.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 4;
/** Crystals that the player gets, to pay with. */
const GIVEN_CRYSTALS = 300;

/** Taps a button twice, like a trembling finger. */
async function tapTwice(player: Player, button: string): Promise<void> {
  await player.tap(button);
  // The first tap may already have removed the button, or it may vanish while the second is on its
  // way. Neither is a failure, so the error is swallowed.
  if (player.find(button)) await player.tap(button).catch(() => {});
}

/** Counts the crystals in one reward or several. Each reward is an item id and its amount. */
function crystalsIn(awards: readonly (string | readonly string[])[]): number {
  // Flattening makes one reward and a list of them look alike: an id followed by its amount. With
  // 5 crystals after another item the words are [other, '1', crystal, '5'], the crystal is at 2,
  // and the result is 5. Only its first entry counts, and without one the result is 0.
  const words = awards.flat();
  const at = words.indexOf(HEARTH_CRYSTAL);
  return at < 0 ? 0 : Number(words[at + 1]);
}

/** Plays a character whose player returns after a long absence, and is asked on which server to go on. */
async function playReturner(account: string): Promise<Player> {
  const player = await play(`account=${account}&open`);
  player.order('home,2');
  await player.see('Stay Old Server');
  return player;
}

test('on a bad line a returning player chooses once, gets each reward once, and pays once', async () => {
  const ava = await playReturner('ava');
  const confirm = async () => {
    await ava.see('Congratulations');
    await ava.tap('Confirm');
    await ava.gone('Congratulations');
  };
  ava.order('delay,400,0');
  await pass(0.5);
  await ava.tap('btn_1');
  // The line breaks shortly after the choice, before the client has had time to settle. The
  // question must not come back after the reconnect.
  await pass(0.3);
  ava.order('kick');
  await pass(RECONNECT_SECONDS);
  await ava.gone('Stay Old Server');

  ava.order('delay,150,100');
  ava.order(`give,${HEARTH_CRYSTAL},${GIVEN_CRYSTALS}`);
  ava.order('home,done');
  await ava.tap('btn_HuiGui');
  await tapTwice(ava, 'Claim now');
  await ava.gone('Claim now');
  await ava.tap('Quests');
  await tapTwice(ava, 'task1101/btnClaim');
  await confirm();
  await ava.tap('Pack');
  await tapTwice(ava, 'pack1/getGiftBtn');
  await confirm();
  await ava.tap('Restart the Glory');
  await ava.see('The good chair');
  await tapTwice(ava, 'pack1/getGiftBtn');
  await confirm();
  await tapAll(ava, 'Exchange', '1/btnBuy');
  await tapTwice(ava, 'BUY');
  await confirm();
  const brought = [
    returnDays[0]!.item,
    returnTasks.find(({ ID }) => ID === '1101')!.awards,
    ...returnPacks.map(([first]) => first!.awards),
  ];
  // Starts from the 300 given crystals less the price of the first offer, and adds what the
  // rewards bring. With a price of 100 and rewards of 20 and 30 that makes 250; a reward or price
  // booked twice would give another number.
  const left = brought.reduce((sum, awards) => sum + crystalsIn(awards), GIVEN_CRYSTALS - returnOffers[0]!.currPrice);
  await ava.until(() => ava.find('lbCount')?.text === `${left}`);
});

test('when the homecoming is over only its exchange is left', async () => {
  const bram = await playReturner('bram');
  await bram.tap('btn_1');
  await bram.see('Lucky Draw');
  await bram.tap('btnClose');
  const later = new Date(Date.now() + 15 * DAY);
  // Months count from 0 in a JavaScript date, so January needs the 1 added.
  bram.order(`date,${later.getFullYear()}/${later.getMonth() + 1}/${later.getDate()}/12/0`);
  await pass(1);
  await bram.tap('btn_HuiGui');
  await bram.see('1/btnBuy');
  // Seeing the exchange first makes sure that the page is there, so the missing draw isn't just a
  // page still opening.
  await bram.gone('Lucky Draw');
});

test('a returning player who inherits no character on a new server has no page for returning players', async () => {
  const ava = await play('account=ava&open');
  ava.order('home,1');
  await ava.tap('Stay on New Server');
  await ava.see('Select Server');
  await ava.tap('btnHeritage');
  await ava.see('Select Character to Inherit');
  await ava.tap('btnNotInherit');
  await ava.see('Confirm (3)');
  // The button counts down from 3, and is tapped when the number has gone.
  await ava.gone('Confirm (');
  await tapTwice(ava, 'ReturnActivityConfirmDlg/btnOk');
  await ava.gone('Select Server');
  expect(ava.find('btn_HuiGui')).toBeNull();
});
