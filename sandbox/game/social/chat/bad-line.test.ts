/*
 * Runs the real client against a real server in one process, and breaks the connection while chat
 * messages are under way. The client logs in, enters the game and writes the same text to the
 * world and to a friend, once just before the connection is cut and once after. When it is
 * connected again, the channels and the input fields must show what became of each message.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import '../../../../src/core/feature';
import '../../../../src/net/feature';
import '../../../../src/ui/feature';
import { CHANNEL_TAG } from '../../../../src/core/constants/codes';
import { EventCenter } from '../../../../src/core/events/event-center';
import { EventType } from '../../../../src/core/events/event-type';
import { GlobalConfig } from '../../../../src/core/global-config';
import { loadScene } from '../../../../src/engine/scenes';
import { runSeconds } from '../../../../src/engine/testing/finger';
import { MsgId } from '../../../../src/net/message-proto';
import { NetClient } from '../../../../src/net/net-client';
import { netServices } from '../../../../src/net/services';
import { ChatManager } from '../../../../src/social/chat/chat-manager';
import '../../../../src/social/chat/register';
import { ChatSending } from '../../../../src/social/chat/sending';
import { startServer } from '../../../server.ts';
import { issueToken } from '../../login/accounts.ts';
import { simulatedPlayers } from '../simulated-players.ts';
import { say } from './say.ts';

const { WORLD, PRIVATE } = CHANNEL_TAG;

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  // Node's place for the browser's `WebSocket` is filled with the one from `ws`, before the client
  // connects.
  vi.stubGlobal('WebSocket', WebSocket);
  server = await startServer({ port: 0, client: false });
});
afterAll(async () => {
  // The client goes first: it reconnects after a lost connection, so it shouldn't outlive the
  // server.
  NetClient.destroyInstance();
  await server.close();
});

/**
 * Turns the callback into a promise. Without an answer it stays pending, and the test fails by its
 * timeout.
 */
const ask = (id: 1 | 3, body: object) =>
  new Promise<object | undefined>((done) => NetClient.sendMsgCallBack(id, body as never, (answer) => done(answer)));
const order = (str: string) => NetClient.sendMsg(MsgId.C2S_9, { str });
/** Messages of the test on a channel. Simulated players may write there too. */
const wordsOn = (channel: number) =>
  ChatManager.getInstance()
    .getChannelData(channel)!
    .flatMap(({ msg }) => (['Heard', 'Unheard', 'Meanwhile'].includes(msg) ? msg : []));

test('on a bad connection no message is lost or sent twice, and an unsent one is back in the input', async () => {
  const account = { accountId: 'ava', token: issueToken('ava') };
  Object.assign(netServices, { account: () => account });
  await loadScene('main');
  await NetClient.connect(`ws://localhost:${server.port}/game/1`);
  const { players } = (await ask(MsgId.C2S_1, account)) as { players: { id: string }[] };
  await ask(MsgId.C2S_3, { str: players[0]!.id });
  EventCenter.instance.emit(EventType.INIT_MANAGER);
  GlobalConfig.IS_IN_GAME = true;
  NetClient.sendMsg(MsgId.C2S_23);

  // Two different characters: one receives the whispers, the other writes to the world while the
  // client is offline.
  const [friend, other] = simulatedPlayers().map(({ role }) => role);
  const fields = [WORLD, PRIVATE].map((channel) => {
    const field = { text: '', isValid: true };
    const sending = new ChatSending({ field, onLock: () => {} });
    sending.openChannel(channel);
    sending.target = { id: friend!.id, name: friend!.record.name, serverId: friend!.serverId };
    return { field, sending };
  });
  const write = (text: string) => {
    for (const { field, sending } of fields) {
      field.text = text;
      sending.send();
      runSeconds(0.1);
    }
  };
  // Holds back what the server sends, so that "Heard" reaches the server but the client has no
  // confirmation yet when the connection ends.
  order('delay,2000');
  write('Heard');
  order('kick');
  await vi.waitFor(() => expect(NetClient.isOpen).toBe(false));
  write('Unheard');
  say(other!, { channel: WORLD, msg: 'Meanwhile' });
  await vi.waitFor(() => {
    // Each try moves the client on a little, as it has to notice the loss, reconnect and give up
    // the unsent text.
    runSeconds(0.5);
    expect(fields.map(({ field }) => field.text)).toEqual(['Unheard', 'Unheard']);
  });
  // Duplicates aren't filtered out, so a "Heard" that was sent again after reconnecting would
  // appear twice here.
  expect([wordsOn(WORLD), wordsOn(PRIVATE)]).toEqual([['Heard', 'Meanwhile'], ['Heard']]);
});
