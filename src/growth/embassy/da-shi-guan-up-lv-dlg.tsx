/*
 * Shows one embassy and sends donations for it to the server. `refresh` takes the row, remembers
 * its id in the static `curId` and draws the level and the donations. Requests change nothing here
 * by themselves: the new points arrive as a server message, which updates the stored embassy and
 * emits `DA_SHI_GUAN_UPLV`, and `showProgress` then compares the stored level with `oldLv`. If it
 * has risen, the bar fills up before `showLevel` draws the new state.
 */
import { EventType } from '../../core/events/event-type';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { bestFirst } from '../../items/dissolving/selection';
import { getRealItems, pieceOf } from '../../items/model/owned-items';
import { ItemCell } from '../../items/widgets/item-cell';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { GrowthTable } from '../../ui/kit/growth-table';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { PopManager } from '../../ui/popups/pop-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { BarBurst } from '../widgets/bar-burst';
import { growthsBetween } from '../widgets/growths';
import { DonationCell } from './donation-cell';
import { contributionInBag, embassyLevelRow, embassyOf, hasGoodsForNextLevel } from './embassies';
import { attributesOfLevel, type DonationRow, donationTable, type EmbassyRow } from './embassy-tables';

/** Seconds in which the bar fills up before the next level is shown. */
const FILL_SECONDS = 0.25;
const GEAR_TAB = 1;

