/*
 * Places the garden's objects in the world scene and turns taps on them into walks and dialogs. A
 * tap plays a press effect and starts the walk after a short delay; when the walk ends, the cell
 * the character stands on decides which dialog opens. Progress and ranking arrive through events
 * and update the mirrors, the chest and the names on the stone. Since the objects hang on scene
 * nodes and not on the dialog, onDestroy has to remove them itself.
 */
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { STELE_SIZE, stele } from '../../ui/kit/art/garden';
import { Column, Row } from '../../ui/kit/box';
import { Cutout } from '../../ui/kit/cutout';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ownLook, type PlayerLook } from '../../ui/model/user-model-comp';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { CELL_SIZE, type Point } from '../../world/geometry/thing-utils';
import { PlayerControl } from '../../world/player/player-control';
import { MainScene } from '../../world/scene/main-scene';
import { type GardenObject, type GardenObjectName, gardenObjects, objectAtCell, objectsAtPoint } from './garden';
import { HuanJingType, HuanjingManager } from './huanjing-manager';
import { RealmMirror } from './realm-mirror';

const PRESS_SECONDS = 0.1;
const PULSE_SECONDS = 0.5;
const CHEST_SIZE = 140;
const PLATE_WIDTH = 220;
const SHOWN_RANKS = 3;
const { One, three, five } = HuanJingType;
const manager = () => HuanjingManager.getInstance();

