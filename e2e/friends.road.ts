/*
 * Lets two players meet in the friends dialog, each in a game of his own, and checks on both sides
 * what the other's taps bring about. In the state, a friend's name maps to true while he is online
 * and to false while he is away, and is absent when the two are not friends. The steps build on
 * each other: request, acceptance, absence, removal and blacklist.
 */
import assert from 'node:assert/strict';
import { openSmallGame } from './driver/browser.ts';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

async function openFriends(game: Game, account: string): Promise<void> {
  await game.open(`/?account=${account}&open=FriendsDlgUI`);
  await game.see('Friend List');
}

/**
 * Needs the friends dialog open, and leaves the player among the results, where callers reach him
 * as found/ and his name.
 */
async function find(game: Game, name: string): Promise<void> {
  await game.tap('Find Friends');
  await game.tap('inputName');
  await game.type(name);
  await game.tap('btnSearch');
  await game.see(name);
}

road('two become friends, see each other come and go, and part for good', async (tibb) => {
  await openFriends(tibb, 'traveller');
  const rowan = await openSmallGame(tibb.page.context().browser()!, new URL(tibb.page.url()).origin);
  await openFriends(rowan, 'friends');

  await find(tibb, 'Rowan');
  await tibb.tap('found/Rowan/btnAdd');
  await rowan.tap('Friend Requests');
  await rowan.tap('requests/Tibb/btnAdd');
  await tibb.until(({ friends }) => friends.Rowan);
  await rowan.until(({ friends }) => friends.Tibb);

  await rowan.page.goto('about:blank');
  await tibb.until(({ friends }) => friends.Rowan === false);
  await openFriends(rowan, 'friends');
  await tibb.until(({ friends }) => friends.Rowan);

  await tibb.tap('Friend List');
  await tibb.tap('friends/Rowan');
  await tibb.tap('Remove Friend');
  await tibb.tap('btnOk');
  // Tests for the key and not its value, as false would only mean that Tibb is offline.
  await rowan.until(({ friends }) => !('Tibb' in friends));
  await find(tibb, 'Rowan');
  await tibb.tap('found/Rowan');
  await tibb.tap('Add to Ignore List');
  await tibb.tap('Blacklist');
  await tibb.see('Rowan');

  // He is told what everybody is told, and Tibb hears nothing.
  await find(rowan, 'Tibb');
  await rowan.tap('found/Tibb/btnAdd');
  await rowan.see('Applied');
  await tibb.tap('Friend Requests');
  await tibb.gone('Rowan');
  // This second game was opened by the test itself, so its errors are checked and its context is
  // closed here.
  assert.deepEqual(rowan.errors, []);
  await rowan.page.context().close();
});
