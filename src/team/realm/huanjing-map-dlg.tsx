import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { STELE, stele } from '../../ui/kit/art/garden';
import { Column, Row } from '../../ui/kit/box';
import { Cutout } from '../../ui/kit/cutout';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ownLook, type PlayerLook } from '../../ui/model/user-model-comp';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { CELL, type Point } from '../../world/geometry/thing-utils';
import { PlayerControl } from '../../world/player/player-control';
import { MainScene } from '../../world/scene/main-scene';
import { reachedAt, type Target, type TargetName, targets, touchedAt } from './garden';
import { HuanJingType, HuanjingManager } from './huanjing-manager';
import { RealmMirror } from './realm-mirror';

const PRESS = 0.1;
const BREATH = 0.5;
const CHEST = 140;
const PLATE = 220;
const BEST = 3;
const { One, three, five } = HuanJingType;
const manager = () => HuanjingManager.getInstance();

/** The garden's mirrors, its stone and its chest. They stand in the world, and whoever walks up to one of them opens it. */
export class HuanjingMapDlg extends BaseDialog {
  override kind = 'plain' as const;
  private readonly mirrors = {
    [One]: new RealmMirror(One),
    [three]: new RealmMirror(three),
    [five]: new RealmMirror(five),
  };
  private readonly names = make(Column, { align: 'center', gap: 5, style: { width: 104 } });
  private readonly hand = make(Icon, { name: 'hand', icon: 'pointing', size: 84, visible: false });
  private readonly txtTime = make(TimerComp, { name: 'txt_time', look: 'chip', color: textColor.ink.text });
  private readonly timeNode = make(Row, {
    name: 'timeNode',
    skin: 'plate',
    justify: 'center',
    visible: false,
    style: { width: PLATE, height: 44 },
    children: this.txtTime,
  });
  private readonly things = new Map<TargetName, Component>();
  /** Something was touched, and he is on his way to it. */
  private isTapped = false;
  private walker?: Node;
  private next = 0;

