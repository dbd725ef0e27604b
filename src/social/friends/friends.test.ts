/*
 * Runs the friends feature from its outer ends: messages pushed by a test server and taps in the
 * dialogs go in, and lists, toasts and sent requests are checked. The setup before a test renews
 * the player's data and the scene, while `sentRequests` and the `toast` spy collect what happened.
 * Both grow during a test, so steps that look at exact contents clear them first or take a single
 * entry.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FriendType } from '../../core/constants/codes';
import '../../core/feature';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { EventCenter } from '../../core/events/event-center';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { GuildManager } from '../guild/guild-manager';
import { PlayerMenu } from '../players/player-menu';
import { PlayerMenuManager } from '../players/player-menu-manager';
import { completeRecord } from './acquaintance';
import { sortPlayers } from './sort-players';
import './register';
import '../players/register';
import { SocialManager } from './social-manager';

const { tap, see, gone, write } = player;
const { MyFriend, Blacklist, RecentContacts } = FriendType;

/**
 * Replaces the real toast, so nothing is drawn and the calls can be counted.
 */
const toast = vi.spyOn(MsgManager, 'showText').mockReturnValue();
const tale = () => sentRequests.map(({ id, body }) => [id, body]);
const social = () => SocialManager.getInstance();
const idsOf = (type: typeof MyFriend | typeof Blacklist | typeof RecentContacts) =>
  social()
    .listOf(type)
    .map(({ id }) => id);
/**
 * The `s1.` before the name matters: toasts are expected to drop it. `more` goes last and so
 * overrides the defaults.
 */
const somebody = (id: string, more = {}) =>
  completeRecord({ id, name: `s1.${id}`, serverId: 's1', lv: 9, vocation: 1, ...more });

beforeEach(async () => {
  GlobalData.destroy();
  GlobalData.playerData.id = 'me';
  await loadScene('main');
  social();
  await server.open();
  // Comes last, so that toasts from the setup don't count.
  toast.mockClear();
});

test('a player who is added to a list twice is there once, and toasts show his name without markup', () => {
  const name = 's1.<color=#f00>Bo</color>';
  server.push(MsgId.S2C_375, somebody('bo', { type: 1, name }));
  // Adds Bo again with a higher level: one entry must stay, with level 10.
  server.push(MsgId.S2C_376, somebody('bo', { type: 1, name, lv: 10 }));
  // The player himself, pushed as a friend, must not enter the list.
  server.push(MsgId.S2C_376, somebody('me', { type: 1 }));
  for (const type of [0, 0]) server.push(MsgId.S2C_371, { type, info: somebody('eve') });
  expect([idsOf(MyFriend), idsOf(Blacklist)]).toEqual([['bo'], ['eve']]);
  // The records above have `isOnLine` 0 by default, yet whoever has just been added counts as
  // online.
  expect(SocialManager.getInstance().getFriendById('bo')).toMatchObject({ lv: 10, isOnLine: 1 });
  expect(toast.mock.calls[0]![0]).toBe('You have followed &lt;color=#f00&gt;Bo&lt;/color&gt; Become a friend!');

  server.push(MsgId.S2C_380, { intValue: MyFriend, strValue: 'bo', intValue2: 0 });
  services.updateFriendName('bo', 's1.Bob');
  expect(SocialManager.getInstance().getFriendById('bo')).toMatchObject({ isOnLine: 0, name: 's1.Bob' });
  // The second message is about someone already removed and must leave the list empty.
  for (const strValue of ['bo', 'bo']) server.push(MsgId.S2C_374, { strValue, intValue: MyFriend });
  expect([idsOf(MyFriend), toast.mock.lastCall]).toEqual([[], ['Bob is no longer on your friend list']]);
});

