import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';
import { ChestChoice } from './chest-choice';
import { type ChestRow, MAX_CHESTS_AT_ONCE } from './chest-tables';
import {
  allChests,
  checkBaoXiangByType,
  chestCount,
  hasChests,
  lastOpenedCount,
  milestoneOf,
  nextChestOpening,
} from './chests';
import { ScoreBar } from './score-bar';
import { VaultStage } from './vault-stage';

/** Seconds from the answer until the lid is open, and the rewards are shown. */
const LID_OPENING_SECONDS = 0.5;
/** Seconds until the next chests are opened. */
const NEXT_CHESTS_SECONDS = 0.3;

const tabDots = [RedPointId.baoxiang_0, RedPointId.baoxiang_1, RedPointId.baoxiang_2];

/** Dialog of the treasure vault, where the player opens up to ten chests at once. */
export class BaoKuDlg extends BaseDialog<string> {
  static readonly checkBaoXiangByType = checkBaoXiangByType;
  private data: readonly (readonly ChestRow[])[] = [];
  private selectIndex = 0;
  private selectQualityIndex = 0;
  private readonly boxTopList = make(Tab, {});
  private readonly stage = make(VaultStage, { grow: 1 });
  private readonly boxQualityList = [0, 1, 2, 3].map((quality) =>
    make(ChestChoice, { onChoose: () => this.chooseQuality(quality) }),
  );
  private readonly score = make(ScoreBar, { onClaim: (button) => this.claimMilestone(button) });
  private readonly openBoxBtn = make(Button, { name: 'openBoxBtn', onTap: () => this.openChests() });

  view = () => {
    this.data = allChests();
    this.boxTopList.tabs = this.data.map(([chest], kind) => ({ text: chest!.name, redPoints: [tabDots[kind]!] }));
    return (
      <DialogFrame title="Treasure Vault" tabs={this.boxTopList} onClose={this.onClickCloseBtn} pageStyle={{ gap: 18 }}>
        {this.stage}
        <Row>{this.boxQualityList}</Row>
        {this.score}
        {this.openBoxBtn}
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    this.boxTopList.bindSelectHandler((kind) => this.chooseKind(kind));
    this.on.addEvent(EventType.JIFEN_CHANGE, this.drawMilestone, this);
    this.on.addEvent(EventType.BOX_NUM_CHANGE, this.drawCounts, this);
    this.on.addEvent(EventType.BOX_CLOSE, () => {
      this.drawCounts();
      this.stage.showClosedChest();
    });
    this.on.addEvent(EventType.BOX_OPEN, () => {
      this.stage.showClosedChest();
      this.scheduleOnce(() => this.openChests(), NEXT_CHESTS_SECONDS);
    });
  }

  /** `found`: id of a chest that was just found. It is selected then. */
  override refresh(found?: string): void {
    if (!this.data.length) return;
    const places = this.data.map((chests) => chests.findIndex(({ id }) => id === found));
    const kind = places.findIndex((quality) => quality >= 0);
    this.boxTopList.selectIndexWithNotify(Math.max(0, kind));
    if (kind >= 0) this.chooseQuality(places[kind]!);
  }

  private get selectedChest(): ChestRow {
    return this.data[this.selectIndex]![this.selectQualityIndex]!;
  }

  /** Selects the first quality of which the player has a chest, so that he doesn't see "Empty" first. */
  private chooseKind(kind: number): void {
    this.selectIndex = kind;
    const held = this.data[kind]!.findIndex(({ id }) => chestCount(id) > 0);
    this.chooseQuality(Math.max(0, held));
    this.drawMilestone();
  }

  private chooseQuality(quality: number): void {
    this.selectQualityIndex = quality;
    this.stage.showTexts(this.selectedChest);
    this.drawCounts();
    this.stage.showClosedChest(this.selectedChest.resId);
  }

  private drawCounts(): void {
    const chests = this.data[this.selectIndex];
    if (!chests) return;
    for (const [quality, choice] of this.boxQualityList.entries()) {
      choice.show(chests[quality]!);
      choice.selected = quality === this.selectQualityIndex;
    }
    const { count, text } = nextChestOpening(this.selectedChest.id);
    this.openBoxBtn.text = text;
    this.openBoxBtn.active = count > 0;
    this.stage.isEmpty = !hasChests();
  }

  /** Highlights only one button. A reward that can be claimed comes first. */
  private drawMilestone(): void {
    this.openBoxBtn.look = this.score.show(this.selectIndex) ? 'secondary' : 'primary';
  }

  private openChests(): void {
    const { openBoxBtn, selectedChest: selected } = this;
    sendRequest(openBoxBtn, MsgId.C2S_102, { str: selected.id }, (answer) => {
      const opened = lastOpenedCount();
      const isFull = answer.count > 0 && opened < MAX_CHESTS_AT_ONCE;
      this.stage.openChest();
      // The button stays disabled until the player has seen the rewards.
      openBoxBtn.active = false;
      this.scheduleOnce(() => {
        // The player may have selected another chest by now, but "again" opens more of this one.
        if (selected !== this.selectedChest) this.refresh(selected.id);
        this.drawCounts();
        LayerManager.instance?.showDlg(DialogName.BaoKuReward, { ...answer, opened, isFull });
      }, LID_OPENING_SECONDS);
    });
  }

  /** Claims the reward for opened chests. Its id is read first, as the answer already brings the next reward. */
  private claimMilestone(button: Button): void {
    const { lootId } = milestoneOf(this.selectIndex)?.row ?? {};
    sendRequest(button, MsgId.C2S_101, { it: this.selectIndex }, () => {
      if (lootId) PopManager.showRewardPanel([{ tempId: lootId, count: 1 }]);
    });
  }
}
