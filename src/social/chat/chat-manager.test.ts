/*
 * Tests the chat manager from the outside: messages are delivered as if the server had sent them,
 * and the lists, events and requests that result are compared. Each test starts afresh through
 * `startChatTest`, which also returns the list where the client's requests are recorded. Some
 * tests answer these requests by hand, and so decide when a reply comes or whether it fails. In
 * the lines, the player himself is Ava with the id `a`, and the usual sender is `b`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CHANNEL_TAG, FriendType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { SingletonManager } from '../../core/start/singleton';
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { completeRecord } from '../friends/acquaintance';
import { SocialManager } from '../friends/social-manager';
import type { ChatLine } from './chat-line';
import { ChatManager } from './chat-manager';
import './register';
import { onChatChange } from './on-chat-change';
import { chatServices } from './services';
import { lineOf, passSeconds, type SentRequest, startChatTest } from './testing';

const { WORLD, GUILD, PRIVATE, JIHESHI, ALL } = CHANNEL_TAG;
const { instance: events } = EventCenter;

/**
 * Goes on filling while a test runs, so it can be searched again after each step.
 */
let asked: SentRequest[];
let manager: ChatManager;
beforeEach(() => {
  asked = startChatTest();
  manager = ChatManager.getInstance();
});

const wordsOn = (tag: number) => manager.getChannelData(tag)!.map(({ msg }) => msg);
/**
 * Whisper from `b` to the player, unless `more` names others.
 */
const whisper = (msg: string, time: number, more: Partial<ChatLine> = {}) =>
  lineOf(msg, { type: PRIVATE, time, targetId: 'a', targetName: 's1.Ava', ...more });
/**
 * Delivers one new line, as in a running chat.
 */
const push = (line: ChatLine) => messages.deliver(MsgId.S2C_352, line);
/**
 * Delivers several lines at once, as the server does for the history. They may include lines that
 * are already known.
 */
const tellHistory = (...pushMessage: ChatLine[]) => messages.deliver(MsgId.S2C_356, { pushMessage });
/**
 * Replaces the whole friend list, so all friends of a test must be given in one call.
 */
const befriend = (...ids: string[]) => {
  const friends = ids.map((id) => completeRecord({ id, name: `s1.${id}`, lv: 30, vocation: 2, serverId: 's1' }));
  SocialManager.getInstance().friendDataMap.set(FriendType.MyFriend, friends);
};
const questions = (id: number) => asked.filter((one) => one.id === id);

test('each line is listed once, whichever message brings it, and old ones are sorted in by time', () => {
  // The history has already been requested once when the test begins; the reconnect below requests
  // it again.
  expect(questions(MsgId.C2S_356)).toHaveLength(1);
  for (const time of [10, 40]) push(lineOf(`at ${time}`, { time }));
  events.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(questions(MsgId.C2S_356)).toHaveLength(2);
  // The lines at 10 and 40 are known by time, sender and text and are skipped. Those at 20 and 30
  // are inserted between them.
  tellHistory(
    ...[10, 20, 30, 40].map((time) => lineOf(`at ${time}`, { time })),
    lineOf('room', { type: JIHESHI, time: 25 }),
  );
  expect(wordsOn(WORLD)).toEqual(['at 10', 'at 20', 'at 30', 'at 40']);
  // Lines of the Team Finder channel stay out of the list of all channels, so `room` is missing
  // there.
  expect([wordsOn(ALL), wordsOn(JIHESHI)]).toEqual([wordsOn(WORLD), ['room']]);
});

test('a channel keeps two hundred lines, and none of a player who is purged', () => {
  // One line more than the limit, so that the line with time 1 drops out and `2` becomes the
  // first. Odd times come from `b`, even ones from `c`.
  for (let time = 1; time <= 201; time++) push(lineOf(`${time}`, { time, senderId: time % 2 ? 'b' : 'c' }));
  // Has no channel, so it's added only to the list of all channels.
  push(lineOf('news', { type: undefined, senderId: '' }));
  expect([wordsOn(WORLD).length, wordsOn(WORLD)[0], wordsOn(ALL).at(-1)]).toEqual([200, '2', 'news']);
  // Names the player whose lines must disappear from every list.
  messages.deliver(MsgId.S2C_354, { str: 'b' });
  for (const tag of [WORLD, ALL])
    expect(manager.getChannelData(tag)!.some(({ senderId }) => senderId === 'b')).toBe(false);
});

