import type { AnswerId, Answers } from '../../net/message-proto';
import type { ThingSet } from './thing-set';

export type EntityMessageHandler<N extends AnswerId> = (body: Answers[N], home: ThingSet) => void;

const entityMessageHandlers = new Map<number, EntityMessageHandler<never>>();

/** How arenas show messages about their fighters, by the id of the message. The world shows most of them too. */
export const entityMessages = {
  add<N extends AnswerId>(id: N, show: EntityMessageHandler<N>): void {
    entityMessageHandlers.set(id, show);
  },

  show(id: number, body: object | undefined, home: ThingSet): void {
    entityMessageHandlers.get(id)?.(body as never, home);
  },
};
