import { create, fromBinary, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { afterEach, vi } from 'vitest';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import type { Given } from './bodies';
import { HEARTBEAT, readRequest, writeAnswer, writeTime } from './frames';
import {
  type AnswerBody,
  type AnswerGiven,
  type AnswerId,
  MessageProto,
  type RequestId,
  type Requests,
} from './message-proto';
import { NetClient } from './net-client';
import './schemas';

/** What the client says, as a server reads it: fields that were left out are there, too. */
interface Asked<N extends RequestId = RequestId> {
  id: N;
  body: Requests[N];
  /** Whether the client waits for it or not. */
  answer: (body?: Given<AnswerBody<N>>) => void;
  refuse: (code?: number) => void;
}

/** All that the client has said, the newest last. */
export const asked: Asked[] = [];

export const askedFor = <N extends RequestId>(id: N) => asked.filter((one) => one.id === id) as unknown as Asked<N>[];

/** The far end of the client's socket. */
class Line {
  static last?: Line;
  onopen?: () => void;
  onclose?: (event: { wasClean: boolean }) => void;
  onmessage?: (event: { data: unknown }) => void;

  constructor() {
    Line.last = this;
    queueMicrotask(() => this.onopen?.());
  }

  send(frame: Uint8Array): void {
    const { number: id, sequence, body } = readRequest(frame)!;
    if (id === HEARTBEAT) queueMicrotask(() => this.say(id, sequence, 0, writeTime(SvrTimeUtils.svrCurTime)));
    else {
      const answer = (answer?: object) => this.say(id, sequence, 0, write(id, answer));
      const refuse = (code = 1) => this.say(id, sequence, code);
      asked.push({ id, body: read(id, body), answer, refuse } as Asked);
    }
  }

  say(number: number, sequence: number, code: number, body: Uint8Array = new Uint8Array()): void {
    this.onmessage?.({ data: writeAnswer({ number, sequence, code, body }).buffer });
  }

  close(): void {}
}

/**
 * For tests: they play the game server, and all that lies between it and them is the real connection. It closes with
 * the test.
 */
export const server = {
  async open(): Promise<void> {
    vi.stubGlobal('WebSocket', Line);
    await NetClient.connect('ws://game.test');
  },

  /** What nobody has asked for. */
  push<N extends AnswerId>(id: N, body?: AnswerGiven<N>): void {
    Line.last!.say(id, 0, 0, write(id, body));
  },

  /** The connection is lost, or the server has ended it. */
  close(wasClean = false): void {
    Line.last!.onclose?.({ wasClean });
  },

  /** The connection is lost with all that was on its way, and stands again. */
  async lose(): Promise<void> {
    server.close();
    await server.open();
  },
};

afterEach(() => {
  NetClient.destroyInstance();
  asked.length = 0;
});

function read(id: number, bytes: Uint8Array): unknown {
  const type = MessageProto.reqProtoMap.get(id);
  if (!type) return undefined;
  const withoutType = (field: string, value: unknown) => (field === '$typeName' ? undefined : value);
  return JSON.parse(JSON.stringify(fromBinary(type, bytes)), withoutType);
}

function write(id: number, body?: object): Uint8Array | undefined {
  const type = MessageProto.respProtoMap.get(id);
  return type && toBinary(type, create(type, body as MessageInitShape<typeof type>));
}
