import { Singleton } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { topicTable } from './topic-table';

/** Stores which help topics the player has read and was rewarded for. */
export class ReadTopics extends Singleton {
  private claimed?: readonly string[];

  override _init(): void {
    this.on.handleMessage(MsgId.S2C_461, (body) => {
      this.claimed = body.str.split(',');
    });
  }

  /** Whether the player hasn't read the topic yet. False until the server has sent the list. */
  isNew(id: string): boolean {
    return !!this.claimed && !this.claimed.includes(id);
  }

  get hasNew(): boolean {
    return topicTable.all().some(({ id }) => this.isNew(id));
  }
}
