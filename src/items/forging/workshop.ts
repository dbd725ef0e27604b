import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import type { AnswerBody, RequestBody, RequestId } from '../../net/message-proto';
import { type RequestSender, sendRequest, unboundSender } from '../../net/send-request';
import { findPiece } from '../model/owned-items';
import type { ItemInfo } from '../model/piece';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** A request to the forge has ended, or the player has decided about a roll. */
    JINGZAO_UPDATE: [];
  }
}

/** Field of the item that each kind of roll replaces. */
const rolledFields = { refine: 'forgeAttr', reforge: 'appAttr' } as const satisfies Record<string, keyof ItemInfo>;
export type RollKind = keyof typeof rolledFields;

/** Rolled attributes of a piece that the player has neither saved nor discarded yet. */
export interface AttributeRoll<Kind extends RollKind> {
  lines: ItemInfo[(typeof rolledFields)[Kind]];
  /** Scores of the refined attributes, one for each class. Empty for a reforge. */
  score: readonly number[];
}

interface StoredRoll {
  roll: AttributeRoll<RollKind>;
  /** Attributes that the roll would replace, as JSON. If they have changed, the roll is outdated. */
  replacedAttributes: string;
}

const attributesAsJson = (uuid: string, kind: RollKind): string =>
  JSON.stringify(findPiece(uuid)?.[rolledFields[kind]]);

/**
 * State of the forge, shared by all its dialogs. Each piece has at most one request under way. Rolls belong to the
 * piece, and stay when a dialog closes.
 */
export class Workshop extends Singleton {
  private readonly rolls = new Map<string, StoredRoll>();
  /** Previews of pieces that would become abyss gear, as sent by the server. The key is `previewKey`. */
  readonly previews = new Map<string, Body<'AttrTypeReq'>>();
  /** Uuids of the pieces for which a request is under way. */
  private readonly busy = new Set<string>();

  hasOpenRequest(...uuids: readonly string[]): boolean {
    return uuids.some((uuid) => this.busy.has(uuid));
  }

  rollOf<Kind extends RollKind>(uuid: string, kind: Kind): AttributeRoll<Kind> | undefined {
    const kept = this.rolls.get(`${kind} ${uuid}`);
    return kept && kept.replacedAttributes === attributesAsJson(uuid, kind)
      ? (kept.roll as AttributeRoll<Kind>)
      : undefined;
  }

  /** Stores a roll. One without attributes is ignored. */
  storeRoll<Kind extends RollKind>(uuid: string, kind: Kind, roll: AttributeRoll<Kind>): void {
    if (roll.lines.length)
      this.rolls.set(`${kind} ${uuid}`, { roll, replacedAttributes: attributesAsJson(uuid, kind) });
  }

  /** Removes a roll that is saved, unwanted, or uncertain after a lost answer. */
  removeRoll(uuid: string, kind: RollKind): void {
    if (this.rolls.delete(`${kind} ${uuid}`)) EventCenter.instance.emit(EventType.JINGZAO_UPDATE);
  }

  /** Sends a request for the pieces. `by` looks busy meanwhile. `lost` is called if no answer comes. */
  runRequest<N extends RequestId>(
    by: RequestSender,
    uuids: readonly string[],
    id: N,
    body: RequestBody<N>,
    done: (answer: AnswerBody<N>) => void,
    lost?: () => void,
  ): void {
    if (by.busy || !by.isValid || this.hasOpenRequest(...uuids)) return;
    for (const uuid of uuids) this.busy.add(uuid);
    const end = (tell?: () => void) => {
      for (const uuid of uuids) this.busy.delete(uuid);
      tell?.();
      EventCenter.instance.emit(EventType.JINGZAO_UPDATE);
    };
    sendRequest(
      [by, unboundSender],
      id,
      body,
      (answer) => end(() => done(answer)),
      () => end(),
      () => end(lost),
    );
  }
}
