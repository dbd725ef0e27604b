import type { LoginExtension, LoginRecord } from '../../../src/core/record/login-records.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import type { Player } from '../server/player.ts';
import type { Attribute } from './attributes.ts';

/** A cell of a map. */
export interface Place {
  mapId: string;
  x: number;
  y: number;
  /** 1: all there begins anew, and perhaps he hasn't seen that yet. */
  anew?: number;
}

/** A character as the server keeps it. */
export class Role {
  /** Where the character is, or has been put. */
  place: Place;
  /** Who plays it now. */
  player?: Player;
  /** Stays so when the connection is lost: the player may come back. */
  isInGame = false;
  /** "1" for each activity with something to claim. */
  activityStatus: readonly string[] = Array<string>(13).fill('0');
  private origin: LoginRecord;
  private readonly attributes = new Map<number, string>();
  readonly netData = { getNumber: (key: number): number => Number(this.attributes.get(key) ?? 0) };

  constructor(
    origin: LoginRecord,
    public extension: LoginExtension,
  ) {
    // It may be another one's, who changes.
    this.origin = { ...origin };
    this.place = { mapId: origin.mapId, x: origin.mapX, y: origin.mapY };
    this.change([...origin.attrs, ...origin.currencies, { key: NET_ATT.net_job, value: origin.vocation }]);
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

  /** He belongs to another people from now on. */
  join(race: number): void {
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

  /** These of them, as far as he has any. */
  read(keys: readonly number[]): Map<string, string> {
    const some = new Map<string, string>();
    for (const [key, value] of this.attributes) if (keys.includes(key)) some.set(`${key}`, value);
    return some;
  }

  /** As the login tells of it. */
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
      /** Few read them, and there are many. */
      get attrs() {
        return role.attrs;
      },
    };
  }

  /** Keeps what the player is told about his character, so that it is true from then on. */
  follow(number: number, body: object): void {
    if (number === MsgId.S2C_11) {
      const { id, attrs = [] } = body as AnswerGiven<11>;
      if (!id || id === this.id) this.change(attrs);
    } else if (number === MsgId.S2C_37) {
      this.place = body as Place;
    } else if (number === MsgId.S2C_531) {
      this.activityStatus = (body as AnswerGiven<531>).strs ?? [];
    }
  }

  /** Whoever plays him hears of it, and so he follows. */
  become(attrs: readonly Attribute[]): void {
    if (this.player) this.player.push(MsgId.S2C_11, { attrs });
    else this.follow(MsgId.S2C_11, { attrs });
  }

  private change(attrs: readonly { key?: string | number; value?: string | number }[]): void {
    for (const { key, value } of attrs) this.attributes.set(Number(key), `${value}`);
  }
}
