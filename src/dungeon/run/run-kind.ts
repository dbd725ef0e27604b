import type { EventProxy } from '../../core/events/event-proxy';
import type { Component } from '../../engine/component';
import { look } from '../../net/look';
import type { AnswerId, Answers, RequestBody, RequestId } from '../../net/message-proto';
import type { RunBoss } from './boss-list';
import type { RunMember } from './party-plate';

/** What is known of a run: each field fills its piece of the frame, and without it the piece isn't there. */
export interface RunState {
  /** Milliseconds until the place closes. */
  left?: number;
  /** In the order of the way. */
  bosses?: readonly RunBoss[];
  /** The party without the player himself. */
  members?: readonly RunMember[];
  /** Those that the boss of a guild has left so far. */
  chests?: number;
  /** Won, and still to be opened. */
  unopened?: number;
  /** Of a place in which one climbs. */
  floor?: number;
  /** Whoever still has to fall there. */
  monsters?: number;
  /** The rules of the season hold there. */
  isChallenge?: boolean;
}

type Question = RequestId & AnswerId;

/** Asked for on arrival, and heard as long as the player is there. */
export interface Source {
  ask(view: Component, mapId: string): void;
  hear(on: EventProxy, tell: (news: RunState) => void): void;
}

export const told = <N extends Question>(
  id: N,
  ask: (mapId: string) => RequestBody<N> | undefined,
  read: (answer: NonNullable<Answers[N]>) => RunState,
): Source => ({
  ask: (view, mapId) => look(view, id, ask(mapId)),
  hear(on, tell) {
    const listen = (code: number, body?: Answers[N]) => code === 0 && body && tell(read(body));
    on.addEvent(id, listen as never);
  },
});

/** What tells the screen of one kind of run from that of others. */
export interface RunKind {
  /** How far it is to the last boss is shown by a bar. */
  readonly isClimb?: boolean;
  readonly sources: readonly Source[];
  /** Asked of whoever wants to leave: the first whose condition holds, and what he does if he stays. */
  readonly questions: readonly (readonly [isDue: (run: RunState) => boolean, sentence: string, stay?: () => void])[];
}

export const isDone = ({ bosses }: RunState): boolean => !!bosses?.every(({ isDead }) => isDead);
