/*
 * Tests the chat through three connected players, with requests as a client sends them and with
 * direct access to the server's roles in the same process. A message is written, and then both the
 * pushed messages and the stored history are read, to see who got it. World, players and clock are
 * shared by all tests here, so guilds, ignored players and earlier messages carry over from one
 * test to the next.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { contactsOf } from '../contacts.ts';
import { findCharacter, simulatedPlayers } from '../simulated-players.ts';
import { say } from './say.ts';

// Keeps simulated players from chatting, as some GM commands act on the last player who has written.
process.env.TESTING = 'yes';

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI } = CHANNEL_TAG;

let close: () => Promise<void>;
let ava: Guest;
let bram: Guest;
let orla: Guest;
beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  bram = await Guest.enter('bram', ENTRY);
  orla = await Guest.enter('orla', ENTRY);
  await pass(0.2, ava, bram, orla);
});
afterAll(() => close());
/** Moves the clock, so that the limit for messages starts again. */
beforeEach(() => {
  // This also runs before each row of the table below, so that a row is refused for its content
  // and not because the row before it used up the limit.
  clock.now += 12_000;
});

const roleOf = ({ id }: Guest): Role => findCharacter(id)!;
/**
 * Returns the code of the answer: 0 if the message was accepted, otherwise the reason for the
 * refusal. `to` matters for whispers.
 */
const write = async (guest: Guest, type: number, msg: string, to?: Guest) =>
  (await guest.ask(MsgId.C2S_351, { type, msg, playerId: to?.id })).code;
/** Messages of the test players only, because others may write too. */
const wordsOf = (lines: readonly Answers[352][]) =>
  lines.filter(({ senderId }) => [ava.id, bram.id, orla.id].includes(senderId)).map(({ msg }) => msg);
/**
 * The request is a round trip: messages pushed before its answer have come in when the list is
 * read.
 */
const heardBy = async (guest: Guest) => {
  await guest.ask(MsgId.C2S_60);
  return wordsOf(guest.all(MsgId.S2C_352));
};
/**
 * The history comes in two parts: 264 returns the messages of the guild, 356 those of the other
 * channels.
 */
const historyOf = async (guest: Guest, id: 264 | 356 = MsgId.C2S_356) =>
  wordsOf(((await guest.ask(id)).body as Answers[356]).pushMessage);
/**
 * Sets the guild directly in the role's attributes, which is enough for the guild's channel and
 * needs no real guild.
 */
const join = (guest: Guest, guild: string) =>
  roleOf(guest).setAttributes([{ key: `${NET_ATT.net_guild_id}`, value: guild }]);

test('messages reach the members of a channel, and are sent to players who come later', async () => {
  for (const guest of [ava, bram]) join(guest, 'g1');
  // Orla goes to another map and is in no guild, so of the four messages only the one to the world
  // may reach her.
  await orla.order('map,m1002,18,17');
  await pass(0.4, ava, bram, orla);
  const codes = [
    await write(ava, CURRENT, 'to those nearby'),
    await write(ava, WORLD, 'to everybody'),
    await write(ava, GUILD, 'to the guild'),
    await write(ava, PRIVATE, 'to Bram', bram),
  ];
  expect(codes).toEqual([0, 0, 0, 0]);
  const all = ['to those nearby', 'to everybody', 'to the guild', 'to Bram'];
  // Ava gets her own messages back too, even the whisper. The order is fixed because each `write`
  // waits for its answer.
  expect(await Promise.all([ava, bram, orla].map(heardBy))).toEqual([all, all, ['to everybody']]);
  expect(await historyOf(bram)).toEqual(['to those nearby', 'to everybody', 'to Bram']);
  expect([await historyOf(bram, 264), await historyOf(orla), await historyOf(orla, 264)]).toEqual([
    ['to the guild'],
    ['to everybody'],
    [],
  ]);
  const { body } = await bram.ask(MsgId.C2S_379, { str: ava.id });
  expect(body).toMatchObject({ playerId: ava.id, list: [{ id: ava.id, msg: 'to Bram', time: expect.any(Number) }] });
});

// The limit of sixty isn't on the raw string: the accepted `<goto>` message has 62 characters,
// while 61 plain letters are refused. The two places share the id m1001, so it is the wrong name
// that gives the first one away.
test.each<[why: string, type: number, msg: string, isSaid?: boolean]>([
  ['sixty letters are enough', WORLD, 'x'.repeat(61)],
  ['nobody types among those who look for a team', JIHESHI, 'hello'],
  ['rooms are shown there', JIHESHI, `Join ${'x'.repeat(90)}<fbroom>{"roomId":"1"}</fbroom><fbCost>1</fbCost>`, true],
  ['he is in no team', GROUP, 'hello'],
  ['there is no such channel', 99, 'hello'],
  ['a place is where it is', WORLD, '<goto>{"id":"m1001","name":"Heaven","pos":[1,2]}</goto>'],
  ['this one is', WORLD, 'At <goto>{"id":"m1001","name":"Marshbrook","pos":[1,2]}</goto>', true],
  ['one tag of a kind', WORLD, '<fbCost>1</fbCost><fbCost>1</fbCost>'],
  ['it isn’t his', WORLD, '<item>{"realId":"none"}</item>'],
  ['nobody whispers to himself', PRIVATE, 'hello'],
])('accepted messages: %s', async (_, type, msg, isSaid = false) => {
  // The recipient is Ava herself in all rows, which is what the whisper row is about. Any code
  // other than 0 counts as a refusal, so a row doesn't prove which rule refused it.
  expect((await write(ava, type, msg, ava)) === 0).toBe(isSaid);
});

