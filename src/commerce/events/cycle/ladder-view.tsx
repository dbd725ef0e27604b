import { withCommas } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import type { Task } from '../../../ui/rewards/task-row';
import { List } from '../../../ui/widgets/list';
import { FeastHead } from '../feast-head';
import { FeastView } from '../feast-view';
import { GoalStep } from './goal-step';
import type { GoalsState } from './states';

/** Page with goals for larger and larger amounts of the same thing, arranged as a ladder. */
export class GoalStepsView extends FeastView<'goals', GoalsState> {
  private readonly head = make(FeastHead, { scene: this.scene, timer: this.timer });
  private readonly ladder = new List<GoalStep, Task>({
    name: 'ladder',
    gap: 0,
    sunk: false,
    makeRow: () => make(GoalStep, { onClaim: ({ id }, button) => this.state.claimOrBuy(0, id, button, this) }),
  });
  private readonly sum = make(Label, { look: 'heavy', align: 'center' });

  view = () => [
    this.head,
    this.ladder,
    <Column align="center" gap={4}>
      {this.sum}
      <Label look="small" color={textColor.vellum.muted} text={this.tab.scope} />
    </Column>,
  ];

  protected draw(): void {
    const stairs = this.state.contentOf(0).tasks.toSorted((a, b) => a.need - b.need);
    const next = stairs.find(({ state }) => state === 'open');
    this.ladder.setData(stairs.map((task) => (task === next ? task : { ...task, onGo: undefined })));
    this.sum.text = `${this.tab.note}: ${withCommas(Math.max(0, ...stairs.map(({ done }) => done)))}`;
  }
}
