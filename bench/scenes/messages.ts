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

/** Number of messages in a frame. */
const MESSAGES_PER_FRAME = 1000;
/** Bytes by which the size of the heap may vary after garbage collection. */
const NOISE_BYTES = 200_000;

const bodies = Array.from({ length: MESSAGES_PER_FRAME }, (_, i) =>
  toBinary(
    MoveReqSchema,
    create(MoveReqSchema, { id: `p${i}`, dir: i % 8, points: [{ x: i, y: 7, px: 60 * i, py: 450 }] }),
  ),
);
const events = bodies.map((body) => ({
  data: writeAnswer({ number: MsgId.S2C_13, sequence: 0, code: 0, body }).buffer,
}));

const ignoreMessage = (): void => {};
entryPoints.add(MsgId.S2C_13, 'bench', ignoreMessage);

/** Receives messages on the whole path from the socket to the last listener. */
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
  const ends = [MsgId.S2C_13, EventType.RECEIVE_MSG].map((event) => EventCenter.instance.on(event, ignoreMessage));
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

/** Returns the bytes that are left over since the first call. */
function leftOverBytes(): number {
  gc();
  const { usedJSHeapSize } = (performance as unknown as { memory: { usedJSHeapSize: number } }).memory;
  heap ||= usedJSHeapSize;
  return usedJSHeapSize - heap > NOISE_BYTES ? usedJSHeapSize - heap : 0;
}

/** Messages about players who walk. The bare version only decodes them. */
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
  counts: () => ({ bytes: leftOverBytes() }),
};