test('friend requests stay until they are answered, unless the player refuses all', async () => {
  LayerManager.instance!.showDlg(DialogName.FriendsDlgUI);
  // The second request from Bo replaces the first, so only level 4 may be on show.
  for (const lv of [3, 4]) server.push(MsgId.S2C_372, somebody('Bo', { lv }));
  server.push(MsgId.S2C_372, somebody('Eve'));
  await tap('Friend Requests');
  await see('lv.4');
  await gone('lv.3');
  sentRequests.length = 0;
  await tap('btnAcceptAll');
  // One request answers everyone; `id` is 1 for yes, and 2 further down, where requests are
  // refused.
  expect(tale()).toEqual([[MsgId.C2S_375, { strs: ['Bo', 'Eve'], id: 1 }]]);
  // The answer names only one of the two.
  sentRequestsOf(MsgId.C2S_375)[0]!.answer(somebody('Bo', { type: 1 }));
  // Eve's request goes too, although she isn't in the answer. She becomes a friend only through
  // the full list, which is requested anew.
  await see('No pending friend requests!');
  sentRequestsOf(MsgId.C2S_377)[0]!.answer({ friendlist: [somebody('Bo'), somebody('Eve')] });
  expect(idsOf(MyFriend)).toEqual(['Bo', 'Eve']);

  // The request was accepted, but the connection was lost before the answer arrived.
  server.push(MsgId.S2C_372, somebody('Dot'));
  // Being in the friend list settles a request, so Dot must leave the waiting ones.
  server.push(MsgId.S2C_377, { LianxiRen: [], friendlist: [somebody('Dot')], blacklist: [] });
  expect(social().getApplyArr()).toEqual([]);

  await tap('refuseFriend');
  server.push(MsgId.S2C_372, somebody('Cid'));
  // With the setting on, the refusal goes out by itself, with no list entry and no notice.
  expect(tale().at(-1)).toEqual([MsgId.C2S_375, { strs: ['Cid'], id: 2 }]);
  expect([social().getApplyArr(), LayerManager.instance!.noticesWithButton]).toEqual([[], []]);
  // Turned off again, so that the setting can't leak into later tests.
  SetManager.setConfig('refuseFriend', 0);
});

async function openSearch(): Promise<void> {
  LayerManager.instance!.showDlg(DialogName.FriendsDlgUI);
  await tap('Find Friends');
  // Opening the dialog sends requests of its own, which would spoil the checks.
  sentRequests.length = 0;
}

async function search(name: string): Promise<void> {
  await write('inputName', name);
  await tap('btnSearch');
}

test('a search without a name sends no request', async () => {
  await openSearch();
  await tap('btnSearch');
  await see("Please enter a friend's name to search!");
  expect(sentRequests).toEqual([]);
});

test('a search shows the result for the latest name, even if an earlier answer arrives later', async () => {
  await openSearch();
  for (const name of ['Bo', 'Eve']) await search(name);
  const [first, second] = sentRequestsOf(MsgId.C2S_378);
  // Answers the later request first; the late answer for Bo must then be ignored.
  second!.answer({ list: [somebody('Eve')] });
  first!.answer({ list: [somebody('Bo')] });
  await see('Eve');
  await gone('Bo');
});

test('after another search, players who have refused a request can be asked again', async () => {
  await openSearch();
  await search('Eve');
  sentRequestsOf(MsgId.C2S_378)[0]!.answer({ list: [somebody('Eve')] });
  await tap('btnAdd');
  sentRequests.at(-1)!.answer({ type: 1 });
  await see('Applied');
  // Searches for the same name again, as the input still holds it. The fresh result must forget
  // that Eve was asked.
  await tap('btnSearch');
  sentRequestsOf(MsgId.C2S_378)
    .at(-1)!
    .answer({ list: [somebody('Eve')] });
  await gone('Applied');
  await see('btnAdd');
});

