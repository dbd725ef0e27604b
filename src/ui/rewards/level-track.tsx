import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Column, Row } from '../kit/box';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { GiftCells } from './gift-cells';
import type { GiftState } from './gift-state';
import { Prize } from './prize';
import type { RewardEntry } from './reward-entry';
import './skins';

export interface Level {
  level: number;
  item: RewardEntry;
  state: GiftState;
}

const WIDTH = 92;
/** Five levels fill the view, and no sliver of the next one shows. */
const GAP = 8;
const PADDING = 14;
/** So many that are over stay in view before what comes next. */
const BEFORE = 1;
const SLIDE = 0.3;

const LevelColumn = ({ level: { level, item, state } }: { level: Level }) => (
  <Column name={`level${level}`} align="center" gap={8} style={{ width: WIDTH }}>
    <Row skin={state === 'open' ? 'rung' : 'rungLit'} justify="center" style={{ width: 62, height: 62 }}>
      <Label look="heading" color={textColor.ink.gold} text={`${level}`} />
    </Row>
    <Prize size={84} item={item} state={state} />
  </Column>
);

/** What each level brings, side by side. What is worth most stays in view at the end. */
export class LevelTrack extends Row {
  private readonly columns = make(Row, { gap: GAP, align: 'flex-start' });
  private readonly scroller = make(ScrollView, {
    direction: 'horizontal',
    style: { flexGrow: 1, flexBasis: 0 },
    contentStyle: { padding: PADDING, paddingRight: GAP },
    children: this.columns,
  });
  private readonly best = make(Column, {
    skin: 'cardBest',
    align: 'center',
    gap: 8,
    style: { width: 150, paddingTop: 16 },
  });
  /** The first one that he hasn't got yet. */
  private next = -1;

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: 186, alignItems: 'stretch' };
    this.append([this.scroller, this.best]);
  }

  /** The last one is the grand prize. */
  set levels(levels: readonly Level[]) {
    this.columns.refill(levels.map((level) => <LevelColumn level={level} />));
    const last = levels.at(-1);
    this.best.refill(
      last && [<Label look="heavy" text="Grand Prize" />, make(GiftCells, { size: 104, items: [last.item] })],
    );
    const next = levels.findIndex(({ state }) => state !== 'claimed');
    if (next === this.next) return;
    const seconds = this.next < 0 ? 0 : SLIDE;
    this.next = next;
    const first = next - BEFORE;
    const place = first > 0 ? PADDING - GAP + first * (WIDTH + GAP) : 0;
    this.scroller.scrollTo(next < 0 ? 'end' : place, seconds);
  }
}
