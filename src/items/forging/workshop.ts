import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { type Asker, anybody, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import type { AnswerBody, RequestBody, RequestId } from '../../net/message-proto';
import { findPiece } from '../model/holdings';
import type { ItemInfo } from '../model/piece';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** A smith has done with a piece, or the player has decided about what was rolled for it. */
    JINGZAO_UPDATE: [];
  }
}

/** The lines that each kind of roll replaces. */
const lines = { refine: 'forgeAttr', reforge: 'appAttr' } as const satisfies Record<string, keyof ItemInfo>;
export type RollKind = keyof typeof lines;

/** What was rolled for a piece, as long as the player hasn't decided about it. */
export interface Roll<Kind extends RollKind> {
  lines: ItemInfo[(typeof lines)[Kind]];
  /** Of refined ones, by vocation. */
  score: readonly number[];
}

interface Kept {
  roll: Roll<RollKind>;
  /** The lines that it would replace: when these have changed it is worth nothing any more. */
  instead: string;
}

const linesOf = (uuid: string, kind: RollKind): string => JSON.stringify(findPiece(uuid)?.[lines[kind]]);

/**
 * What smiths do, for all screens on which pieces are forged: one thing at a time with each piece, whoever asks for it.
 * What was rolled belongs to the piece, and not to a screen.
 */
export class Workshop extends Singleton {
  private readonly rolls = new Map<string, Kept>();
  /** What pieces would become in the abyss, as the server has told it. */
  readonly previews = new Map<string, Body<'AttrTypeReq'>>();
  /** Pieces on which somebody works. */
  private readonly busy = new Set<string>();

  isBusy(...uuids: readonly string[]): boolean {
    return uuids.some((uuid) => this.busy.has(uuid));
  }

  rollOf<Kind extends RollKind>(uuid: string, kind: Kind): Roll<Kind> | undefined {
    const kept = this.rolls.get(`${kind} ${uuid}`);
    return kept && kept.instead === linesOf(uuid, kind) ? (kept.roll as Roll<Kind>) : undefined;
  }

  /** Without lines nothing was rolled. */
  keep<Kind extends RollKind>(uuid: string, kind: Kind, roll: Roll<Kind>): void {
    if (roll.lines.length) this.rolls.set(`${kind} ${uuid}`, { roll, instead: linesOf(uuid, kind) });
  }

  /** He doesn't want it, or nobody knows any more what would be saved. */
  drop(uuid: string, kind: RollKind): void {
    if (this.rolls.delete(`${kind} ${uuid}`)) EventCenter.instance.emit(EventType.JINGZAO_UPDATE);
  }

  /** The button looks busy meanwhile. `lost`: nobody knows what has come of it. */
  work<N extends RequestId>(
    by: Asker,
    uuids: readonly string[],
    id: N,
    body: RequestBody<N>,
    done: (answer: AnswerBody<N>) => void,
    lost?: () => void,
  ): void {
    if (by.busy || !by.isValid || this.isBusy(...uuids)) return;
    for (const uuid of uuids) this.busy.add(uuid);
    const end = (tell?: () => void) => {
      for (const uuid of uuids) this.busy.delete(uuid);
      tell?.();
      EventCenter.instance.emit(EventType.JINGZAO_UPDATE);
    };
    ask(
      [by, anybody],
      id,
      body,
      (answer) => end(() => done(answer)),
      () => end(),
      () => end(lost),
    );
  }
}
