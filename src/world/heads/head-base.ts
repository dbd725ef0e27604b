import { GameUtils } from '../../core/game-utils';
import { NET_ATT } from '../../core/record/net-att';
import { NetData } from '../../core/record/net-data';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import { screen } from '../../engine/screen';
import { Room } from '../things/head';
import type { Area } from '../things/thing-base';
import { GAP, Plate } from './plate';
import { PlateText } from './plate-text';

const NOBODY = new NetData();
const toPixel = (length: number): number => Math.round(length * screen.resolution) / screen.resolution;

/** The name of an entity, and whatever else hangs over it. A head comes from a pool and serves one after another. */
export class HeadBase extends MyComponent<NetData> {
  readonly plate = new Plate(this.node);
  readonly txtName = new PlateText(this.plate);
  protected _isSelected = false;
  private isWanted = true;

  /** While it waits in its pool it belongs to nobody. */
  get data(): NetData {
    return this.dataSource ?? NOBODY;
  }

  get height(): number {
    return this.plate.height;
  }

  override get visible(): boolean {
    return super.visible;
  }

  /** What the entity wants. It still doesn't show when there is nothing to show. */
  override set visible(visible: boolean) {
    this.isWanted = visible;
    this.updateVisible();
  }

  /**
   * Stands on whole pixels of the screen, and so many of them over the feet: else its letters would tremble while the
   * entity walks.
   */
  setPos(x: number, y: number, height = 0): void {
    this.node.position.set(toPixel(x), toPixel(y) - toPixel(height));
  }

  /** Shows everything that the bag tells. */
  refresh(): void {}

  /** The bag holds the new value already. */
  updateAttValue(_key: number, _newValue: unknown, _oldValue: unknown): void {}

  /** For those who look for a fault on a map: its cell, and the pixel. */
  showPos(x: number, y: number, px: number, py: number): void {
    const name = GameUtils.getRealName(this.data.getString(NET_ATT.net_name));
    this.txtName.text = `${name}(${x}, ${y}), (${px}, ${py})}`;
  }

  /** Whoever is chosen has a name at once. */
  doSelected(isSelected: boolean): void {
    this._isSelected = isSelected;
    if (isSelected && this.room < Room.name) this.room = Room.name;
  }

  get isSelected(): boolean {
    return this._isSelected;
  }

  get givesWay(): boolean {
    return false;
  }

  get room(): Room {
    return this.plate.room;
  }

  set room(room: Room) {
    this.plate.room = room;
  }

  areaAt(room: Room): Area {
    const { x, y, scale } = this.node;
    const { aside, up } = this.plate.reachAt(room);
    return { x: x - aside * scale.x, y: y - up * scale.x, width: aside * 2 * scale.x, height: (up - GAP) * scale.x };
  }

  /** Goes back to its pool. */
  unuse(): void {
    this._isSelected = false;
    this.dataSource = undefined;
    this.plate.release();
  }

  override onDestroy(): void {
    this.plate.release();
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    this.updateVisible();
    this.refresh();
  }

  protected canShow(): boolean {
    return true;
  }

  protected updateVisible(): void {
    super.visible = this.isWanted && this.canShow();
  }

  /** Whoever takes pictures of the game can hide its interface. */
  protected get isInterfaceShown(): boolean {
    return SetManager.getRuntimeConfig('showMainUI') === 1;
  }
}
