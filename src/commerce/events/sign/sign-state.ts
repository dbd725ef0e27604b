import type { EventProxy } from '../../../core/events/event-proxy';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import { TabNumber } from '../feast';
import { TabState } from '../tab-state';

const CLAIMABLE = 2;

export interface SignClaim {
  /** 0: reward of a day, 1: milestone for a number of days. */
  kind: number;
  row: string;
  isLate: boolean;
}

export class SignState extends TabState<'sign', Body<'QDInfo'>> {
  private readonly shared = this.sharedTabAt(TabNumber.SIGN);

  override subscribe(on: EventProxy): void {
    if (this.tab.state) on.handleMessage(this.tab.state, (info) => this.updateInfo(info));
  }

  override requestState(): void {
    if (this.tab.state) NetClient.sendMsg(this.tab.state);
    this.shared?.requestState(({ huodongdata }) => {
      const awards = huodongdata.map(({ strValue, intValue: state }) => ({ qdIndex: Number(strValue), state }));
      this.updateInfo({ awards, leiJiAwards: [], loginDays: 0 });
    });
  }

  /** Claims a reward. `done` gets the ids of the rows whose rewards the player has received. */
  claim(
    asker: RequestSender,
    { kind, row, isLate }: SignClaim,
    done: (kind: number, rows: readonly string[]) => void,
  ): void {
    const { claim } = this.tab;
    if (claim) sendRequest(asker, claim, { strValue: row, intValue: kind }, ({ id, strs }) => done(Number(id), strs));
    this.shared?.claim(asker, row, Number(isLate), () => done(0, [row]));
  }

  override isLit(): boolean {
    const { awards = [], leiJiAwards = [] } = this.info ?? {};
    return [...awards, ...leiJiAwards].some(({ state }) => state === CLAIMABLE);
  }

  override litByServer(): boolean | undefined {
    return this.shared?.isLit;
  }
}
