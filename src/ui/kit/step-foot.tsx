import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { shake } from './animations';
import { Column, Row } from './box';
import { Button } from './button';
import { type Cost, CostLine } from './cost';
import { Foot } from './frame';
import { Label } from './label';
import { textColor } from './theme';

const MAX_LEVEL_TEXT = 'Max Lv Reached!';

interface UpgradeStep {
  /** Text that says what the costs are for. */
  goal: string;
  /** Costs of the next step. `undefined`: there is no further step. */
  costs?: readonly Cost[];
  /** Requirement that isn't met yet, such as "Needs Lv 34". Replaces the goal. */
  lacks?: string;
  /** Reason why the step isn't possible, if the line with the costs doesn't say it. A tap on the button tells it. */
  refusal?: string;
}

/** Lower end of a page for upgrades: the costs of the next step, and its button. */
export class StepFoot extends Column {
  onStep?: () => void;
  /** Called with the cost that the player can't pay. */
  onShort?: (cost: Cost) => void;
  /** Called with the reason when the player taps the button although no step is possible. */
  onRefuse?: (why: string) => void;
  /** Second button, on the left of the main one. */
  beside?: Child;
  readonly button = make(Button, { look: 'primary', grow: 1.4, onTap: () => this.handleTap() });
  private readonly line = make(Row, { justify: 'center', style: { minHeight: 56 } });
  private costs: readonly Cost[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { alignSelf: 'stretch', marginTop: 'auto' };
  }

  view = () => (
    <Foot line={this.line}>
      {this.beside}
      {this.button}
    </Foot>
  );

  set text(text: string) {
    this.button.text = text;
  }

  set step({ goal, costs, lacks, refusal }: UpgradeStep) {
    const obstacle = costs ? refusal || lacks : MAX_LEVEL_TEXT;
    this.costs = costs ?? [];
    this.button.active = !obstacle && !this.unaffordableCost;
    this.button.onRefuse = () => (obstacle ? this.onRefuse?.(obstacle) : this.handleTap());
    this.line.replaceChildren(
      costs ? (
        <CostLine text={goal} costs={costs} lacks={lacks} />
      ) : (
        <Label look="heavy" color={textColor.vellum.muted} text={MAX_LEVEL_TEXT} />
      ),
    );
  }

  /** Disables the button while nothing is selected that could be upgraded. A tap on it tells why. */
  disableStep(text: string, onRefuse = () => this.onRefuse?.(text)): void {
    this.costs = [];
    this.button.active = false;
    this.button.onRefuse = onRefuse;
    this.line.replaceChildren(<Label color={textColor.vellum.muted} text={text} fit />);
  }

  private get unaffordableCost(): Cost | undefined {
    return this.costs.find(({ have, need }) => have < need);
  }

  private handleTap(): void {
    const { unaffordableCost } = this;
    if (!unaffordableCost) {
      this.onStep?.();
      return;
    }
    shake(this.line.node);
    this.onShort?.(unaffordableCost);
  }
}
