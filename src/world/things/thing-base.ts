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

const UNKNOWN_HEIGHT = 100;
/** Not taken over one by one. */
const PLACE: ReadonlySet<number> = new Set([NET_ATT.net_x, NET_ATT.net_y, NET_ATT.net_dir]);
/** In cells. */
const NEAR = 3;

/** Whatever stands on a map: a bag of attributes on a cell. */
export class ThingBase extends MyComponent {
  /** All that live in the same scene. Is there before `init`. */
  home!: ThingSet;
  isArena = false;
  /** `ThingType` */
  type = 0;
  /** The server has said whether it is friend or foe. */
  isRelationGiven = false;
  /** Active buffs, by the ids of their rows. */
  readonly buffData = new Map<string, Buff>();
  protected _netData = new NetData();
  protected _thingId = '';
  protected _cellPosX = 0;
  protected _cellPosY = 0;

  /** Before the node comes into the scene. */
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

  /** The bag holds the new value already. */
  updateAttValue(_key: number, _newValue: AttValue, _oldValue: AttValue): void {}

  /** The player's own character. */
  get isOwn(): boolean {
    return this.type === ThingType.THING_SELF;
  }

  isDead(): boolean {
    return this._netData.getBoolen(NET_ATT.net_dead);
  }

  // What buffs let it do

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
    return UNKNOWN_HEIGHT;
  }

  /** The player taps it; what comes of it is decided elsewhere. */
  doMouseClick(): void {}

  /** In every frame, also while nothing of it can be seen. */
  onFrame(_seconds: number): void {}

  /** What can't be seen from here isn't drawn, though it lives on. */
  hideBeyond(_view: Readonly<Area>): void {}

  /** Its name plate. */
  get mHead(): Head | undefined {
    return undefined;
  }

  /** Puts its name plate among the others. */
  sortHead(): void {}

  /** The server has told of it anew, though it is there already. */
  refresh(bag: NetData): void {
    for (const [key, value] of bag.entries()) {
      if (!PLACE.has(key) && this._netData.getValue(key) !== value) this.setAttValue(key, value);
    }
    const [x, y] = [bag.getNumber(NET_ATT.net_x), bag.getNumber(NET_ATT.net_y)];
    // Who walks is shown a little later than he is.
    if (Math.max(Math.abs(x - this.logicX), Math.abs(y - this.logicY)) > NEAR) this.setLogicPos(x, y);
  }

  /** It leaves the world. */
  dispose(): void {
    this.destroy();
  }
}
