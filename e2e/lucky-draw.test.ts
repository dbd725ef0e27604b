/*
 * Covers two events that a player pays for: a lucky draw with cards to turn, and tasks that count
 * bought crystals. Both tests start their event by an order and wait before they open its window.
 * The draw is random for the test, so it turns cards until the grand prize appears and then
 * follows the path that fits the number of cards left.
 */
import { expect, test } from 'vitest';
import { pass, play } from './driver/play.ts';

const CARD_COUNT = 18;

test('the grand prize ends a round of the lucky draw, and the player decides when the next one begins', async () => {
  const patron = await play('account=patron&open');
  // Lists the positions from 1 to 18 whose card can still be turned. The list is empty before a
  // round has been paid for and after all cards have been turned.
  const closed = () =>
    Array.from({ length: CARD_COUNT }, (_, i) => i + 1).filter((pos) => patron.find(`tile${pos}/turn`));
  const open = async () => {
    patron.open('SpringDlg');
    await patron.tap('Lucky Draw');
    await pass(1);
  };
  patron.order('feast,spring,begin');
  await pass(15);
  patron.order('give,I0120004,20');
  await open();
  await patron.see('Round 1');
  expect(closed()).toEqual([]);

  await patron.tap('button_add');
  await patron.tap('Quick Select');
  await patron.tap('btn1');
  await patron.see('tile1/turn');
  expect(closed()).toHaveLength(CARD_COUNT);

  const turnNext = async () => {
    const [pos] = closed();
    await patron.tap(`tile${pos}/turn`);
    await pass(1.5);
  };
  for (;;) {
    await turnNext();
    if (patron.texts().includes('Grand prize claimed!')) break;
    await patron.tap('Confirm');
    await patron.gone('Congratulations');
    // Without this check the next turn would find no position and tap a card that doesn't exist,
    // which would hide the real reason for the failure.
    if (!closed().length) throw new Error('There was no grand prize.');
  }
  const left = closed();
  // The question offers to stay only if cards are left in this round.
  if (left.length) {
    await patron.tap('btnCancel');
    await pass(1);
    // Cancelling must keep the round as it is. If cards 7 to 18 were left, exactly these must
    // still be closed.
    expect(closed()).toEqual(left);

    // The question appears again when the page is opened the next time.
    await patron.tap('btnClose');
    await open();
    await patron.see('Reset pool for next round?');
  }
  // With or without cards left, the question is open at this point, and confirming it starts the
  // next round with no cards laid out.
  await patron.tap('btnOk');
  await patron.see('Round 2');
  expect(closed()).toEqual([]);
});

test('bought crystals count for their tasks, one after the other', async () => {
  const player = await play('account=raider&open');
  player.order('feast,halfyear,begin');
  await pass(15);
  const confirm = async () => {
    await player.see('Congratulations');
    await player.tap('Confirm');
    await player.gone('Congratulations');
  };
  player.open('RechargeDlg', 1);
  await player.tap('amount_1702/btnBuy');
  await player.see('Payment');
  // Stands in for the payment page: it pays the latest order, whose id the client has recorded
  // when the purchase began.
  await fetch(`/api/payment?order=${player.state().orders.at(-1)}&wish=pay`);
  await confirm();
  await player.tap('btnClose');

  player.open('HalfYearDlg');
  await player.tap('Pack');
  await player.tap('Origin Crystal');
  // With this latency the changed data arrives some frames before the answer.
  player.order('delay,50,300');
  for (const id of [1, 2]) {
    await player.tap(`task${id}/btnClaim`);
    // The reward has to be gone before the next task is claimed, as it would cover the button.
    await confirm();
  }
  await player.see('5 / 20');
  expect([1, 2].map((id) => player.find(`task${id}/btnClaim`))).toEqual([null, null]);
});