/** Dialog of an embassy: its level with the bonuses, and the goods and gear that the player can donate. */
export class DaShiGuanUpLvDlg extends BaseDialog<Readonly<EmbassyRow>> {
  /** Id of the embassy that was opened last. Donated gear goes there. */
  static curId = '1';
  private row?: Readonly<EmbassyRow>;
  /**
   * Level that was drawn or announced last; `showProgress` detects a rise by comparing with it.
   */
  private oldLv = 0;
  /**
   * Cancels the scheduled end of the bar's filling. It is set only while the bar fills up, so it
   * also serves as the flag for that.
   */
  private stopFill?: () => void;
  private readonly theatre = make(Theatre, { style: { flexGrow: 1, flexBasis: 0 } });
  private readonly envoy = UISpineComp.create(this.theatre.place);
  private readonly plaque = new Plaque();
  private readonly bar = make(ProgressBar, { name: 'bar', kind: 'progress', style: { height: 24 } });
  private readonly burst = new BarBurst();
  private readonly progress = make(RichText, { name: 'progress', align: 'center' });
  private readonly gains = new GrowthTable();
  private readonly tab = make(Tab, { look: 'inner', tabs: ['Goods', 'Gear'] });
  private readonly goods = new List<DonationCell, Readonly<DonationRow>>({
    name: 'goods',
    columns: 6,
    makeRow: () => make(DonationCell, { onGive: ({ id }) => this.donateOneItem(id) }),
    style: { flexGrow: 0, flexBasis: 172 },
  });
  private readonly gear = new List<ItemCell>({
    name: 'gear',
    columns: 6,
    cell: ItemCell,
    style: { flexGrow: 0, flexBasis: 300 },
  });
  private readonly hint = make(Label, { look: 'caption', color: textColor.vellum.muted, align: 'center' });
  private readonly btnQuick = make(Button, {
    name: 'btn_jx',
    text: 'Quick upgrade',
    look: 'primary',
    grow: 1,
    // `showLevel` makes the button inactive at the last level, and a tap then ends in `onRefuse`.
    onTap: () => this.quickUp(),
    onRefuse: () => MsgManager.showText('Lv Maxed'),
  });
  private readonly foot = <Foot>{this.btnQuick}</Foot>;
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, pageStyle: { gap: 12 } });

  view = () => {
    this.frame.children = [
      <Column grow={1}>{[this.theatre, this.plaque]}</Column>,
      <Row>
        <Column grow={1}>{this.bar}</Column>
        {this.burst}
      </Row>,
      this.progress,
      this.gains,
      this.tab,
      this.goods,
      this.gear,
      this.hint,
      this.foot,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler(() => this.showDonations());
    this.on.addEvent(EventType.DA_SHI_GUAN_UPLV, () => this.showProgress());
    this.on.addEvent(EventType.ITEM_CHANGE, (ids) => {
      // On the gear tab any changed item may be gear, so the list is always rebuilt. On the goods
      // tab only a change to one of the accepted goods matters.
      if (this.tab.selectIndex === GEAR_TAB || donationTable.all().some(({ id }) => ids.has(id))) this.showDonations();
    });
  }

  /**
   * Without an argument it draws the last row again; before the first row there is nothing to
   * draw.
   */
  override refresh(row = this.row): void {
    if (!row) return;
    this.row = row;
    // Has to be set before `showLevel` and `showDonations`, as both end up in `showQuickUpgrade`,
    // which looks up the goods by `curId`.
    DaShiGuanUpLvDlg.curId = row.id;
    this.frame.title = row.npcName;
    this.theatre.mood = 3;
    this.envoy.play(`other/${row.model}`, 'animation');
    // Goes back to the goods tab without calling the select handler, because `showDonations` runs
    // below anyway and reads the selected index.
    this.tab.selectIndexWithoutNotify(0);
    this.showLevel();
    this.showDonations();
  }

  /** Donates the goods that the next level needs, as far as the player has them. */
  quickUp(): void {
    // While the bar fills up, the player hasn't seen yet what the next level needs.
    if (this.stopFill) return;
    const { curId: id } = DaShiGuanUpLvDlg;
    // Type 1 names no item and covers the goods in general, while `donateOneItem` sends type 0
    // with an item id.
    const donateAll = () => sendRequest(this.btnQuick, MsgId.C2S_481, { id, type: 1, ItemId: '', items: [] });
    // Asks only if there are some goods, but too few. With 80 points in the bag and 19 of 100
    // points reached, 81 are missing, so the question appears; with 30 of 100 reached, 70 are
    // missing and the request goes out directly.
    const isShort = contributionInBag() > 0 && !hasGoodsForNextLevel(id);
    if (isShort) PopManager.showPop('Your goods aren’t enough for the next level. Donate them all anyway?', donateAll);
    else donateAll();
  }

  private donateOneItem(ItemId: string): void {
    sendRequest(this, MsgId.C2S_481, { id: DaShiGuanUpLvDlg.curId, type: 0, ItemId, items: [] });
  }

  /**
   * Draws all that depends on the level, from the stored embassy and not from values kept here,
   * and brings `oldLv` up to date.
   */
  private showLevel(): void {
    // Ends a running fill first. Otherwise its callback would still fire later, perhaps after
    // another embassy was opened, and highlight gains that don't belong to it.
    this.stopFill?.();
    this.stopFill = undefined;
    const { row } = this;
    if (!row) return;
    const embassy = embassyOf(row.id);
    const { lv, domate } = embassy;
    // `next` is undefined when the table has no row for the following level, which is how the last
    // level is recognized.
    const [now, next] = [embassyLevelRow(embassy), embassyLevelRow({ id: row.id, lv: lv + 1 })];
    const need = now?.need ?? 0;
    this.oldLv = lv;
    Object.assign(this.plaque, { text: row.name, note: `lv.${lv}` });
    // With 30 of 50 points the bar is at 0.6. Without a next level it is simply full, which also
    // avoids dividing by the 0 that the last level has as `need`.
    this.bar.part = next ? domate / need : 1;
    this.gains.heads = { name: 'Bonus', now: `Lv ${lv}`, next: next && `Lv ${lv + 1}` };
    // Each level row holds total attributes, not increases, so the two rows can be compared
    // directly.
    this.gains.growths = growthsBetween(now ? attributesOfLevel(now) : [], next && attributesOfLevel(next));
    // At the last level `need` is 0, so 0 remaining points already satisfy the second condition.
    const isLast = !next && domate >= need;
    this.btnQuick.active = this.hint.visible = !isLast;
    this.showQuickUpgrade();
    this.progress.text = StringUtils.formatStr(
      LanguageConst.dashiguanTxt1,
      isLast ? '<color=#00ff00>Lv Maxed</color>' : `Donate pt   Next Lv: <color=#ffffff>${domate}</color>/${need}`,
    );
  }

  /** Shows the result of a donation. If the level has risen, the bar fills up first. */
  private showProgress(): void {
    // The stored embassy is updated before the event is emitted, so this is already the new level,
    // while `oldLv` still holds the former one.
    const lv = this.row && embassyOf(this.row.id).lv;
    // Fewer points than a level takes, or an event without a change, only need a redraw. As
    // `oldLv` is raised below when a fill starts, such an event during the fill ends it early and
    // shows the new level at once.
    if (!lv || lv === this.oldLv) {
      this.showLevel();
      return;
    }
    MsgManager.showText('Upgrade Successful');
    // If the level rises again while the bar still fills up, the first fill is closed, so that
    // only one callback is pending and the bar starts from the current points.
    if (this.stopFill) this.showLevel();
    this.oldLv = lv;
    this.bar.runTo(1);
    this.burst.play();
    // `showLevel` has to come before the highlight, because it puts the new level's values into
    // the table.
    this.stopFill = this.scheduleOnce(() => {
      this.showLevel();
      this.gains.highlightGains();
    }, FILL_SECONDS);
  }

  /** Highlights the button only if the goods are enough for the next level. */
  private showQuickUpgrade(): void {
    const isEnough = hasGoodsForNextLevel(DaShiGuanUpLvDlg.curId);
    this.btnQuick.look = isEnough ? 'primary' : 'secondary';
    const amount = isEnough ? 'what the next level needs' : 'all you have';
    this.hint.text =
      this.tab.selectIndex === GEAR_TAB
        ? 'Tap Gear to see what it earns'
        : `Tap goods to donate one. Quick upgrade donates ${amount}.`;
  }

  private showDonations(): void {
    const isGear = this.tab.selectIndex === GEAR_TAB;
    this.goods.visible = !isGear;
    this.gear.visible = isGear;
    // The button donates only goods.
    this.foot.visible = !isGear;
    // The hint differs between the tabs, and the look of the button depends on the goods in the
    // bag, which may have just changed.
    this.showQuickUpgrade();
    if (!isGear) {
      this.goods.setData(donationTable.all());
      return;
    }
    // The worst pieces come first, as the player will donate them first.
    const pieces = bestFirst(getRealItems().flatMap((item) => pieceOf(item) ?? []))
      .flatMap(({ item, row }) => (item.isLock !== 1 && row.donate ? item : []))
      .reverse();
    // Set anew each time, since it closes over the `pieces` of this call, and before `setData`, so
    // that the new data isn't rendered with the old array.
    this.gear.renderCallback = (cell, index) =>
      cell.init(pieces[index], { btnsType: TipsBtnType.DaShiGuanDonate, isShowLv: true });
    // Shows at least one full row of six cells. With two pieces, the cells 2 to 5 get `undefined`
    // as their item.
    this.gear.setData(pieces, Math.max(pieces.length, 6));
  }
}
