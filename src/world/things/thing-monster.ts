import { AudioManager } from '../../core/audio-manager';
import { ActionType } from '../../core/constants/action-type';
import { BUFF_IDS, PK_RELATION } from '../../core/constants/codes';
import { FlutTextColor } from '../../core/constants/colours';
import { InterruptType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { ThingUtils } from '../geometry/thing-utils';
import { FlutTextComp } from '../heads/flut-text-comp';
import { creatureTable } from './tables';
import { Thing, type WalkPoint } from './thing';

const XP_STYLE = { fontSize: 22, color: FlutTextColor.Exp, outlineWidth: 2 };
const FLYING_ACTIONS: readonly string[] = [ActionType.FLY, ActionType.IDLE_FLY];
/** Id of a creature that only marks a position, and must stay invisible. */
const INVISIBLE_CREATURE_ID = 'Mb600102';
/** Id of a boss. The camera zooms out when it becomes enraged. */
const ZOOM_BOSS_ID = 'T_Bs5006001';

/** A monster, a boss or a summoned creature. It walks along the points that the server sends. */
export class ThingMonster extends Thing {
  private readonly mStepList: WalkPoint[] = [];

  override onLoad(): void {
    super.onLoad();
    this._netData.setValue(NET_ATT.net_skill_interrupt, 0);
    this.updateShown();
  }

  protected override get ownOpacity(): number {
    return this.tempId === INVISIBLE_CREATURE_ID ? 0 : super.ownOpacity;
  }

  private get tempId(): string {
    return this._netData.getString(NET_ATT.net_template_id);
  }

  override addWalkPath(points: readonly WalkPoint[]): void {
    if (!this.canMove()) return;
    this.mStepList.push(...points);
    this.doWalk();
  }

  override doNextAction(): void {
    if (this.mStepList.length && !this.isDead() && this.canMove()) this.doWalk();
    else super.doNextAction();
  }

  override removeAllWallPath(): void {
    this.mStepList.length = 0;
  }

  /** Stops on the current cell. */
  override cancleMoving(): void {
    this.removeAllWallPath();
    if (this.isMoving()) this.notifyStopMove();
  }

  updateBuffEff(): void {
    if (this.isDead()) return;
    if (!this.canMove()) {
      this.playDelayedSteps();
      this.cancleMoving();
    } else if (this.needFly && !FLYING_ACTIONS.includes(this.actionType)) this.doStand();
    this.updateFrozenPose();
    this.updateShown();
    this.checkSkillInterrupt(InterruptType.BUFF);
  }

  /** Called when buffs have begun (`type` 1) or ended. */
  onRefreshBuff(changes: readonly { tId: string | number; type: number }[]): void {
    if (this.isDead() || this._netData.getNumber(NET_ATT.net_pk_relation) !== PK_RELATION.ENEMY) return;
    const fights = String(BUFF_IDS.CombatStateMonster);
    if (this.buffData.delete(fights)) {
      const voice = creatureTable.get(this.tempId)?.monsterVoice;
      if (voice) AudioManager.getInstance().playSound(voice);
    }
    const isAngry = changes.some(({ tId, type }) => Number(tId) === BUFF_IDS.Shx && type === 1);
    if (isAngry && this.tempId === ZOOM_BOSS_ID) {
      EventCenter.instance.emit(EventType.SCENE_TWEEN_ZOOM, GlobalConfig.zoomScene);
    }
  }

  /** Shows the XP that the player gets for killing the monster. */
  showExperience(): void {
    const experience = this._netData.getNumber(NET_ATT.net_monsterExp);
    if (experience > 0) FlutTextComp.playText(this, `XP: ${experience}`, 800, XP_STYLE, 2);
  }

  /** Updates the visibility. Buffs can hide a monster, and a GM command hides all. */
  updateShown(): void {
    if (!this.isDead()) this.isShown = this.canShow() && SetManager.getRuntimeConfig('showMonster') === 1;
  }

  private doWalk(): void {
    const step = this.mStepList.shift();
    if (!step) return;
    const { x, y } = this.node;
    const next = this.mStepList[0];
    const turnsBack = next && (step.px - x) * (next.px - step.px) < 0;
    const dir = turnsBack ? this.LoRDir : ThingUtils.getDirLOrR(x, y, step.px, step.py) || this.LoRDir;
    this.notifyWalk(dir, { x: step.x, y: step.y }, { x: step.px, y: step.py });
  }
}
