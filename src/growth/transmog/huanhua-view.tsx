/*
 * Builds the page where the player picks a slot, tries looks on and pays for them together. Taps
 * change one `Fitting`, shared with the overlay of sets, and `draw` then repaints the page from
 * it, from `HuanhuaManager` and from the player's record, so handlers change state first and draw
 * afterwards. `refresh` prepares a visit: it picks the gear set, updates the manager's looks and
 * chooses a slot, which fills `looks`. Trying on stays local until `applyLooks` sends the changes.
 */
import { ItemIndex, SkinType } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { getCfgById } from '../../items/model/item-rows';
import { qualityOf } from '../../items/widgets/item-cell';
import { priceOf, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { Purse } from '../../ui/currencies/purse';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { SCROLL_PADDING } from '../../ui/kit/scroll';
import { Seal } from '../../ui/kit/seal';
import { Stage } from '../../ui/kit/showcase/stage';
import { gap, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { titlePicture } from '../../world/heads/titles';
import { Fitting } from './fitting';
import { type CharacterPreview, HuanhuaManager } from './huanhua-manager';
import { HuanhuaPlan } from './huanhua-plan';
import { LookCell, shelfStateOf } from './look-cell';
import { LookFigure } from './look-figure';
import { BoxStatus, HuanIdx2Parts } from './look-rules';
import { PlaceCells } from './place-cells';
import { PlaceTabs } from './place-tabs';
import type { LookRow } from './tables';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
/**
 * In the order of the labels of `setTab`, because the tab's index is used as the index here and
 * the other way round.
 */
const GEAR_SETS: readonly number[] = [bodyEquip1, bodyEquip2];
/** Level from which on adventure gear exists. */
const ADVENTURE_GEAR_LEVEL = 20;
const BOUND_GOLD = NET_ATT.net_bind_money;
/** Height of the character below the tabs, without and with a title. */
const FIGURE_HEIGHTS = { plain: 206, titled: 252 };
/**
 * Rows of looks that fit in the list's height, and also the fewest rows that `draw` fills with
 * cells.
 */
const ROW_COUNT = 2;
const CELL_SIZE = 102;

const slotNames: Readonly<Record<number, string>> = {
  2: 'Head',
  3: 'Shoulders',
  5: 'Chest',
  8: 'Hands',
  10: 'Legs',
  11: 'Feet',
  0: 'Main hand',
  1: 'Off hand',
};

/** Transmog page: other looks for the worn gear. A tap tries a look on, and the player pays only when he applies it. */
export class HuanhuaView extends BaseView {
  /**
   * Holds what is tried on. The overlay of sets gets the same object, so it saves exactly the
   * looks shown on this page.
   */
  private readonly fitting = new Fitting();
  /**
   * Survives `refresh`, which chooses the same slot again.
   */
  private place: number = HuanIdx2Parts[0];
  /**
   * Looks offered for `place`. `chooseSlot` replaces both together, and `draw` relies on them
   * matching.
   */
  private looks: readonly Readonly<LookRow>[] = [];

  private readonly cells = make(PlaceCells, { onChoose: (place) => this.chooseSlot(place) });
  private readonly setTab = make(Tab, { name: 'setTab', look: 'ink', tabs: ['Challenge', 'Adventure'] });
  private readonly imgChengHao = make(Image, { name: 'imgChengHao', style: { width: 196, height: 70 } });
  private readonly stage = make(Stage, {
    over: [
      this.cells,
      <Column align="center" gap={4} style={{ position: 'absolute', left: 190, right: 190, top: 12 }}>
        {[this.setTab, this.imgChengHao]}
      </Column>,
      <Row style={{ position: 'absolute', right: 0, bottom: 0 }}>{new Purse('huan', 'short')}</Row>,
    ],
  });
  private readonly figure = LookFigure.create(this.stage.theatre.place);

  private readonly collectBar = make(ProgressBar, { name: 'collectBar', style: { flexGrow: 1 } });
  private readonly boxSeal = make(Seal, { visible: false });
  private readonly places = make(PlaceTabs, { onChoose: (place) => this.chooseSlot(place) });
  private readonly list = new List<LookCell, Readonly<LookRow>>({
    name: 'looks',
    columns: 6,
    makeRow: () => make(LookCell, {}),
    selectedMode: 'one',
    repeatEventSingle: true,
    style: {
      flexGrow: 0,
      flexShrink: 0,
      flexBasis: ROW_COUNT * (CELL_SIZE + gap.cells) - gap.cells + SCROLL_PADDING * 2,
    },
    // `look` is undefined for the cells that only fill up the grid.
    renderCallback: (cell, _index, look) => this.drawCell(cell, look),
    // A tap on a filler cell has no look to try on. The redraw puts the selection back on the
    // current look.
    selectedCallBack: (_cell, _index, _before, look) => (look ? this.tryOn(look) : this.draw()),
  });
  private readonly line = make(Row, { justify: 'center', style: { height: 56 } });
  private readonly btnReset = make(Button, {
    name: 'btnReset',
    text: 'Reset',
    grow: 1,
    onTap: () => this.onResetClick(),
  });
  private readonly btnHuaHua = make(Button, {
    name: 'btnHuaHua',
    text: 'Transmog',
    look: 'primary',
    grow: 1.4,
    onTap: () => this.applyLooks(),
    onRefuse: () => this.explainRefusal(),
  });
  /**
   * Lies over the whole page as a second root of `view`, and stays hidden until `openPlans`.
   */
  private readonly plan = make(HuanhuaPlan, {
    onUse: (looks, isWhole) => this.tryPlanOn(looks, isWhole),
    fitting: this.fitting,
  });

  view = () => [
    <Column grow={1} gap={10}>
      {this.stage}
      <Row gap={16} style={{ height: 60 }}>
        {this.collectBar}
        <Row name="btnBox" justify="center" style={{ width: 60, height: 60 }} onTap={openCollectionRewards}>
          <Icon icon="chestClosed" size={56} />
          {this.boxSeal}
        </Row>
        <Button name="btnHuanhPlan" text="Plans" size="small" onTap={() => this.plan.openPlans()} />
      </Row>
      {[this.places, this.list]}
      <Column style={{ marginTop: -14 }}>
        <Foot line={this.line}>{[this.btnReset, this.btnHuaHua]}</Foot>
      </Column>
    </Column>,
    this.plan,
  ];

  override onLoad(): void {
    // The gold decides whether the player can pay, and the title changes the picture and the
    // height of the figure, so both attributes need a redraw just as the events do.
    drawnBy(this, () => this.draw(), {
      on: [EventType.HUANHUA_DATA_UPDATE, EventType.ITEM_CHANGE],
      attributes: [BOUND_GOLD, NET_ATT.net_chenghao],
    });
    this.setTab.bindSelectHandler((index) => {
      // Only the gear set changes. The slot and its list of looks stay, while worn and selected
      // marks are read again for the other set.
      this.fitting.set = GEAR_SETS[index]!;
      this.draw();
    });
  }

  /** Begins with the set in use. */
  override refresh(): void {
    const { usingEquipIndex, level } = GlobalData.playerData;
    const isOpen = level >= ADVENTURE_GEAR_LEVEL;
    // The second tab stays closed below level 20 and then answers with the level it needs.
    this.setTab.setToggleEnbale(1, isOpen, () => MsgManager.showText(`Unlocks at Lv ${ADVENTURE_GEAR_LEVEL}`));
    // Any value other than the second set counts as the first.
    this.fitting.set = usingEquipIndex === bodyEquip2 ? bodyEquip2 : bodyEquip1;
    // The tab has to follow without calling its handler, which would draw before the looks below
    // are up to date.
    this.setTab.selectIndexWithoutNotify(GEAR_SETS.indexOf(this.fitting.set));
    // Has to come before `chooseSlot`, which takes its looks from this map.
    HuanhuaManager.getInstance().updateShowDataMap();
    this.plan.visible = false;
    this.chooseSlot(this.place);
  }

  /** Price of the looks that the player has tried on but not paid for. */
  get allCost(): number {
    return this.fitting.allCost;
  }

  onResetClick(): void {
    this.fitting.removeTriedLooks();
    this.draw();
  }

  /**
   * Common path for the cells beside the figure, the tabs below it and `refresh`. A slot missing
   * from the map gets an empty list.
   */
  private chooseSlot(place: number): void {
    this.place = place;
    this.looks = HuanhuaManager.getInstance().showDataMap.get(place) ?? [];
    // The list now holds other looks, so the old scroll position would have no meaning.
    this.list.scrollTo(0);
    this.draw();
  }

  private tryOn(look: Readonly<LookRow>): void {
    // A look that isn't unlocked opens the dialog for unlocking it and leaves the fitting alone.
    // The original look has no `showEquipId` and needs no unlocking.
    if (look.showEquipId && !HuanhuaManager.getInstance().isUnlocked(look.huanHuaId)) {
      LayerManager.instance?.showDlg(DialogName.UnlockHuanDlg, look.huanHuaId);
      return;
    }
    // `tryOn` returns a text if the look can't be tried on. The redraw follows in both cases, so
    // that after a refusal the selection returns to the look that is really on.
    const obstacle = this.fitting.tryOn(this.place, look);
    if (obstacle) MsgManager.showText(obstacle);
    this.draw();
  }

  /**
   * Tries on as much of a set as possible and counts the rest, rather than refusing the whole set.
   * Slots are handled one by one, and the page is drawn once at the end.
   */
  private tryPlanOn(looks: CharacterPreview['equipList'], isWhole: boolean): void {
    const manager = HuanhuaManager.getInstance();
    let missing = 0;
    for (const place of HuanIdx2Parts) {
      const seen = looks[place];
      const all = manager.showDataMap.get(place);
      if (!seen?.huanHEquipId) {
        // The original look is the row without a `showEquipId`. It is put on only for a whole set;
        // otherwise an empty slot keeps what it has and doesn't count as missing.
        const own = isWhole && all?.find(({ showEquipId }) => !showEquipId);
        if (own) this.fitting.tryOn(place, own);
        continue;
      }
      const look = all?.find(({ huanHuaId }) => huanHuaId === seen.huanhuaId);
      // The order matters: `fitting.tryOn` runs only for a look that is listed and unlocked. Of
      // five looks with two locked and one refused by the fitting, two are put on and `missing` is
      // 3.
      if (!look || !manager.isUnlocked(look.huanHuaId) || this.fitting.tryOn(place, look)) missing++;
    }
    if (missing) MsgManager.showText(`You can’t wear ${missing} of these looks yet`);
    this.draw();
  }

  private explainRefusal(): void {
    // `drawPrice` turns the button off for two reasons. Tried looks mean that the gold falls
    // short; without any there is nothing to apply.
    const { triedLookChanges: changes, triedLooksPrice: price } = this.fitting;
    if (changes.length) tellShort(priceOf(BOUND_GOLD, price));
    else MsgManager.showText('Choose a new look first');
  }

  private applyLooks(): void {
    const { fitting } = this;
    // Kept from before the request, as the player may change tabs while it is under way. The
    // callback then still removes the looks of the set that was paid for.
    const { set, triedLookChanges: changes } = fitting;
    sendRequest(this.btnHuaHua, MsgId.C2S_694, { str: `${set}`, list: changes }, () => {
      fitting.removePaidLooks(set, changes);
      this.figure.playAttack();
      // Such an outfit covers the gear, so the player would see no change and is told why.
      if (GlobalData.playerData.netData.getNumber(NET_ATT.net_skin_type) === SkinType.Other)
        MsgManager.showText('Your outfit hides this look. Take the outfit off under Personal.');
      this.draw();
    });
  }

  private draw(): void {
    const { fitting, place } = this;
    const manager = HuanhuaManager.getInstance();
    // Has to come first, because the cells, the figure, the list and the price below all read the
    // same fitting.
    fitting.removeObsoleteLooks();
    this.cells.draw(fitting, place);
    this.places.draw(place);
    this.figure.showLooks(fitting.figure);
    const title = titlePicture(GlobalData.playerData.netData.getString(NET_ATT.net_chenghao));
    this.imgChengHao.src = title && DownLoadManager.getRemoteUrl(title);
    this.stage.theatre.tall = title ? FIGURE_HEIGHTS.titled : FIGURE_HEIGHTS.plain;
    this.drawName();
    // Fills the grid to at least 2 rows of 6: five looks still give 12 cells, thirty give 30.
    this.list.setData(this.looks, Math.max(this.looks.length, ROW_COUNT * 6));
    this.collectBar.text = `${manager.huanLockTotal} / ${manager.collectableCount} looks`;
    // `Math.max` avoids 0 / 0 while there are no looks to collect, and the bar is then empty.
    this.collectBar.part = manager.huanLockTotal / Math.max(1, manager.collectableCount);
    const full = manager.huanHuaBoxReward.filter(({ status }) => status === BoxStatus.Claimable).length;
    this.boxSeal.count = full;
    this.boxSeal.visible = full > 0;
    this.drawPrice();
  }

  private drawCell(cell: LookCell, look?: Readonly<LookRow>): void {
    const { fitting, place } = this;
    // The original look goes by an empty id, so it is marked when the fitting reports an empty id
    // for the slot. A filler cell gets the same id, hence the separate checks on `look` below.
    const id = look?.showEquipId ? look.huanHuaId : '';
    cell.shownLook = look && { look, isWorn: id === fitting.appliedLookAt(place) };
    cell.selected = !!look && id === fitting.currentLookAt(place);
  }

  /**
   * Name and quality come from the gear that the slot looks like. If no listed look has the
   * current id, the state is 'owned' and the note says that it is the original look.
   */
  private drawName(): void {
    const { fitting, place } = this;
    const gear = getCfgById(fitting.shownGearAt(place));
    const look = this.looks.find(({ huanHuaId }) => huanHuaId === fitting.currentLookAt(place));
    const state = look && shelfStateOf({ look, isWorn: look.huanHuaId === fitting.appliedLookAt(place) });
    this.stage.show({
      name: gear?.name ?? 'Nothing worn',
      quality: qualityOf(gear?.quality ?? 0),
      state: state ?? 'owned',
      model: '',
      picture: '',
      note: look ? undefined : 'Original look',
    });
    this.stage.plaque.facts = [{ icon: 'role', text: slotNames[place]! }];
  }

  private drawPrice(): void {
    const { triedLookChanges: changes, triedLooksPrice: price } = this.fitting;
    const isNew = changes.length > 0;
    const cost = priceOf(BOUND_GOLD, price);
    this.btnReset.active = isNew;
    // Needs a change and enough gold: with 500 in hand a price of 300 can be paid, while 600 turns
    // the button off and a tap leads to `explainRefusal`.
    this.btnHuaHua.active = isNew && cost.have >= cost.need;
    const text = changes.length === 1 ? '1 new look' : `${changes.length} new looks`;
    this.line.replaceChildren(
      isNew ? (
        <CostLine text={text} costs={price ? [cost] : []} />
      ) : (
        <Label color={textColor.vellum.muted} text="Tap a look to try it on" />
      ),
    );
  }
}

/**
 * A constant below the class works here because `view` reads it only once a page is built, after
 * the module has run.
 */
const openCollectionRewards = (): void => void LayerManager.instance?.showDlg(DialogName.HuanCollectRewardDlg);
