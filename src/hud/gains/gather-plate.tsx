import { FLAG, Gathering, type GatheringBar } from '../../combat/gathering/gathering';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { uiServices } from '../../ui/services';
import { isRed } from '../../world/heads/sides';

/** At the feet of the player's character: what is asked stands below it. */
const BELOW = 4;
const SIZE = 52;

/** How far the character is with what he gathers. Nothing behind it is blocked. */
export class GatherPlate extends BaseDialog<GatheringBar> {
  override kind = 'plain' as const;
  private bar?: GatheringBar;
  private left = 0;
  /** The frame in which he begins may have lasted long, and most of it before: who lets go too early gets nothing. */
  private begins = false;
  private readonly cell = uiServices.createItemCell(SIZE);
  private readonly flag = make(Icon, { name: 'flag', icon: 'whiteFlag', size: SIZE });
  private readonly txtName = make(Label, { look: 'heavy', color: textColor.ink.gold });
  private readonly progress = make(ProgressBar, { kind: 'progress', text: 'Collecting...' });

  view = () => (
    <Row skin="plate" gap={14} style={{ width: 300, height: 68, paddingHorizontal: 10 }}>
      {[this.cell, this.flag]}
      <Column grow={1} gap={3}>
        {[this.txtName, this.progress]}
      </Column>
    </Row>
  );

  override onLoad(): void {
    super.onLoad();
    this.node.ignoresTouch = true;
    this.style = { top: '50%', marginTop: BELOW, justifyContent: 'center', alignItems: 'flex-start' };
  }

  override refresh(bar?: GatheringBar): void {
    this.bar = bar;
    if (!bar) return;
    const { target, time } = bar;
    this.left = time;
    this.begins = true;
    // On a battleground he raises his own, and takes nothing along.
    const isFlag = target.mainType === FLAG;
    this.txtName.text = isFlag ? 'Flag setting' : target.name;
    this.cell.visible = !!target.itemId;
    if (target.itemId) this.cell.init({ tempId: target.itemId });
    this.flag.visible = isFlag;
    this.flag.icon = isRed() ? 'redFlag' : 'blueFlag';
    this.progress.part = 0;
  }

  override update(seconds: number): void {
    const { bar } = this;
    if (!bar) return;
    if (!this.begins) this.left -= seconds;
    this.begins = false;
    this.progress.part = 1 - this.left / Math.max(bar.time, seconds);
    if (this.left > 0) return;
    this.bar = undefined;
    this.close();
    Gathering.collectFinish({ thingId: bar.targetId });
  }
}
