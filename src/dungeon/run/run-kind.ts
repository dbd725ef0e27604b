import type { EventProxy } from '../../core/events/event-proxy';
import type { Component } from '../../engine/component';
import type { AnswerId, Answers, RequestBody, RequestId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import type { RunBoss } from './boss-list';
import type { RunMember } from './party-plate';

/** State of a run. Each field fills a part of the screen, which is hidden while the field is `undefined`. */
export interface RunState {
  /** Milliseconds until the dungeon closes. */
  left?: number;
  /** Bosses in the order in which the team meets them. */
  bosses?: readonly RunBoss[];
  /** Members of the team without the player. */
  members?: readonly RunMember[];
  /** Number of chests that the boss of a guild has left so far. */
  chests?: number;
  /** Number of chests that can still be opened. */
  unopened?: number;
  /** Number of the floor, in dungeons with several floors. */
  floor?: number;
  /** Number of monsters that are left on the floor. */
  monsters?: number;
  /** Whether the affixes of the season apply. */
  isChallenge?: boolean;
}

type RequestWithAnswer = RequestId & AnswerId;

/**
 * Source for a part of a run's state. Requested when the player arrives, and received as long as the player is there.
 */
export interface RunSource {
  request(view: Component, mapId: string): void;
  subscribe(on: EventProxy, tell: (news: RunState) => void): void;
}

/** Makes a `RunSource` that requests a part of the run's state and reads the server's answer. */
export const answerSource = <N extends RequestWithAnswer>(
  id: N,
  ask: (mapId: string) => RequestBody<N> | undefined,
  read: (answer: NonNullable<Answers[N]>) => RunState,
): RunSource => ({
  request: (view, mapId) => queryServer(view, id, ask(mapId)),
  subscribe(on, tell) {
    const listen = (code: number, body?: Answers[N]) => code === 0 && body && tell(read(body));
    on.addEvent(id, listen as never);
  },
});

/** Differences between the screens of the various runs. */
export interface RunKind {
  /** Whether a progress bar shows how far away the last boss is. */
  readonly isClimb?: boolean;
  readonly sources: readonly RunSource[];
  /**
   * Questions for players who want to leave. Only the first one whose condition is true is asked. `stay` is called if
   * the player stays.
   */
  readonly questions: readonly (readonly [isDue: (run: RunState) => boolean, sentence: string, stay?: () => void])[];
}

export const areAllBossesDead = ({ bosses }: RunState): boolean => !!bosses?.every(({ isDead }) => isDead);
