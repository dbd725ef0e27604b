import { Singleton } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { topicTable } from './topic-table';

/** Knows which topics of the guide the player has read, and was rewarded for. */
export class ReadTopics extends Singleton {
  private claimed?: readonly string[];

  override _init(): void {
    this.on.hear(MsgId.S2C_461, (body) => {
      this.claimed = body.str.split(',');
    });
  }

  /** Before the server has told it, nothing is new. */
  isNew(id: string): boolean {
    return !!this.claimed && !this.claimed.includes(id);
  }

  get hasNew(): boolean {
    return topicTable.all().some(({ id }) => this.isNew(id));
  }
}
