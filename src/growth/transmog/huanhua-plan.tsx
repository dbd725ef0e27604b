/*
 * Draws an overlay that lists sets of looks, shows the chosen one on a figure, and lets the player
 * save, rename or try on a set. `draw` fills the list and sets its selection; the list's callback
 * stores the index in `chosen` and has `drawChosenSet` update the figure, the plaque and the
 * buttons. Sets are read afresh from `HuanhuaManager` whenever `plans` is used, and saving or
 * renaming only sends a request. The owner passes in the `Fitting` that saving reads from, and
 * gets a set that is tried on back through `onUse`.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getCfgById, itemPicture } from '../../items/model/item-rows';
import { qualityOf } from '../../items/widgets/item-cell';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { slideIn } from '../../ui/kit/animations';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Foot } from '../../ui/kit/frame';
import { ItemCell } from '../../ui/kit/item-cell';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Stage } from '../../ui/kit/showcase/stage';
import type { QualityId } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import type { Fitting } from './fitting';
import { type CharacterPreview, HuanhuaManager } from './huanhua-manager';
import { LookFigure } from './look-figure';
import { HuanHuaSuitType, HuanIdx2Parts } from './look-rules';

const MAX_NAME_LENGTH = 12;

/**
 * Both kinds of set are brought to this shape, so that the list, the figure and the plaque don't
 * depend on the open tab.
 */
interface TransmogSet {
  /** Number of the player's own set, or id of a set of the game. */
  id: string;
  name: string;
  showPlayerData: CharacterPreview;
}

/**
 * Goes through the slots in the order of `HuanIdx2Parts`. `|| []` makes `flatMap` drop slots
 * without a look, so positions in the result aren't slots: looks in only the third and seventh
 * slot of that order come back at 0 and 1.
 */
const gearIdsOf = ({ showPlayerData }: TransmogSet): string[] =>
  HuanIdx2Parts.flatMap((place) => showPlayerData.equipList[place]?.huanHEquipId || []);

/** Row for a transmog set, with its pieces. */
class PlanRow extends ListRow<TransmogSet> {
  private readonly title = make(Label, { look: 'heavy', fit: true, style: { width: 190 } });
  private readonly none = make(Label, { look: 'caption', text: 'Empty' });
  /**
   * One cell for each slot that can have a look, so a full set still fits.
   */
  private readonly cells = HuanIdx2Parts.map(() => make(ItemCell, { size: 44 }));

  constructor(node?: Node) {
    super(node);
    this.style = { height: 72, gap: 6 };
    this.append([this.title, this.none, this.cells]);
  }

  protected override updateByDataSource(): void {
    const plan = this.dataSource;
    // Without a set the row keeps what it showed last.
    if (!plan) return;
    const gear = gearIdsOf(plan);
    this.name = `plan${plan.id}`;
    this.title.text = plan.name;
    this.none.visible = !gear.length;
    // The ids have no gaps, so the filled cells come first and those past the last id are hidden.
    for (const [i, cell] of this.cells.entries()) {
      const id = gear[i];
      cell.visible = !!id;
      if (id) cell.content = { quality: qualityOf(getCfgById(id)?.quality ?? 0), picture: itemPicture(id) };
    }
  }

  set selected(isSelected: boolean) {
    this.own = isSelected;
  }
}

/** Overlay on the transmog page with sets of looks: the player's own, and those of the game. */
export class HuanhuaPlan extends BaseView {
  /**
   * Called when the player tries a set on. `isWhole`: slots without a look get their original one, as the set was saved
   * with it.
   */
  onUse?: (looks: CharacterPreview['equipList'], isWhole: boolean) => void;
  /**
   * Source of the looks that `savePlan` stores. Without it, saving does nothing.
   */
  fitting?: Fitting;
  /**
   * Position in `plans` of the open tab, not an id. If the list has no such entry, `plan` is
   * undefined.
   */
  private chosen = 0;
  /** Id of the own set whose name was put into the text field. After that only the player changes the text. */
  private namedPlanId = '';

