import '../../../src/net/schemas.ts';
import { fromBinary } from '@bufbuild/protobuf';
import type { Given } from '../../../src/net/bodies.ts';
import { catalogue } from '../../../src/net/catalogue.ts';
import { HEARTBEAT, readRequest } from '../../../src/net/frames.ts';
import {
  type AnswerBody,
  MessageProto,
  MsgId,
  type RequestId,
  type Requests,
  titleOf,
} from '../../../src/net/message-proto.ts';
import { settlePeriods } from './periods.ts';
import type { Player } from './player.ts';
import { Refusal } from './refusals.ts';

type Handler = (player: Player, body: never) => object | undefined;

const handlers = new Map<number, Handler>();

/** Refuse what somebody must not ask for now, whoever would answer it. */
export const bars: ((player: Player, number: number) => void)[] = [];

/** What anyone may say: all else needs a login. */
const LOGINS: readonly number[] = [MsgId.C2S_1, MsgId.C2S_35];
const BROKEN = -1;

/** The compiler doesn't look for unknown fields in what a function returns: this makes it. */
type Known<G, T> = G extends readonly (infer Entry)[]
  ? readonly Known<Entry, T extends readonly (infer Wanted)[] ? Wanted : never>[]
  : G extends object
    ? { [Field in keyof G]: Field extends keyof T ? Known<G[Field], NonNullable<T[Field]>> : never }
    : G;

// biome-ignore lint/suspicious/noConfusingVoidType: most handlers return nothing at all
type Maybe<T> = T | void;

/** Answers a request with the body that comes back. Who sent it is the player, whatever the body says. */
export function on<N extends RequestId, Answer extends Maybe<Given<AnswerBody<N>>>>(
  id: N,
  handle: ((player: Player, body: Requests[N]) => Answer) &
    ([Answer] extends [Known<Answer, AnswerBody<N>>] ? unknown : 'it answers with an unknown field'),
): void {
  if (handlers.has(id)) throw new Error(`two handlers for C2S_${id}`);
  handlers.set(id, handle as Handler);
}

/** Takes in what a client sends, and throws at what no client of ours would send. */
export function hear(player: Player, bytes: Uint8Array): void {
  const frame = readRequest(bytes);
  if (!frame) throw new Error(`a frame of ${bytes.length} bytes is no message`);
  settlePeriods();
  const { number, sequence } = frame;
  player.hearRequest(number);
  if (number === HEARTBEAT) {
    player.tellTime(sequence);
    return;
  }
  if (!(number in catalogue)) throw new Error(`there is no message ${number}`);
  if (!player.account && !LOGINS.includes(number)) return;
  const type = MessageProto.reqProtoMap.get(number);
  const body = type && fromBinary(type, frame.body);
  // Tokens are nobody's business.
  player.note({ from: 'client', number, body: LOGINS.includes(number) ? undefined : body });
  const [code, answer] = decide(player, number, body);
  player.answer(number, sequence, code, answer);
}

/** What no feature knows yet succeeds with nothing, so that every screen works from its first day. */
function decide(player: Player, number: number, body: object | undefined): [code: number, answer?: object] {
  try {
    for (const bar of bars) bar(player, number);
    return [0, handlers.get(number)?.(player, body as never)];
  } catch (error) {
    if (error instanceof Refusal) return [error.code];
    console.error(`${titleOf('C2S', number)}:`, error);
    return [BROKEN];
  }
}
