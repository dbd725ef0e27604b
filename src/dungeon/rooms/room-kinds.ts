import type { EventType } from '../../core/events/event-type';
import { Registry } from '../../core/registry';
import type { Body } from '../../net/bodies';
import type { MsgId } from '../../net/message-proto';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import type { Rooms } from './rooms';

export type Room = Body<'Room'>;
export type Member = Room['playerInfo'][number];

type MsgIdOf<Name extends keyof typeof MsgId> = (typeof MsgId)[Name];

/** Ids of the requests for one kind of room. */
export interface RoomRequestIds {
  readonly list: MsgIdOf<'C2S_301' | 'C2S_701' | 'C2S_787'>;
  readonly create: MsgIdOf<'C2S_302' | 'C2S_702' | 'C2S_782'>;
  readonly open: MsgIdOf<'C2S_303' | 'C2S_703' | 'C2S_790'>;
  readonly join: MsgIdOf<'C2S_304' | 'C2S_704' | 'C2S_783'>;
  readonly accept: MsgIdOf<'C2S_305' | 'C2S_705' | 'C2S_793'>;
  readonly leave: MsgIdOf<'C2S_306' | 'C2S_706' | 'C2S_784'>;
  /** Removes a member or, without a player's id, dismisses the whole room. */
  readonly remove: MsgIdOf<'C2S_307' | 'C2S_707' | 'C2S_791'>;
  readonly start: MsgIdOf<'C2S_309' | 'C2S_709' | 'C2S_797'>;
  readonly match: MsgIdOf<'C2S_310' | 'C2S_710'>;
  readonly applicants: MsgIdOf<'C2S_313' | 'C2S_713' | 'C2S_786'>;
  readonly answer: MsgIdOf<'C2S_312' | 'C2S_712' | 'C2S_794'>;
  readonly autoAccept: MsgIdOf<'C2S_316' | 'C2S_714' | 'C2S_796'>;
  readonly time: MsgIdOf<'C2S_317' | 'C2S_715' | 'C2S_795'>;
  readonly withdraw: MsgIdOf<'C2S_322' | 'C2S_716' | 'C2S_785'>;
}

type EventName = keyof typeof EventType;

/** Differences between the rooms for dungeons and those for raids. */
export interface RoomKind {
  /** Text of the tab in the team finder. */
  readonly text: string;
  /** Returns the ids of the requests for rooms on a map. Some maps of the same kind have requests of their own. */
  idsFor(mapId: string): RoomRequestIds;
  /** Whether rooms of this kind lead to the map. */
  isFor(mapId: string): boolean;
  /** Whether the player is in the room. */
  isMine(room: Room): boolean;
  size(room: Room): number;
  /** Called when the player's room has changed. `null`: the player isn't in a room any more. */
  keep?(room: Room | null): void;
  readonly dialogs: { readonly room: DialogName; readonly applicants: DialogName; readonly ready: DialogName };
  /** Sent with 1 when the player enters a room or starts matchmaking, and with 0 when that is over. */
  readonly events: { readonly room: EventName; readonly match: EventName };
  readonly sentences: {
    placed(name: string): string;
    readonly removed: string;
    readonly disbanded: string;
  };
}

/** Kinds of rooms, each with the room in which the player is. The player can be in only one room at a time. */
export const roomKinds = new Registry<string, () => Rooms>();

export const allRooms = (): Rooms[] => roomKinds.entries().map(([, find]) => find());

/** Returns the rooms for teams that want to enter the map. */
export const roomsFor = (mapId: string): Rooms | undefined => allRooms().find(({ kind }) => kind.isFor(mapId));

/** Returns the kind of rooms in which the player has a room, or else is in matchmaking. */
export const ownRooms = (): Rooms | undefined =>
  allRooms().find(({ currentRoom }) => currentRoom) ?? allRooms().find(({ match }) => match);
