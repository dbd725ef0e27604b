import { GameUtils } from '../../core/game-utils';
import { NET_ATT } from '../../core/record/net-att';
import { NetData } from '../../core/record/net-data';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import { screen } from '../../engine/screen';
import { PlateDetail } from '../things/head';
import type { Area } from '../things/thing-base';
import { PLATE_GAP, PlateLayout } from './plate';
import { PlateText } from './plate-text';

const NO_DATA = new NetData();
const roundToDevicePixel = (length: number): number => Math.round(length * screen.resolution) / screen.resolution;

/** Name plate above an entity, with bars and badges. It comes from a pool, and is reused for other entities. */
export class HeadBase extends MyComponent<NetData> {
  readonly plate = new PlateLayout(this.node);
  readonly txtName = new PlateText(this.plate);
  protected _isSelected = false;
  private isWanted = true;

  /** Attributes of the entity. Empty while the plate is in its pool. */
  get data(): NetData {
    return this.dataSource ?? NO_DATA;
  }

  get height(): number {
    return this.plate.height;
  }

  override get visible(): boolean {
    return super.visible;
  }

  /** Shows or hides the plate. It stays hidden if there is nothing to show. */
  override set visible(visible: boolean) {
    this.isWanted = visible;
    this.updateVisible();
  }

  /**
   * Moves the plate to a height above the entity's feet, aligned to whole pixels of the screen. Otherwise its letters
   * would tremble while the entity walks.
   */
  setPos(x: number, y: number, height = 0): void {
    this.node.position.set(roundToDevicePixel(x), roundToDevicePixel(y) - roundToDevicePixel(height));
  }

  /** Shows all attributes of the entity. */
  refresh(): void {}

  /** Called when an attribute has changed. `data` contains the new value already. */
  updateAttValue(_key: number, _newValue: unknown, _oldValue: unknown): void {}

  /** Shows the entity's cell and position in the plate, for debugging. */
  showPos(x: number, y: number, px: number, py: number): void {
    const name = GameUtils.getRealName(this.data.getString(NET_ATT.net_name));
    this.txtName.text = `${name}(${x}, ${y}), (${px}, ${py})}`;
  }

  /** Called when the player selects the entity, or another one. The name of a selected entity is always shown. */
  doSelected(isSelected: boolean): void {
    this._isSelected = isSelected;
    if (isSelected && this.detail < PlateDetail.name) this.detail = PlateDetail.name;
  }

  get isSelected(): boolean {
    return this._isSelected;
  }

  get canHideName(): boolean {
    return false;
  }

  get detail(): PlateDetail {
    return this.plate.detail;
  }

  set detail(detail: PlateDetail) {
    this.plate.detail = detail;
  }

  areaAt(detail: PlateDetail): Area {
    const { x, y, scale } = this.node;
    const { aside, up } = this.plate.sizeAt(detail);
    return {
      x: x - aside * scale.x,
      y: y - up * scale.x,
      width: aside * 2 * scale.x,
      height: (up - PLATE_GAP) * scale.x,
    };
  }

  /** Called when the plate returns to its pool. */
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

  /** Whether the interface is visible. It can be hidden for taking pictures of the game. */
  protected get isInterfaceShown(): boolean {
    return SetManager.getRuntimeConfig('showMainUI') === 1;
  }
}
