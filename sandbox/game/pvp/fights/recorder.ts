/*
 * Turns what a hidden character is told about a region into the list of timed messages that makes
 * up a fight log. Messages arrive at push or pushAny, which encodes them and stamps them with the
 * region's clock. The getter log combines the list with the map and the time reached so far.
 */
import { create, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import {
  type AnswerId,
  type Answers,
  MessageProto,
  MsgId,
  type PartialAnswerBody,
} from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { newRole } from '../../characters/new-role.ts';
import { Character } from '../../world/beings/characters.ts';
import { PlayerView } from '../../world/player-view.ts';
import type { Region } from '../../world/region.ts';

export type FightLog = PartialBody<Answers[637]>;

/** Invisible spectator who records all messages about a fight, so that clients can show the fight later. */
export class FightRecorder extends Character {
  private readonly list: NonNullable<FightLog['list']>[number][] = [];
  private readonly sight = new PlayerView(this);

  constructor(region: Region, seat: Point) {
    super(newRole({ id: '0', serverId: 's1', name: '', race: 1, vocation: 1 }), seat);
    this.region = region;
    region.views.add(this.sight);
  }

  refresh(): void {
    this.sight.refresh(this.region.now);
  }

  /**
   * The list is the same array that pushAny keeps filling, and the length is the region's time at
   * this call, so the log is complete only after the last step.
   */
  get log(): FightLog {
    return { mapId: this.region.mapId, length: this.region.now, list: this.list };
  }

  push<N extends AnswerId>(id: N, body: PartialAnswerBody<N>): void {
    this.pushAny(id, body ?? {});
  }

  pushAny(number: number, body: object): void {
    const type = MessageProto.respProtoMap.get(number)!;
    const told = number === MsgId.S2C_112 ? withTimeInTenths(body as PartialAnswerBody<112>) : body;
    // Encoding at once keeps the body as it is now, whatever happens to the object later.
    const bytes = toBinary(type, create(type, told as MessageInitShape<typeof type>));
    this.list.push({ time: Math.round(this.region.now), number, body: bytes });
  }
}

/**
 * Converts the remaining time of buffs to the format of fight logs: tenths of a second, or -1 for buffs without end.
 */
const withTimeInTenths = ({ id, buffs = [] }: PartialAnswerBody<112>): PartialAnswerBody<112> => ({
  id,
  buffs: buffs.map((buff) => ({ ...buff, letfTime: buff.letfTime! < 0 ? -1 : buff.letfTime! / 100 })),
});
