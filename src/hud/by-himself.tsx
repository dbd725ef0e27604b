import { FightControl } from '../combat/casting/fight-control';
import { AUTO_STATE } from '../core/constants/const';
import { EventType } from '../core/events/event-type';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import { MyComponent } from '../core/start/my-component';
import { SingletonManager } from '../core/start/singleton';
import { make } from '../engine/make';
import { appear } from '../ui/kit/appear';
import { Row } from '../ui/kit/box';
import { swell } from '../ui/kit/gestures';
import { Icon } from '../ui/kit/icon';
import { Label } from '../ui/kit/label';
import { textColor } from '../ui/kit/theme';

const icons = { 'Auto-battle': 'power', 'Auto-pathfinding': 'adventure', Resting: 'time' } as const;

/** Tells what the character does by himself. */
export class ByHimself extends MyComponent {
  private readonly icon = make(Icon, { size: 34 });
  private readonly words = make(Label, { name: 'txtByHimself', look: 'motto', color: textColor.ink.gold });
  private readonly line = make(Row, { gap: 6, justify: 'center', visible: false, children: [this.icon, this.words] });
  /** A walk of a few steps goes without a word. */
  private isWalkTold = false;

  override view = () => {
    // Below the stick: a touch of that ends it.
    this.style = { position: 'absolute', left: 0, width: 272, bottom: 187, justifyContent: 'center' };
    return this.line;
  };

  override onLoad(): void {
    const { autoMove, autoMoveEnd, crossMove } = AUTO_STATE;
    this.on.addEvent(EventType.GUAJI_XUNLU, (state) => {
      if (state === autoMove || state === crossMove) this.isWalkTold = true;
      else if (state === autoMoveEnd) this.isWalkTold = false;
    });
    // Whoever sends a tired one on sees why he stays.
    this.on.addEvent(EventType.TASK_DO, () => this.words.text === 'Resting' && swell(this.line.node, this));
  }

  /** Not every end of a fight sends an event. */
  override update(): void {
    const { playerData } = GlobalData;
    const fight = SingletonManager.find(FightControl);
    if (playerData.getNetBoolen(NET_ATT.net_dead)) this.line.visible = false;
    else if (fight?.CanAutoFight) this.show(fight.isResting ? 'Resting' : 'Auto-battle');
    else if (playerData.isAutoMoving && this.isWalkTold) this.show('Auto-pathfinding');
    else this.line.visible = false;
  }

  private show(words: keyof typeof icons): void {
    if (this.line.visible && words === this.words.text) return;
    this.words.text = words;
    this.icon.icon = icons[words];
    this.line.visible = true;
    appear(this.line.node, 'toast');
  }
}
