import { create, fromBinary, toBinary } from '@bufbuild/protobuf';
import { MoveReqSchema } from '../../proto/generated/index';
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { writeAnswer } from '../../src/net/frames';
import { MsgId } from '../../src/net/message-proto';
import { messages as entryPoints } from '../../src/net/messages';
import { NetClient } from '../../src/net/net-client';
import type { Scene, Show } from '../scene';

declare const gc: () => void;

/** So many a frame: a hundred frames bring a hundred thousand. */
const A_FRAME = 1000;
/** Bytes by which the heap may differ after a clean-up. */
const NOISE = 200_000;

const bodies = Array.from({ length: A_FRAME }, (_, i) =>
  toBinary(
    MoveReqSchema,
    create(MoveReqSchema, { id: `p${i}`, dir: i % 8, points: [{ x: i, y: 7, px: 60 * i, py: 450 }] }),
  ),
);
const events = bodies.map((body) => ({
  data: writeAnswer({ number: MsgId.S2C_13, sequence: 0, code: 0, body }).buffer,
}));

const take = (): void => {};
entryPoints.add(MsgId.S2C_13, 'bench', take);

/** The whole way from the socket to the last listener. */
function receiveAll(): Show {
  const { WebSocket } = globalThis;
  let socket!: SilentSocket;
  class SilentSocket {
    onopen!: () => void;
    onmessage!: (event: { data: ArrayBuffer }) => void;
    constructor() {
      socket = this;
    }
    send(): void {}
    close(): void {}
  }
  Object.assign(globalThis, { WebSocket: SilentSocket });
  void NetClient.connect('ws://bench.test');
  socket.onopen();
  const ends = [MsgId.S2C_13, EventType.RECEIVE_MSG].map((event) => EventCenter.instance.on(event, take));
  return {
    frame() {
      for (const event of events) socket.onmessage(event);
    },
    end() {
      for (const end of ends) end();
      NetClient.destroyInstance();
      Object.assign(globalThis, { WebSocket });
    },
  };
}

let heap = 0;

/** What is left over since the first time. */
function leftOver(): number {
  gc();
  const { usedJSHeapSize } = (performance as unknown as { memory: { usedJSHeapSize: number } }).memory;
  heap ||= usedJSHeapSize;
  return usedJSHeapSize - heap > NOISE ? usedJSHeapSize - heap : 0;
}

/** Players who move, in a row, beside the mere reading of their bodies. */
export const messages: Scene = {
  name: 'messages',
  limit: 2,
  ours: receiveAll,
  bare: () => ({
    frame() {
      for (const body of bodies) fromBinary(MoveReqSchema, body);
    },
    end() {},
  }),
  counts: () => ({ bytes: leftOver() }),
};
