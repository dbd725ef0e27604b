import { create, fromBinary, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { afterEach, vi } from 'vitest';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import type { PartialBody } from './bodies';
import { HEARTBEAT_NUMBER, readRequest, writeAnswer, writeTime } from './frames';
import {
  type AnswerBody,
  type AnswerId,
  MessageProto,
  type PartialAnswerBody,
  type RequestId,
  type Requests,
} from './message-proto';
import { NetClient } from './net-client';
import './schemas';

/** A request as a server reads it: fields that were left out have their defaults. */
interface SentRequest<N extends RequestId = RequestId> {
  id: N;
  body: Requests[N];
  /** Answers the request, whether the client waits for it or not. */
  answer: (body?: PartialBody<AnswerBody<N>>) => void;
  refuse: (code?: number) => void;
}

/** All requests that the client has sent, the newest last. */
export const sentRequests: SentRequest[] = [];

export const sentRequestsOf = <N extends RequestId>(id: N) =>
  sentRequests.filter((one) => one.id === id) as unknown as SentRequest<N>[];

/** WebSocket whose other end is the test. */
class FakeSocket {
  static last?: FakeSocket;
  onopen?: () => void;
  onclose?: (event: { wasClean: boolean }) => void;
  onmessage?: (event: { data: unknown }) => void;

  constructor() {
    FakeSocket.last = this;
    queueMicrotask(() => this.onopen?.());
  }

  send(frame: Uint8Array): void {
    const { number: id, sequence, body } = readRequest(frame)!;
    if (id === HEARTBEAT_NUMBER)
      queueMicrotask(() => this.deliver(id, sequence, 0, writeTime(SvrTimeUtils.svrCurTime)));
    else {
      const answer = (answer?: object) => this.deliver(id, sequence, 0, encodeAnswer(id, answer));
      const refuse = (code = 1) => this.deliver(id, sequence, code);
      sentRequests.push({ id, body: decodeRequest(id, body), answer, refuse } as SentRequest);
    }
  }

  deliver(number: number, sequence: number, code: number, body: Uint8Array = new Uint8Array()): void {
    this.onmessage?.({ data: writeAnswer({ number, sequence, code, body }).buffer });
  }

  close(): void {}
}

/**
 * The game server, played by a test. Everything between it and the tested code is the real connection, which is closed
 * after each test.
 */
export const server = {
  async open(): Promise<void> {
    vi.stubGlobal('WebSocket', FakeSocket);
    await NetClient.connect('ws://game.test');
  },

  /** Sends a message that no request has asked for. */
  push<N extends AnswerId>(id: N, body?: PartialAnswerBody<N>): void {
    FakeSocket.last!.deliver(id, 0, 0, encodeAnswer(id, body));
  },

  /** Ends the connection: by default it is cut, with `wasClean` the server closes it. */
  close(wasClean = false): void {
    FakeSocket.last!.onclose?.({ wasClean });
  },

  /** Loses the connection with all messages that were on their way, and opens it again. */
  async loseAndReconnect(): Promise<void> {
    server.close();
    await server.open();
  },
};

afterEach(() => {
  NetClient.destroyInstance();
  sentRequests.length = 0;
});

function decodeRequest(id: number, bytes: Uint8Array): unknown {
  const type = MessageProto.reqProtoMap.get(id);
  if (!type) return undefined;
  const withoutType = (field: string, value: unknown) => (field === '$typeName' ? undefined : value);
  return JSON.parse(JSON.stringify(fromBinary(type, bytes)), withoutType);
}

function encodeAnswer(id: number, body?: object): Uint8Array | undefined {
  const type = MessageProto.respProtoMap.get(id);
  return type && toBinary(type, create(type, body as MessageInitShape<typeof type>));
}
