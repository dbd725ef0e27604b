import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { IconButton } from '../../ui/kit/icon-button';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import { Exhibition } from '../../ui/kit/showcase/exhibition';
import { cardRecordOf } from './cards';
import { type CardExhibit, detailsOf, openCardDialog } from './exhibits';
import { Floating } from './floating';

/** Speed at which the landscape passes in pixels per second, and the usual height of monsters. */
const WALK_SETTINGS = { speed: 90, tall: 140 };

/** Stage with the card that was tapped last, and below it the list from which the player chooses. */
export class CardStage extends Exhibition {
  /** List from which the player chooses a card. */
  choice?: Child;
  onChoose?: (card: CardExhibit) => void;
  private readonly floatingItem = new Floating();
  private shown?: CardExhibit;

  constructor() {
    super();
    const { theatre } = this.stage;
    Object.assign(theatre, WALK_SETTINGS);
    theatre.place.addChild(this.floatingItem.node);
    this.stage.right = make(IconButton, { name: 'btnCard', icon: 'info', onTap: () => this.openDetails() });
    this.makeDetails = (exhibit) => detailsOf(exhibit as CardExhibit);
  }

  /** Id of the card on the stage; "" if there is none. */
  get chosenCardId(): string {
    return this.shown?.card.id ?? '';
  }

  /** Shows a card. A second tap on the same card opens its details. */
  chooseCard(exhibit: CardExhibit): void {
    if (exhibit.card.id === this.chosenCardId) this.openDetails();
    else this.showCard(exhibit);
  }

  /** Shows a card, or updates the numbers of the one on the stage. */
  showCard(exhibit: CardExhibit): void {
    this.shown = exhibit;
    this.show(exhibit);
    this.onChoose?.(exhibit);
  }

  protected override makeListToChooseFrom() {
    return this.choice;
  }

  /** Gear floats in the air, monsters walk. */
  protected override show(exhibit: Exhibit): void {
    const { theatre } = this.stage;
    super.show(exhibit);
    for (const node of theatre.place.nodes) node.visible = (node === this.floatingItem.node) === !exhibit.model;
    theatre.speed = exhibit.model ? WALK_SETTINGS.speed : 0;
    this.floatingItem.src = exhibit.model ? '' : exhibit.picture;
  }

  /** Opens the details of the card on the stage. */
  openDetails(): void {
    if (this.shown) openCardDialog(DialogName.CangPinJIHuoDlg, cardRecordOf(this.chosenCardId));
  }
}
