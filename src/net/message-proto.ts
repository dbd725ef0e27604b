import type { DescMessage } from '@bufbuild/protobuf';
import type { MessageIds } from '../../proto/generated/message-ids';
import type { Body, BodyName, EmptyBody, PartialBody } from './bodies';
import { catalogue } from './catalogue';

type Catalogue = typeof catalogue;
type BodyOf<Side> = Side extends BodyName ? Body<Side> : undefined;

/** The body of every request, by the number of the message. */
export type Requests = { [N in keyof Catalogue as Catalogue[N][0] extends '—' ? never : N]: BodyOf<Catalogue[N][0]> };
/** The body of every message from the server, by its number. */
export type Answers = { [N in keyof Catalogue as Catalogue[N][1] extends '—' ? never : N]: BodyOf<Catalogue[N][1]> };

export type RequestId = keyof Requests;
export type AnswerId = keyof Answers;

/** The body with which a request is sent. */
export type RequestBody<N extends RequestId> = Requests[N] extends undefined ? EmptyBody : PartialBody<Requests[N]>;
/** The body of the answer to a request. `undefined` if the answer has only a code. */
export type AnswerBody<N extends RequestId> = N extends AnswerId ? Answers[N] : undefined;

/** The body of an answer as a server writes it: the sandbox, or a test. */
export type PartialAnswerBody<N extends AnswerId> = Answers[N] extends undefined ? EmptyBody : PartialBody<Answers[N]>;

declare module '../core/events/event-center' {
  interface EventArgs extends AnswerEvents {
    /** Emitted for every message from the server, after all listeners of that message. */
    RECEIVE_MSG: [id: number];
  }
}

/** Event arguments of each message from the server. A refusal mostly has no body. */
type AnswerEvents = { [N in AnswerId]: [code: number, body: Answers[N] | undefined] };

const catalogueRows = Object.entries<readonly [request: string, answer: string, does: string]>(catalogue).map(
  ([number, sides]) => [Number(number), sides] as const,
);

/**
 * Numbers of all messages by name: `C2S_27` is the client's request, `S2C_27` the server's answer to it, or its push.
 */
export const MsgId = Object.fromEntries(
  catalogueRows.flatMap(([number, sides]) =>
    (['C2S', 'S2C'] as const).flatMap((prefix, side) => (sides[side] === '—' ? [] : [[`${prefix}_${number}`, number]])),
  ),
) as object as MessageIds;

const descriptions = new Map(catalogueRows.map(([number, [, , does]]) => [number, does]));

/** Description of a message in the catalogue. Empty in builds for players, which don't contain the descriptions. */
export const messageDescription = (number: number): string => descriptions.get(number) ?? '';

/**
 * Title of a message for logs, such as "C2S_27 (deletes a character: …)", or "S2C_27: 0 (…)" with the code of the
 * answer.
 */
export function messageTitle(side: 'C2S' | 'S2C', number: number, code?: number): string {
  const does = messageDescription(number);
  return `${side}_${number}${code === undefined ? '' : `: ${code}`}${does && ` (${does})`}`;
}

/**
 * Protobuf types with which the bodies of messages are written and read. `schemas.ts` fills the maps. A message that
 * isn't in them has no body.
 */
export class MessageProto {
  static readonly reqProtoMap = new Map<number, DescMessage>();
  static readonly respProtoMap = new Map<number, DescMessage>();

  static init(schemas: object): void {
    for (const [number, [request, answer]] of catalogueRows) {
      addBodyType(MessageProto.reqProtoMap, number, request, schemas);
      addBodyType(MessageProto.respProtoMap, number, answer, schemas);
    }
  }
}

function addBodyType(map: Map<number, DescMessage>, number: number, name: string, schemas: object): void {
  if (name !== 'none' && name !== '—') map.set(number, schemas[`${name}Schema` as never]);
}
