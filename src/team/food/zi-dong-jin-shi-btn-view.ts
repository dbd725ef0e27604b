import { BuffManager } from '../../combat/buffs/buff-manager';
import { type ButtonPosition, buttonStyleAt } from '../../combat/quick-bar/button-positions';
import { SkillCell } from '../../combat/quick-bar/skill-cell';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { itemPicture } from '../../items/model/item-rows';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { fillParent } from '../../ui/kit/box';
import { drawnBy } from '../../ui/widgets/drawn-by';
import './icons';
import { foodOf, selectedFoodId } from './foods';

/** Position above the item slot, where neither questions nor thumbs cover the button. */
const BUTTON_POSITION: ButtonPosition = { size: 62, left: 359, up: 136 };
/** Position in dungeons, where the button for skill sets takes the usual place. */
const DUNGEON_POSITION: ButtonPosition = { ...BUTTON_POSITION, left: 291 };
/** Id of the buff that a character has after eating. */
const MEAL_BUFF_ID = 'meal';

/**
 * Button on the main screen for the food that the character eats automatically: how much is left, and how long the last
 * meal works. Without food it shows an empty plate.
 */
export class ZiDongJinShiBtnView extends MyComponent {
  private readonly face = make(SkillCell, {
    name: 'btnFood',
    size: BUTTON_POSITION.size,
    style: buttonStyleAt(BUTTON_POSITION),
    onTap: () => LayerManager.instance?.showOrHideDlg(DialogName.ZiDongJinShiDlg),
  });
  private readonly requestDraw = drawnBy(this, () => this.draw(), {
    on: [EventType.ITEM_CHANGE, EventType.ZIDONG_JINSHI_SET, EventType.ENTER_GAME, EventType.MAP_ENTER, MsgId.S2C_4],
  });

  override view = () => {
    this.style = fillParent;
    return this.face;
  };

  override onLoad(): void {
    this.on.addEvent(EventType.UPDATE_BUFF, (id) => id === GlobalData.selfId && this.requestDraw());
    this.draw();
  }

  private draw(): void {
    const { face } = this;
    face.style = buttonStyleAt(GameUtils.isInstanceMap() ? DUNGEON_POSITION : BUTTON_POSITION);
    const food = selectedFoodId() ? foodOf(selectedFoodId()) : undefined;
    const hasFood = !!food?.count;
    if (hasFood) {
      face.sketched = false;
      face.skill = { kind: 'Wind', picture: itemPicture(food.id) };
    } else {
      face.skill = { kind: 'Wind', picture: '' };
      face.icon = 'meal';
      face.sketched = true;
    }
    face.charges = hasFood ? food.count : undefined;
    const meal = BuffManager.hasBuff(GlobalData.selfId, MEAL_BUFF_ID);
    const left = meal ? meal.buffEnd - SvrTimeUtils.clientTime : 0;
    if (meal && left > 0) face.charging.startCountdown(left, meal.model.lastTime);
    else face.charging.stop();
  }
}