test('friends keep their positions in the list while others go online or offline', () => {
  const strong = somebody('strong', { zhanli: 900 });
  const [weak, awake] = [somebody('weak', { zhanli: 5 }), somebody('awake', { isOnLine: 1 })];
  const names = (order?: string[]) => sortPlayers([weak, strong, awake], order).map(({ id }) => id);
  expect(names()).toEqual(['awake', 'strong', 'weak']);
  // `awake` has no earlier place, so it comes after both, though it alone is online.
  expect(names(['weak', 'strong'])).toEqual(['weak', 'strong', 'awake']);
});

test('the menu shows who is a friend, and grey entries only say why they can’t be used', async () => {
  const { openPlayerMenu } = await import('../players/open-player-menu');
  server.push(MsgId.S2C_376, somebody('Bo', { type: 1 }));
  openPlayerMenu(somebody('Bo'));
  await see('Remove Friend');
  await gone('Ignore List');
  openPlayerMenu(somebody('Eve'), { gray: [PlayerMenu.Chat] });
  await see('Add to Ignore List');
  await gone('Remove Friend');
  await tap('PM');
  expect(toast.mock.lastCall?.[0]).toContain('partner');
  await tap('Add Friend');
  expect(tale().at(-1)).toEqual([MsgId.C2S_371, { strs: ['Eve'], id: 1 }]);
  await gone('View Info');
});

test('taking a player off the block list shows a single text', async () => {
  const { openPlayerMenu } = await import('../players/open-player-menu');
  server.push(MsgId.S2C_376, somebody('Ned', { type: 0 }));
  // Drops any toast caused by the push, so that the check below counts only the removal.
  toast.mockClear();
  openPlayerMenu(somebody('Ned'));
  await tap('Remove from Ignore List');
  sentRequests.at(-1)!.answer({ strValue: 'Ned', intValue: 0 });
  expect(toast.mock.calls).toEqual([[expect.stringContaining('Ned')]]);
});

test.each([
  ['his guild job allows it', '256', {}, true],
  ['his guild job doesn’t allow it', '247', {}, false],
  ['the other one is a hired partner', '256', { gray: [] }, false],
])('if %1$s, the menu offers a guild invitation: %4$s', async (_what, right, how, isOffered) => {
  const { openPlayerMenu } = await import('../players/open-player-menu');
  setTable(DataFileName.GuildPurviewData, [{ job: 3, list: [right] }]);
  // Rank 3 matches `job: 3` in the table, so the right in this case's column decides.
  vi.spyOn(GuildManager, 'getGuildInfo').mockReturnValue({ rank: 3 });
  GlobalData.playerData.netData.setValue(NET_ATT.net_guild_id, 'own');
  openPlayerMenu(somebody('Eve'), how);
  // Waits until the menu is open, or the absence of the entry would prove nothing.
  await see('PM');
  if (!isOffered) await gone('Invite to join');
  else {
    await tap('Invite to join the club');
    expect(tale().at(-1)).toEqual([MsgId.C2S_256, { str: 'Eve' }]);
  }
});

// Only on `f1001` without the friends dialog is the target sent as an event; with that dialog
// open, a dialog is used there too.
test.each([
  ['m1001', [], 'dialog'],
  ['m1001', [DialogName.FriendsDlgUI], 'dialog'],
  ['f1001', [], 'event'],
  ['f1001', [DialogName.FriendsDlgUI], 'dialog'],
])('on %s with %j open, a whisper target is passed by: %s', (mapId, open, way) => {
  GlobalData.playerData.curMapId = mapId;
  for (const name of open) LayerManager.instance!.showDlg(name);
  const [show, hear] = [vi.spyOn(LayerManager, 'showDlgById').mockReturnValue(), vi.fn()];
  const end = EventCenter.instance.on('CHAT_SEND_TARGET', hear);
  PlayerMenuManager.privateChat(somebody('Bo'));
  // Stops listening before the check, so that a failure leaves no listener behind.
  end();
  expect([show.mock.calls.length, hear.mock.calls.length]).toEqual(way === 'dialog' ? [1, 0] : [0, 1]);
  show.mockRestore();
});
