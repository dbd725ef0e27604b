import '../../../../src/net/schemas.ts';
import { once } from 'node:events';
import { expect, vi } from 'vitest';
import { WebSocket } from 'ws';
import { readAnswer, writeRequest } from '../../../../src/net/frames.ts';
import {
  type AnswerId,
  type Answers,
  MsgId,
  type RequestBody,
  type RequestId,
} from '../../../../src/net/message-proto.ts';
import { ProtoUtil } from '../../../../src/net/proto-util.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { startServer } from '../../../server.ts';
import { issueToken } from '../../login/accounts.ts';
import { isAllDelivered, watchConnections } from '../../server/testing/watch-connections.ts';
import '../world.ts';

export const MAP = 'm1001';
export const ENTRY = { x: 18, y: 17 };
export const inPixels = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);
export const pointOf = ({ x: px, y: py }: Point) => ({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py });

/**
 * Clock of the world, which stands still until a test moves it. Setting the clock skips everything that is due in
 * between; `pass` doesn't.
 */
export const clock = {
  get now() {
    return Date.now();
  },
  set now(ms) {
    vi.setSystemTime(ms);
  },
};
let port = 0;

/**
 * Starts a server for tests. Returns a function that closes the server, and fails the test if the server has logged
 * errors.
 */
export async function openWorld(): Promise<() => Promise<void>> {
  const report = vi.spyOn(console, 'error');
  const server = await startServer({ port: 0, client: false });
  port = server.port;
  const untap = watchConnections();
  return async () => {
    untap();
    const mistakes = report.mock.calls.filter(([, error]) => error instanceof Error);
    vi.restoreAllMocks();
    await server.close();
    expect(mistakes).toEqual([]);
  };
}

/**
 * Milliseconds between two requests that keep a test client connected: the server disconnects players who send nothing
 * for longer.
 */
const KEEP_ALIVE_MS = 60_000;
let lastKeepAlive = 0;
/** All test clients that are connected. */
const connectedGuests = new Set<Guest>();

/** Lets this many seconds pass in the world, and waits until these test clients have received all messages. */
export async function pass(seconds: number, ...guests: Guest[]): Promise<void> {
  while (!isAllDelivered()) await new Promise(setImmediate);
  for (let left = seconds * 1000; left > 0; left -= KEEP_ALIVE_MS) {
    vi.advanceTimersByTime(Math.min(left, KEEP_ALIVE_MS));
    if (Math.abs(clock.now - lastKeepAlive) < KEEP_ALIVE_MS) continue;
    lastKeepAlive = clock.now;
    for (const guest of connectedGuests) await guest.keepAlive();
  }
  for (const guest of guests) await guest.ask(MsgId.C2S_60);
}

/** Test client that records all messages, and only sends what the test asks for. */
export class Guest {
  id = '';
  private sequence = 0;
  private received: { number: number; sequence: number; code: number; body: unknown }[] = [];

  private constructor(private readonly socket: WebSocket) {
    connectedGuests.add(this);
    socket.on('close', () => connectedGuests.delete(this));
    socket.on('message', (data: Buffer) => {
      const { number, sequence, code, body } = readAnswer(Uint8Array.from(data).buffer)!;
      this.received.push({ number, sequence, code, body: ProtoUtil.decode(number, code, body) });
    });
  }

  static async connect(): Promise<Guest> {
    const socket = new WebSocket(`ws://localhost:${port}/game/1`);
    await once(socket, 'open');
    return new Guest(socket);
  }

  static async enter(account: string, cell: Point): Promise<Guest> {
    const guest = await Guest.connect();
    await guest.logIn(account);
    await guest.order(`map,${MAP},${cell.x},${cell.y}`);
    await guest.ask(MsgId.C2S_23);
    return guest;
  }

  /** Logs in with the account's first character. The character isn't on a map yet. */
  async logIn(account: string): Promise<void> {
    await this.ask(MsgId.C2S_1, { accountId: account, token: issueToken(account) });
    this.id = this.all(MsgId.S2C_1)[0]!.players[0]!.id;
    await this.ask(MsgId.C2S_3, { str: this.id });
  }

  /** Sends a request and waits for its answer. */
  async ask<N extends RequestId>(number: N, body?: RequestBody<N>): Promise<{ code: number; body: unknown }> {
    const sequence = ++this.sequence;
    this.socket.send(writeRequest({ number, sequence, body: ProtoUtil.encode(number, body) }));
    for (;;) {
      const answer = this.received.find((one) => one.sequence === sequence);
      if (answer) return answer;
      if (!connectedGuests.has(this)) throw new Error(`C2S_${number} has no answer: the connection is closed`);
      await new Promise(setImmediate);
    }
  }

  /** Keeps the connection alive. Errors are ignored, because it may be closed. */
  keepAlive = () => this.ask(MsgId.C2S_60).catch(() => {});

  order = (str: string) => this.ask(MsgId.C2S_9, { str });

  walk = (...points: Point[]) => this.ask(MsgId.C2S_13, { mapId: MAP, time: clock.now, points: points.map(pointOf) });

  /** Returns all messages with this number that the server has sent without a request. */
  all<N extends AnswerId>(id: N): Answers[N][] {
    const isTold = id === MsgId.S2C_1 ? () => true : ({ sequence }: { sequence: number }) => !sequence;
    return this.received.filter((one) => one.number === id && isTold(one)).map(({ body }) => body as Answers[N]);
  }

  /** Returns all characters that the client was told to show, by id. */
  players = () =>
    Object.fromEntries(
      this.all(MsgId.S2C_16).flatMap(({ players }) => players.map(({ playerMsg }) => [playerMsg!.id, playerMsg])),
    );

  creatures = () => this.all(MsgId.S2C_17).flatMap(({ list }) => list);

  leave = () => this.socket.close();
}
