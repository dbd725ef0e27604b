import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { GDcManager } from './manager';
import type { GDcUnitConfigSetup } from './setup';
import { GDcRunMode, GDcRunSortType } from './types';
import { GDcUnit } from './unit';

/** Component that sorts everything below its node, so that fewer draw calls are needed. */
export class GDcRun extends Component {
  mode: GDcRunMode = GDcRunMode.No;
  /** Node with the clipping area. `undefined`: the component's own node. */
  cutNode?: Node;
  /** Size of the clipping area in pixels, or in percent for `CutRectScale`. */
  cutWidth = 0;
  cutHeight = 0;
  sortType: GDcRunSortType = GDcRunSortType.No;
  /** With the sort type `Setup`, whether masks, translucent nodes and nested `GDcRun` components start a new layer. */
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

  /** Passes the settings on to the unit. */
  setUp(): void {
    const { node, unit, cutNode = node, sortType, stopMask, stopAlpha, stopUnit, sortSet } = this;
    unit.node = node;
    Object.assign(unit.cnf, { mode: this.mode, node: cutNode, width: this.cutWidth, height: this.cutHeight });
    Object.assign(unit.sort, { type: sortType, stopMask, stopAlpha, stopUnit, setup: sortSet });
    unit.sort.checkSetUp();
  }
}
