import { FLAG_TYPE, Gathering, type GatheringBar } from '../../combat/gathering/gathering';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { uiServices } from '../../ui/services';
import { isOnRedSide } from '../../world/heads/sides';

/** Pixels from the feet of the player's character to the plate. Questions stand below it. */
const FEET_TO_PLATE_GAP = 4;
const ICON_SIZE = 52;

/** Progress while the character gathers something. Doesn't block touches. */
export class GatherPlate extends BaseDialog<GatheringBar> {
  override kind = 'plain' as const;
  private bar?: GatheringBar;
  private secondsLeft = 0;
  /**
   * The first frame doesn't count: it may have lasted long before gathering began, and ending too early would give
   * nothing.
   */
  private isFirstFrame = false;
  private readonly cell = uiServices.createItemCell(ICON_SIZE);
  private readonly flag = make(Icon, { name: 'flag', icon: 'whiteFlag', size: ICON_SIZE });
  private readonly txtName = make(Label, { look: 'heavy', color: textColor.ink.gold });
  private readonly progress = make(ProgressBar, { kind: 'progress', text: 'Collecting...' });

  view = () => (
    <Row skin="tooltip" gap={14} style={{ width: 300, height: 68, paddingHorizontal: 10 }}>
      {[this.cell, this.flag]}
      <Column grow={1} gap={3}>
        {[this.txtName, this.progress]}
      </Column>
    </Row>
  );

  override onLoad(): void {
    super.onLoad();
    this.node.ignoresTouch = true;
    this.style = { top: '50%', marginTop: FEET_TO_PLATE_GAP, justifyContent: 'center', alignItems: 'flex-start' };
  }

  override refresh(bar?: GatheringBar): void {
    this.bar = bar;
    if (!bar) return;
    const { target, time } = bar;
    this.secondsLeft = time;
    this.isFirstFrame = true;
    // On a battleground the character raises a flag, and takes nothing along.
    const isFlag = target.mainType === FLAG_TYPE;
    this.txtName.text = isFlag ? 'Flag setting' : target.name;
    this.cell.visible = !!target.itemId;
    if (target.itemId) this.cell.init({ tempId: target.itemId });
    this.flag.visible = isFlag;
    this.flag.icon = isOnRedSide() ? 'redFlag' : 'blueFlag';
    this.progress.part = 0;
  }

  override update(seconds: number): void {
    const { bar } = this;
    if (!bar) return;
    if (!this.isFirstFrame) this.secondsLeft -= seconds;
    this.isFirstFrame = false;
    this.progress.part = 1 - this.secondsLeft / Math.max(bar.time, seconds);
    if (this.secondsLeft > 0) return;
    this.bar = undefined;
    this.close();
    Gathering.collectFinish({ thingId: bar.targetId });
  }
}
