import { DIR } from '../../core/constants/codes';
import { PoolManager, type PoolType } from '../../core/content/pool-manager';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue, NetData } from '../../core/record/net-data';
import { move, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { SpineComponent } from '../../ui/model/spine-component';
import { type Point, ThingUtils } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { AttachedEffects } from './attached-effects';
import { type Head, isHead } from './head';
import { showHealing } from './healing';
import { kinds } from './kinds';
import { Rings } from './rings';
import { type Area, ThingBase } from './thing-base';

/** The player's own name stands over all others. */
const TOP_MOST = 100_000;
const TRANSLUCENT = 128;
const LEAST_REACH = 200;
/** Who runs along a wood would flicker without it. */
const FADE = 0.15;

/** What is seen of an entity: its model, its name plate, and all that goes along with it. */
export class ThingBody extends ThingBase {
  /** The body itself, apart from the node since a mount may take its place. */
  readonly spineComp = SpineComponent.create(this.node);
  mHead?: Head;
  /** `DIR` */
  dir: number = DIR.DIR_RIGHT;
  /** To which side it looks: left or right. */
  LoRDir: number = DIR.DIR_RIGHT;
  /** Models that ride are seen in place of its body, which goes on all the same. */
  isRiding = false;
  protected readonly effects = new AttachedEffects();
  protected _isSelected = false;
  private readonly rings = new Rings();
  private effectNode?: Node;
  private plateHeight = 0;
  /** So far from its feet something of it may be drawn. */
  private reach = LEAST_REACH;
  private order = Number.NaN;
  private opacity = 255;

  override init(bag: NetData, isArena = false): void {
    super.init(bag, isArena);
    this.dir = bag.getNumber(NET_ATT.net_dir) || DIR.DIR_RIGHT;
  }

  override onLoad(): void {
    this.node.scale.set(this.scale);
    this.notifyTurnDir(this.dir, ThingUtils.getLOrRByDir(this.dir));
    this.showModel();
    this.node.opacity = this.opacity = this.ownOpacity;
    this.setLogicPos(this.logicX, this.logicY);
    this.initHead();
  }

  override onDestroy(): void {
    if (this.mHead?.isValid) PoolManager.recycle(this.mHead.node, this.getHeadType());
    this.mHead = undefined;
    this.rings.hide();
    this.effects.removeAll();
    this.effectNode?.destroy();
  }

  // What it is like

  get scale(): number {
    return this._netData.getNumber(NET_ATT.net_scale) || 1;
  }

  /** 0 to 255, while nothing stands before it. */
  protected get ownOpacity(): number {
    return this._netData.getNumber(NET_ATT.net_opacity) || 255;
  }

  get isShown(): boolean {
    return this.node.visible;
  }

  /** Its model, its name and its effects. */
  set isShown(isShown: boolean) {
    this.node.visible = isShown;
    if (this.mHead) this.mHead.visible = isShown;
    this.effects.show(isShown);
  }

  override getModelHeight(): number {
    return this.spineComp.getModelHeight();
  }

  getTransHeight(): number {
    return this.spineComp.node.height || this.getModelHeight();
  }

  /** Hexadecimal digits, without zeros in front; without any it is itself again. */
  setColors(color = ''): void {
    this.spineComp.setColor(color ? `#${color.padStart(6, '0')}` : '#FFFFFF');
  }

  tweenScale(scale: number, seconds = 0): void {
    stopMotions(this.node.scale);
    const size = scale * this.scale;
    move(this.node.scale, this).to(seconds, { x: size, y: size }).start();
  }

  /** Over its model, for bars and texts. Only who can be fought has one. */
  get mEffectNode(): Node | undefined {
    if (!this.effectNode && this.isValid && kinds.get(this.type)?.hasEffectNode) {
      this.effectNode = new Node('effectNode');
      this.effectNode.position.copyFrom(this.node.position);
      this.home.scene.effectNode.addChild(this.effectNode);
    }
    return this.effectNode;
  }

  // Where it is

  override setLogicPos(x: number, y: number, moves = true): void {
    super.setLogicPos(x, y);
    this._netData.setValue(NET_ATT.net_x, x);
    this._netData.setValue(NET_ATT.net_y, y);
    if (moves) {
      const { x: px, y: py } = ThingUtils.logicPos2PixesPos(x, y);
      this.setPosition(px, py);
    }
    this.updateCellState(x, y);
  }

  /** On every step. */
  setPositionByMove(px: number, py: number): void {
    this.setPosition(px, py);
    const x = ThingUtils.pixesPos2LogicPosX(px);
    const y = ThingUtils.pixesPos2LogicPosY(py);
    if (x !== this._cellPosX || y !== this._cellPosY) this.setLogicPos(x, y, false);
  }

  setPosition(px: number, py: number): void {
    this.node.position.set(px, py);
    const order = Math.round(py);
    if (order !== this.order) {
      this.order = order;
      this.home.scene.thingNode.setOrder(this.node, order);
    }
    this.updateTitlePos(px, py);
    this.effects.follow(this.node);
    this.effectNode?.position.set(px, py);
    this.rings.follow(this.node);
  }

  /** The feet of the entity: its plate stands above its head. */
  updateTitlePos(px: number, py: number): void {
    this.mHead?.setPos(px, py - this.plateHeight);
  }

  /** How far it all reaches up from its feet. */
  get topHeight(): number {
    return this.plateHeight + (this.mHead?.height ?? 0);
  }

  override sortHead(): void {
    if (this.mHead) this.home.scene.headNode.setOrder(this.mHead.node, this.isOwn ? TOP_MOST : Math.round(this.node.y));
  }

  override hideBeyond({ x, y, width, height }: Readonly<Area>): void {
    const { node, reach, mHead } = this;
    const isBeyond =
      node.x + reach < x || node.y + reach < y || node.x - reach > x + width || node.y - reach > y + height;
    if (isBeyond === node.culled) return;
    node.culled = isBeyond;
    if (mHead) mHead.node.culled = isBeyond;
  }

  /** Half hidden by something tall it is half seen. */
  updateCellState(x: number, y: number): void {
    const isBehind = this.home.scene.map.checkCellIsAlpha(x, y, this.isOwn);
    this.setOpacity(isBehind ? Math.min(TRANSLUCENT, this.ownOpacity) : this.ownOpacity);
  }

  setOpacity(opacity: number): void {
    if (opacity === this.opacity) return;
    this.opacity = opacity;
    stopMotions(this.node);
    move(this.node).to(FADE, { opacity }).start();
  }

  /** `side` is left, right, or 0 when it keeps the one it has. */
  notifyTurnDir(dir: number, side = 0): void {
    this.dir = dir;
    this._netData.setValue(NET_ATT.net_dir, dir);
    if (side !== DIR.DIR_LEFT && side !== DIR.DIR_RIGHT) return;
    this.LoRDir = side;
    const { scale } = this.spineComp.node;
    scale.x = Math.abs(scale.x) * (side === DIR.DIR_LEFT ? -1 : 1);
    this.effects.turn(side === DIR.DIR_LEFT);
  }

  override updateAttValue(key: number, newValue: AttValue, oldValue: AttValue): void {
    const { net_currHp, net_scale, net_group, net_pk_relation } = NET_ATT;
    this.mHead?.updateAttValue(key, newValue, oldValue);
    if (key === net_currHp) showHealing(this, Number(newValue), Number(oldValue));
    else if (key === net_scale) this.tweenScale(1);
    else if (key === net_group) this.home.refreshRelations();
    else if (key === net_pk_relation) this.playSelectedAni();
  }

  // Its name plate

  getHeadType(): PoolType {
    const kind = kinds.get(this.type);
    return (this.isArena && kind?.arenaHead) || kind?.head || 'Default';
  }

  initHead(): void {
    if (!this.mHead) {
      this.mHead = PoolManager.create(this.getHeadType())?.components.find(isHead);
      if (!this.mHead) return;
      this.mHead.name = this.id;
      this.mHead.visible = this.node.visible;
      this.home.scene.headNode.addChild(this.mHead.node);
      this.sortHead();
      this.measure();
    }
    this.mHead.dataSource = this._netData;
    if (this._isSelected) this.mHead.doSelected(true);
  }

  // Selection and touch

  doSelected(isSelected: boolean): void {
    if (isSelected && !this.canSelected()) return;
    if (isSelected !== this._isSelected) {
      this._isSelected = isSelected;
      this.mHead?.doSelected(isSelected);
    }
    this.playSelectedAni();
  }

  playSelectedAni(): void {
    const rings = kinds.get(this.type)?.rings?.(this);
    if (!this._isSelected || !rings) {
      this.rings.hide();
      return;
    }
    const size = Math.max(this.getTransHeight(), this.spineComp.node.width) * this.scale;
    const isHostile = rings === 'hostile';
    this.rings.show(this.home.scene.thingNode, size, isHostile);
    if (isHostile) this.rings.point(this.mEffectNode!, this.topHeight);
    this.rings.follow(this.node);
  }

  /** Whether a point of the stage lies on it. */
  isTouched(point: Point): boolean {
    const canTouch = kinds.get(this.type)?.isTouchable && !this.isDead() && this.node.isShown;
    return !!canTouch && this.spineComp.hitTest(point);
  }

  protected showModel(): void {
    this.spineComp.updateModel(this._netData.getString(NET_ATT.net_resData), 'default', () => this.onModel());
  }

  protected onModel(): void {
    this.measure();
    if (this._isSelected) this.playSelectedAni();
  }

  /** How high its plate stands over its feet. */
  measure(): void {
    this.reach = Math.max(this.getModelHeight() * this.scale * 2, LEAST_REACH);
    const mountHeight = worldServices.mountHeight(this, this._netData.getString(NET_ATT.net_mountId));
    this.plateHeight = this.getModelHeight() * this.scale + mountHeight;
    this.updateTitlePos(this.node.x, this.node.y);
  }
}
