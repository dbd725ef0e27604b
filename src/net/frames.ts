/** What the client sends: its number and sequence, then the body. */
export interface RequestFrame {
  number: number;
  /** Counts the requests of a connection from 1 on. */
  sequence: number;
  body: Uint8Array;
}

/** What the server sends. */
export interface AnswerFrame extends RequestFrame {
  /** Of the request that it answers; 0 when nobody asked. */
  sequence: number;
  /** 0: it was done. */
  code: number;
}

/** Keeps a connection alive. The client says it with nothing, the server with its time. */
export const HEARTBEAT = 0;

const REQUEST_HEAD = 6;
const ANSWER_HEAD = 10;

export function writeRequest({ number, sequence, body }: RequestFrame): Uint8Array<ArrayBuffer> {
  const frame = new Uint8Array(REQUEST_HEAD + body.length);
  writeHead(frame, number, sequence);
  frame.set(body, REQUEST_HEAD);
  return frame;
}

export function writeAnswer({ number, sequence, code, body }: AnswerFrame): Uint8Array<ArrayBuffer> {
  const frame = new Uint8Array(ANSWER_HEAD + body.length);
  writeHead(frame, number, sequence).setInt32(6, code, true);
  frame.set(body, ANSWER_HEAD);
  return frame;
}

/** Nothing when the frame is too short. */
export function readRequest(frame: Uint8Array): RequestFrame | undefined {
  if (frame.length < REQUEST_HEAD) return undefined;
  const head = viewOf(frame);
  return { number: head.getUint16(0, true), sequence: head.getUint32(2, true), body: frame.subarray(REQUEST_HEAD) };
}

/** Nothing for a text, too: sockets deliver those as well. */
export function readAnswer(frame: unknown): AnswerFrame | undefined {
  if (!(frame instanceof ArrayBuffer) || frame.byteLength < ANSWER_HEAD) return undefined;
  const head = new DataView(frame);
  return {
    number: head.getUint16(0, true),
    sequence: head.getUint32(2, true),
    code: head.getInt32(6, true),
    body: new Uint8Array(frame, ANSWER_HEAD),
  };
}

export function writeTime(ms: number): Uint8Array {
  const body = new Uint8Array(8);
  viewOf(body).setFloat64(0, ms, true);
  return body;
}

/** Nothing when it is no time. */
export function readTime(body: Uint8Array): number | undefined {
  const ms = body.length < 8 ? Number.NaN : viewOf(body).getFloat64(0, true);
  return Number.isFinite(ms) ? ms : undefined;
}

function writeHead(frame: Uint8Array, number: number, sequence: number): DataView {
  const head = viewOf(frame);
  head.setUint16(0, number, true);
  head.setUint32(2, sequence, true);
  return head;
}

const viewOf = ({ buffer, byteOffset, byteLength }: Uint8Array): DataView =>
  new DataView(buffer, byteOffset, byteLength);
