import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Column } from '../box';
import { Foot } from '../frame';
import type { Growth } from '../growth-table';
import { Bonuses } from './bonuses';
import type { Exhibit, Fact } from './exhibit';
import { Stage } from './stage';

const SECTION_GAP = 12;

/** Information about the chosen thing of a collection, for the page around the stage. */
export interface ExhibitDetails {
  /** Attributes that the thing gives. `undefined`: the stage gets their space. */
  bonuses?: readonly Growth[];
  facts?: readonly Fact[];
  /** Line below the attributes: what the next step costs, or where the player finds the thing. */
  line?: Child;
  buttons?: Child;
}

/**
 * Page that shows a thing of a collection on a stage, with its attributes and buttons. Subclasses add a list to choose
 * from.
 */
export class Exhibition extends Column {
  /** Returns the information about a thing. Called each time the player chooses one. */
  makeDetails?: (exhibit: Exhibit) => ExhibitDetails;
  readonly stage = make(Stage, {});
  /** Component above the list to choose from, such as tabs. */
  header?: Child;
  private readonly bonuses = new Bonuses();
  private readonly foot = make(Column, { style: { marginTop: -SECTION_GAP } });

  constructor() {
    super();
    this.grow = 1;
    this.gap = SECTION_GAP;
  }

  view = () => [
    this.stage,
    this.bonuses,
    <Column gap={8}>{[this.header, this.makeListToChooseFrom()]}</Column>,
    this.foot,
  ];

  /** Creates the list to choose from. */
  protected makeListToChooseFrom(): Child {
    return undefined;
  }

  protected show(exhibit: Exhibit): void {
    const { bonuses, facts = [], line, buttons } = this.makeDetails?.(exhibit) ?? {};
    this.stage.show(exhibit);
    this.stage.plaque.facts = facts;
    this.bonuses.visible = !!bonuses;
    this.bonuses.list = bonuses ?? [];
    this.foot.replaceChildren(<Foot line={line}>{buttons}</Foot>);
  }
}
