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
import type { RankBand } from './bands';
import { DeliveryTime } from './delivery-time';
import './icons';
import { PrizeSteps } from './prize-steps';

/** Upper end of bands without a last rank. */
const UNLIMITED_RANK = 9999;

export function rankRangeText({ rank: [from, to] }: Pick<RankBand, 'rank'>): string {
  if (from === to) return `${from}`;
  return to < UNLIMITED_RANK ? `${from}-${to}` : `${from}+`;
}

const PODIUM_BANDS = 3;
const { muted } = textColor.vellum;

/** Crests of the bands below the podium, from the best on. All further bands have the last one. */
const crests = ['goldCrest', 'silverCrest', 'bronzeCrest', 'steelShield', 'woodenShield'] as const;

interface BandWithCrest extends RankBand {
  crest: IconName;
  /** Ranks that the player has to climb to the next better band; undefined if the band isn't his own. */
  missing?: number;
}

/** Bands below the podium, each with its crest. */
const bandsBelowPodium = (bands: readonly RankBand[], ownRank: number): BandWithCrest[] =>
  bands.slice(PODIUM_BANDS).map((band, i) => {
    const [from, to] = band.rank;
    const isOwn = from <= ownRank && ownRank <= to;
    return { ...band, crest: crests[i] ?? 'woodenShield', missing: isOwn ? ownRank - from + 1 : undefined };
  });

class BandRow extends ListRow<BandWithCrest> {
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
    this.rankNum.text = `Rank ${rankRangeText(this.dataSource)}`;
    this.txtOwn.visible = !!missing;
    this.txtOwn.text = `My rank. Climb ${missing} to earn more`;
    this.rewardlist.items = rewards;
  }
}

/** Rewards of a ranking: a podium for the first three bands, a list of the others, and the time until they are sent. */
export class RankPrizes extends Column {
  private readonly steps = new PrizeSteps();
  private readonly rankList = new List({ name: 'rankList', gap: 10, cell: BandRow });
  private readonly delivery = new DeliveryTime();

  constructor(node?: Node) {
    super(node);
    Object.assign(this, { grow: 1, gap: 14 });
  }

  view = () => [this.steps, this.rankList, this.delivery];

  /** Shows the rewards for a period, at whose end they are sent. */
  show(bands: readonly RankBand[], ownRank: number, period: 'day' | 'week'): void {
    this.steps.prizes = bands.slice(0, PODIUM_BANDS).map(({ rewards }) => rewards);
    this.rankList.setData(bandsBelowPodium(bands, ownRank));
    this.rankList.scrollTo(0);
    this.delivery.countTo(period);
  }
}
