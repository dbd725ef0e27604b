/*
 * Shows one row per card set in a scrolling list, with the stage above it for the chosen card.
 * `refresh` builds the rows for the type it is given; `draw` fills them and runs again on card and
 * player level updates. A tap goes from a row to `stage.chooseCard`, and the stage answers through
 * `onChoose`, which marks the chosen card in the rows.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseView } from '../../ui/dialogs/base-view';
import { Label } from '../../ui/kit/label';
import { addScrollMarks } from '../../ui/kit/scroll';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { CangManager } from './cang-manager';
import type { CangPinView } from './cang-pin-view';
import { CardStage } from './card-stage';
import { GEAR_CARD_TYPE } from './card-tables';
import { exhibitOf } from './exhibits';
import { PageHead } from './page-head';
import { SetRow } from './set-row';

interface Params {
  type: number;
  parentComp: CangPinView;
}

/** Page with the card sets of one type. */
export class CangPinSuitView extends BaseView<Params> {
  private readonly list = make(ScrollView, {
    name: 'sets',
    style: { height: 344, marginHorizontal: -12 },
    contentStyle: { gap: 12, paddingHorizontal: 12, paddingVertical: 6 },
  });
  /**
   * `list` has to be declared before this field, as its value is read while the stage is made.
   */
  private readonly stage = make(CardStage, { choice: this.list, onChoose: () => this.markChosenCard() });
  private readonly title = make(Label, { look: 'heading', style: { marginLeft: 6 } });
  /**
   * One row per set in the same order, as `draw` pairs them by index.
   */
  private rows: SetRow[] = [];
  private params?: Partial<Params>;

  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 12 };
    addScrollMarks(this.list, 'page');
    return [<PageHead onBack={() => this.params?.parentComp?.showList()}>{this.title}</PageHead>, this.stage];
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.CANGPIN_UPDATE, EventType.ROLE_ATTR_LEVEL_CHANGE] });
  }

  override refresh(params: Partial<Params> = {}): void {
    this.params = params;
    // The getter reads `params`, so this must come after the assignment above.
    const sets = this.sets;
    this.title.text = params.type === GEAR_CARD_TYPE ? 'Gear Sets' : 'Monsters';
    for (const row of this.rows) row.destroy();
    this.rows = sets.map(() => make(SetRow, { onChoose: (card) => this.stage.chooseCard(card) }));
    this.list.children = this.rows;
    this.draw();
    const first = sets[0]?.items[0];
    if (first) this.stage.showCard(exhibitOf(first));
  }

  private get sets() {
    return CangManager.getInstance().getSuitDataByType(this.params?.type ?? GEAR_CARD_TYPE, true);
  }

  private draw(): void {
    const { sets, stage } = this;
    for (const [i, row] of this.rows.entries()) row.content = sets[i]!;
    // The chosen card gets a new exhibit, so that an update reaches the stage as well as the rows.
    const chosen = sets.flatMap(({ items }) => items).find(({ id }) => id === stage.chosenCardId);
    if (chosen) stage.showCard(exhibitOf(chosen));
  }

  private markChosenCard(): void {
    for (const row of this.rows) row.chosenCardId = this.stage.chosenCardId;
  }
}
