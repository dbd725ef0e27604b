import { AudioManager } from '../../core/audio-manager';
import { ActionType } from '../../core/constants/action-type';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { animate } from '../../engine/motion';
import { type AnswerBody, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlayerControl } from '../../world/player/player-control';
import { gatherableTable } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { ownPlayer, ownTarget } from '../own';

/** Parameters of the dialog with the gathering bar. The dialog calls `collectFinish` when the bar is full. */
export interface GatheringBar {
  targetId: string;
  target: ReturnType<typeof gatherableTable.all>[number];
  /** Duration in seconds. */
  time: number;
}

/** `mainType` of the flags on a battleground. The character must stand beside a flag to raise it. */
export const FLAG_TYPE = 502;
/** Maximum distance, in cells, from which flags and plants can be gathered. */
const MAX_GATHERING_DISTANCE = { flag: 3, plant: 8 };
/** Seconds between two checks whether the animation has to be played again. */
const ANIMATION_CHECK_SECONDS = 0.1;
/** Seconds until the server has removed the gathered object, also on a slow connection. */
const MAX_REMOVAL_SECONDS = 2;
/** Id of the chest that the last boss of a heroic dungeon leaves for each player. */
export const BOSS_TREASURE_ID = 'Cj50050102';
/** Code for an answer that was lost with the connection. */
const ANSWER_LOST_CODE = -1;

type GatheringReply = [body: AnswerBody<typeof MsgId.C2S_541> | undefined, code: number];

const { CollectDlg, BattleCollectDlg, FubenBossTreasureDlg } = DialogName;

/** Lets the player's character gather plants and pick up other objects on the map. */
export class Gathering extends Singleton {
  /** Starts gathering, and returns whether the character gathers now. He dismounts for it. */
  static checkDoCollect(id: string): boolean {
    const control = PlayerControl.getInstance();
    if (control.isGathering) return true;
    const begins = Gathering.startGathering(id);
    if (begins) control.player?.unRideMount();
    return begins;
  }

  private static startGathering(id: string): boolean {
    const control = PlayerControl.getInstance();
    const own = ownPlayer();
    const thing = ThingManager.instance.getThing(id);
    if (!thing || !own?.canCollect() || !Gathering.isCollectThing(id)) return false;
    const distance = Math.max(Math.abs(own.logicX - thing.logicX), Math.abs(own.logicY - thing.logicY));
    if (!thing.getData().getNumber(NET_ATT.net_collecttime)) {
      if (!distance) Gathering.directDoCollect(id);
      return !distance;
    }
    const row = gatherableRowOf(thing);
    if (row?.id === BOSS_TREASURE_ID) {
      control.isCollecting = true;
      const bossId = thing.getData().getString(NET_ATT.net_boxMonsterId);
      LayerManager.showDlgById(FubenBossTreasureDlg, { id, bossId, monster: row });
      return true;
    }
    if (!row || distance > (row.mainType === FLAG_TYPE ? MAX_GATHERING_DISTANCE.flag : MAX_GATHERING_DISTANCE.plant))
      return false;
    control.isReqCollect = true;
    control.stopAutoMove();
    MyLog.log('collect', id);
    const hear = (...reply: GatheringReply) => Gathering.collectResp(id, ...reply);
    const onLost = () => hear(undefined, ANSWER_LOST_CODE);
    NetClient.sendMsgCallBack(MsgId.C2S_541, { str: id }, Object.assign(hear, { onLost }));
    return true;
  }

  /** Handles the answer of the server: how long the gathering takes, or why it was refused. */
  static collectResp(id: string, ...[body, code]: GatheringReply): void {
    const control = PlayerControl.getInstance();
    const isWanted = control.isReqCollect;
    control.isReqCollect = false;
    if (code !== 0) control.clearTarget();
    const thing = ThingManager.instance.getThing(id);
    const own = ownPlayer();
    if (code !== 0 || !isWanted || !thing || !own) return;
    control.isCollecting = true;
    const time = (body?.intValue ?? 0) / 1000;
    Gathering.playCollectAction(own.id, time, own.logicX, own.logicY);
    AudioManager.getInstance().playSound('gather.mp3');
    const target = gatherableRowOf(thing);
    if (!target) return;
    if (target.mainType === FLAG_TYPE) animate(thing.node, thing).to(0.1, { scale: 1.2 }).to(0.2, { scale: 1 }).start();
    const bar: GatheringBar = { targetId: id, target, time };
    LayerManager.showDlgById(target.mainType === FLAG_TYPE ? BattleCollectDlg : CollectDlg, bar);
  }

  /** Called when the gathering bar is full. */
  static collectFinish({ thingId }: { thingId?: string }): void {
    if (thingId) {
      const control = PlayerControl.getInstance();
      NetClient.sendMsg(MsgId.C2S_542, { str: thingId });
      control.isReqCollect = false;
      control.gatheredId = thingId;
      TimeManager.doOnce(() => (control.gatheredId = undefined), MAX_REMOVAL_SECONDS);
    }
    Gathering.onStausReset();
  }

  static onStausReset(): void {
    const control = PlayerControl.getInstance();
    control.isCollecting = false;
    control.clearTarget();
  }

  /** Stops gathering, also when another player has taken the object. */
  static breakCollect(stands = false): void {
    const control = PlayerControl.getInstance();
    const target = ownTarget();
    if (!control.isGathering) return;
    if (target && target.type !== ThingType.THING_COLLECT) return;
    control.isCollecting = false;
    control.isReqCollect = false;
    if (stands) ownPlayer()?.doStand();
    if (target) NetClient.sendMsg(MsgId.C2S_543, { str: target.id });
    target?.doSelected(false);
    GlobalData.playerData.targetId = null;
    for (const name of [CollectDlg, BattleCollectDlg]) LayerManager.instance?.closeDlg(name);
  }

  /** Picks up an object that takes no time. */
  static directDoCollect(id: string): void {
    ThingManager.instance.getThing(id)?.setAttValue(NET_ATT.net_dead, true);
    NetClient.sendMsg(MsgId.C2S_541, { str: id });
    NetClient.sendMsg(MsgId.C2S_542, { str: id });
  }

  static isCollectThing(id: string): boolean {
    const thing = ThingManager.instance.getThing(id);
    return (
      thing?.type === ThingType.THING_COLLECT &&
      thing.getData().getNumber(NET_ATT.net_pk_relation) === PK_RELATION.COLLECT
    );
  }

  /** Repeats the gathering animation for a number of seconds, as long as the character gathers. */
  static playCollectAction(id: string, seconds: number, x: number, y: number): void {
    const thing = ThingManager.instance.getThing(id);
    const goOn = () => {
      const isAtIt = PlayerControl.getInstance().isCollecting && thing?.isValid;
      if (isAtIt && thing.actions.isStanding) thing.doCollectAction(ActionType.SPELL, x, y);
    };
    thing?.doCollectAction(ActionType.SPELL, x, y);
    TimeManager.doLoop(goOn, ANIMATION_CHECK_SECONDS, null, Math.floor(seconds / ANIMATION_CHECK_SECONDS));
  }
}

const gatherableRowOf = (thing: Thing) => gatherableTable.get(thing.getData().getString(NET_ATT.net_template_id));