test('earlier whispers of a friend are shown before his first new one', () => {
  befriend('b');
  // The sender is no friend, so this whisper is listed at once, without a request for earlier
  // ones.
  push(whisper('from a stranger', 50, { senderId: 'c' }));
  const told = vi.fn();
  const end = events.on(EventType.CHAT_MSG_UPDATE, told);
  push(whisper('new', 60));
  push(whisper('newer', 61));
  tellHistory(whisper('new', 60));
  // Both whispers of the friend are held back until his log arrives, and no update is announced
  // for them. The unread mark is already set.
  expect([wordsOn(PRIVATE), manager.isPrivateMsg, told.mock.calls.length]).toEqual([['from a stranger'], true, 0]);
  const log = questions(MsgId.C2S_379);
  expect(log.map(({ body }) => body)).toEqual([{ str: 'b' }]);
  // The log runs from new to old and repeats `new`, which must not appear twice.
  const list = [
    { id: 'b', msg: 'new', time: 60, status: 0 },
    { id: 'a', msg: 'mine', time: 2, status: 0 },
    { id: 'b', msg: 'old', time: 1, status: 0 },
  ];
  log[0]!.answer({ playerId: 'b', list });
  end();
  // The earlier whispers go before all known lines. Then the held ones follow, and a single update
  // announces them together.
  expect([wordsOn(PRIVATE), told.mock.calls.length]).toEqual([['old', 'mine', 'from a stranger', 'new', 'newer'], 1]);
  // The log has only ids, texts and times. Names and levels are filled in from the friend's record
  // and from the player's own data.
  const [old, mine] = manager.getChannelData(PRIVATE)!;
  expect([old!.senderName, old!.senderLv, old!.targetId]).toEqual(['s1.b', 30, 'a']);
  expect([mine!.senderName, mine!.senderLv, mine!.targetName]).toEqual(['s1.Ava', 12, 's1.b']);
  // The log of this friend is loaded now, so the whisper appears at once and no second request is
  // sent.
  push(whisper('newest', 62));
  expect([wordsOn(PRIVATE).at(-1), questions(MsgId.C2S_379).length]).toEqual(['newest', 1]);
});

test.each([
  ['refused', (log: SentRequest) => log.answer(undefined, 7)],
  ['lost', (log: SentRequest) => log.lose()],
])('no whisper is lost when the earlier ones are %s, and the next one requests them again', (_, fail) => {
  befriend('b');
  push(whisper('hello', 5));
  push(whisper('from a stranger', 6, { senderId: 'c' }));
  // Until here `hello` is held back, while the stranger's line is already listed.
  fail(questions(MsgId.C2S_379)[0]!);
  // The released whisper is sorted in by time, 5 before 6, not added at the end.
  expect(wordsOn(PRIVATE)).toEqual(['hello', 'from a stranger']);
  // A failed request doesn't count as loaded, so the next whisper of the friend sends another.
  push(whisper('hello?', 7));
  expect(questions(MsgId.C2S_379)).toHaveLength(2);
});

