import type { Body } from '../../net/bodies';
import { NetClient } from '../../net/net-client';
import { type RequestSender, sendRequest } from '../../net/send-request';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import type { SharedMessages } from './feast';

/** Value for a red dot that is lit. */
const LIT_DOT_VALUE = 1;

/** Tab, or list of packs, of an event whose tabs share their messages. */
export class SharedTab {
  constructor(
    private readonly shared: SharedMessages,
    private readonly place: number,
  ) {}

  /** Whether the server has lit the red dot. */
  get isLit(): boolean {
    const { intValue, intValue2, intValue3, intValue4 } = RedPointManager[this.shared.dots];
    return [intValue, intValue2, intValue3, intValue4][this.place - 1] === LIT_DOT_VALUE;
  }

  requestState(hear: (answer: Body<'NewYearInfo'>) => void): void {
    NetClient.sendMsgCallBack(this.shared.state, { it: this.place }, (answer, code) => {
      if (code === 0 && answer) hear(answer);
    });
  }

  claim(asker: RequestSender, strValue: string, intValue2: number, done: () => void): void {
    sendRequest(asker, this.shared.claim, { intValue: this.place, strValue, intValue2 }, done);
  }
}
