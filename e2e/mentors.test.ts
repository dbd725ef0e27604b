/*
 * Tests mentors in two ways: together with a newcomer in a dungeon, and alone on a connection that
 * breaks off after each purchase or claim. The first test follows the reward from the dungeon to a
 * title that the other player's client must show. The second one watches the bags, where a reward
 * given twice would show up as a wrong count.
 */
import { expect, test } from 'vitest';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const DUNGEON_ID = 'f2001';
/** Id of the title that the first mentor rank unlocks. */
const TITLE_ID = '11';
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 4;

/** Plays a character of level 50, which is too high for rewards from the dungeon itself. */
async function playMentor(account: string): Promise<Player> {
  const mentor = await play(`account=${account}&open`);
  mentor.order('setlv,50');
  await pass(1);
  return mentor;
}

test('a mentor is paid for a dungeon with a newcomer, and others see the title that he has earned', async () => {
  const old = await playMentor('captain');
  const young = await play('account=guard&open');
  const both = [old, young];
  // Both are kept from before the dungeon: the map to know when the players are back, and the
  // player's id to find him among the entities that the other client sees.
  const { map: home, player: self } = old.state();
  old.open('DaoShiDlg');
  await tapAll(old, 'Activate', 'btnConfirm', 'DaoShiDlg/btnClose');

  await tapAll(old, 'tabDungeons', 'Heroic', DUNGEON_ID, 'btnCreate2', 'btnCreate');
  await old.see('Dismiss Team');
  await tapAll(young, 'tabDungeons', 'Team Finder', 'list1/btnLookRoom', 'Join');
  for (const player of both) {
    await player.tap('btnPost');
    await player.see('earns Friendship Tokens');
  }
  await old.tap('Start Dungeon');
  for (const player of both) await player.tap('btnReady');
  // The waiting has a loop of its own, so that it doesn't begin before both players have said that
  // they are ready.
  for (const player of both) await player.until(({ map }) => map.id === DUNGEON_ID && map.isSharp);
  old.order('clear,3');
  for (const player of both) {
    await tapAll(player, 'btnQuit', 'Leave');
    await player.until(({ map }) => map.id === home.id && map.isSharp);
  }

  old.open('DaoShiDlg');
  await old.see('Weekly cap: 50/1000');
  await old.see('1 / 2');
  old.order('mentor,ds01');
  await old.tap('img_title');
  await old.see('Obtain:  Left the Light On');
  await old.tap('DaoShiDlg/btnClose');
  old.open('WaiGuanDlg');
  await tapAll(old, 'Titles', 'Unlock');
  // Waits until the buttons have moved, so that the tap hits the new one.
  await pass(1);
  await old.tap('Use');
  // Looks at the newcomer's client rather than the mentor's, which proves that the title has been
  // sent to others.
  await young.until(({ entities }) => entities.find(({ id }) => id === self.id)?.title === TITLE_ID);
});

test('on a bad line a mentor gets each reward once, and pays once for what he buys', async () => {
  const old = await playMentor('raider');
  // Merges all bags into one record from item id to count.
  const all = () => Object.assign({}, ...Object.values(old.state().items)) as Record<string, number>;
  const before = all();
  // Returns the counts of those items that the player didn't own at the start, so the rewards can
  // be checked without knowing their ids. Items he already had are left out, even if their count
  // changes.
  const news = () => Object.entries(all()).flatMap(([id, count]) => (id in before ? [] : [count]));
  const tapTwice = async (button: string) => {
    await old.see(button);
    // The place is read before the first tap, because the button may be gone afterwards. The
    // second touch goes to its middle: with x = 100 and a width of 60 that is 130.
    const { x, y, width, height } = old.find(button)!;
    await old.tap(button);
    old.touch({ x: x + width / 2, y: y + height / 2 });
  };
  const breakOff = async () => {
    old.order('kick');
    await pass(RECONNECT_SECONDS);
  };
  old.order('mentor,ds02');
  old.order('delay,150,100');
  old.open('DaoShiDlg', 1);
  await old.see('Activate');
  await tapTwice('Activate');
  await breakOff();
  await old.see('Mind the Gap');
  await old.gone('Activate');
  await tapTwice('Claim');
  await breakOff();
  // Two touches and a lost connection must still bring the 3 items just once. A second payout
  // would show as 6.
  expect(news()).toEqual([3]);
  await tapTwice('img_title');
  await breakOff();
  expect(news()).toEqual([3, 1]);
  await old.tap('DaoShiDlg/btnClose');

  old.open('ZiDongShopDlg');
  await tapTwice('ZiDongShopDlg/btnBuy');
  await breakOff();
  expect(news()).toEqual([3, 1, 20]);
  // If no answer has arrived, the shop is closed, so that nobody pays twice.
  old.open('ZiDongShopDlg');
  await old.tap('ZiDongShopDlg/btnBuy');
  await old.see('Obtain:  Roast Ham X20');
  // The template joins the counts with commas, so they can be compared as one text. The second
  // purchase adds 20 to the 20 from before.
  await old.until(() => `${news()}` === '3,1,40');
});
