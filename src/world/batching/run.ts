import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { GDcManager } from './manager';
import type { GDcUnitConfigSetup } from './setup';
import { GDcRunMode, GDcRunSortType } from './types';
import { GDcUnit } from './unit';

/** Lets all below its node be drawn in an order that takes fewer draws. */
export class GDcRun extends Component {
  mode: GDcRunMode = GDcRunMode.No;
  /** The node that clips; its own one unless it is given. */
  cutNode?: Node;
  /** In pixels, or in percent for `CutRectScale`. */
  cutWidth = 0;
  cutHeight = 0;
  sortType: GDcRunSortType = GDcRunSortType.No;
  /** For `Setup`: whether buckets stop at masks, half-transparent nodes and runs within. */
  stopMask = true;
  stopAlpha = true;
  stopUnit = true;
  sortSet: GDcUnitConfigSetup[] = [];
  readonly unit = new GDcUnit();

  override onEnable(): void {
    GDcManager.instance.add(this);
  }

  override onDisable(): void {
    GDcManager.instance.del(this);
  }

  /** Hands the settings to the unit. */
  setUp(): void {
    const { node, unit, cutNode = node, sortType, stopMask, stopAlpha, stopUnit, sortSet } = this;
    unit.node = node;
    Object.assign(unit.cnf, { mode: this.mode, node: cutNode, width: this.cutWidth, height: this.cutHeight });
    Object.assign(unit.sort, { type: sortType, stopMask, stopAlpha, stopUnit, setup: sortSet });
    unit.sort.checkSetUp();
  }
}
