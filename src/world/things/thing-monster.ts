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

const EXPERIENCE = { fontSize: 22, color: FlutTextColor.Exp, outlineWidth: 2 };
const IN_THE_AIR: readonly string[] = [ActionType.FLY, ActionType.IDLE_FLY];
/** A place in the world that nobody shall see. */
const UNSEEN = 'Mb600102';
/** The camera goes back when this boss grows angry. */
const GIANT = 'T_Bs5006001';

/** A monster, a boss, or a creature that somebody has summoned. It walks the ways that the server sends, step by step. */
export class ThingMonster extends Thing {
  private readonly mStepList: WalkPoint[] = [];

  override onLoad(): void {
    super.onLoad();
    this._netData.setValue(NET_ATT.net_skill_interrupt, 0);
    this.updateShown();
  }

  protected override get ownOpacity(): number {
    return this.tempId === UNSEEN ? 0 : super.ownOpacity;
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

  /** On the cell where it is. */
  override cancleMoving(): void {
    this.removeAllWallPath();
    if (this.isMoving()) this.notifyStopMove();
  }

  updateBuffEff(): void {
    if (this.isDead()) return;
    if (!this.canMove()) {
      this.flushWalk();
      this.cancleMoving();
    } else if (this.needFly && !IN_THE_AIR.includes(this.actionType)) this.doStand();
    this.holdPose();
    this.updateShown();
    this.checkSkillInterrupt(InterruptType.BUFF);
  }

  /** 1: the buff has begun. */
  onRefreshBuff(changes: readonly { tId: string | number; type: number }[]): void {
    if (this.isDead() || this._netData.getNumber(NET_ATT.net_pk_relation) !== PK_RELATION.ENEMY) return;
    const fights = String(BUFF_IDS.CombatStateMonster);
    if (this.buffData.delete(fights)) {
      const voice = creatureTable.get(this.tempId)?.monsterVoice;
      if (voice) AudioManager.getInstance().playSound(voice);
    }
    const isAngry = changes.some(({ tId, type }) => Number(tId) === BUFF_IDS.Shx && type === 1);
    if (isAngry && this.tempId === GIANT) {
      EventCenter.instance.emit(EventType.SCENE_TWEEN_ZOOM, GlobalConfig.zoomScene);
    }
  }

  /** The player has killed it. */
  showExperience(): void {
    const experience = this._netData.getNumber(NET_ATT.net_monsterExp);
    if (experience > 0) FlutTextComp.playText(this, `XP: ${experience}`, 800, EXPERIENCE, 2);
  }

  /** Buffs and whoever tests the game can hide it. */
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
