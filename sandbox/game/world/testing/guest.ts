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
import { isCalm, tap } from '../../server/testing/lines.ts';
import '../world.ts';

export const MAP = 'm1001';
export const ENTRY = { x: 18, y: 17 };
export const inPixels = ({ x, y }: Point): Point => ThingUtils.logicPos2PixesPos(x, y);
export const pointOf = ({ x: px, y: py }: Point) => ({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py });

/** The world's, which stands still until a test puts it forward: then what should have happened meanwhile hasn't. */
export const clock = {
  get now() {
    return Date.now();
  },
  set now(ms) {
    vi.setSystemTime(ms);
  },
};
let port = 0;

/** What comes back closes the world. Mistakes that the server has only reported fail the tests then. */
export async function openWorld(): Promise<() => Promise<void>> {
  const report = vi.spyOn(console, 'error');
  const server = await startServer({ port: 0, client: false });
  port = server.port;
  const untap = tap();
  return async () => {
    untap();
    const mistakes = report.mock.calls.filter(([, error]) => error instanceof Error);
    vi.restoreAllMocks();
    await server.close();
    expect(mistakes).toEqual([]);
  };
}

/** Milliseconds. The server hangs up on whoever is silent for much longer. */
const BREATH = 60_000;
let lastBreath = 0;
/** All who are connected. */
const present = new Set<Guest>();

/** Lets the world go on, and waits until these guests have heard of it. */
export async function pass(seconds: number, ...guests: Guest[]): Promise<void> {
  while (!isCalm()) await new Promise(setImmediate);
  for (let left = seconds * 1000; left > 0; left -= BREATH) {
    vi.advanceTimersByTime(Math.min(left, BREATH));
    if (Math.abs(clock.now - lastBreath) < BREATH) continue;
    lastBreath = clock.now;
    for (const guest of present) await guest.breathe();
  }
  for (const guest of guests) await guest.ask(MsgId.C2S_60);
}

/** A client that hears all and does nothing by itself. */
export class Guest {
  id = '';
  private sequence = 0;
  private heard: { number: number; sequence: number; code: number; body: unknown }[] = [];

  private constructor(private readonly socket: WebSocket) {
    present.add(this);
    socket.on('close', () => present.delete(this));
    socket.on('message', (data: Buffer) => {
      const { number, sequence, code, body } = readAnswer(Uint8Array.from(data).buffer)!;
      this.heard.push({ number, sequence, code, body: ProtoUtil.decode(number, code, body) });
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

  /** He sees nothing yet. */
  async logIn(account: string): Promise<void> {
    await this.ask(MsgId.C2S_1, { accountId: account, token: issueToken(account) });
    this.id = this.all(MsgId.S2C_1)[0]!.players[0]!.id;
    await this.ask(MsgId.C2S_3, { str: this.id });
  }

  /** Gives the answer as soon as it is there. */
  async ask<N extends RequestId>(number: N, body?: RequestBody<N>): Promise<{ code: number; body: unknown }> {
    const sequence = ++this.sequence;
    this.socket.send(writeRequest({ number, sequence, body: ProtoUtil.encode(number, body) }));
    for (;;) {
      const answer = this.heard.find((one) => one.sequence === sequence);
      if (answer) return answer;
      if (!present.has(this)) throw new Error(`C2S_${number} has no answer: the line is dead.`);
      await new Promise(setImmediate);
    }
  }

  /** Shows that he is still there, if he is. */
  breathe = () => this.ask(MsgId.C2S_60).catch(() => {});

  order = (str: string) => this.ask(MsgId.C2S_9, { str });

  setOut = (...points: Point[]) => this.ask(MsgId.C2S_13, { mapId: MAP, time: clock.now, points: points.map(pointOf) });

  /** What the server has told without being asked. */
  all<N extends AnswerId>(id: N): Answers[N][] {
    const isTold = id === MsgId.S2C_1 ? () => true : ({ sequence }: { sequence: number }) => !sequence;
    return this.heard.filter((one) => one.number === id && isTold(one)).map(({ body }) => body as Answers[N]);
  }

  /** All that he has seen, by their ids. */
  players = () =>
    Object.fromEntries(
      this.all(MsgId.S2C_16).flatMap(({ players }) => players.map(({ playerMsg }) => [playerMsg!.id, playerMsg])),
    );

  creatures = () => this.all(MsgId.S2C_17).flatMap(({ list }) => list);

  leave = () => this.socket.close();
}
