import { ActionType } from '../../core/constants/action-type';
import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { TimeManager } from '../../core/time/time-manager';
import { showDeath } from './death-effect';
import type { Thing } from './thing';

const { DIE } = ActionType;
const { THING_MONSTER, THING_COLLECT } = ThingType;

/** Death and revival of an entity. */
export class Death {
  /** Timer of a death that is known but not shown yet. */
  private deathTimer = 0;

  constructor(private readonly thing: Thing) {}

  /** Stops the entity immediately, and shows its death after some seconds. */
  startDeath(seconds: number, lacksAnimation: boolean): void {
    const { thing } = this;
    thing.removeAllWallPath();
    thing.removeAllActions();
    thing.getData().setValue(NET_ATT.net_dead, true);
    thing.endMove();
    if (thing.isMoving()) thing.doStand();
    // Several messages may report the same death.
    if (this.deathTimer || thing.actionType === DIE) return;
    this.deathTimer = TimeManager.doOnce(() => thing.doDeadAction(lacksAnimation), seconds);
  }

  /** Revives the entity, also if its death hasn't been shown yet. */
  revive(): void {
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
    TimeManager.clearTimer(this.deathTimer);
    this.deathTimer = 0;
  }

  /** Shows the death. `lacksAnimation`: the model has no animation for it. */
  showDeathAnimation(lacksAnimation: boolean): void {
    const { thing } = this;
    this.deathTimer = 0;
    thing.doSelected(false);
    thing.setAttValue(NET_ATT.net_dead, true);
    if (lacksAnimation) this.fadeAway();
    else thing.doAction(thing.actions.createAction(DIE));
  }

  /** Shows an entity that was dead already when it came into sight. */
  showCorpse(): void {
    const { thing } = this;
    thing.actions.type = DIE;
    thing.doDeadAction();
    if (thing.type === THING_MONSTER) thing.isShown = false;
  }

  /** Called after the death animation. Monsters disappear, characters stay. */
  finishDeath(): void {
    const { thing } = this;
    if (thing.type !== THING_MONSTER && thing.type !== THING_COLLECT) return;
    thing.isShown = false;
    if (!thing.getData().getBoolen(NET_ATT.net_can_relive)) thing.home.remove(thing.id);
  }

  /** Replaces the entity by an effect. The server removes the entity later. */
  private fadeAway(): void {
    const { thing } = this;
    showDeath(thing);
    thing.actions.type = DIE;
    thing.spineComp.playAction('');
    thing.isShown = false;
  }
}
