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

export interface TrackLevel {
  level: number;
  item: RewardEntry;
  state: GiftState;
}

const COLUMN_WIDTH = 92;
/** Pixels between two levels: exactly five levels fill the view. */
const COLUMN_GAP = 8;
const PADDING = 14;
/** Number of claimed levels that stay in view before the next one. */
const PAST_LEVELS = 1;
const SCROLL_SECONDS = 0.3;

const LevelColumn = ({ level: { level, item, state } }: { level: TrackLevel }) => (
  <Column name={`level${level}`} align="center" gap={8} style={{ width: COLUMN_WIDTH }}>
    <Row skin={state === 'open' ? 'rung' : 'rungLit'} justify="center" style={{ width: 62, height: 62 }}>
      <Label look="heavy" color={textColor.ink.gold} text={`Lv${level}`} />
    </Row>
    <Prize size={84} item={item} state={state} />
  </Column>
);

/** Rewards of all levels side by side. The grand prize stays in view at the end. */
export class LevelTrack extends Row {
  private readonly columns = make(Row, { gap: COLUMN_GAP, align: 'flex-start' });
  private readonly scroller = make(ScrollView, {
    direction: 'horizontal',
    style: { flexGrow: 1, flexBasis: 0 },
    contentStyle: { paddingVertical: PADDING, paddingHorizontal: COLUMN_GAP },
    children: this.columns,
  });
  private readonly best = make(Column, {
    skin: 'cardBest',
    align: 'center',
    gap: 8,
    style: { width: 150, paddingTop: 16 },
  });
  /** Index of the first level that isn't claimed yet. */
  private nextIndex = -1;

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: 186, alignItems: 'stretch' };
    this.append([this.scroller, this.best]);
  }

  /** Levels in their order. The reward of the last one is the grand prize. */
  set levels(levels: readonly TrackLevel[]) {
    this.columns.replaceChildren(levels.map((level) => <LevelColumn level={level} />));
    const last = levels.at(-1);
    this.best.replaceChildren(
      last && [<Label look="heavy" text="Grand Prize" />, make(GiftCells, { size: 104, items: [last.item] })],
    );
    const next = levels.findIndex(({ state }) => state !== 'claimed');
    if (next === this.nextIndex) return;
    const seconds = this.nextIndex < 0 ? 0 : SCROLL_SECONDS;
    this.nextIndex = next;
    const first = next - PAST_LEVELS;
    const place = first > 0 ? first * (COLUMN_WIDTH + COLUMN_GAP) : 0;
    this.scroller.scrollTo(next < 0 ? 'end' : place, seconds);
  }
}
