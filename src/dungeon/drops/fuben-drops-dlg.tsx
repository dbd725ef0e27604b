/*
 * Shows what a boss drops, and lets the player claim the reward for its first kill. `refresh`
 * fills the dialog for one boss and keeps the row in `boss`, from which stepping, claiming and
 * drawing read later. `draw` covers only what depends on the kill record, so it can run again on
 * FUBEN_BOSSINFO_UP without changing the chosen tab or the scroll position. A claim goes to the
 * server, and the new state comes back with the record that is requested afterwards.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import type { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { StepButton } from '../../ui/kit/step-button';
import { gap, textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { ClaimButton } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { type RewardEntry, toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { makeBossHead } from '../boss-head';
import { MAX_BOSSES_IN_SIGHT } from '../hall/bosses-in-sight';
import { FubenManager } from '../rooms/fuben-manager';
import { fubenTable } from '../tables';
import { type BossDropsParams, dropsOf } from './show-drops';

const PORTRAIT_SIZE = 98;
const CELL_SIZE = 90;
/** Height of a tab's page: two rows of cells. */
const PAGE_HEIGHT = 2 * CELL_SIZE + gap.cells + 24;
/** Height from which the list of drops scrolls: four rows and a part of the fifth. */
const MAX_LIST_HEIGHT = 2.2 * PAGE_HEIGHT;
/**
 * The minimum height equals that of the page of rewards, so a short list doesn't make the popup
 * shrink when the player switches tabs.
 */
const LIST_STYLE = {
  minHeight: PAGE_HEIGHT,
  paddingVertical: 12,
  paddingHorizontal: 16,
  gap: gap.cells,
  flexWrap: 'wrap',
  alignContent: 'flex-start',
} as const;
/**
 * Positions of the tabs, in the order of the labels that `tab` gets. `showPage` and the seal rely
 * on them.
 */
const [DROPS, REWARDS] = [0, 1];
/** Result of `getBossIsFirstKill` while the reward can be claimed. */
const CLAIMABLE = 1;

const makeDropCell = (entry: RewardEntry) => {
  const cell = uiServices.createItemCell(CELL_SIZE);
  cell.init(toItem(entry), { showBetter: true, isShowLv: true });
  return cell;
};

