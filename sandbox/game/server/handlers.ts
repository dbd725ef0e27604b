import '../../../src/net/schemas.ts';
import { fromBinary } from '@bufbuild/protobuf';
import type { PartialBody } from '../../../src/net/bodies.ts';
import { catalogue } from '../../../src/net/catalogue.ts';
import { HEARTBEAT_NUMBER, readRequest } from '../../../src/net/frames.ts';
import {
  type AnswerBody,
  MessageProto,
  MsgId,
  messageTitle,
  type RequestId,
  type Requests,
} from '../../../src/net/message-proto.ts';
import { settlePeriods } from './periods.ts';
import type { Player } from './player.ts';
import { Refusal } from './refusals.ts';

type Handler = (player: Player, body: never) => object | undefined;

const handlers = new Map<number, Handler>();

/** Checks that run before every request. They throw a refusal if the player must not send the request now. */
export const requestChecks: ((player: Player, number: number) => void)[] = [];

/** Messages that are accepted without a login. */
const ALLOWED_BEFORE_LOGIN: readonly number[] = [MsgId.C2S_1, MsgId.C2S_35];
const HANDLER_FAILED_CODE = -1;

/** Makes the compiler reject unknown fields in the answer of a handler. By default it accepts them. */
type WithoutUnknownFields<G, T> = G extends readonly (infer Entry)[]
  ? readonly WithoutUnknownFields<Entry, T extends readonly (infer Wanted)[] ? Wanted : never>[]
  : G extends object
    ? { [Field in keyof G]: Field extends keyof T ? WithoutUnknownFields<G[Field], NonNullable<T[Field]>> : never }
    : G;

// biome-ignore lint/suspicious/noConfusingVoidType: most handlers return nothing at all
type Maybe<T> = T | void;

/**
 * Adds the handler for a request. The return value is the body of the answer. The sender is always `player`, whatever
 * the request's body says.
 */
export function on<N extends RequestId, Answer extends Maybe<PartialBody<AnswerBody<N>>>>(
  id: N,
  handle: ((player: Player, body: Requests[N]) => Answer) &
    ([Answer] extends [WithoutUnknownFields<Answer, AnswerBody<N>>] ? unknown : 'it answers with an unknown field'),
): void {
  if (handlers.has(id)) throw new Error(`two handlers for C2S_${id}`);
  handlers.set(id, handle as Handler);
}

/**
 * Handles one frame from a client. Throws for frames that the game's client would never send, which ends the
 * connection.
 */
export function handleFrame(player: Player, bytes: Uint8Array): void {
  const frame = readRequest(bytes);
  if (!frame) throw new Error(`a frame of ${bytes.length} bytes is not a message`);
  settlePeriods();
  const { number, sequence } = frame;
  player.startRequest(number);
  if (number === HEARTBEAT_NUMBER) {
    player.sendTime(sequence);
    return;
  }
  if (!(number in catalogue)) throw new Error(`there is no message ${number}`);
  if (!player.account && !ALLOWED_BEFORE_LOGIN.includes(number)) return;
  const type = MessageProto.reqProtoMap.get(number);
  const body = type && fromBinary(type, frame.body);
  // Login requests contain tokens, which must not be logged.
  player.logMessage({ from: 'client', number, body: ALLOWED_BEFORE_LOGIN.includes(number) ? undefined : body });
  const [code, answer] = runHandler(player, number, body);
  player.sendAnswer(number, sequence, code, answer);
}

/**
 * Runs the handler of a request. A request without a handler succeeds with an empty body, so that every screen works
 * before its server part exists.
 */
function runHandler(player: Player, number: number, body: object | undefined): [code: number, answer?: object] {
  try {
    for (const bar of requestChecks) bar(player, number);
    return [0, handlers.get(number)?.(player, body as never)];
  } catch (error) {
    if (error instanceof Refusal) return [error.code];
    console.error(`${messageTitle('C2S', number)}:`, error);
    return [HANDLER_FAILED_CODE];
  }
}
