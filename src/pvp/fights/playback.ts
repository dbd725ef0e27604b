import { guard } from '../../engine/report';
import type { Body } from '../../net/bodies';
import { ProtoUtil } from '../../net/proto-util';
import { entityMessages } from '../../world/things/entity-messages';
import type { ThingSet } from '../../world/things/thing-set';

/** Replays the log of a fight in a separate scene, each message at its time. */
export class Playback {
  /** Milliseconds since the fight began. */
  time = 0;
  readonly messages: readonly { time: number; number: number; body: object | undefined }[];
  private readonly length: number;
  private nextIndex = 0;

  constructor(
    { list, length }: Body<'CombatLogList'>,
    readonly home: ThingSet,
  ) {
    this.length = length;
    this.messages = list.map(({ time, number, body }) => ({ time, number, body: ProtoUtil.decode(number, 0, body) }));
    // Shows the fighters who are there from the beginning.
    this.advance(0);
  }

  get isOver(): boolean {
    return this.time >= this.length;
  }

  advance(ms: number): void {
    this.time += ms;
    const { messages, home } = this;
    while (this.nextIndex < messages.length && messages[this.nextIndex]!.time <= this.time) {
      const { number, body } = messages[this.nextIndex++]!;
      guard(`S2C_${number} of a fight`, () => entityMessages.show(number, body, home));
    }
  }
}
