import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { type AttValue, NetData } from '../../core/record/net-data';
import type { AttChanges } from '../../core/record/player-attr-change-manager';
import { MyComponent } from '../../core/start/my-component';
import type { Point } from '../geometry/thing-utils';
import type { Buff } from './buff';
import type { Head } from './head';
import type { ThingSet } from './thing-set';

export interface Area extends Point {
  width: number;
  height: number;
}

const DEFAULT_MODEL_HEIGHT = 100;
/** Attributes that `refresh` doesn't copy. */
const POSITION_ATTRIBUTES: ReadonlySet<number> = new Set([NET_ATT.net_x, NET_ATT.net_y, NET_ATT.net_dir]);
/** Difference in cells up to which `refresh` doesn't correct the position. */
const MAX_POSITION_ERROR = 3;

/** Base class of everything that is on a map, with its attributes and its cell. */
export class ThingBase extends MyComponent {
  /** All entities in the same scene. Set before `init` is called. */
  home!: ThingSet;
  isArena = false;
  /** One of `ThingType`. */
  type = 0;
  /** Whether the server has sent the entity's relation to the player. */
  isRelationGiven = false;
  /** Active buffs, by the ids of their rows. */
  readonly buffData = new Map<string, Buff>();
  protected _netData = new NetData();
  protected _thingId = '';
  protected _cellPosX = 0;
  protected _cellPosY = 0;

  /** Called before the node is added to the scene. */
  init(bag: NetData, isArena = false): void {
    this._netData = bag;
    this.isArena = isArena;
    this.type = bag.getNumber(NET_ATT.net_type);
    this.isRelationGiven = bag.getValue(NET_ATT.net_pk_relation) !== undefined;
    this._thingId = bag.getString(NET_ATT.net_id);
    this._cellPosX = bag.getNumber(NET_ATT.net_x);
    this._cellPosY = bag.getNumber(NET_ATT.net_y);
  }

  get id(): string {
    return this._thingId;
  }

  get logicX(): number {
    return this._cellPosX;
  }

  get logicY(): number {
    return this._cellPosY;
  }

  getLogicPos(): Point {
    return { x: this._cellPosX, y: this._cellPosY };
  }

  setLogicPos(x: number, y: number): void {
    this._cellPosX = x;
    this._cellPosY = y;
  }

  getData(): NetData {
    return this._netData;
  }

  getAttValue(key: number): AttValue | undefined;
  getAttValue(key: number, fallback: AttValue): AttValue;
  getAttValue(key: number, fallback?: AttValue): AttValue | undefined {
    return this._netData.getValue(key) ?? fallback;
  }

  setAttValue(key: number, value: AttValue): void {
    const before = this._netData.getValue(key, 0);
    this._netData.setValue(key, value);
    this.updateAttValue(key, value, before);
  }

  updateAttData(changes: AttChanges): void {
    for (const [key, { newValue, oldValue }] of Object.entries(changes)) {
      this.updateAttValue(Number(key), newValue, oldValue);
    }
  }

  /** Called when an attribute has changed. `getData` returns the new values already. */
  updateAttValue(_key: number, _newValue: AttValue, _oldValue: AttValue): void {}

  /** Whether this is the player's own character. */
  get isOwn(): boolean {
    return this.type === ThingType.THING_SELF;
  }

  isDead(): boolean {
    return this._netData.getBoolen(NET_ATT.net_dead);
  }

  // Restrictions by buffs

  canMove(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_move);
  }

  canAttack(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_attack);
  }

  canSkill(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_skill);
  }

  canAction(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_action);
  }

  canSing(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_sing);
  }

  canShow(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_show);
  }

  canCollect(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_collect);
  }

  canSelected(): boolean {
    return !this._netData.getNumber(NET_ATT.net_disable_selected);
  }

  get needFly(): boolean {
    return this._netData.getNumber(NET_ATT.net_fly) === 1;
  }

  getModelHeight(): number {
    return DEFAULT_MODEL_HEIGHT;
  }

  /** Called when the player taps the entity. `PlayerControl` decides what the character does then. */
  doMouseClick(): void {}

  /** Called in every frame, also while the entity isn't visible. */
  onFrame(_seconds: number): void {}

  /** Stops drawing the entity while it is outside the view. */
  cullOutside(_view: Readonly<Area>): void {}

  /** Name plate of the entity. */
  get mHead(): Head | undefined {
    return undefined;
  }

  /** Updates the draw order of the name plate. */
  sortHead(): void {}

  /** Called when the server has sent the attributes of the entity again. */
  refresh(bag: NetData): void {
    for (const [key, value] of bag.entries()) {
      if (!POSITION_ATTRIBUTES.has(key) && this._netData.getValue(key) !== value) this.setAttValue(key, value);
    }
    const [x, y] = [bag.getNumber(NET_ATT.net_x), bag.getNumber(NET_ATT.net_y)];
    // A walking entity is shown slightly behind its real position.
    if (Math.max(Math.abs(x - this.logicX), Math.abs(y - this.logicY)) > MAX_POSITION_ERROR) this.setLogicPos(x, y);
  }

  /** Removes the entity from the world. */
  dispose(): void {
    this.destroy();
  }
}
