/*
 * Shows the state of the shirt on a button and opens its dialog, or tells the player that his
 * level is too low. The cell holds no state of its own: `draw` reads `ChenyiManager` and updates
 * the label, the stars and the lock in place, first on loading and then after the events for
 * activation, level and stars.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Stars } from '../../ui/kit/stars';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { ChenyiManager } from './chenyi-manager';

const { chenyi_shengji, chenyi_shengxing } = RedPointId;
/** Scale of the stars, so that they fit below the icon. */
const STARS_SCALE = 0.56;

/** Button beside the character, with the level and the stars of the shirt. It opens the dialog of the shirt. */
export class ChenYiCell extends MyComponent {
  /**
   * Handed to the button as its text, so `draw` can change it without building the button again.
   */
  private readonly level = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly starPanel = make(Stars, {});
  private readonly lockNode = make(Icon, {
    icon: 'lock',
    size: 30,
    style: { position: 'absolute', right: -8, top: -8 },
  });
  /**
   * One dot serves both upgrades; the dialog splits the same two ids between its tabs.
   */
  private readonly dot = make(RedPointComp, { redPointIdList: [chenyi_shengji, chenyi_shengxing] });

  view = () => {
    this.starPanel.node.scale.set(STARS_SCALE);
    return (
      <EdgeButton
        name="btnShirt"
        icon="shirt"
        text={this.level}
        below={<Row style={{ width: 80, height: 20 }}>{this.starPanel}</Row>}
        onTap={() => this.openShirtDialog()}
      >
        {[this.lockNode, this.dot]}
      </EdgeButton>
    );
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), {
      on: [EventType.CHENYI_ACTIVE, EventType.ON_CHENYI_LV_UP, EventType.ON_CHENYI_STARLV_UP],
    });
    // The events only report later changes, so the present state is drawn here.
    this.draw();
  }

  private draw(): void {
    const { isActive, level, stars } = ChenyiManager.getInstance();
    this.level.text = isActive ? `Lv${level}` : 'Shirt';
    this.starPanel.visible = isActive;
    this.starPanel.count = stars;
    this.lockNode.visible = !isActive;
  }

  private openShirtDialog(): void {
    const shirt = ChenyiManager.getInstance();
    // An active shirt always passes. Otherwise the player has to reach the level of the next row:
    // with `playerLv` 30, level 29 gets the message and 30 the dialog. Without a next row the
    // limit is 0.
    const canHave = shirt.isActive || GlobalData.playerData.level >= (shirt.nextRowOf('level')?.playerLv ?? 0);
    if (canHave) LayerManager.showDlgById(DialogName.ChenyiDlg);
    else MsgManager.showErrorText(LanguageConst.chenyiLvTip);
  }
}
