import { DAY, TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import type { RewardEntry } from '../../ui/rewards/reward-entry';
import { List } from '../../ui/widgets/list';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { PrizeSteps } from './prize-steps';

/** What the places from one to another get. */
export interface Band {
  rank: readonly [from: number, to: number];
  rewards: readonly RewardEntry[];
}

const STEPS = 3;
const { muted, link } = textColor.vellum;

class BandRow extends ListRow<Band & { isOwn: boolean }> {
  private readonly rankNum = make(Label, { name: 'rankNum', look: 'heading' });
  private readonly txtOwn = make(Label, { look: 'caption', color: muted, text: 'My rank' });
  private readonly rewardlist = make(GiftCells, { name: 'rewardlist', size: 72 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 92, gap: 12, paddingHorizontal: 20, paddingBottom: 4 };
  }

  view = () => [this.rankNum, <Row grow={1}>{this.txtOwn}</Row>, this.rewardlist];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { rank, rewards, isOwn } = this.dataSource;
    const [from, to] = rank;
    this.own = isOwn;
    this.rankNum.text = from === to ? `${from}` : `${from}-${to}`;
    this.txtOwn.visible = isOwn;
    this.rewardlist.items = rewards;
  }
}

/** What a ranking pays: on steps for the first three, below them for all others, and when it will be sent. */
export class RankPrizes extends Column {
  private readonly steps = new PrizeSteps();
  private readonly rankList = new List({ name: 'rankList', gap: 10, cell: BandRow });
  private readonly timecomp = make(TimerComp, { name: 'timecomp', look: 'heading', color: link });

  constructor(node?: Node) {
    super(node);
    Object.assign(this, { grow: 1, gap: 14 });
  }

  view = () => [
    this.steps,
    this.rankList,
    <Row gap={8} justify="center" style={{ height: 40 }}>
      <Icon icon="time" size={34} />
      {this.timecomp}
      <Label color={muted} text="to be delivered" />
    </Row>,
  ];

  /** `left` tells the milliseconds until they are sent: then the next ones are waited for. */
  show(bands: readonly Band[], ownRank: number, left: () => number): void {
    this.steps.prizes = bands.slice(0, STEPS).map(({ rewards }) => rewards);
    this.rankList.setData(
      bands.slice(STEPS).map((band) => ({ ...band, isOwn: band.rank[0] <= ownRank && ownRank <= band.rank[1] })),
    );
    this.rankList.scrollTo(0);
    // When a week ends, nothing of it is left: the next one has begun.
    const count = () => this.timecomp.startTimer(left() || 7 * DAY);
    this.timecomp.init('{0}', '00:00:00', TimeDisplay.DISPLAY_D_OR_H, count);
    count();
  }
}
