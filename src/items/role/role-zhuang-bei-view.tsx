import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { swell } from '../../ui/kit/animations';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { RulesButton } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { Tab } from '../../ui/widgets/tab';
import { gearSetNames, WORN_SLOT_COUNT } from '../model/containers';
import { getItemInfo, getItemsInfo } from '../model/owned-items';
import { ItemFlight } from '../widgets/flight';
import { cellContentOf } from '../widgets/item-cell';
import { BagGrid } from './bag-grid';
import { GearFigures } from './gear-figures';
import { GearStage } from './gear-stage';

const { pteEquipBag, pBag } = ItemIndex;
const BAG_TABS = [pteEquipBag, pBag];
const { muted, bad } = textColor.vellum;

/** Gear page of the role screen: the worn gear, and the bags below it. */
export class RoleZhuangBeiView extends BaseView<string> {
  private readonly gear = make(GearStage, { onSet: () => this.figures.show(this.gear.set) });
  private readonly figures = make(GearFigures, {});
  private readonly bagTab = make(Tab, {
    name: 'bagTab',
    look: 'inner',
    tabs: ['Gear', 'Items'],
    style: { width: 290 },
  });
  private readonly txtSpace = make(Label, { name: 'txtSpace', color: muted });
  private readonly bag = new BagGrid();
  private readonly btnDissolve = make(Button, {
    name: 'btnDissolve',
    size: 'small',
    text: 'Dissolve',
    style: { flexGrow: 1, flexBasis: 0 },
    onTap: () => LayerManager.showDlgById(DialogName.DecomposeDlg),
  });
  private readonly foot = (
    <Row gap={14}>
      <Button
        name="btnStorage"
        size="small"
        text="Storage"
        grow={1}
        onTap={() => LayerManager.showDlgById(DialogName.CangkuDlg)}
      />
      {this.btnDissolve}
    </Row>
  );
  /** Uuids of the gear in the shown set by slot, as of the last redraw. */
  private worn: readonly string[] = [];

  view = () => (
    <Column grow={1} gap={8}>
      {[this.gear, this.figures]}
      <Row justify="space-between">
        {[this.bagTab, this.txtSpace]}
        <RulesButton side={{ position: 'relative', top: 0 }} onTap={() => this.onRuleBtnEvent('zhuangbei')} />
        <Button name="btnSort" size="small" text="Sort" onTap={(button) => this.bag.sortBag(button)} />
      </Row>
      {this.bag}
      {this.foot}
    </Column>
  );

  override onLoad(): void {
    this.bagTab.bindSelectHandler((index) => this.showBag(BAG_TABS[index]!));
    this.on.addEvent(EventType.ITEM_CHANGE, (_ids, set) => this.node.isShown && this.animateMovedPieces(set));
    // New items count as seen when the page closes.
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.RoleInfoView || name === DialogName.RoleZhuangBeiView) this.bag.clearNewItems();
    });
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      const { net_usingEquipIndex, net_lv, net_packExpand } = NET_ATT;
      if (changes[net_usingEquipIndex]) this.gear.draw();
      if (changes[net_lv]) {
        this.gear.updateSetLock();
        this.figures.show(this.gear.set);
      }
      if ([net_usingEquipIndex, net_lv, net_packExpand].some((id) => changes[id])) this.drawBag();
    });
  }

  override refresh(): void {
    this.btnDissolve.visible = !!dialogs.get(DialogName.DecomposeDlg) && services.isOpenById('so_fenjie');
    this.gear.refresh();
    this.figures.show(this.gear.set);
    this.showBag(BAG_TABS[this.bagTab.selectIndex]!);
  }

  private showBag(bag: number): void {
    this.bag.show(bag);
    // "Storage" and "Dissolve" are only for gear.
    this.foot.visible = bag === pteEquipBag;
    this.drawBag();
  }

  private drawBag(): void {
    this.worn = wornUuids(this.gear.set);
    this.bag.draw();
    const { usedSlots: used, slotCount: room } = this.bag;
    this.txtSpace.text = `Space: ${used}/${room}`;
    this.txtSpace.color = used >= room ? bad : muted;
  }

  /** Lets pieces fly between the bag and the worn slots. `changed`: the worn set that has changed. */
  private animateMovedPieces(changed: number): void {
    // A piece may go into the other set. That set is shown then, with its "Apply" button.
    if (gearSetNames[changed]) this.gear.showSet(changed);
    const { set } = this.gear;
    const before = this.worn;
    const after = wornUuids(set);
    const cells = this.bag.cellsByUuid();
    this.drawBag();
    if (before.join() === after.join()) {
      if (changed === set) this.redrawGear();
      return;
    }
    this.gear.draw();
    this.figures.show(set);
    const cellsNow = this.bag.cellsByUuid();
    for (const [place, uuid] of after.entries()) {
      const old = before[place];
      if (old === uuid) continue;
      const slot = this.gear.cellAt(place).node;
      const [from, to] = [cells.get(uuid), cellsNow.get(old ?? '')];
      if (uuid && from) this.flyToSlot(place, from, slot);
      if (old && to) new ItemFlight(cellContentOf(this.bag.itemInCell(to)!, {})!, slot, to, () => {}).endInNewSlot();
    }
  }

  /** Redraws the same pieces, which were improved at the forge or got another appearance. */
  private redrawGear(): void {
    this.gear.draw();
    this.figures.show(this.gear.set);
  }

  private flyToSlot(place: number, from: Node, slot: Node): void {
    const item = getItemInfo(place, this.gear.set)!;
    this.gear.stage.drawSlot(place, true);
    const arrive = () => {
      if (!this.isValid) return;
      this.gear.stage.drawSlot(place);
      swell(slot);
    };
    new ItemFlight(cellContentOf(item, {})!, from, slot, arrive).endInNewSlot();
  }
}

const wornUuids = (set: number): string[] =>
  Array.from({ length: WORN_SLOT_COUNT }, (_, place) => getItemsInfo(set)[place]?.uuid ?? '');
