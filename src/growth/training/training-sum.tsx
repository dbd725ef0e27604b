/*
 * Shows the player's training score against the recommended one, and a counter for each
 * displayable attribute that training can give. `view` creates the counters, so it has to run
 * before `show` can write totals into them. Percentages are multiplied on their way into a counter
 * and divided by the same factor when it formats them.
 */
import { getMagicNameById } from '../../core/tables/queries/attributes';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { isShowMagicId } from '../../items/model/attribute-texts';
import { scoreTitles } from '../../items/widgets/pingfen-item';
import { Column, Row } from '../../ui/kit/box';
import { Counter } from '../../ui/kit/counter';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { getPingfen, getRecommendPingfen, PingfenType } from '../attributes/zhandou-pingfen-manager';
import { formatAttributeValue, isPercentage } from '../widgets/growths';
import { sumOfSteps } from './gains';
import { currentTotals } from './training';
import { classTable, gradeTable } from './training-tables';

const { muted, gold, good } = textColor.ink;
const { Xunlianying } = PingfenType;

/** Factor for a counter, which counts only whole numbers: shares are counted in hundredths of a percent. */
const counterFactor = (id: string): number => (isPercentage(id) ? 10_000 : 1);

const LabelledValue = ({ name, grow = 1, children }: { name: string; grow?: number; children: Child }) => (
  <Column align="center" gap={9} grow={grow}>
    <Label look="small" color={muted} text={name} fit />
    <Row gap={6}>{children}</Row>
  </Column>
);

/** Total attributes that grades and classes give all characters of the account, and the player's training score. */
export class TrainingSum extends Column {
  private readonly score = make(Counter, { name: 'labPingfen', size: 26, color: gold });
  private readonly wanted = make(Label, { look: 'plate', color: muted });
  /** Counters of the total values, by attribute. */
  private readonly gains = new Map<string, Counter>();

  constructor(node?: Node) {
    super(node);
    this.skin = 'tooltip';
    this.gap = 12;
    this.justify = 'center';
    this.style = { height: 126, paddingHorizontal: 14, marginBottom: 20 };
  }

  view = () => {
    // All steps of both tables are summed just for their ids. Thus an attribute that the player
    // hasn't gained yet has its counter too, and no column has to be added later.
    const ids = [...sumOfSteps([...gradeTable.all(), ...classTable.all()]).keys()];
    // An attribute that isn't displayable gets no counter, and `counterNode` then falls back to
    // the score.
    for (const id of ids.filter((one) => isShowMagicId(one))) {
      const counter = make(Counter, { size: 26, color: good });
      // A share of 0.05 is counted as 500 and divided back to 0.05 before it is formatted. A plain
      // 1500 becomes "+1,500".
      counter.format = (count) =>
        `+${isPercentage(id) ? formatAttributeValue(id, count / counterFactor(id)) : count.toLocaleString('en')}`;
      this.gains.set(id, counter);
    }
    return [
      <Label look="chip" color={gold} align="center" text="Server-wide Train Camp bonuses" />,
      <Row align="flex-start">
        <LabelledValue name={scoreTitles[Xunlianying]} grow={1.5}>
          {[this.score, this.wanted]}
        </LabelledValue>
        {[...this.gains].map(([id, counter]) => (
          <LabelledValue name={getMagicNameById(id) ?? ''}>{counter}</LabelledValue>
        ))}
      </Row>,
    ];
  };

  /** Node of the counter for an attribute. A new bonus flies there. */
  counterNode(id: string): Node {
    return (this.gains.get(id) ?? this.score).node;
  }

  /** Shows the totals. `isAnimated`: the counters count up to them. */
  show(isAnimated: boolean): void {
    const sum = currentTotals();
    this.wanted.text = `/ ${getRecommendPingfen(Xunlianying)}`;
    // A counter that already stands at the amount is set directly, so only values that changed
    // count up.
    const write = (counter: Counter, amount: number) => {
      if (isAnimated && amount !== counter.amount) counter.runTo(amount);
      else counter.amount = amount;
    };
    write(this.score, getPingfen(Xunlianying));
    // An attribute that no activated step gives is missing from the totals and counts as 0.
    for (const [id, counter] of this.gains) write(counter, (sum.get(id) ?? 0) * counterFactor(id));
  }
}
