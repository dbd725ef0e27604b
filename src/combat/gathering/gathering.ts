import { AudioManager } from '../../core/audio-manager';
import { ActionType } from '../../core/constants/action-type';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { move } from '../../engine/motion';
import { type AnswerBody, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlayerControl } from '../../world/player/player-control';
import { gatherableTable } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { ownPlayer, ownTarget } from '../own';

/** What the bar of a gathering is opened with. Who shows it calls `collectFinish` when it is full. */
export interface GatheringBar {
  targetId: string;
  target: ReturnType<typeof gatherableTable.all>[number];
  /** Seconds. */
  time: number;
}

/** The `mainType` of what is raised on a battleground. One has to stand beside it. */
export const FLAG = 502;
const REACH = { flag: 3, plant: 8 };
/** Seconds between two looks whether he is done with a handful. */
const LOOK = 0.1;
/** Seconds until the server has taken away what he has gathered, also on a slow line. */
const GONE = 2;
/** What the last boss of a heroic place leaves to each player for himself. */
export const BOSS_TREASURE = 'Cj50050102';
/** The connection took the answer with it. */
const LOST = -1;

type Reply = [body: AnswerBody<typeof MsgId.C2S_541> | undefined, code: number];

const { CollectDlg, BattleCollectDlg, FubenBossTreasureDlg } = DialogName;

/** Lets the player's character gather what grows and lies about. */
export class Gathering extends Singleton {
  /** Whether he gathers, or begins to. Nobody does it from the saddle. */
  static checkDoCollect(id: string): boolean {
    const control = PlayerControl.getInstance();
    if (control.isGathering) return true;
    const begins = Gathering.begin(id);
    if (begins) control.player?.unRideMount();
    return begins;
  }

  private static begin(id: string): boolean {
    const control = PlayerControl.getInstance();
    const own = ownPlayer();
    const thing = ThingManager.instance.getThing(id);
    if (!thing || !own?.canCollect() || !Gathering.isCollectThing(id)) return false;
    const distance = Math.max(Math.abs(own.logicX - thing.logicX), Math.abs(own.logicY - thing.logicY));
    if (!thing.getData().getNumber(NET_ATT.net_collecttime)) {
      if (!distance) Gathering.directDoCollect(id);
      return !distance;
    }
    const row = rowOf(thing);
    if (row?.id === BOSS_TREASURE) {
      control.isCollecting = true;
      const bossId = thing.getData().getString(NET_ATT.net_boxMonsterId);
      LayerManager.showDlgById(FubenBossTreasureDlg, { id, bossId, monster: row });
      return true;
    }
    if (!row || distance > (row.mainType === FLAG ? REACH.flag : REACH.plant)) return false;
    control.isReqCollect = true;
    control.stopAutoMove();
    MyLog.log('collect', id);
    const hear = (...reply: Reply) => Gathering.collectResp(id, ...reply);
    const onLost = () => hear(undefined, LOST);
    NetClient.sendMsgCallBack(MsgId.C2S_541, { str: id }, Object.assign(hear, { onLost }));
    return true;
  }

  /** The server says how long it takes, or why not. */
  static collectResp(id: string, ...[body, code]: Reply): void {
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
    const target = rowOf(thing);
    if (!target) return;
    if (target.mainType === FLAG) move(thing.node, thing).to(0.1, { scale: 1.2 }).to(0.2, { scale: 1 }).start();
    const bar: GatheringBar = { targetId: id, target, time };
    LayerManager.showDlgById(target.mainType === FLAG ? BattleCollectDlg : CollectDlg, bar);
  }

  /** The bar is full. */
  static collectFinish({ thingId }: { thingId?: string }): void {
    if (thingId) {
      const control = PlayerControl.getInstance();
      NetClient.sendMsg(MsgId.C2S_542, { str: thingId });
      control.isReqCollect = false;
      control.gathered = thingId;
      TimeManager.doOnce(() => (control.gathered = undefined), GONE);
    }
    Gathering.onStausReset();
  }

  static onStausReset(): void {
    const control = PlayerControl.getInstance();
    control.isCollecting = false;
    control.clearTarget();
  }

  /** Also when somebody else has taken what he was gathering. */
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

  /** What takes no time is picked up. */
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

  /** He keeps at it for so many seconds, unless he breaks off. */
  static playCollectAction(id: string, seconds: number, x: number, y: number): void {
    const thing = ThingManager.instance.getThing(id);
    const goOn = () => {
      const isAtIt = PlayerControl.getInstance().isCollecting && thing?.isValid;
      if (isAtIt && thing.actions.isStanding) thing.doCollectAction(ActionType.SPELL, x, y);
    };
    thing?.doCollectAction(ActionType.SPELL, x, y);
    TimeManager.doLoop(goOn, LOOK, null, Math.floor(seconds / LOOK));
  }
}

const rowOf = (thing: Thing) => gatherableTable.get(thing.getData().getString(NET_ATT.net_template_id));
