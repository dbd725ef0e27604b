/*
 * Plays the lucky draws of two events on a connection that is cut at awkward moments. The first
 * test counts tickets to prove that a draw is neither lost nor paid twice, and the second one
 * checks that the window can't be closed while a draw is running. Both start the event by an order
 * and give it time to begin before its window is opened.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, pass, play } from './driver/play.ts';

const TICKET_COUNT = 30;

/** Gives the player tickets for the lucky draws of an event, and returns a function that counts them. */
async function giveTickets(player: Player, id: string): Promise<() => number> {
  const bag = () => player.state().items[ItemIndex.pBag] ?? {};
  const before = bag();
  player.order(`give,${id},${TICKET_COUNT}`);
  // The key of the new entry isn't known beforehand, so the bag is compared with its counts from
  // before the order. An entry that is new or has grown differs and is taken.
  const uuid = await player.until(() => Object.keys(bag()).find((one) => bag()[one] !== before[one]));
  return () => bag()[uuid] ?? 0;
}

test('drawn boxes can still be opened after a lost connection, and each costs one ticket', async () => {
  const ann = await play('account=patron&open');
  ann.order('feast,april,begin');
  await pass(15);
  ann.order('delay,150,100');
  ann.open('AprilFoolsDlg');
  await ann.tap('Treasure hunt');
  // Without tickets this leads to the shop, which has to be closed before the draw can be tried
  // again.
  await ann.tap('button_ten');
  await ann.see('You do not have enough of it.');
  await ann.tap('ShopBuyDlg/btnClose');
  const countTickets = await giveTickets(ann, 'I0120008');
  await ann.tap('button_ten');
  await ann.see('Tap to open');
  // The ten boxes have been drawn but not opened yet. After the reconnect they must be reachable
  // through the button that continues the draw.
  ann.order('kick');
  await pass(5);
  await ann.tap('AprilFoolsDrawAwardView/btnClose');
  await ann.tap('button_continue');
  await ann.tap('AprilFoolsDrawAwardView/stage');
  await ann.see('Congratulations');
  expect(ann.state().dialogs).not.toContain('AprilFoolsDrawAwardView');
  await ann.tap('Confirm');
  expect(countTickets()).toBe(TICKET_COUNT - 10);

  // Disconnects the player after each tap. Answers may be lost, but everything must still be reachable.
  for (const what of ['sum1/claim', 'button_one', 'AprilFoolsDrawAwardView/stage']) {
    await ann.tap(what);
    ann.order('kick');
    await pass(8);
    // Whether a reward window is open depends on which answers got through, so it is confirmed
    // only if it is there.
    if (ann.state().dialogs.includes('AprilFoolsShowRewardView')) await ann.tap('Confirm');
    if (ann.state().dialogs.includes('ShowReward')) await ann.tap('Confirm');
    // Without the window of boxes, either the draw took place and can be continued, or the request
    // was lost and has to be made again.
    if (what === 'button_one' && !ann.state().dialogs.includes('AprilFoolsDrawAwardView'))
      await ann.tap(ann.texts().includes('Go on') ? 'button_continue' : 'button_one');
  }
  expect(ann.find('sum1/claim')).toBeNull();
  expect(ann.find('button_continue')).toBeNull();
  // Ten tickets went on the first draw and one on the second, so 30 - 11 = 19 are left. A retry
  // that was paid for twice would leave 18.
  expect(countTickets()).toBe(TICKET_COUNT - 11);
});

test('the prize belt stays open until it has stopped, also after a lost connection, and each draw counts once', async () => {
  const bert = await play('account=patron&open');
  await giveTickets(bert, 'I0120010');
  bert.order('feast,labour,begin');
  await pass(15);
  bert.open('LabourDayDlg');
  await bert.tap('Treasure');
  for (const [button, isCut] of [
    ['button_one', false],
    ['button_ten', true],
  ] as const) {
    await bert.tap(button);
    await pass(0.5);
    if (isCut) bert.order('kick');
    // Half a second after the draw has begun, this tap must have no effect, which the check of the
    // dialogs below confirms.
    await bert.tap('LabourDayDlg/btnClose');
    await pass(0.5);
    expect(bert.state().dialogs).toContain('LabourDayDlg');
    await bert.see('Congratulations');
    await bert.tap('Confirm');
  }
  // The first bar was filled during the second draw.
  await bert.see('11 times');
  await bert.see('3/10');
  await bert.tap('LabourDayDlg/btnClose');
  await bert.until(({ dialogs }) => !dialogs.includes('LabourDayDlg'));
});
