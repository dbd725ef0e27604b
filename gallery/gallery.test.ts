/*
 * Plays through the gallery's pages with a simulated player. Each test calls open, which writes
 * the page into a stubbed address and loads the main scene, and then works with the helpers it
 * returns. They find things by node name or by visible text, and each step is awaited, because the
 * next one depends on what it has brought onto the screen. The expected texts come from the sample
 * pages, so a change to a page's wording or numbers has to be followed here.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { gameInspector } from '../src/engine/inspector';
import { loadScene } from '../src/engine/scenes';
import { designSize } from '../src/engine/screen';
import { player } from '../src/engine/testing/player';
import { LayerManager } from '../src/ui/dialogs/layer-manager';
import { pages } from './page';
import { prepareGallery } from './testing';

/**
 * Hoisted code runs before the imports, so a module that reads `location` while loading already
 * meets the stub. The object stays the same throughout; open only replaces its `search`.
 */
const address = vi.hoisted(() => {
  const location = { search: '' };
  vi.stubGlobal('location', location);
  return location;
});

/**
 * The address has to be set before the scene loads, or the scene would find the page of the
 * previous call.
 */
async function open(title: string) {
  address.search = `?page=${title}`;
  await loadScene('main');
  return player;
}

beforeEach(prepareGallery);

test('every page opens', async () => {
  // One spy watches all pages, so an error logged by any of them fails the test at the end, even
  // if its title appeared.
  const error = vi.spyOn(console, 'error');
  for (const { title } of pages) {
    const { see } = await open(title);
    await see(title);
  }
  expect(error.mock.calls).toEqual([]);
});

test('attributes change with messages from the server, and the main scene can be loaded again', async () => {
  const { see, tap, gone } = await open('Record');
  await see('Ava · level 12');
  await tap('+250 gold');
  await see('12,750');
  await tap('Level up');
  await tap('Rename');
  await see('Rowan · level 13');
  await tap('Die');
  await see('Dead');
  await tap('Revive');
  await gone('Dead');
  await tap('New main scene');
  // The new scene must begin with the original record again: the name Rowan and level 13 are gone.
  await see('Ava · level 12');
});

test('red dots are lit, also in dialogs that open later', async () => {
  const { see, tap, gone } = await open('Red dots');
  await tap('New things');
  await see('Bag/redPoint');
  await tap('Bag');
  await see('Opened 1 times');
  // The dot was lit before the dialog opened, so the tab must pick up the current state, not just
  // later changes.
  await see('Things/redPoint');
  await tap('btnClose');
  await gone('Opened 1 times');
  await tap('A gift');
  await tap('Unlocked');
  await see('Spring feast/redPoint');
});

test('the GM dialog changes the world, for players with the permission', async () => {
  const { see, tap, write } = await open('GM');
  // Each command has a row named after its word, with its own field and button, so the word picks
  // the right pair.
  const order = async (word: string, input: string) => {
    await write(`${word}/txtInput`, input);
    await tap(`${word}/btnUse`);
  };
  await tap('Open the GM dialog');
  await order('addmoney', '250');
  await see('X250');
  await order('zr', 'reddot,4,1');
  await tap('btnClose');
  await see('12,750');
  await see('Funds/redPoint');

  await tap('operator');
  // After the tap on 'operator', none of the three ways may open a dialog. Since the dialog from
  // before has been closed, the list of open ones must be empty.
  for (const way of ['Open the GM dialog', 'Open it by a command', 'a link of the server']) await tap(way);
  expect(LayerManager.instance!.openDialogNames).toEqual([]);
});

test('buttons, questions and messages react to taps', async () => {
  const { see, tap, gone } = await open('Panels');
  await tap('Toast');
  await see('Friend request sent to');
  await tap('Popup');
  await see('Join the hunt');
  await tap('Accept');
  await gone('Join the hunt');
  await tap('btnClose');
  await see('Gallery');
});

test('links in texts can be tapped', async () => {
  const { see, tap } = await open('Texts');
  await tap('Fernhollow');
  await see('goto: m1004');
});

test('a thousand rows scroll, and their buttons belong to the visible row', async () => {
  const { see, tap, gone, drag } = await open('Lists');
  await drag('row2', { y: -300 });
  await gone('1. Tamsin');
  await tap('btnEnd');
  await see('1000. Isolde');
  // Rows are named from 0 while their texts count from 1, so row999 shows number 1000. Its button
  // must report this row and not one that stood there before scrolling.
  await tap('row999/Invite');
  await see('Invited row999');
});

