/*
 * Tests `ChatSending` together with the real `ChatManager` and the message handlers from
 * `register`, while requests to the server are recorded and answered by hand. A test writes into a
 * plain field object, sends, and then answers, refuses or loses the recorded request to see what
 * becomes of the text, the draft and the cooldown. Time moves only through `passSeconds` where a
 * cooldown has to run out.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CHANNEL_TAG } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { PlatformManager } from '../../login/platform/platform-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ChatManager } from './chat-manager';
import './register';
import { ChatSending } from './sending';
import { lineOf, passSeconds, type SentRequest, startChatTest } from './testing';

const { WORLD, GUILD, PRIVATE, ALL } = CHANNEL_TAG;
const bram = { id: 'b', name: 's1.Bram', serverId: 's1' };

let asked: SentRequest[];
let field: { text: string; isValid: boolean };
let sending: ChatSending;
const onLock = vi.fn();
const toast = vi.spyOn(MsgManager, 'showText').mockReturnValue();

beforeEach(() => {
  asked = startChatTest();
  // The mocks are shared by all tests, so their calls are forgotten here. `mockClear` keeps the
  // stubbed return value, so no real toast appears.
  toast.mockClear();
  onLock.mockClear();
  // `filterAndSend` gives up if no manager exists, and some tests send without first calling
  // `openChannel`, which would create one.
  ChatManager.getInstance();
  field = { text: '', isValid: true };
  sending = new ChatSending({ field, onLock });
});

/**
 * Reads `asked` at each call, because `beforeEach` replaces the array.
 */
const sent = () => asked.filter(({ id }) => id === MsgId.C2S_351);
/** Sends a text, and waits until the word filter has answered. */
const sendText = async (text: string) => {
  field.text = text;
  sending.send();
  await Promise.resolve();
  await Promise.resolve();
};
const tellHistory = (...pushMessage: ReturnType<typeof lineOf>[]) => messages.deliver(MsgId.S2C_356, { pushMessage });

// Two different limits are met here. Before the answer, `checkCahtCD` refuses the second text; the
// answer then starts the sender's own lock, 5 seconds on the world channel and 3 elsewhere. `ALL`
// can't be written to, so it becomes `WORLD`.
test('a message goes to its channel, and starts a cooldown', async () => {
  sending.openChannel(ALL);
  await sendText('  Hello! ');
  expect([field.text, sent()[0]!.body]).toEqual(['', { type: WORLD, msg: 'Hello!' }]);
  await sendText('Again');
  expect([field.text, toast.mock.lastCall]).toEqual(['Again', ['Message too frequent, please try again']]);
  sent()[0]!.answer();
  expect([sending.isLocked, onLock.mock.lastCall]).toEqual([true, [5000]]);
  await sendText('Again');
  expect(toast).toHaveBeenLastCalledWith('Message sent too frequently!');
  passSeconds(5.1);
  sending.openChannel(PRIVATE);
  sending.target = bram;
  await sendText('psst');
  expect(sent()[1]!.body).toEqual({ type: PRIVATE, msg: 'psst', playerId: 'b', name: 's1.Bram', svrId: 's1' });
  sent()[1]!.answer();
  expect(onLock).toHaveBeenLastCalledWith(3000);
});

// Each refusal comes before the field is cleared, so the text stays for correction. The blank is
// trimmed to an empty text, and 61 letters are one more than allowed.
test.each([
  [WORLD, ' ', 'Message cannot be empty!'],
  [WORLD, 'x'.repeat(61), 'A message can have up to 60 letters'],
  [GUILD, 'hi', 'You are not in a guild!'],
  [PRIVATE, 'hi', 'No whisper target selected!'],
])('on channel %i "%.5s" is refused: %3$s', async (channel, text, why) => {
  sending.openChannel(channel);
  await sendText(text);
  expect([toast.mock.lastCall, sent().length, field.text]).toEqual([[why], 0, text]);
});

test('undelivered text returns to the field, but never on another channel', async () => {
  const checkWord = vi.fn(async (text: string) => text !== 'rude');
  // The spread is evaluated while the spy still calls the real getter, so the copy keeps the
  // host's other properties.
  vi.spyOn(PlatformManager, 'host', 'get').mockReturnValue({ ...PlatformManager.host, checkWord });
  await sendText('rude');
  expect([toast.mock.lastCall, field.text]).toEqual([['Contains prohibited content!'], 'rude']);

  passSeconds(4);
  await sendText('refused');
  // The refusal arrives while the guild channel is open, so the draft waits under `WORLD` until
  // that channel is opened again.
  sending.openChannel(GUILD);
  sent()[0]!.answer(undefined, 7);
  expect(field.text).toBe('');
  sending.openChannel(WORLD);
  expect(field.text).toBe('refused');

  passSeconds(6);
  // A filter that fails counts as consent: `filterAndSend` logs the error and sends the text
  // anyway.
  checkWord.mockRejectedValueOnce(new Error('no answer'));
  await sendText('refused again');
  field.text = 'something else';
  sent()[1]!.answer(undefined, 7);
  // What the player has typed meanwhile wins, and the returned draft is dropped.
  expect(field.text).toBe('something else');
});

