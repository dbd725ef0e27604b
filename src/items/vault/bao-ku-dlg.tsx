import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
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
import { type ChestRow, MOST_AT_ONCE } from './chest-tables';
import { allChests, checkBaoXiangByType, hasChests, heldOf, lastOpened, milestoneOf, nextOpening } from './chests';
import { ScoreBar } from './score-bar';
import { VaultStage } from './vault-stage';

/** Seconds from the answer until the lid is up and shows what was in it, and until the next chest stands there. */
const LID = 0.5;
const NEXT = 0.3;

const tabDots = [RedPointId.baoxiang_0, RedPointId.baoxiang_1, RedPointId.baoxiang_2];

/** Chests that were found, to be opened up to ten at once. */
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
  private readonly score = make(ScoreBar, { onClaim: (button) => this.claim(button) });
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
    this.on.addEvent(EventType.JIFEN_CHANGE, this.drawScore, this);
    this.on.addEvent(EventType.BOX_NUM_CHANGE, this.drawCounts, this);
    this.on.addEvent(EventType.BOX_CLOSE, () => {
      this.drawCounts();
      this.stage.reset();
    });
    this.on.addEvent(EventType.BOX_OPEN, () => {
      this.stage.reset();
      this.scheduleOnce(() => this.openChests(), NEXT);
    });
  }

  /** With a chest that was just found he stands before that one. */
  override refresh(found?: string): void {
    if (!this.data.length) return;
    const places = this.data.map((chests) => chests.findIndex(({ id }) => id === found));
    const kind = places.findIndex((quality) => quality >= 0);
    this.boxTopList.selectIndexWithNotify(Math.max(0, kind));
    if (kind >= 0) this.chooseQuality(places[kind]!);
  }

  private get selected(): ChestRow {
    return this.data[this.selectIndex]![this.selectQualityIndex]!;
  }

  /** Whoever has only better ones than the first needn't read "Empty" before he finds them. */
  private chooseKind(kind: number): void {
    this.selectIndex = kind;
    const held = this.data[kind]!.findIndex(({ id }) => heldOf(id) > 0);
    this.chooseQuality(Math.max(0, held));
    this.drawScore();
  }

  private chooseQuality(quality: number): void {
    this.selectQualityIndex = quality;
    this.stage.describe(this.selected);
    this.drawCounts();
    this.stage.reset(this.selected.resId);
  }

  private drawCounts(): void {
    const chests = this.data[this.selectIndex];
    if (!chests) return;
    for (const [quality, choice] of this.boxQualityList.entries()) {
      choice.show(chests[quality]!);
      choice.selected = quality === this.selectQualityIndex;
    }
    const { count, text } = nextOpening(this.selected.id);
    this.openBoxBtn.text = text;
    this.openBoxBtn.active = count > 0;
    this.stage.isEmpty = !hasChests();
  }

  /** One button stands out: what waits to be claimed comes first. */
  private drawScore(): void {
    this.openBoxBtn.look = this.score.show(this.selectIndex) ? 'secondary' : 'primary';
  }

  private openChests(): void {
    const { openBoxBtn, selected } = this;
    ask(openBoxBtn, MsgId.C2S_102, { str: selected.id }, (answer) => {
      const opened = lastOpened();
      const isFull = answer.count > 0 && opened < MOST_AT_ONCE;
      this.stage.open();
      // Not before he has seen what was in these.
      openBoxBtn.active = false;
      this.scheduleOnce(() => {
        // He may stand before another one by now, and "again" opens more of these.
        if (selected !== this.selected) this.refresh(selected.id);
        this.drawCounts();
        LayerManager.instance?.showDlg(DialogName.BaoKuReward, { ...answer, opened, isFull });
      }, LID);
    });
  }

  /** The answer already tells of the next reward. */
  private claim(button: Button): void {
    const { lootId } = milestoneOf(this.selectIndex)?.row ?? {};
    ask(button, MsgId.C2S_101, { it: this.selectIndex }, () => {
      if (lootId) PopManager.showRewardPanel([{ tempId: lootId, count: 1 }]);
    });
  }
}