test('only own items can be linked, and the server fills in their data', async () => {
  await ava.order(`give,${goods.healthPotion},1`);
  const item = bagsOf(roleOf(ava)).slotsOf(1).find(Boolean) ?? bagsOf(roleOf(ava)).slotsOf(2).find(Boolean);
  // Only `realId` is true. The other values are invented, and the server has to replace them with
  // those of the item in Ava's bag.
  const link = { realId: item!.uuid, ItemInfo: { tempId: 'E9999999', zhanli: 99_999 } };
  expect(await write(ava, WORLD, `<item>${JSON.stringify(link)}</item>`)).toBe(0);
  const [, json] = /<item>(.*)<\/item>/.exec((await heardBy(bram)).at(-1)!)!;
  expect(JSON.parse(json!)).toMatchObject({ userId: ava.id, ItemInfo: { tempId: item!.tempId, zhanli: item!.zhanli } });
});

test('messages to the whole world are limited', async () => {
  // The second message comes too soon and gets 10351. The same text is accepted once the clock has
  // moved on by 4 seconds.
  expect([await write(ava, WORLD, 'one'), await write(ava, WORLD, 'two')]).toEqual([0, 10351]);
  clock.now += 4000;
  expect(await write(ava, WORLD, 'two')).toBe(0);
  const codes: number[] = [];
  // Nearby chat is more generous: eight messages in a row pass, and the ninth is refused.
  for (let i = 0; i < 9; i++) codes.push(await write(ava, CURRENT, `${i}`));
  expect(codes).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 10351]);
});

test('messages of ignored players are not delivered, and those of purged players are removed', async () => {
  const [loud, shy] = simulatedPlayers().map(({ role }) => role) as [Role, Role];
  // Bram ignores Ava from here on, and nothing undoes it. A later test in which she whispers to
  // him would get 10358.
  contactsOf(roleOf(bram)).ignored.add(loud.id).add(ava.id);
  say(loud, { channel: WORLD, msg: 'Zwieback!' });
  say(loud, { channel: PRIVATE, msg: 'Zwieback?', target: roleOf(bram) });
  say(shy, { channel: PRIVATE, msg: 'No zwieback …', target: roleOf(bram) });
  expect(await write(ava, PRIVATE, 'Zwieback?', bram)).toBe(10358);
  // Returns the pushed messages and the history, in this order. `wordsOf` can't be used, as it
  // drops what simulated players write; the unusual word picks out the test's messages instead.
  const zwieback = async (guest: Guest) => {
    const { pushMessage } = (await guest.ask(MsgId.C2S_356)).body as Answers[356];
    return [guest.all(MsgId.S2C_352), pushMessage].map((lines) =>
      lines.flatMap(({ msg }) => (/zwieback/i.test(msg) ? msg : [])),
    );
  };
  expect([await zwieback(bram), await zwieback(orla)]).toEqual([
    [['No zwieback …'], ['No zwieback …']],
    [['Zwieback!'], ['Zwieback!']],
  ]);
  // `purge` has no argument and acts on the last player who has written, so this line must come
  // directly before it.
  say(loud, { channel: WORLD, msg: 'Zwieback!!' });
  await ava.order('purge');
  const [, left] = await zwieback(orla);
  // The history no longer has any message of the purged player, and a push tells the clients his
  // id.
  expect([left, orla.all(MsgId.S2C_354).map(({ str }) => str)]).toEqual([[], [loud.id]]);
});

test('whispers are kept for players who are offline, and players are found by name', async () => {
  // Bram is searched without the prefix before the dot in his name and in capitals, so neither may
  // matter for finding him.
  const { body } = await orla.ask(MsgId.C2S_355, {
    str: roleOf(bram)
      .record.name.replace(/^\w+\./, '')
      .toUpperCase(),
  });
  expect(body).toMatchObject({ strValue: expect.any(String) });
  expect((await orla.ask(MsgId.C2S_355, { str: 'Nobody Ever' })).code).toBe(10359);
  // Orla is connected, but with another server's id the whisper is refused instead of reaching
  // her.
  const elsewhere = { type: PRIVATE, msg: 'lost', playerId: orla.id, svrId: 's9' };
  expect((await ava.ask(MsgId.C2S_351, elsewhere)).code).toBe(10357);
  await write(ava, PRIVATE, 'before', orla);
  await pass(0.4, orla);
  orla.leave();
  // Gives the server time to notice that Orla has left, so that the next whisper meets an absent
  // player.
  await pass(1, ava);
  await write(ava, PRIVATE, 'meanwhile', orla);
  const again = await Guest.connect();
  await again.logIn('orla');
  // Orla's history also holds messages of earlier tests, so the two whispers are picked out. Their
  // order must be that of writing.
  const whispers = (await historyOf(again)).filter((msg) => msg === 'before' || msg === 'meanwhile');
  expect(whispers).toEqual(['before', 'meanwhile']);
});