// Drafts are stored by channel, but a whisper is restored only if the target's id matches too: "b"
// was refused while "c" was chosen, so the field stays empty until "b" is back.
test('a refused whisper returns when its target is chosen again', async () => {
  sending.openChannel(PRIVATE);
  sending.target = bram;
  await sendText('psst');
  sending.target = { ...bram, id: 'c' };
  sent()[0]!.answer(undefined, 7);
  expect(field.text).toBe('');
  sending.target = bram;
  expect(field.text).toBe('psst');
});

test.each([
  ['reached the others', true, ''],
  ['never got there', false, 'Hello?'],
])('after a lost connection, the field is right about whether a line %s', async (_, isSaid, left) => {
  // The same words were already said at time 1, so the text alone proves nothing. Only a line that
  // wasn't there before sending, here the one of time 9, shows that the message arrived. This
  // relies on the manager keeping its existing line object when the history repeats it. A lost
  // request starts no cooldown.
  const own = (time: number) => lineOf('Hello?', { senderId: 'a', time });
  messages.deliver(MsgId.S2C_352, own(1));
  await sendText('Hello?');
  sent()[0]!.lose();
  expect(field.text).toBe('');
  tellHistory(own(1), ...(isSaid ? [own(9)] : []));
  expect([field.text, sending.isLocked]).toEqual([left, false]);
});

test('a position is sent once in place of the text, and returns with the text if it wasn’t delivered', async () => {
  setTable(DataFileName.MapConfig, [{ id: 'm1', name: 'Old Mill' }]);
  GlobalData.playerData.curMapId = 'm1';
  GlobalData.setPlayerValue(NET_ATT.net_x, 3);
  GlobalData.setPlayerValue(NET_ATT.net_y, 4);
  // The keys must stand in the order in which the sender builds them, since the messages are
  // compared as strings.
  const place = { type: 'pos', pos: [3, 4], name: 'Old Mill', id: 'm1', tag: 'luaclient' };
  const msg = `I am moving to <goto>${JSON.stringify(place)}</goto>`;
  sending.writePosition();
  expect(field.text).toBe('I am at Old Mill[3,4]');
  await sendText(field.text);
  sent()[0]!.answer(undefined, 7);
  passSeconds(6);
  await sendText(field.text);
  passSeconds(6);
  await sendText('words');
  sending.writePosition();
  sending.openChannel(WORLD);
  passSeconds(6);
  await sendText('more words');
  // The refused link returns with its position and is sent as a link again. Sending clears the
  // position, so "words" goes out plain; so does "more words", because `openChannel` discards the
  // position written before it.
  expect(sent().map(({ body }) => (body as { msg: string }).msg)).toEqual([msg, msg, 'words', 'more words']);
});

test('emojis are limited, items are sent at once, and testers’ commands aren’t sent', async () => {
  for (let i = 0; i < 6; i++) sending.addEmoji(7);
  expect([field.text, toast.mock.lastCall]).toEqual(['/07'.repeat(5), ['Exceeded max emoji count']]);
  // Items skip the word filter, so the request is there without waiting, and the field is left
  // alone.
  sending.sendItem({ tempId: 'I1', uuid: 'u1' } as never, 'u1');
  const [, json] = /^<item>(.*)<\/item>$/.exec((sent()[0]!.body as { msg: string }).msg)!;
  expect(JSON.parse(json!)).toMatchObject({ type: 'item', userId: 'a', realId: 'u1', display: 0, tag: 'luaclient' });
  await sendText('StopItem');
  expect([GlobalConfig.debugStopDispatchItemChange, field.text, sent().length]).toEqual([true, 'StopItem', 1]);
  // The second command switches the global flag back, so it doesn't leak into later tests.
  await sendText('stopitem');
  expect(GlobalConfig.debugStopDispatchItemChange).toBe(false);
});

test('dates don’t turn into emojis, and emojis behind a number stay emojis', async () => {
  await sendText('Raid on 08/12');
  passSeconds(6);
  field.text = '1/10 left, I owe you 5';
  for (const face of [12, 7]) sending.addEmoji(face);
  await sendText(field.text);
  // A slash behind a digit reads as a date and gets a zero-width space after it, which keeps "/12"
  // in "08/12" from becoming an emoji. For a picked emoji the space goes before the slash instead:
  // "5" and "/12" are parted, while "/07" follows an emoji code and needs none.
  expect(sent().map(({ body }) => (body as { msg: string }).msg)).toEqual([
    'Raid on 08/\u200B12',
    '1/\u200B10 left, I owe you 5\u200B/12/07',
  ]);
});
