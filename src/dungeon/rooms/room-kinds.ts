import type { EventType } from '../../core/events/event-type';
import { Registry } from '../../core/registry';
import type { Body } from '../../net/bodies';
import type { MsgId } from '../../net/message-proto';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import type { Rooms } from './rooms';

export type Room = Body<'Room'>;
export type Member = Room['playerInfo'][number];

type Id<Name extends keyof typeof MsgId> = (typeof MsgId)[Name];

/** With what a kind of room is spoken of. */
export interface RoomIds {
  readonly list: Id<'C2S_301' | 'C2S_701' | 'C2S_787'>;
  readonly create: Id<'C2S_302' | 'C2S_702' | 'C2S_782'>;
  readonly open: Id<'C2S_303' | 'C2S_703' | 'C2S_790'>;
  readonly join: Id<'C2S_304' | 'C2S_704' | 'C2S_783'>;
  readonly accept: Id<'C2S_305' | 'C2S_705' | 'C2S_793'>;
  readonly leave: Id<'C2S_306' | 'C2S_706' | 'C2S_784'>;
  /** A member, or without one the whole room. */
  readonly remove: Id<'C2S_307' | 'C2S_707' | 'C2S_791'>;
  readonly start: Id<'C2S_309' | 'C2S_709' | 'C2S_797'>;
  readonly match: Id<'C2S_310' | 'C2S_710'>;
  readonly applicants: Id<'C2S_313' | 'C2S_713' | 'C2S_786'>;
  readonly answer: Id<'C2S_312' | 'C2S_712' | 'C2S_794'>;
  readonly autoAccept: Id<'C2S_316' | 'C2S_714' | 'C2S_796'>;
  readonly time: Id<'C2S_317' | 'C2S_715' | 'C2S_795'>;
  readonly withdraw: Id<'C2S_322' | 'C2S_716' | 'C2S_785'>;
}

type Event = keyof typeof EventType;

/** What tells rooms for dungeons from those for raids. */
export interface RoomKind {
  /** Of its tab in the hall. */
  readonly text: string;
  /** Some dungeons of a kind have numbers of their own. */
  idsFor(mapId: string): RoomIds;
  /** Whether it is about dungeons with that map. */
  isFor(mapId: string): boolean;
  /** Whether the player is in it. */
  isMine(room: Room): boolean;
  size(room: Room): number;
  /** Told whenever the own room is another one, or different now; null: he is in none. */
  keep?(room: Room | null): void;
  readonly dialogs: { readonly room: DialogName; readonly applicants: DialogName; readonly ready: DialogName };
  /** Emitted with 1 when he is in a room, or waits for one, and with 0 when that is over. */
  readonly events: { readonly room: Event; readonly match: Event };
  readonly sentences: {
    placed(name: string): string;
    readonly removed: string;
    readonly disbanded: string;
  };
}

/** All kinds of rooms, each with the one in which the player is: he is in one of them at most. */
export const roomKinds = new Registry<string, () => Rooms>();

export const allRooms = (): Rooms[] => roomKinds.entries().map(([, find]) => find());

/** The rooms in which a party for that map gathers. */
export const roomsFor = (mapId: string): Rooms | undefined => allRooms().find(({ kind }) => kind.isFor(mapId));

/** Those in which the player is, or hopes to be. */
export const ownRooms = (): Rooms | undefined =>
  allRooms().find(({ held }) => held) ?? allRooms().find(({ match }) => match);