  private readonly stage = make(Stage, {});
  private readonly figure = LookFigure.create(this.stage.theatre.place);
  private readonly tab = make(Tab, { name: 'planTab', look: 'inner', tabs: ['Your Set', 'Mog Sets'] });
  private readonly list = new List<PlanRow, TransmogSet>({
    name: 'plans',
    cell: PlanRow,
    gap: 8,
    selectedMode: 'one',
    style: { flexGrow: 0, flexShrink: 0, flexBasis: 424 },
    // The only way to `drawChosenSet`: the lower part of the overlay follows a selection that the
    // list reports.
    selectedCallBack: (_row, index) => {
      this.chosen = index;
      this.drawChosenSet();
    },
  });
  private readonly txtName = make(Input, {
    name: 'txtName',
    placeholder: 'Set name',
    maxLength: MAX_NAME_LENGTH,
    style: { flexGrow: 1, flexBasis: 0 },
  });
  private readonly btnEdit = make(Button, {
    name: 'btnEdit',
    text: 'Rename',
    size: 'small',
    onTap: () => this.renamePlan(),
  });
  private readonly naming = make(Row, { gap: 12, grow: 1, children: [this.txtName, this.btnEdit] });
  private readonly btnPreview = make(Button, {
    name: 'btnPreview',
    text: 'Pieces',
    grow: 1,
    onTap: () => LayerManager.instance?.showDlg(DialogName.HuanSuitPreviewDlg, this.plan?.id),
  });
  private readonly btnSet = make(Button, { name: 'btnSet', grow: 1, onTap: () => this.savePlan() });
  private readonly btnUse = make(Button, {
    name: 'btnUse',
    text: 'Try On',
    look: 'primary',
    grow: 1.4,
    onTap: () => this.tryPlanOn(),
    // Belongs to `active`, which `drawChosenSet` turns off for a set without looks.
    onRefuse: () => MsgManager.showText('This set is empty'),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { ...fillParent, flexDirection: 'column' };
    this.visible = false;
  }

  view = () => (
    <Column skin="page" gap={10} style={{ ...fillParent, left: -14, right: -14, top: -14, bottom: -14, padding: 14 }}>
      {[this.stage, this.tab, this.list]}
      <Column style={{ marginTop: -14 }}>
        <Foot
          line={
            <Row gap={12} style={{ height: 60 }}>
              <Button name="btnExit" text="Back" size="small" onTap={() => this.closePlans()} />
              {this.naming}
            </Row>
          }
        >
          {[this.btnPreview, this.btnSet, this.btnUse]}
        </Foot>
      </Column>
    </Column>
  );

  override onLoad(): void {
    // Taps on the overlay don't reach the page below.
    this.node.blocksTouch = true;
    // `savePlan` and `renamePlan` leave the shown data alone, so their effect appears here when
    // this event brings a redraw.
    drawnBy(this, () => this.draw(), { on: [EventType.HUANHUA_DATA_UPDATE] });
    this.tab.bindSelectHandler(() => {
      // A position in one tab's list means nothing in the other's, so it goes back to the first
      // set before the redraw.
      this.chosen = 0;
      this.draw();
    });
  }

  openPlans(): void {
    this.visible = true;
    // Forgetting the id makes `drawChosenSet` fill the text field again, which drops a name that
    // was typed on an earlier visit but not sent. `chosen` stays as it was.
    this.namedPlanId = '';
    slideIn(this.node, this.node.width);
    this.draw();
  }

  closePlans(): void {
    this.visible = false;
  }

  /**
   * Compares a tab position with a set type, so the order of the tab labels has to match the
   * values of `HuanHuaSuitType`: 0 is the player's own sets, 1 those of the game.
   */
  private get isOwnSetsTab(): boolean {
    return this.tab.selectIndex === HuanHuaSuitType.Custom;
  }

  /**
   * Builds a new array at each read. An own set gets its number as a string id, which `savePlan`
   * turns back into a number.
   */
  private get plans(): TransmogSet[] {
    const { huanHPlanSelf, sysSuits } = HuanhuaManager.getInstance();
    if (!this.isOwnSetsTab)
      return sysSuits.map(({ cfg: { id, name }, showPlayerData }) => ({ id, name, showPlayerData }));
    return huanHPlanSelf.map(({ info, showPlayerData }) => ({ id: `${info.index}`, name: info.name, showPlayerData }));
  }

  private get plan(): TransmogSet | undefined {
    return this.plans[this.chosen];
  }

  private draw(): void {
    // The data goes in before the selection, as `chosen` refers to a row of the new list.
    this.list.setData(this.plans);
    this.list.selectedId = this.chosen;
  }

  private drawChosenSet(): void {
    const { plan, isOwnSetsTab } = this;
    const gear = plan ? gearIdsOf(plan) : [];
    const qualities = gear.map((id) => qualityOf(getCfgById(id)?.quality ?? 0));
    this.naming.visible = this.btnSet.visible = isOwnSetsTab;
    this.btnPreview.visible = !isOwnSetsTab;
    // Only the wording depends on the set. Both cases send the same request.
    this.btnSet.text = gear.length ? 'Replace' : 'Save Looks';
    this.btnUse.active = gear.length > 0;
    // With no set chosen the buttons are already up to date, while the figure and the plaque keep
    // their last content.
    if (!plan) return;
    // A data update also leads here, and without the check on the id it would overwrite a name
    // being typed. Going to another own set and back does fill the field again.
    if (isOwnSetsTab && this.namedPlanId !== plan.id) {
      this.namedPlanId = plan.id;
      this.txtName.text = plan.name;
    }
    this.figure.showLooks(plan.showPlayerData);
    this.stage.show({
      name: plan.name,
      quality: Math.max(1, ...qualities) as QualityId,
      state: 'owned',
      model: '',
      picture: '',
      note: gear.length ? `Looks: ${gear.length}` : 'Empty',
    });
  }

  /**
   * Stores the looks on the figure of `fitting` in the chosen set, not the looks shown in this
   * overlay. The name sent is the set's present one, so text in the field that wasn't sent as a
   * rename has no effect here.
   */
  private savePlan(): void {
    const { plan, fitting } = this;
    if (!plan || !fitting) return;
    // The position in `equipList` is the slot number and has to be sent along, because slots
    // without a look are left out. Looks at only 2 and 5 give two entries, with `intValue` 2 and
    // 5.
    const suit = fitting.figure.equipList.flatMap((look, intValue) =>
      look?.huanhuaId ? [{ intValue, strValue: look.huanHEquipId }] : [],
    );
    if (!suit.length) {
      MsgManager.showText('No looks to save. Transmog some Gear first.');
      return;
    }
    sendRequest(this.btnSet, MsgId.C2S_692, { index: Number(plan.id), name: plan.name, suit });
  }

  private renamePlan(): void {
    // Spaces at the ends don't count. A name of spaces only marks the field as invalid, and an
    // unchanged name sends nothing.
    const name = this.txtName.text.trim();
    if (!name) this.txtName.markInvalid();
    else if (this.plan && name !== this.plan.name)
      sendRequest(this.btnEdit, MsgId.C2S_695, { strValue: this.plan.id, strValue2: name });
  }

  private tryPlanOn(): void {
    const { plan } = this;
    if (!plan) return;
    this.closePlans();
    // The second argument is true for an own set, whose empty slots then go back to their original
    // look. A set of the game leaves those slots as they are.
    this.onUse?.(plan.showPlayerData.equipList, this.isOwnSetsTab);
  }
}