test('a list keeps its scroll position and its selected row while another tab is open', async () => {
  const { see, tap, drag, write } = await open('Long lists');
  await tap('player3');
  await see('Ines selected');
  await drag('players', { y: -500 });
  await see('Ines selected');
  await tap('End');
  await see('1000. Orrin');
  await tap('Vault');
  await see('Space 5 / 48');
  await tap('Log');
  await write('say', 'Good morning');
  await tap('Players');
  // The list was left at its end, and must be there again after a visit to two other tabs.
  await see('1000. Orrin');
  await tap('Log');
  await see('Good morning');
});

test('horizontal lists scroll page by page, and stop at the drawn prize', async () => {
  const { see, tap, drag } = await open('Strips');
  await drag('places', { x: -360 });
  await see('2 / 7');
  await tap('Draw');
  await see('Number');
});

test('countdowns, number inputs and buttons with a cooldown', async () => {
  const { see, tap, write } = await open('Counting');
  await tap('Lock the chest');
  await see('Opens in');
  await tap('Max');
  // The total is 120 a piece: the maximum of 99 gives 11,880, then 25 give 3,000, and one less
  // gives 2,880.
  await see('/ 11,880');
  await write('edit', '25');
  await see('/ 3,000');
  await tap('Search again');
  await see('Search again (');
  // Tapped by node name, because the label now shows the remaining wait. The tap falls within that
  // wait, so the count must stay at 1.
  await tap('btnSearch');
  await see('Searches: 1');
  await tap('Wait 3 seconds');
  await tap('btnReduce');
  await see('/ 2,880');
  await see('Open');
});

test('items are dragged onto the belt, to another slot, and off again', async () => {
  const { see, drag } = await open('Dragging');
  // Drags slowly, so that the item is held for a moment first. Otherwise the bag scrolls.
  await drag('thing2', { y: -180 }, 5);
  await see('Put on the belt');
  // The drag of 333 to the right ends on slot5, which is where the next drag picks the item up.
  await drag('slot2', { x: 333 });
  await see('Exchanged');
  await drag('slot5', { y: -120 });
  await see('Taken off the belt');
});

test('messages in all places of the screen let taps through', async () => {
  const { see, tap } = await open('Messages');
  await tap('Fifty in a second');
  await see('Toast 50');
  // The tap comes while toasts are on the screen, and must still reach the button.
  await tap('btnTouch');
  await see('Touched 1 times');
  await tap('250 Gold');
  await see('Gold X250');
  await tap('Broadcast');
  await see('Corin <3 has found the Moonwatch Helm');
  await tap('Bottom');
  await tap('At your finger');
  await see('Talents reset');
});

test('questions are queued, and can be switched off', async () => {
  const { see, tap, gone, drag } = await open('Questions');
  await tap('Several at once');
  // Question A is expected twice: equal questions are asked one after the other and not merged
  // into one.
  for (const text of ['Question A', 'Question A', 'Question B']) {
    await see(text);
    await tap('btnOk');
  }
  await gone('Question B');

  await tap('Think first');
  await see('Delete (');
  // This tap comes while the button still counts down, and must not confirm. The second one, after
  // the countdown has gone, does.
  await tap('btnOk');
  await gone('Delete (');
  await tap('btnOk');
  await see('Confirmed');

  await tap('Only once');
  // The toggle silences only this question. 'Several at once' still has to be cancelled three
  // times, and that puts 'Cancelled' on the screen, so the 'Confirmed' that follows must come from
  // the second 'Only once', without any tap on btnOk.
  await tap('toggle');
  await tap('btnOk');
  await tap('Several at once');
  for (const button of ['btnCancel', 'btnCancel', 'btnCancel']) await tap(button);
  await see('Cancelled');
  await tap('Only once');
  await see('Confirmed');

  await tap('Rules');
  await drag('rules', { y: -300 });
  await tap('btnClose');
  await tap('Above all');
  await tap('Retry');
  await see('Connected');
});

test.each(['upper left', 'upper right', 'lower left', 'lower right'])(
  'the tip of a cell %s stands wholly on the screen',
  async (corner) => {
    const { see, tap } = await open('Tips');
    await tap(corner);
    await see('tip');
    const { x, y, width, height } = gameInspector.find('tip')!;
    // Compares all four edges in one array, so a failure shows at once which side of the tip
    // sticks out.
    expect([x > 0, y > 0, x + width < designSize.width, y + height < designSize.height]).toEqual([
      true,
      true,
      true,
      true,
    ]);
  },
);

test('rewards are shown in a panel, and later ones are added to it', async () => {
  const { see, tap, gone, drag } = await open('Rewards');
  await tap('23 rewards');
  await drag('rewards', { y: -300 });
  await tap('Confirm');
  await gone('Congratulations');
  await tap('Two in a row');
  await see('Congratulations');
  // A single tap has to clear the screen: had the second set of rewards opened its own panel, the
  // heading would still be there.
  await tap('Tap to close');
  await gone('Congratulations');
  await tap('Monster drops');
  await see('Monster Drops');
});