test('the last whisper partner is the first contact, and the player’s own whispers don’t count as unread', () => {
  const seal = vi.fn();
  const end = events.on(EventType.CHAT_BTN_RED, seal);
  push(whisper('hi', 1));
  // Passes between two other players and adds no contact for its sender.
  push(whisper('psst', 2, { senderId: 'c', targetId: 'd' }));
  ChatManager.sendChat({ type: PRIVATE, msg: 'hi Dag', playerId: 'd', name: 's2.Dag', svrId: 's2' }, () => {});
  push(whisper('hi Dag', 3, { senderId: 'a', targetId: 'd', targetName: 's2.Dag' }));
  end();
  // Dag comes first, as the whisper to him is the latest.
  const contacts = SocialManager.getInstance().listOf(FriendType.RecentContacts);
  // Only Dag's id, name and server are known: the level and server in the line are Ava's.
  expect(contacts.map(({ id, name, lv, serverId }) => [id, name, lv, serverId])).toEqual([
    ['d', 's2.Dag', 0, 's2'],
    ['b', 's1.Bram', 9, 's1'],
  ]);
  // The last event switches the seal off, in agreement with `isPrivateMsg`.
  expect([seal.mock.calls.flat(), manager.isPrivateMsg]).toEqual([[true, true, false], false]);
});

test('whispers that were read stay read when the server sends them again', () => {
  push(whisper('hi', 100));
  manager.readWhispers();
  // Destroys the manager with all its lines, as at a new start of the game. What was read must
  // therefore be remembered outside it.
  SingletonManager.destroyAllInstances();
  manager = ChatManager.getInstance();
  tellHistory(whisper('hi', 100));
  expect([wordsOn(PRIVATE), manager.isPrivateMsg]).toEqual([['hi'], false]);
  // Later than the whisper that was read at 100, so it counts as unread.
  push(whisper('still there?', 101));
  expect(manager.isPrivateMsg).toBe(true);
});

test('guild lines are requested when a member enters the game, or when the player joins a guild', () => {
  events.emit(EventType.ENTER_GAME);
  expect(questions(MsgId.C2S_264)).toHaveLength(0);
  // Gives the player a guild, which causes the first request. Entering the game as a member causes
  // the second.
  messages.deliver(MsgId.S2C_11, { id: '', attrs: [{ key: `${NET_ATT.net_guild_id}`, value: 'g1' }] });
  events.emit(EventType.ENTER_GAME);
  expect([GlobalData.playerData.hasGuild, questions(MsgId.C2S_264).length]).toEqual([true, 2]);
  // The text of a voice message arrives in `msg`. The manager moves it to `voiceStr` and leaves
  // `msg` empty, and the parsed line still reads `spoken`.
  const voice = { type: GUILD, time: 3, voiceUrl: 'voice', voiceTime: 2 };
  messages.deliver(MsgId.S2C_264, { pushMessage: [lineOf('spoken', voice)] });
  const [line] = manager.getChannelData(GUILD)!;
  expect([line!.voiceStr, line!.msg, ChatManager.parseChatData(line!)]).toEqual(['spoken', '', 'spoken']);
});

test('lines that arrive at once cross the screen together, but not those that arrived in the background', () => {
  const shown = vi.spyOn(chatServices, 'showBullets').mockReturnValue();
  // Turns on only the setting for world lines, as 1; all others are 0. So the guild line below
  // must not cross the screen.
  vi.spyOn(SetManager, 'getConfigVal').mockImplementation(((key: string) =>
    Number(key === 'worldChatBullet')) as never);
  const refresh = vi.fn();
  const view = make(Component, {});
  onChatChange(view.node, refresh);
  const lines = ['one', 'two', 'three'].map((msg) => lineOf(msg));
  for (const line of lines.slice(0, 2)) push(line);
  push(lineOf('to the guild', { type: GUILD }));
  passSeconds(0.1);
  // Comes 0.1 seconds after the first two lines and still joins them in one call.
  push(lines[2]!);
  passSeconds(0.15);
  expect([shown.mock.calls, refresh.mock.calls.length]).toEqual([[[lines]], 2]);
  GlobalConfig.isInBackground = true;
  // The 300 lines from the background cause no further call for the screen and just one more
  // refresh of the view.
  for (let i = 0; i < 300; i++) push(lineOf(`${i}`));
  GlobalConfig.isInBackground = false;
  passSeconds(1);
  expect([shown.mock.calls.length, refresh.mock.calls.length]).toEqual([1, 3]);
  view.node.destroy();
});
