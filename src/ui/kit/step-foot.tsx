import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from './box';
import { Button } from './button';
import { type Cost, CostLine } from './cost';
import { Foot } from './frame';
import { shake } from './gestures';
import { Label } from './label';
import { textColor } from './theme';

const HIGHEST = 'Max Lv Reached!';

interface Step {
  /** What is paid for. */
  goal: string;
  /** Without them there is no further step. */
  costs?: readonly Cost[];
  /** What has to be reached first, such as "Needs Lv 34". It stands in place of the goal. */
  lacks?: string;
}

/** At the foot of a page on which something grows step by step: what the next step costs, and the button for it. */
export class StepFoot extends Column {
  onStep?: () => void;
  /** What he has too little of. */
  onShort?: (cost: Cost) => void;
  /** Nothing can be done now, and he has tried it. */
  onRefuse?: (why: string) => void;
  /** Another button, on its left. */
  beside?: Child;
  readonly button = make(Button, { look: 'primary', grow: 1.4, onTap: () => this.tap() });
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

  set step({ goal, costs, lacks }: Step) {
    const obstacle = costs ? lacks : HIGHEST;
    this.costs = costs ?? [];
    this.button.active = !obstacle && !this.short;
    this.button.onRefuse = () => (obstacle ? this.onRefuse?.(obstacle) : this.tap());
    this.line.refill(
      costs ? (
        <CostLine text={goal} costs={costs} lacks={lacks} />
      ) : (
        <Label look="heavy" color={textColor.vellum.muted} text={HIGHEST} />
      ),
    );
  }

  /** There is nothing yet on which a step could be made; a tap says why. */
  rest(text: string, onRefuse = () => this.onRefuse?.(text)): void {
    this.costs = [];
    this.button.active = false;
    this.button.onRefuse = onRefuse;
    this.line.refill(<Label color={textColor.vellum.muted} text={text} fit />);
  }

  private get short(): Cost | undefined {
    return this.costs.find(({ have, need }) => have < need);
  }

  private tap(): void {
    const { short } = this;
    if (!short) {
      this.onStep?.();
      return;
    }
    shake(this.line.node);
    this.onShort?.(short);
  }
}
