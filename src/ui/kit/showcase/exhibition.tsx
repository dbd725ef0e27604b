import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Column } from '../box';
import { Foot } from '../frame';
import type { Growth } from '../growth-table';
import { Bonuses } from './bonuses';
import type { Exhibit, Fact } from './exhibit';
import { Stage } from './stage';

const GAP = 12;

/** What stands beside the chosen thing. */
export interface Details {
  /** Without them there is more room for the stage. */
  bonuses?: readonly Growth[];
  facts?: readonly Fact[];
  /** A line of costs, or of where it comes from. */
  line?: Child;
  buttons?: Child;
}

/** One thing on the stage, what it gives and what can be done with it. Between them lies whatever it is chosen from. */
export class Exhibition extends Column {
  /** Tells what stands beside a thing, each time one is chosen. */
  makeDetails?: (exhibit: Exhibit) => Details;
  readonly stage = make(Stage, {});
  /** Over all that can be chosen, such as tabs. */
  header?: Child;
  private readonly bonuses = new Bonuses();
  private readonly foot = make(Column, { style: { marginTop: -GAP } });

  constructor() {
    super();
    this.grow = 1;
    this.gap = GAP;
  }

  view = () => [this.stage, this.bonuses, <Column gap={8}>{[this.header, this.makeChoice()]}</Column>, this.foot];

  /** All that can be chosen. */
  protected makeChoice(): Child {
    return undefined;
  }

  protected show(exhibit: Exhibit): void {
    const { bonuses, facts = [], line, buttons } = this.makeDetails?.(exhibit) ?? {};
    this.stage.show(exhibit);
    this.stage.plaque.facts = facts;
    this.bonuses.visible = !!bonuses;
    this.bonuses.list = bonuses ?? [];
    this.foot.refill(<Foot line={line}>{buttons}</Foot>);
  }
}
