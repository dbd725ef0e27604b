import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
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
import { IN_SIGHT } from '../hall/bosses-in-sight';
import { FubenManager } from '../rooms/fuben-manager';
import { fubenTable } from '../tables';
import { type Drops, dropsOf } from './show-drops';

const FACE = 98;
const CELL = 90;
/** Two rows of cells: no tab is higher. */
const HEIGHT = 2 * CELL + gap.cells + 24;
/** Four rows, and a part of the next one: whatever is below them scrolls. */
const HIGHEST = 2.2 * HEIGHT;
const LIST = {
  minHeight: HEIGHT,
  paddingVertical: 12,
  paddingHorizontal: 16,
  gap: gap.cells,
  flexWrap: 'wrap',
  alignContent: 'flex-start',
} as const;
const [DROPS, BESIDES] = [0, 1];
/** `firstKill` while its reward waits. */
const REWARDED = 1;

const makeCell = (entry: RewardEntry) => {
  const cell = uiServices.createItemCell(CELL);
  cell.init(toItem(entry), { showBetter: true, isShowLv: true });
  return cell;
};

/** What a boss may leave, and what there is besides: for the first victory over him, or for the whole place. */
export class FubenDropsDlg extends BaseDialog<Drops> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private boss?: Drops;
  private readonly head = make(Row, {});
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtPlace = make(Label, { color: textColor.vellum.muted });
  /** To the others in the same place, where not all of them are seen in the hall. */
  private readonly steps = make(Row, {
    gap: 12,
    children: [
      <StepButton name="btnBefore" sign="back" onStep={() => this.step(-1)} />,
      <StepButton name="btnNext" sign="next" onStep={() => this.step(1)} />,
    ],
  });
  private readonly tab = make(Tab, { name: 'tab', look: 'inner', tabs: ['Drops', 'First kill'] });
  private readonly listDrops = make(Row, { name: 'listDrops', skin: 'sunk', style: LIST });
  private readonly window = make(ScrollView, { style: { maxHeight: HIGHEST }, children: this.listDrops });
  private readonly gifts = make(GiftCells, { size: CELL });
  private readonly btnClaim = make(ClaimButton, {
    style: { width: 290 },
    onClaim: (button) => this.claim(button),
  });
  private readonly besides = make(Column, {
    skin: 'sunk',
    gap: 16,
    align: 'center',
    justify: 'center',
    style: { height: HEIGHT },
    children: [this.gifts, this.btnClaim],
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
        {this.steps}
      </Row>
      {[this.tab, this.window, this.besides]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler((index) => this.open(index));
    drawnBy(this, () => this.draw(), { on: [EventType.FUBEN_BOSSINFO_UP] });
  }

  override refresh(boss?: Drops): void {
    if (!boss) return;
    this.boss = boss;
    const { id, name, mapId, drops, index, firstDrops = [], isPlaceFirst } = boss;
    const place = fubenTable.get(mapId);
    this.head.refill(makeBossHead(id, FACE));
    this.txtName.text = name;
    this.txtPlace.text = place?.name ?? '';
    this.tab.setTabBtnLabel(BESIDES, index === 0 ? 'First kill' : 'Dungeon rewards');
    this.listDrops.refill(drops.map(makeCell));
    this.window.scrollTo('start');
    this.steps.visible = (place?.boss.length ?? 0) > IN_SIGHT;
    this.gifts.items = index === 0 ? firstDrops : (place?.dropsGoods ?? []);
    this.draw();
    this.tab.selectIndexWithNotify(isPlaceFirst || this.victory === REWARDED ? BESIDES : DROPS);
  }

  private step(way: number): void {
    const { boss: all = [] } = fubenTable.get(this.boss!.mapId) ?? {};
    const next = (all.indexOf(this.boss!.id) + way + all.length) % all.length;
    this.refresh(dropsOf(all[next]!));
  }

  private get victory(): number {
    const { id, mapId, index } = this.boss!;
    return index === 0 ? FubenManager.getBossIsFirstKill(mapId, id) : 0;
  }

  private open(index: number): void {
    this.window.visible = index === DROPS;
    this.besides.visible = index === BESIDES;
  }

  private draw(): void {
    const { boss, victory, btnClaim, tab } = this;
    const isWaiting = victory === REWARDED;
    btnClaim.visible = boss?.index === 0;
    btnClaim.state = boxStateOf(victory);
    RedPointManager.showOrHideRed(btnClaim, isWaiting);
    tab.setSeal(BESIDES, isWaiting);
  }

  private claim(button: Button): void {
    const { id, mapId, firstDrops = [] } = this.boss!;
    ask(button, MsgId.C2S_324, { str1: mapId, str2: id }, () => {
      PopManager.showRewardPanel(firstDrops.map(toItem));
      NetClient.sendMsg(MsgId.C2S_323, { str: mapId });
    });
  }
}
