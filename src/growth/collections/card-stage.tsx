import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { IconButton } from '../../ui/kit/icon-button';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import { Exhibition } from '../../ui/kit/showcase/exhibition';
import { recordOf } from './cards';
import { type CardExhibit, detailsOf, openDialog } from './exhibits';
import { Floating } from './floating';

/** Pixels a second in which the landscape goes by, and how high monsters usually are. */
const WALK = { speed: 90, tall: 140 };

/** The card that was touched last stands on the stage, alive. Below it lies whatever it is chosen from. */
export class CardStage extends Exhibition {
  /** All that can be chosen. */
  choice?: Child;
  onChoose?: (card: CardExhibit) => void;
  private readonly thing = new Floating();
  private shown?: CardExhibit;

  constructor() {
    super();
    const { theatre } = this.stage;
    Object.assign(theatre, WALK);
    theatre.place.addChild(this.thing.node);
    this.stage.right = make(IconButton, { name: 'btnCard', icon: 'info', onTap: () => this.open() });
    this.makeDetails = (exhibit) => detailsOf(exhibit as CardExhibit);
  }

  /** The one that is on the stage. */
  get chosen(): string {
    return this.shown?.card.id ?? '';
  }

  /** A second touch tells all about it. */
  choose(exhibit: CardExhibit): void {
    if (exhibit.card.id === this.chosen) this.open();
    else this.present(exhibit);
  }

  /** Also when only its numbers have changed. */
  present(exhibit: CardExhibit): void {
    this.shown = exhibit;
    this.show(exhibit);
    this.onChoose?.(exhibit);
  }

  protected override makeChoice() {
    return this.choice;
  }

  /** Gear hovers, monsters walk. */
  protected override show(exhibit: Exhibit): void {
    const { theatre } = this.stage;
    super.show(exhibit);
    for (const node of theatre.place.nodes) node.visible = (node === this.thing.node) === !exhibit.model;
    theatre.speed = exhibit.model ? WALK.speed : 0;
    this.thing.src = exhibit.model ? '' : exhibit.picture;
  }

  /** All about the card that stands there. */
  open(): void {
    if (this.shown) openDialog(DialogName.CangPinJIHuoDlg, recordOf(this.chosen));
  }
}
