import type { DescMessage } from '@bufbuild/protobuf';
import type { MessageIds } from '../../proto/generated/message-ids';
import type { Body, BodyName, Given, Nothing } from './bodies';
import { catalogue } from './catalogue';

type Catalogue = typeof catalogue;
type BodyOf<Side> = Side extends BodyName ? Body<Side> : undefined;

/** The body of every request, by number. */
export type Requests = { [N in keyof Catalogue as Catalogue[N][0] extends '—' ? never : N]: BodyOf<Catalogue[N][0]> };
/** The body of everything that the server says, by number. */
export type Answers = { [N in keyof Catalogue as Catalogue[N][1] extends '—' ? never : N]: BodyOf<Catalogue[N][1]> };

export type RequestId = keyof Requests;
export type AnswerId = keyof Answers;

/** What a request takes along. */
export type RequestBody<N extends RequestId> = Requests[N] extends undefined ? Nothing : Given<Requests[N]>;
/** What its answer brings. Some answers are only a code, and have no name of their own. */
export type AnswerBody<N extends RequestId> = N extends AnswerId ? Answers[N] : undefined;

/** What the server writes into it. */
export type AnswerGiven<N extends AnswerId> = Answers[N] extends undefined ? Nothing : Given<Answers[N]>;

declare module '../core/events/event-center' {
  interface EventArgs extends AnswerEvents {
    /** After all listeners of the message itself. */
    RECEIVE_MSG: [id: number];
  }
}

/** A refusal has no body, as a rule. */
type AnswerEvents = { [N in AnswerId]: [code: number, body: Answers[N] | undefined] };

const table = Object.entries<readonly [request: string, answer: string, does: string]>(catalogue).map(
  ([number, sides]) => [Number(number), sides] as const,
);

/** The names of all messages: `C2S_27` is the client's request, `S2C_27` the server's answer to it, or its push. */
export const MsgId = Object.fromEntries(
  table.flatMap(([number, sides]) =>
    (['C2S', 'S2C'] as const).flatMap((prefix, side) => (sides[side] === '—' ? [] : [[`${prefix}_${number}`, number]])),
  ),
) as object as MessageIds;

const deeds = new Map(table.map(([number, [, , does]]) => [number, does]));

/** What a message does, in the words of the catalogue. Players' builds have none. */
export const deedOf = (number: number): string => deeds.get(number) ?? '';

/** A message as people read it: "C2S_27 (deletes a character: …)", and "S2C_27: 0 (…)" with the code of its answer. */
export function titleOf(side: 'C2S' | 'S2C', number: number, code?: number): string {
  const does = deedOf(number);
  return `${side}_${number}${code === undefined ? '' : `: ${code}`}${does && ` (${does})`}`;
}

/** Which type each body is written and read in, once `schemas.ts` is there. A number that isn't has no body. */
export class MessageProto {
  static readonly reqProtoMap = new Map<number, DescMessage>();
  static readonly respProtoMap = new Map<number, DescMessage>();

  static init(schemas: object): void {
    for (const [number, [request, answer]] of table) {
      put(MessageProto.reqProtoMap, number, request, schemas);
      put(MessageProto.respProtoMap, number, answer, schemas);
    }
  }
}

function put(map: Map<number, DescMessage>, number: number, name: string, schemas: object): void {
  if (name !== 'none' && name !== '—') map.set(number, schemas[`${name}Schema` as never]);
}
