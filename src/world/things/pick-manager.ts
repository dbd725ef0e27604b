import { Singleton } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';

/** Picks up items from the ground. */
export class PickManager extends Singleton {
  pickUp(id: string): void {
    NetClient.sendMsg(MsgId.C2S_55, { id });
  }
}
