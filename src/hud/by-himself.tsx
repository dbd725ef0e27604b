import { FightControl } from '../combat/casting/fight-control';
import { AUTO_STATE } from '../core/constants/const';
import { EventType } from '../core/events/event-type';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import { MyComponent } from '../core/start/my-component';
import { SingletonManager } from '../core/start/singleton';
import { make } from '../engine/make';
import { swell } from '../ui/kit/animations';
import { appear } from '../ui/kit/appear';
import { Row } from '../ui/kit/box';
import { Icon } from '../ui/kit/icon';
import { Label } from '../ui/kit/label';
import { textColor } from '../ui/kit/theme';

const iconsByText = { 'Auto-battle': 'power', 'Auto-pathfinding': 'adventure', Resting: 'time' } as const;

/** Label that says what the character does automatically, such as auto-battle. */
export class ByHimself extends MyComponent {
  private readonly icon = make(Icon, { size: 34 });
  private readonly words = make(Label, { name: 'txtByHimself', look: 'motto', color: textColor.ink.gold });
  private readonly line = make(Row, { gap: 6, justify: 'center', visible: false, children: [this.icon, this.words] });
  /** The character walks far enough for the label. A few steps don't count. */
  private isLongWalk = false;

  override view = () => {
    // Stands below the joystick, which ends what the character does automatically.
    this.style = { position: 'absolute', left: 0, width: 272, bottom: 187, justifyContent: 'center' };
    return this.line;
  };

  override onLoad(): void {
    const { autoMove, autoMoveEnd, crossMove } = AUTO_STATE;
    this.on.addEvent(EventType.GUAJI_XUNLU, (state) => {
      if (state === autoMove || state === crossMove) this.isLongWalk = true;
      else if (state === autoMoveEnd) this.isLongWalk = false;
    });
    // If the player sends on a character who rests, the label shows why the character stays.
    this.on.addEvent(EventType.TASK_DO, () => this.words.text === 'Resting' && swell(this.line.node, this));
  }

  /** Checked in every frame, as not every end of a fight emits an event. */
  override update(): void {
    const { playerData } = GlobalData;
    const fight = SingletonManager.find(FightControl);
    if (playerData.getNetBoolen(NET_ATT.net_dead)) this.line.visible = false;
    else if (fight?.CanAutoFight) this.showText(fight.isResting ? 'Resting' : 'Auto-battle');
    else if (playerData.isAutoMoving && this.isLongWalk) this.showText('Auto-pathfinding');
    else this.line.visible = false;
  }

  private showText(words: keyof typeof iconsByText): void {
    if (this.line.visible && words === this.words.text) return;
    this.words.text = words;
    this.icon.icon = iconsByText[words];
    this.line.visible = true;
    appear(this.line.node, 'toast');
  }
}