  override onLoad(): void {
    super.onLoad();
    this.style = { right: '100%', bottom: '100%' };
    this.furnish();
    this.walker = PlayerControl.getInstance().player?.node;
    this.walker?.on(EventType.AUTOMOVE_END, this.onWalkEnd, this);
    this.on.addEvent(EventType.ROCKER_MOUSE_CLICK, (_point, place) => this.onTap(place));
    this.on.addEvent(EventType.HUANJING_MAP_INFO_CHANGE, () => this.refresh());
    this.on.addEvent(EventType.HUANJING_RANK_INFO_LIST, () => this.engrave());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.close());
    NetClient.sendMsg(MsgId.C2S_941);
    manager().askRanking(this, One);
  }

  override onDestroy(): void {
    super.onDestroy();
    TimeManager.clearTimer(this.next);
    if (this.walker && !this.walker.destroyed) this.walker.off(EventType.AUTOMOVE_END, this.onWalkEnd, this);
    for (const thing of [...this.things.values(), this.timeNode]) if (thing.isValid) thing.destroy();
  }

  override refresh(): void {
    const info = manager().dreamPanelInfo;
    if (!info) return;
    for (const type of [One, three, five])
      this.mirrors[type].show(manager().getHuanJingModelByType(type), this.looksFor(type));
    this.showChest(info.boxTime - SvrTimeUtils.svrCurTime);
  }

  private furnish(): void {
    const scene = MainScene.instance;
    if (!scene) return;
    const chest = new Cutout();
    const face = make(Icon, { icon: 'chestClosed', size: CHEST });
    face.node.position.set(-CHEST / 2, 14 - CHEST);
    this.hand.node.position.set(-110, -166);
    chest.node.addChild(face.node, this.hand.node);
    const stone = make(Cutout, { cut: { ...STELE, drawing: stele } });
    this.names.node.position.set(-52, -166);
    stone.node.addChild(this.names.node);
    const { [One]: oneNode, [three]: threeNode, [five]: fiveNode } = this.mirrors;
    const things = { rankNode: stone, oneNode, threeNode, fiveNode, boxNode: chest };
    for (const { name, foot } of targets) {
      const thing = things[name];
      thing.name = name;
      scene.thingNode.addChild(thing.node);
      thing.node.position.set(foot.x, foot.y);
      scene.thingNode.setOrder(thing.node, foot.y);
      this.things.set(name, thing);
    }
    this.hangPlate(scene);
    this.engrave();
  }

  /** Whoever stands before the chest doesn't hide when it can be claimed. */
  private hangPlate({ thingNode }: MainScene): void {
    const { x, y } = targets.find(({ name }) => name === 'boxNode')!.foot;
    const { node } = this.timeNode;
    thingNode.addChild(node);
    node.position.set(x - PLATE / 2, y + 8);
    thingNode.setOrder(node, y + 2 * CELL);
  }

  /** The first three of those who went alone. */
  private engrave(): void {
    const best = manager().rankMap.get(One)?.DreamRankPlayer.slice(0, BEST) ?? [];
    this.names.refill([
      <Icon icon="first" size={40} />,
      ...best.map(({ rank, playerInfo }) => (
        <Row gap={6} style={{ width: 96 }}>
          <Label look="chip" color={textColor.ink.gold} text={`${rank}`} />
          <Label look="small" color={textColor.ink.text} text={GameUtils.getRealName(playerInfo[0]?.name ?? '')} fit />
        </Row>
      )),
    ]);
  }

  /** Alone, or with the two who would stand behind him. */
  private looksFor(type: HuanJingType): PlayerLook[] {
    const self = ownLook();
    const { race, vocation = 1 } = self.playerMsg;
    const others =
      type === One
        ? []
        : [1, 2].map((by) => ({ playerMsg: { race: (race % 2) + 1, vocation: ((vocation + by) % 6) + 1 } }));
    return [self, ...others];
  }

  private showChest(left: number): void {
    const canClaim = left <= 0;
    // Until a floor is cleared nothing comes into the chest.
    this.timeNode.visible = !canClaim && !!manager().dreamPanelInfo?.modes.some(({ floor }) => floor > 0);
    if (canClaim) this.txtTime.clear();
    else {
      const ask = () => NetClient.sendMsg(MsgId.C2S_941);
      this.txtTime.init('Claimable in {0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1, ask);
      this.txtTime.startTimer(left);
    }
    if (canClaim === this.hand.visible) return;
    this.hand.visible = canClaim;
    const { node } = this.hand;
    stopMotions(node);
    node.scale.set(1);
    if (!canClaim || motion.isReduced) return;
    move(node, this.hand)
      .to(BREATH, { scale: 1.2 }, 'sineInOut')
      .to(BREATH, { scale: 1 }, 'sineInOut')
      .repeat()
      .start();
  }

  private onTap(place: Point): void {
    TimeManager.clearTimer(this.next);
    this.isTapped = false;
    for (const target of touchedAt(place)) {
      const { node } = this.things.get(target.name)!;
      stopMotions(node);
      move(node, this).to(PRESS, { scale: 1.2 }).to(PRESS, { scale: 1 }).start();
      if (this.isShut(target)) PlayerControl.getInstance().stopMoveAndFight();
      else this.next = TimeManager.doOnce(() => this.goTo(target), PRESS);
    }
  }

  /** Tells why, when it is. */
  private isShut({ mode }: Target): boolean {
    const model = mode && manager().getHuanJingModelByType(mode);
    if (!model || model.isOpen) return false;
    MsgManager.showText(model.unlockDesc);
    return true;
  }

  private goTo({ cell: { x, y } }: Target): void {
    const { curMapId } = GlobalData.playerData;
    this.isTapped = true;
    PlayerControl.getInstance().startAutoMove(curMapId, x, y, AUTOMOVE_TYPE.default, null, undefined, false);
  }

  /** By the next frame he stands where he will stay. */
  private onWalkEnd(): void {
    if (this.isTapped) this.next = TimeManager.doOnce(() => this.arrive(), 0);
  }

  private arrive(): void {
    this.isTapped = false;
    const cell = PlayerControl.getInstance().player?.getLogicPos();
    const target = cell && reachedAt(cell);
    if (!target || this.isShut(target)) return;
    const { HuanJingRankDlg, HuanJingTiaoZhanDlg, HuanJingBoxDlg } = DialogName;
    if (target.mode) {
      this.mirrors[target.mode].greet();
      LayerManager.showDlgById(HuanJingTiaoZhanDlg, target.mode);
    } else LayerManager.showDlgById(target.name === 'boxNode' ? HuanJingBoxDlg : HuanJingRankDlg);
  }
}
