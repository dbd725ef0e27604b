import type { EventProxy } from '../../../core/events/event-proxy';
import { type Asker, ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { Place } from '../feast';
import { TabState } from '../tab-state';

const CLAIMABLE = 2;

export interface SignClaim {
  /** 0 is a day, 1 what several days bring. */
  kind: number;
  row: string;
  isLate: boolean;
}

export class SignState extends TabState<'sign', Body<'QDInfo'>> {
  private readonly shared = this.sharedAt(Place.SIGN);

  override follow(on: EventProxy): void {
    if (this.tab.state) on.hear(this.tab.state, (info) => this.hear(info));
  }

  override ask(): void {
    if (this.tab.state) NetClient.sendMsg(this.tab.state);
    this.shared?.ask(({ huodongdata }) => {
      const awards = huodongdata.map(({ strValue, intValue: state }) => ({ qdIndex: Number(strValue), state }));
      this.hear({ awards, leiJiAwards: [], loginDays: 0 });
    });
  }

  /** `done` hears the rows that are his now. */
  claim(asker: Asker, { kind, row, isLate }: SignClaim, done: (kind: number, rows: readonly string[]) => void): void {
    const { claim } = this.tab;
    if (claim) ask(asker, claim, { strValue: row, intValue: kind }, ({ id, strs }) => done(Number(id), strs));
    this.shared?.claim(asker, row, Number(isLate), () => done(0, [row]));
  }

  override isLit(): boolean {
    const { awards = [], leiJiAwards = [] } = this.info ?? {};
    return [...awards, ...leiJiAwards].some(({ state }) => state === CLAIMABLE);
  }

  override isTold(): boolean | undefined {
    return this.shared?.isLit;
  }
}
