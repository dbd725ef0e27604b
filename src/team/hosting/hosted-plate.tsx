import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { DateUtils } from '../../core/time/date-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { slotCountOf } from '../../items/model/containers';
import { getRealItems } from '../../items/model/owned-items';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import '../../dungeon/run/skins';
import { AIManager } from './ai-manager';

const SLIDE_DISTANCE = 60;
const SLIDE_SECONDS = 0.22;

/**
 * Panel on the main screen during AFK hunting, with the remaining time and the number of items found. A tap opens the
 * report.
 */
export class HostedPlate extends MyComponent {
  private readonly time = make(Label, { look: 'step', color: textColor.ink.text });
  private readonly finds = make(Label, { look: 'plate', color: textColor.ink.muted });
  private readonly more = make(Seal, { count: 0 });
  private readonly plate = (
    <Row
      name="hostedPlate"
      skin="plateGold"
      gap={18}
      visible={false}
      style={{ height: 112, paddingLeft: 20, paddingRight: 26 }}
      onTap={() => LayerManager.showDlgById(DialogName.TuoGuanInfo)}
    >
      <Icon icon="afk" size={72} />
      <Column gap={4}>
        <Row gap={12}>
          <Label look="heading" color={textColor.ink.gold} text="AFK" />
          {this.time}
        </Row>
        <Row gap={6}>
          <Icon icon="bag" size={28} />
          {this.finds}
        </Row>
      </Column>
      {this.more}
    </Row>
  );

  override view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, bottom: 214, justifyContent: 'center' };
    return this.plate;
  };

  override update(): void {
    const { isAfk: isHosted } = GlobalData.playerData;
    if (isHosted !== this.plate.visible) this.setShown(isHosted);
    if (!isHosted) return;
    const { remainingMs: left = 0 } = AIManager.getInstance();
    const time = DateUtils.formatLeftTime(left, TimeDisplay.DISPLAY_SPECIAL_1);
    if (time === this.time.text) return;
    this.time.text = time;
    const count = getRealItems(ItemIndex.tuoguan).length;
    this.finds.text = `${count}/${slotCountOf(ItemIndex.tuoguan)}`;
    this.more.visible = AIManager.getInstance().canClaim;
  }

  /** Shows the panel, which slides in from below, or hides it. */
  private setShown(isShown: boolean): void {
    const { node } = this.plate;
    stopMotions(node);
    this.plate.visible = isShown;
    if (!isShown || motion.isReduced) return;
    node.alpha = 0;
    node.y = SLIDE_DISTANCE;
    animate(node).to(SLIDE_SECONDS, { alpha: 1, y: 0 }, 'cubicOut').start();
  }
}
