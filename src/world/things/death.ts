import { ActionType } from '../../core/constants/action-type';
import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { TimeManager } from '../../core/time/time-manager';
import { showDeath } from './death-effect';
import type { Thing } from './thing';

const { DIE } = ActionType;
const { THING_MONSTER, THING_COLLECT } = ThingType;

/** How an entity falls, and what is left of it. */
export class Death {
  /** The timer of a death that everybody knows of, though it hasn't been seen yet. */
  private pending = 0;

  constructor(private readonly thing: Thing) {}

  /** It stops at once, and falls in so many seconds. */
  begin(seconds: number, hasNoDeath: boolean): void {
    const { thing } = this;
    thing.removeAllWallPath();
    thing.removeAllActions();
    thing.getData().setValue(NET_ATT.net_dead, true);
    thing.settle();
    if (thing.isMoving()) thing.doStand();
    // Several messages may tell of the same death.
    if (this.pending || thing.actionType === DIE) return;
    this.pending = TimeManager.doOnce(() => thing.doDeadAction(hasNoDeath), seconds);
  }

  /** It lives again, whether it has fallen by now or not. */
  undo(): void {
    const { thing } = this;
    const bag = thing.getData();
    this.cancel();
    thing.isShown = true;
    thing.notifyStopHitEff();
    if (bag.getNumber(NET_ATT.net_currHp) <= 0) bag.setValue(NET_ATT.net_currHp, 1);
    thing.setAttValue(NET_ATT.net_dead, false);
    thing.doStand();
  }

  cancel(): void {
    TimeManager.clearTimer(this.pending);
    this.pending = 0;
  }

  /** `hasNoDeath`: its model can't show it. */
  show(hasNoDeath: boolean): void {
    const { thing } = this;
    this.pending = 0;
    thing.doSelected(false);
    thing.setAttValue(NET_ATT.net_dead, true);
    if (hasNoDeath) this.fadeAway();
    else thing.doAction(thing.actions.make(DIE));
  }

  /** It was dead already when it came into sight. */
  lie(): void {
    const { thing } = this;
    thing.actions.type = DIE;
    thing.doDeadAction();
    if (thing.type === THING_MONSTER) thing.isShown = false;
  }

  /** It has fallen. What is left of players and their like stays where it is. */
  end(): void {
    const { thing } = this;
    if (thing.type !== THING_MONSTER && thing.type !== THING_COLLECT) return;
    thing.isShown = false;
    if (!thing.getData().getBoolen(NET_ATT.net_can_relive)) thing.home.remove(thing.id);
  }

  /** The server takes it away by and by. */
  private fadeAway(): void {
    const { thing } = this;
    showDeath(thing);
    thing.actions.type = DIE;
    thing.spineComp.act('');
    thing.isShown = false;
  }
}
