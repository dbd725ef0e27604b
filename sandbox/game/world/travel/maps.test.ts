/*
 * Sends travel requests through the game's own network client to a server started for these tests.
 * One logged-in character serves all tests, so the place where one test leaves him is where the
 * next begins. Answers come back through `ask`, while moves that the server pushes are caught with
 * `moved`.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { EventCenter } from '../../../../src/core/events/event-center.ts';
import { MyLog } from '../../../../src/core/my-log.ts';
import { MsgId, type RequestBody, type RequestId } from '../../../../src/net/message-proto.ts';
import { NetClient } from '../../../../src/net/net-client.ts';
import { grids } from '../../../content/maps.ts';
import { startServer } from '../../../server.ts';
import { gates } from '../../../tables/zones.ts';
import { issueToken } from '../../login/accounts.ts';

let server: Awaited<ReturnType<typeof startServer>>;

/**
 * Resolves for refusals too, with a code other than 0, so that tests can compare codes instead of
 * catching errors.
 */
const ask = <N extends RequestId>(id: N, body?: RequestBody<N>) =>
  new Promise<{ code: number; body: unknown }>((answer) =>
    NetClient.sendMsgCallBack(id, body, (...[reply, code]) => answer({ code, body: reply })),
  );

/**
 * Waits for the next move only, then stops listening. Call it before sending whatever causes the
 * move, or the message may come before anyone listens.
 */
const moved = () =>
  new Promise<unknown>((done) => {
    const end = EventCenter.instance.on(MsgId.S2C_37, (_code, place) => {
      end();
      done({ ...place });
    });
  });

beforeAll(async () => {
  // Has to be in place before the client connects.
  vi.stubGlobal('WebSocket', WebSocket);
  vi.spyOn(MyLog, 'log').mockReturnValue();
  server = await startServer({ port: 0, client: false });
  await NetClient.connect(`ws://localhost:${server.port}/game/1`);
  const { body } = await ask(MsgId.C2S_1, { accountId: 'traveller', token: issueToken('traveller') });
  const [role] = (body as { players: { id: string }[] }).players;
  await ask(MsgId.C2S_3, { str: role!.id });
});

afterAll(() => {
  NetClient.destroyInstance();
  return server.close();
});

test('a gate can only be used from nearby, and leads to the front of the return gate', async () => {
  // Relies on the order of the table: the second gate has to be the way back from the first.
  const [there, back] = [gates[0]!, gates[1]!];
  const way = { mapId: there.mapId, targetId: there.targetId };
  const order = (x: number, y: number) => NetClient.sendMsg(MsgId.C2S_9, { str: `map,${there.mapId},${x},${y}` });
  let arrival = moved();
  // Six cells away is beyond the four that the server allows; the two cells used further down are
  // within them.
  order(there.currX - 6, there.currY);
  await arrival;
  expect((await ask(MsgId.C2S_210, way)).code).not.toBe(0);
  arrival = moved();
  order(there.currX, there.currY + 2);
  await arrival;
  // The server pushes the move separately from its answer, so listening starts before the request.
  arrival = moved();
  expect((await ask(MsgId.C2S_210, way)).code).toBe(0);
  expect(await arrival).toMatchObject({ mapId: there.targetId, x: back.currX, y: back.currY + 2 });
});

test('a blocked destination becomes the nearest free cell, and dungeons and zones of the other faction are refused', async () => {
  const grid = grids.get('m1002')!;
  const { code, body } = await ask(MsgId.C2S_201, { strValue: 'm1002', intValue: 0, intValue2: 20 });
  const { x, y } = body as { x: number; y: number };
  // The cell asked for is (0, 20), and the one returned has to be free and at most 5 cells from
  // it.
  expect([code, grid.isBlocked(0, 20), grid.isBlocked(x, y), Math.hypot(x, y - 20) <= 5]).toEqual([
    0,
    true,
    false,
    true,
  ]);
  for (const strValue of ['f1001', 'm2001']) expect((await ask(MsgId.C2S_211, { strValue })).code).not.toBe(0);
  expect((await ask(MsgId.C2S_211, { strValue: 'm1008' })).code).toBe(0);
});

test('a player who has walked into a zone of the other faction can fly within it', async () => {
  const arrival = moved();
  // The order makes no check of factions, unlike a flight, so it can stand in for walking there.
  // The flight afterwards is allowed because its destination is the map he is already on.
  NetClient.sendMsg(MsgId.C2S_9, { str: 'map,m2001' });
  await arrival;
  expect((await ask(MsgId.C2S_201, { strValue: 'm2001', intValue: 20, intValue2: 17 })).code).toBe(0);
});