/** Dialog with the items that a boss can drop, and with the rewards for the first kill or for the whole dungeon. */
export class FubenDropsDlg extends BaseDialog<BossDropsParams> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private boss?: BossDropsParams;
  private readonly head = make(Row, {});
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtPlace = make(Label, { color: textColor.vellum.muted });
  /** Buttons that lead to the other bosses of the dungeon. Only shown if the hall doesn't show all bosses. */
  private readonly bossButtons = make(Row, {
    gap: 12,
    children: [
      <StepButton name="btnBefore" sign="back" onStep={() => this.showNextBoss(-1)} />,
      <StepButton name="btnNext" sign="next" onStep={() => this.showNextBoss(1)} />,
    ],
  });
  /**
   * The second label is only a start value: `refresh` replaces it for bosses without a reward for
   * the first kill.
   */
  private readonly tab = make(Tab, { name: 'tab', look: 'inner', tabs: ['Drops', 'First kill'] });
  private readonly listDrops = make(Row, { name: 'listDrops', skin: 'sunk', style: LIST_STYLE });
  private readonly window = make(ScrollView, { style: { maxHeight: MAX_LIST_HEIGHT }, children: this.listDrops });
  private readonly rewardCells = make(GiftCells, { size: CELL_SIZE });
  private readonly btnClaim = make(ClaimButton, {
    style: { width: 290 },
    onClaim: (button) => this.claimFirstKill(button),
  });
  private readonly rewardPage = make(Column, {
    skin: 'sunk',
    gap: 16,
    align: 'center',
    justify: 'center',
    style: { height: PAGE_HEIGHT },
    children: [this.rewardCells, this.btnClaim],
  });

  view = () => (
    <Popup
      title="View drops"
      onClose={this.onClickCloseBtn}
      style={{ width: 694 }}
      pageStyle={{ alignItems: 'stretch', gap: 18, padding: 26, paddingTop: 20 }}
    >
      <Row gap={14}>
        {this.head}
        <Column gap={10} grow={1} style={{ minWidth: 0 }}>
          {[this.txtName, this.txtPlace]}
        </Column>
        {this.bossButtons}
      </Row>
      {[this.tab, this.window, this.rewardPage]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler((index) => this.showPage(index));
    drawnBy(this, () => this.draw(), { on: [EventType.FUBEN_BOSSINFO_UP] });
  }

  override refresh(boss?: BossDropsParams): void {
    // `dropsOf` gives undefined for an unknown id. The dialog then keeps the boss that it shows.
    if (!boss) return;
    // Has to be set before `draw` and `firstKillState` run below, as both read it.
    this.boss = boss;
    const { id, name, mapId, drops, index, firstDrops = [], opensWithRewards } = boss;
    const place = fubenTable.get(mapId);
    this.head.replaceChildren(makeBossHead(id, PORTRAIT_SIZE));
    this.txtName.text = name;
    this.txtPlace.text = place?.name ?? '';
    this.tab.setTabBtnLabel(REWARDS, index === 0 ? 'First kill' : 'Dungeon rewards');
    this.listDrops.replaceChildren(drops.map(makeDropCell));
    // The scroll view is reused for the next boss, so the position in the previous list has to be
    // reset.
    this.window.scrollTo('start');
    // With three bosses the hall already leads to each of them, so the buttons stay hidden; with
    // four they appear. A dungeon without a row counts as having none.
    this.bossButtons.visible = (place?.boss.length ?? 0) > MAX_BOSSES_IN_SIGHT;
    // A boss without its own reward shows the rewards of its dungeon instead, or no cells if the
    // dungeon has none.
    this.rewardCells.items = index === 0 ? firstDrops : (place?.dropsGoods ?? []);
    this.draw();
    // Notifies the handler from `onLoad`, so that `showPage` shows the page that belongs to the
    // tab. A reward that can be claimed opens its tab even if the caller didn't ask for it.
    this.tab.selectIndexWithNotify(opensWithRewards || this.firstKillState === CLAIMABLE ? REWARDS : DROPS);
  }

  /**
   * Steps through the bosses in the order of the dungeon's row, and wraps at both ends. From the
   * first of four bosses, a step back gives (0 - 1 + 4) % 4 = 3, the last one. Without the added
   * length the result would be -1, as `%` keeps the sign.
   */
  private showNextBoss(way: number): void {
    const { boss: all = [] } = fubenTable.get(this.boss!.mapId) ?? {};
    const next = (all.indexOf(this.boss!.id) + way + all.length) % all.length;
    // `dropsOf` leaves `opensWithRewards` unset, so the next boss opens with its drops unless its
    // own reward can be claimed.
    this.refresh(dropsOf(all[next]!));
  }

  /**
   * State of the reward for the first kill. It is 0 for bosses without such a reward, whatever
   * their record says, so they get neither a red dot nor a seal.
   */
  private get firstKillState(): number {
    const { id, mapId, index } = this.boss!;
    return index === 0 ? FubenManager.getBossIsFirstKill(mapId, id) : 0;
  }

  private showPage(index: number): void {
    this.window.visible = index === DROPS;
    this.rewardPage.visible = index === REWARDS;
  }

  private draw(): void {
    const { boss, firstKillState, btnClaim, tab } = this;
    const isWaiting = firstKillState === CLAIMABLE;
    // The rewards of a whole dungeon are only shown here, not claimed, so their page has no
    // button.
    btnClaim.visible = boss?.index === 0;
    btnClaim.state = boxStateOf(firstKillState);
    RedPointManager.showOrHideRed(btnClaim, isWaiting);
    // The seal points to the reward while the page with the drops covers it.
    tab.setSeal(REWARDS, isWaiting);
  }

  /**
   * Reads the row before the request is sent. The panel therefore shows the reward of the claimed
   * boss, even if the player has stepped to another one before the answer arrives.
   */
  private claimFirstKill(button: Button): void {
    const { id, mapId, firstDrops = [] } = this.boss!;
    sendRequest(button, MsgId.C2S_324, { str1: mapId, str2: id }, () => {
      PopManager.showRewardPanel(firstDrops.map(toItem));
      // Nothing here marks the reward as claimed. That state comes from the dungeon's record,
      // which is requested again.
      NetClient.sendMsg(MsgId.C2S_323, { str: mapId });
    });
  }
}
