import { guard } from '../../engine/report';
import type { Body } from '../../net/bodies';
import { ProtoUtil } from '../../net/proto-util';
import { news } from '../../world/things/news';
import type { ThingSet } from '../../world/things/thing-set';

/** Plays the log of a fight in a scene of its own: each message when its time has come. */
export class Playback {
  /** Milliseconds since the fight began. */
  time = 0;
  readonly messages: readonly { time: number; number: number; body: object | undefined }[];
  private readonly length: number;
  private next = 0;

  constructor(
    { list, length }: Body<'CombatLogList'>,
    readonly home: ThingSet,
  ) {
    this.length = length;
    this.messages = list.map(({ time, number, body }) => ({ time, number, body: ProtoUtil.decode(number, 0, body) }));
    // Whoever is there from the beginning can be seen before it.
    this.goOn(0);
  }

  get isOver(): boolean {
    return this.time >= this.length;
  }

  goOn(ms: number): void {
    this.time += ms;
    const { messages, home } = this;
    while (this.next < messages.length && messages[this.next]!.time <= this.time) {
      const { number, body } = messages[this.next++]!;
      guard(`S2C_${number} of a fight`, () => news.show(number, body, home));
    }
  }
}
