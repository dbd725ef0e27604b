import type { AnswerId, Answers } from '../../net/message-proto';
import type { ThingSet } from './thing-set';

export type News<N extends AnswerId> = (body: Answers[N], home: ThingSet) => void;

const all = new Map<number, News<never>>();

/** How an arena shows what a bystander was told, by the number of the message. Most of it the world shows as well. */
export const news = {
  add<N extends AnswerId>(id: N, show: News<N>): void {
    all.set(id, show);
  },

  show(id: number, body: object | undefined, home: ThingSet): void {
    all.get(id)?.(body as never, home);
  },
};
