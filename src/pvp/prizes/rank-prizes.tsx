import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { List } from '../../ui/widgets/list';
import type { Band } from './bands';
import { DeliveryTime } from './delivery-time';
import './icons';
import { PrizeSteps } from './prize-steps';

/** The last band has no end. */
const ENDLESS = 9999;

export function bandName({ rank: [from, to] }: Pick<Band, 'rank'>): string {
  if (from === to) return `${from}`;
  return to < ENDLESS ? `${from}-${to}` : `${from}+`;
}

const STEPS = 3;
const { muted } = textColor.vellum;

/** From the best of them on; all that follow have the last one. */
const crests = ['goldCrest', 'silverCrest', 'bronzeCrest', 'steelShield', 'woodenShield'] as const;

interface Place extends Band {
  crest: IconName;
  /** Of the player's own: how many places there are to a better one. */
  missing?: number;
}

/** All that are no steps, with the crest of each. */
const placesOf = (bands: readonly Band[], ownRank: number): Place[] =>
  bands.slice(STEPS).map((band, i) => {
    const [from, to] = band.rank;
    const isOwn = from <= ownRank && ownRank <= to;
    return { ...band, crest: crests[i] ?? 'woodenShield', missing: isOwn ? ownRank - from + 1 : undefined };
  });

class BandRow extends ListRow<Place> {
  private readonly crest = make(Icon, { icon: 'goldCrest', size: 56 });
  private readonly rankNum = make(Label, { name: 'rankNum', look: 'heading' });
  private readonly txtOwn = make(Label, { look: 'caption', color: muted });
  private readonly rewardlist = make(GiftCells, { name: 'rewardlist', size: 72 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 92, gap: 14, paddingHorizontal: 18, paddingBottom: 4 };
  }

  view = () => [
    this.crest,
    <Column gap={2} style={{ flexGrow: 1 }}>
      {[this.rankNum, this.txtOwn]}
    </Column>,
    this.rewardlist,
  ];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { crest, missing, rewards } = this.dataSource;
    this.own = !!missing;
    this.crest.icon = crest;
    this.rankNum.text = `Rank ${bandName(this.dataSource)}`;
    this.txtOwn.visible = !!missing;
    this.txtOwn.text = `My rank. Climb ${missing} to earn more`;
    this.rewardlist.items = rewards;
  }
}

/** What a ranking pays: on steps for the first three, below them for all others, and when it will be sent. */
export class RankPrizes extends Column {
  private readonly steps = new PrizeSteps();
  private readonly rankList = new List({ name: 'rankList', gap: 10, cell: BandRow });
  private readonly delivery = new DeliveryTime();

  constructor(node?: Node) {
    super(node);
    Object.assign(this, { grow: 1, gap: 14 });
  }

  view = () => [this.steps, this.rankList, this.delivery];

  /** They are sent when that period ends. */
  show(bands: readonly Band[], ownRank: number, period: 'day' | 'week'): void {
    this.steps.prizes = bands.slice(0, STEPS).map(({ rewards }) => rewards);
    this.rankList.setData(placesOf(bands, ownRank));
    this.rankList.scrollTo(0);
    this.delivery.countTo(period);
  }
}
