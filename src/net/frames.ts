/** Frame that the client sends: the number of a message, its sequence and its body. */
export interface RequestFrame {
  number: number;
  /** Counts the requests of a connection, from 1 on. */
  sequence: number;
  body: Uint8Array;
}

/** Frame that the server sends. */
export interface AnswerFrame extends RequestFrame {
  /** Sequence of the request that this frame answers, or 0 if there was none. */
  sequence: number;
  /** 0 if the request has succeeded, otherwise the reason for its refusal: the id of a row of `ErrorData`. */
  code: number;
}

/** Number of the message that keeps a connection alive. The client sends it empty, the server answers with its time. */
export const HEARTBEAT_NUMBER = 0;

const REQUEST_HEADER_BYTES = 6;
const ANSWER_HEADER_BYTES = 10;

export function writeRequest({ number, sequence, body }: RequestFrame): Uint8Array<ArrayBuffer> {
  const frame = new Uint8Array(REQUEST_HEADER_BYTES + body.length);
  writeHeader(frame, number, sequence);
  frame.set(body, REQUEST_HEADER_BYTES);
  return frame;
}

export function writeAnswer({ number, sequence, code, body }: AnswerFrame): Uint8Array<ArrayBuffer> {
  const frame = new Uint8Array(ANSWER_HEADER_BYTES + body.length);
  writeHeader(frame, number, sequence).setInt32(6, code, true);
  frame.set(body, ANSWER_HEADER_BYTES);
  return frame;
}

/** Returns undefined if the frame is too short. */
export function readRequest(frame: Uint8Array): RequestFrame | undefined {
  if (frame.length < REQUEST_HEADER_BYTES) return undefined;
  const head = dataViewOf(frame);
  return {
    number: head.getUint16(0, true),
    sequence: head.getUint32(2, true),
    body: frame.subarray(REQUEST_HEADER_BYTES),
  };
}

/** Returns undefined if the frame is too short, or a text: sockets deliver those as well. */
export function readAnswer(frame: unknown): AnswerFrame | undefined {
  if (!(frame instanceof ArrayBuffer) || frame.byteLength < ANSWER_HEADER_BYTES) return undefined;
  const head = new DataView(frame);
  return {
    number: head.getUint16(0, true),
    sequence: head.getUint32(2, true),
    code: head.getInt32(6, true),
    body: new Uint8Array(frame, ANSWER_HEADER_BYTES),
  };
}

export function writeTime(ms: number): Uint8Array {
  const body = new Uint8Array(8);
  dataViewOf(body).setFloat64(0, ms, true);
  return body;
}

/** Returns undefined if the body holds no valid time. */
export function readTime(body: Uint8Array): number | undefined {
  const ms = body.length < 8 ? Number.NaN : dataViewOf(body).getFloat64(0, true);
  return Number.isFinite(ms) ? ms : undefined;
}

function writeHeader(frame: Uint8Array, number: number, sequence: number): DataView {
  const head = dataViewOf(frame);
  head.setUint16(0, number, true);
  head.setUint32(2, sequence, true);
  return head;
}

const dataViewOf = ({ buffer, byteOffset, byteLength }: Uint8Array): DataView =>
  new DataView(buffer, byteOffset, byteLength);