/**
 * Mirrors, ranking stone and chest of the garden. They stand in the world, and open a dialog when the player walks up
 * to them.
 */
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
    style: { width: PLATE_WIDTH, height: 44 },
    children: this.txtTime,
  });
  private readonly things = new Map<GardenObjectName, Component>();
  /** Whether the player has touched a mirror, the stone or the chest, and his character is on the way there. */
  private isTapped = false;
  /**
   * The character's node at load time, kept so that onDestroy removes the listener from the same
   * node that got it.
   */
  private walker?: Node;
  /**
   * The one pending step, either the start of a walk or the opening of a dialog. A new tap cancels
   * it.
   */
  private nextTimer = 0;

  override onLoad(): void {
    super.onLoad();
    // Moves the dialog's own box beyond the upper left corner of its parent. The visible parts are
    // attached to the scene.
    this.style = { right: '100%', bottom: '100%' };
    this.addGardenObjects();
    this.walker = PlayerControl.getInstance().player?.node;
    this.walker?.on(EventType.AUTOMOVE_END, this.onWalkEnd, this);
    this.on.addEvent(EventType.ROCKER_MOUSE_CLICK, (_point, place) => this.onTap(place));
    this.on.addEvent(EventType.HUANJING_MAP_INFO_CHANGE, () => this.refresh());
    this.on.addEvent(EventType.HUANJING_RANK_INFO_LIST, () => this.showBestPlayers());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.close());
    // Both answers come back as events, for which the listeners are already registered above.
    NetClient.sendMsg(MsgId.C2S_941);
    manager().requestRanking(this, One);
  }

  override onDestroy(): void {
    super.onDestroy();
    // A step that is still waiting must not walk or open a dialog once this one is gone.
    TimeManager.clearTimer(this.nextTimer);
    if (this.walker && !this.walker.destroyed) this.walker.off(EventType.AUTOMOVE_END, this.onWalkEnd, this);
    // The objects may already have been destroyed together with the scene, hence the check. The
    // hand and the names go with the chest and the stone they are attached to.
    for (const thing of [...this.things.values(), this.timeNode]) if (thing.isValid) thing.destroy();
  }

  override refresh(): void {
    const info = manager().dreamPanelInfo;
    if (!info) return;
    for (const type of [One, three, five])
      this.mirrors[type].show(manager().getHuanJingModelByType(type), this.mirrorLooks(type));
    this.showChest(info.boxTime - SvrTimeUtils.svrCurTime);
  }

  private addGardenObjects(): void {
    const scene = MainScene.instance;
    if (!scene) return;
    const chest = new Cutout();
    const face = make(Icon, { icon: 'chestClosed', size: CHEST_SIZE });
    // Positions are relative to the foot of the chest. The picture is 140 wide and starts at -70,
    // so it is centred, and its top at 14 - 140 = -126 puts the lower edge 14 below the foot.
    face.node.position.set(-CHEST_SIZE / 2, 14 - CHEST_SIZE);
    this.hand.node.position.set(-110, -166);
    chest.node.addChild(face.node, this.hand.node);
    const stone = make(Cutout, { cut: { ...STELE_SIZE, drawing: stele } });
    this.names.node.position.set(-52, -166);
    stone.node.addChild(this.names.node);
    const { [One]: oneNode, [three]: threeNode, [five]: fiveNode } = this.mirrors;
    // The keys must match the names in gardenObjects, by which the loop looks them up.
    const things = { rankNode: stone, oneNode, threeNode, fiveNode, boxNode: chest };
    for (const { name, foot } of gardenObjects) {
      const thing = things[name];
      thing.name = name;
      scene.thingNode.addChild(thing.node);
      thing.node.position.set(foot.x, foot.y);
      // Ordered by the foot, so that whatever stands further down the map is drawn in front.
      scene.thingNode.setOrder(thing.node, foot.y);
      this.things.set(name, thing);
    }
    this.addTimePlate(scene);
    this.showBestPlayers();
  }

  /** Adds the plate with the countdown. It is drawn in front of players who stand before the chest. */
  private addTimePlate({ thingNode }: MainScene): void {
    const { x, y } = gardenObjects.find(({ name }) => name === 'boxNode')!.foot;
    const { node } = this.timeNode;
    thingNode.addChild(node);
    // Centred under the chest: a width of 220 starts 110 to the left of the foot.
    node.position.set(x - PLATE_WIDTH / 2, y + 8);
    thingNode.setOrder(node, y + 2 * CELL_SIZE);
  }

  /** Shows the first three players of the solo mode on the stone. */
  private showBestPlayers(): void {
    // Before the ranking has arrived the list is empty, and the stone carries only its icon.
    const best = manager().rankMap.get(One)?.DreamRankPlayer.slice(0, SHOWN_RANKS) ?? [];
    this.names.replaceChildren([
      <Icon icon="first" size={40} />,
      ...best.map(({ rank, playerInfo }) => (
        <Row gap={6} style={{ width: 96 }}>
          <Label look="chip" color={textColor.ink.gold} text={`${rank}`} />
          <Label look="small" color={textColor.ink.text} text={GameUtils.getRealName(playerInfo[0]?.name ?? '')} fit />
        </Row>
      )),
    ]);
  }

  /** Looks of the figures in a mirror: the player himself and, in modes for a team, two others. */
  private mirrorLooks(type: HuanJingType): PlayerLook[] {
    const self = ownLook();
    const { race, vocation = 1 } = self.playerMsg;
    const others =
      type === One
        ? []
        : [1, 2].map((by) => ({ playerMsg: { race: (race % 2) + 1, vocation: ((vocation + by) % 6) + 1 } }));
    // The others differ from the player and from each other. Race 1 becomes 2 and 2 becomes 1.
    // Vocations run from 1 to 6 and wrap around: for 1 the others get 3 and 4, for 5 they get 1
    // and 2.
    return [self, ...others];
  }

  private showChest(left: number): void {
    const canClaim = left <= 0;
    this.timeNode.visible = !canClaim && manager().isChestFilling;
    if (canClaim) this.txtTime.clear();
    else {
      // When the countdown ends, the progress is requested again. The answer triggers a refresh,
      // which brings the chest up to date.
      const ask = () => NetClient.sendMsg(MsgId.C2S_941);
      this.txtTime.init('Claimable in {0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1, ask);
      this.txtTime.startTimer(left);
    }
    // The hand's visibility doubles as the last known state. Refreshes that don't change it leave
    // the pulse running instead of starting it over.
    if (canClaim === this.hand.visible) return;
    this.hand.visible = canClaim;
    const { node } = this.hand;
    stopMotions(node);
    // Stopping in the middle of a pulse can leave the hand enlarged, so it goes back to normal
    // size before it is hidden or animated again.
    node.scale.set(1);
    if (!canClaim || motion.isReduced) return;
    animate(node, this.hand)
      .to(PULSE_SECONDS, { scale: 1.2 }, 'sineInOut')
      .to(PULSE_SECONDS, { scale: 1 }, 'sineInOut')
      .repeat()
      .start();
  }

  private onTap(place: Point): void {
    // A new tap replaces the previous one. Clearing the flag also makes the end of an earlier walk
    // count for nothing, so a tap on open ground opens no dialog.
    TimeManager.clearTimer(this.nextTimer);
    this.isTapped = false;
    for (const target of objectsAtPoint(place)) {
      const { node } = this.things.get(target.name)!;
      stopMotions(node);
      animate(node, this).to(PRESS_SECONDS, { scale: 1.2 }).to(PRESS_SECONDS, { scale: 1 }).start();
      // For a locked mirror the character stops where he is. Otherwise the walk starts after 0.1
      // seconds, when the object has reached its largest size.
      if (this.isLocked(target)) PlayerControl.getInstance().stopMoveAndFight();
      else this.nextTimer = TimeManager.doOnce(() => this.walkToTarget(target), PRESS_SECONDS);
    }
  }

  /** Whether the mode behind a mirror is locked. If so, the player is told why. */
  private isLocked({ mode }: GardenObject): boolean {
    // The stone and the chest have no mode and are therefore never locked.
    const model = mode && manager().getHuanJingModelByType(mode);
    if (!model || model.isOpen) return false;
    MsgManager.showText(model.unlockDesc);
    return true;
  }

  private walkToTarget({ cell: { x, y } }: GardenObject): void {
    const { curMapId } = GlobalData.playerData;
    // Set before the walk starts, so that the flag already holds if the end of the walk is
    // reported at once.
    this.isTapped = true;
    PlayerControl.getInstance().startAutoMove(curMapId, x, y, AUTOMOVE_TYPE.default, null, undefined, false);
  }

  /** Opens the dialog in the next frame, when the character has reached his final position. */
  private onWalkEnd(): void {
    // Other automatic walks end with the same event; the flag tells them apart.
    if (this.isTapped) this.nextTimer = TimeManager.doOnce(() => this.openReachedTarget(), 0);
  }

  private openReachedTarget(): void {
    this.isTapped = false;
    const cell = PlayerControl.getInstance().player?.getLogicPos();
    // The object is looked up by the cell reached, not by the one tapped. A walk that ends
    // elsewhere opens nothing, and the lock is checked again for the object actually found.
    const target = cell && objectAtCell(cell);
    if (!target || this.isLocked(target)) return;
    const { HuanJingRankDlg, HuanJingTiaoZhanDlg, HuanJingBoxDlg } = DialogName;
    if (target.mode) {
      this.mirrors[target.mode].raiseWeapon();
      LayerManager.showDlgById(HuanJingTiaoZhanDlg, target.mode);
    } else LayerManager.showDlgById(target.name === 'boxNode' ? HuanJingBoxDlg : HuanJingRankDlg);
  }
}
