import { type Asker, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { NetClient } from '../../net/net-client';
import { type Feast, Place, type Shared, tabOf } from './feast';
import { countsOf } from './offer-list';

/** What the answers tell of the tabs that most feasts have. */
export interface News {
  signInfo?: Body<'QDInfo'>;
  stallInfo?: Body<'NewYearInfo'>;
  /** Of one list of packs, how often he has had them. */
  packs?: { list: number; counts: ReadonlyMap<string, number> };
}

/** How a feast asks for its days, packs and exchanges, and how he claims them. */
export abstract class Talk {
  constructor(
    protected readonly feast: Feast,
    protected readonly hear: (news: News) => void,
  ) {}

  abstract askSign(): void;
  abstract askPacks(list: number): void;
  abstract askStall(): void;
  /** `kind` 0 is a day, 1 what several days bring; `done` hears the rows that are his now. */
  abstract sign(asker: Asker, claim: SignClaim, done: (kind: number, rows: readonly string[]) => void): void;
  abstract take(asker: Asker, list: number, row: string, done: () => void): void;
  abstract exchange(asker: Asker, row: string, count: number, done: () => void): void;
}

export interface SignClaim {
  kind: number;
  row: string;
  isLate: boolean;
}

/** Each tab has messages of its own. Whoever asks, the feast's manager hears the days and exchanges as well. */
export class OwnTalk extends Talk {
  private readonly signing = tabOf(this.feast, 'sign');
  private readonly packs = tabOf(this.feast, 'packs');
  private readonly stall = tabOf(this.feast, 'stall');

  askSign(): void {
    if (this.signing?.state) NetClient.sendMsg(this.signing.state);
  }

  askStall(): void {
    if (this.stall?.state) NetClient.sendMsg(this.stall.state);
  }

  askPacks(list: number): void {
    if (!this.packs?.state) return;
    NetClient.sendMsgCallBack(this.packs.state, { it: list }, (answer, code) => {
      if (code === 0 && answer) this.hear({ packs: { list, counts: countsOf(answer.list) } });
    });
  }

  sign(asker: Asker, { kind, row: strValue }: SignClaim, done: (kind: number, rows: readonly string[]) => void): void {
    const claim = this.signing?.claim;
    if (claim) ask(asker, claim, { strValue, intValue: kind }, ({ id, strs }) => done(Number(id), strs));
  }

  take(asker: Asker, intValue: number, strValue: string, done: () => void): void {
    if (this.packs?.claim) ask(asker, this.packs.claim, { intValue, strValue }, done);
  }

  exchange(asker: Asker, strValue: string, intValue: number, done: () => void): void {
    if (this.stall?.claim) ask(asker, this.stall.claim, { intValue, strValue }, done);
  }
}

/** One pair of messages for all tabs. */
export class SharedTalk extends Talk {
  constructor(
    feast: Feast,
    private readonly shared: Shared,
    hear: (news: News) => void,
  ) {
    super(feast, hear);
  }

  askSign(): void {
    this.ask(Place.SIGN, ({ huodongdata }) => {
      const awards = huodongdata.map(({ strValue, intValue: state }) => ({ qdIndex: Number(strValue), state }));
      this.hear({ signInfo: { awards, leiJiAwards: [], loginDays: 0 } });
    });
  }

  askPacks(list: number): void {
    this.ask(Place.PACKS + list, ({ huodongdata }) => this.hear({ packs: { list, counts: countsOf(huodongdata) } }));
  }

  askStall(): void {
    this.ask(Place.STALL, (stallInfo) => this.hear({ stallInfo }));
  }

  sign(asker: Asker, { row, isLate }: SignClaim, done: (kind: number, rows: readonly string[]) => void): void {
    this.claim(asker, Place.SIGN, row, Number(isLate), () => done(0, [row]));
  }

  take(asker: Asker, list: number, row: string, done: () => void): void {
    this.claim(asker, Place.PACKS + list, row, 1, done);
  }

  exchange(asker: Asker, row: string, count: number, done: () => void): void {
    this.claim(asker, Place.STALL, row, count, done);
  }

  private ask(it: number, hear: (answer: Body<'NewYearInfo'>) => void): void {
    NetClient.sendMsgCallBack(this.shared.state, { it }, (answer, code) => {
      if (code === 0 && answer) hear(answer);
    });
  }

  private claim(asker: Asker, intValue: number, strValue: string, intValue2: number, done: () => void): void {
    ask(asker, this.shared.claim, { intValue, strValue, intValue2 }, done);
  }
}
