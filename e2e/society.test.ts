import { expect, test } from 'vitest';
import { CHANNEL_TAG, ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, pass, play } from './driver/play.ts';
import type { State } from './driver/state.ts';

async function openFriends(account: string): Promise<Player> {
  const player = await play(`account=${account}&open=FriendsDlgUI`);
  await player.see('Friend List');
  return player;
}

async function find(player: Player, name: string): Promise<void> {
  await player.tap('Find Friends');
  await player.write('inputName', name);
  await player.tap('btnSearch');
  await player.see(name);
}

test('friends see each other log in and out, and a player on the ignore list is not heard any more', async () => {
  const tibb = await openFriends('traveller');
  let rowan = await openFriends('friends');

  await find(tibb, 'Rowan');
  await tibb.tap('found/Rowan/btnAdd');
  await rowan.tap('Friend Requests');
  await rowan.tap('requests/Tibb/btnAdd');
  await tibb.until(({ friends }) => friends.Rowan);
  await rowan.until(({ friends }) => friends.Tibb);

  rowan.close();
  await tibb.until(({ friends }) => friends.Rowan === false);
  rowan = await openFriends('friends');
  await tibb.until(({ friends }) => friends.Rowan);

  await tibb.tap('Friend List');
  await tibb.tap('friends/Rowan');
  await tibb.tap('Remove Friend');
  await tibb.tap('btnOk');
  await rowan.until(({ friends }) => !('Tibb' in friends));
  await find(tibb, 'Rowan');
  await tibb.tap('found/Rowan');
  await tibb.tap('Add to Ignore List');
  await tibb.tap('Blacklist');
  await tibb.see('Rowan');

  // Rowan gets the usual answer, and Tibb, who ignores Rowan, gets no request.
  await find(rowan, 'Tibb');
  await rowan.tap('found/Tibb/btnAdd');
  await rowan.see('Applied');
  await tibb.tap('Friend Requests');
  await pass(1);
  expect(tibb.find('requests/Rowan')).toBeNull();
});

/** A weapon whose tip shows additional stats. */
const BLADE_ID = 'E2203001';

/** Sends a message as soon as the cooldown of the message before is over. */
async function sendMessage(player: Player, button = 'btnSend'): Promise<void> {
  await player.gone('Send (');
  await player.tap(button);
  await player.see('Send (');
}

async function say(player: Player, words: string): Promise<void> {
  await player.write('inputMsg', words);
  await sendMessage(player);
}

/** Returns the texts in the tip of the item that is linked in the newest message. */
async function readLinkedItem(player: Player): Promise<string[]> {
  await player.tap('item');
  await player.see('Additional');
  const texts = player.texts();
  return texts.slice(texts.lastIndexOf('Base'));
}

test('a private message reaches only its receiver, and a linked item tells everybody the same', async () => {
  const ava = await play('account=ava&open');
  const bram = await play('account=bram&open');
  const third = await play('account=gm-listens&open');
  for (const player of [ava, bram, third]) player.open('ChatDlg');
  ava.order(`give,${BLADE_ID},1`);
  await say(ava, 'Does anybody have bread?');

  await bram.tap('head Ava');
  await bram.tap('PlayerMenuTips/PM');
  await say(bram, 'I have a crumb.');

  // The red dots on the tab, and on the chat line of the main screen behind it.
  const seals = () => [ava.find('PM/redPoint'), ava.find('btn_chat/redPoint')];
  await ava.until(() => seals().every(Boolean));
  await ava.tap('PM');
  await ava.see('I have a crumb.');
  await ava.until(() => !seals().some(Boolean));

  // The chat replies to the last player who has whispered.
  await ava.see('@Bram');
  await ava.tap('btnEnjoy');
  await ava.tap('img_biaoqing04');
  await sendMessage(ava);
  await ava.tap('Items');
  await sendMessage(ava, `item_${BLADE_ID}`);
  await ava.tap('btnPos');
  await sendMessage(ava);
  await bram.see('I am moving to');
  expect(await readLinkedItem(bram)).toEqual(await readLinkedItem(ava));

  await third.see('Does anybody have bread?');
  expect(third.state().chat[CHANNEL_TAG.PRIVATE]).toEqual([]);
});

/** Counts the items in the player's bags, with the bag for food. */
const countItems = ({ items }: State): number =>
  [ItemIndex.pteEquipBag, ItemIndex.pBag, ItemIndex.foodBag]
    .flatMap((bag) => Object.values(items[bag] ?? {}))
    .reduce((sum, count) => sum + count, 0);

/** Taps a button twice, and disconnects the player before the answer arrives. */
async function claimTwiceAndDisconnect(player: Player, button: string): Promise<void> {
  player.order('delay,6000,100');
  await player.tap(button);
  await player.tap(button);
  player.order('kick');
}

test('mail attachments are received once, also on a bad line', async () => {
  const player = await play('account=gm-mail&open');
  await player.until(({ mail }) => mail[0]?.full === 2);
  player.order('mail,I0030001,7,0');
  await player.until(({ mail }) => mail[0]?.full === 3);
  const before = countItems(player.state());
  player.open('MailDlg');

  await player.tap('Welcome to Fernhollow');
  await claimTwiceAndDisconnect(player, 'MailComDlg/btnClaim');
  await player.until((state) => state.mail[0]?.full === 2 && countItems(state) === before + 3);
  await player.tap('MailComDlg/btnDelete');
  await player.until(({ mail }) => mail[0]?.count === 2);

  await claimTwiceAndDisconnect(player, 'Claim All');
  await player.until((state) => state.mail[0]?.full === 0 && countItems(state) === before + 13);
  await player.tap('Delete Read');
  await player.see('No mail yet');
  expect(countItems(player.state())).toBe(before + 13);
});
