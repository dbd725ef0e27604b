import type { LoginExtension, LoginRecord } from '../../../src/core/record/login-records.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import type { Player } from '../server/player.ts';
import type { Attribute } from './attributes.ts';

/** Cell on a map. */
export interface Place {
  mapId: string;
  x: number;
  y: number;
  /**
   * 1: the map is started again, as for another attempt at a dungeon. The client has to reload the map even if the cell
   * is the same.
   */
  anew?: number;
}

/** A character's data on the server, for real and for simulated players. */
export class Role {
  /** Current cell of the character, or the cell where the character appears next. */
  place: Place;
  /** The player who is connected with this character; undefined while nobody is. */
  player?: Player;
  /** Whether the character is in the game. Stays true when the connection is lost: the player may come back. */
  isInGame = false;
  /** "1" for each activity that has something to claim. */
  activityStatus: readonly string[] = Array<string>(13).fill('0');
  private origin: LoginRecord;
  private readonly attributes = new Map<number, string>();
  readonly netData = { getNumber: (key: number): number => Number(this.attributes.get(key) ?? 0) };

  constructor(
    origin: LoginRecord,
    public extension: LoginExtension,
  ) {
    // Copied: several characters can be made from one record, and `changeRace` changes it.
    this.origin = { ...origin };
    this.place = { mapId: origin.mapId, x: origin.mapX, y: origin.mapY };
    this.applyAttributes([...origin.attrs, ...origin.currencies, { key: NET_ATT.net_job, value: origin.vocation }]);
  }

  get name(): string {
    return this.attributes.get(NET_ATT.net_name) ?? this.origin.name;
  }

  get vocation(): number {
    return this.origin.vocation;
  }

  get race(): number {
    return this.origin.race;
  }

  changeRace(race: number): void {
    this.origin = { ...this.origin, race };
  }

  get id(): string {
    return this.origin.id;
  }

  get serverId(): string {
    return this.origin.serverId;
  }

  get attrs(): { key: string; value: string }[] {
    return Array.from(this.attributes, ([key, value]) => ({ key: `${key}`, value }));
  }

  /** Returns the attributes with these keys; those that the character doesn't have are left out. */
  readAttributes(keys: readonly number[]): Map<string, string> {
    const some = new Map<string, string>();
    for (const [key, value] of this.attributes) if (keys.includes(key)) some.set(`${key}`, value);
    return some;
  }

  /** The character in the format of the login message. */
  get record() {
    const role = this;
    const { mapId, x: mapX, y: mapY } = this.place;
    const lv = this.netData.getNumber(NET_ATT.net_lv);
    return {
      ...this.origin,
      name: this.name,
      lv,
      mapId,
      mapX,
      mapY,
      currencies: [],
      /** Getter instead of a stored list: the list is long, and few callers need it. */
      get attrs() {
        return role.attrs;
      },
    };
  }

  /**
   * Keeps the server's data in step with what is sent to the client: applies attributes, position and activity status.
   */
  applyMessage(number: number, body: object): void {
    if (number === MsgId.S2C_11) {
      const { id, attrs = [] } = body as PartialAnswerBody<11>;
      if (!id || id === this.id) this.applyAttributes(attrs);
    } else if (number === MsgId.S2C_37) {
      this.place = body as Place;
    } else if (number === MsgId.S2C_531) {
      this.activityStatus = (body as PartialAnswerBody<531>).strs ?? [];
    }
  }

  /**
   * Changes attributes. A connected player is sent a message, which also updates this character (see `applyMessage`).
   */
  setAttributes(attrs: readonly Attribute[]): void {
    if (this.player) this.player.push(MsgId.S2C_11, { attrs });
    else this.applyMessage(MsgId.S2C_11, { attrs });
  }

  private applyAttributes(attrs: readonly { key?: string | number; value?: string | number }[]): void {
    for (const { key, value } of attrs) this.attributes.set(Number(key), `${value}`);
  }
}
