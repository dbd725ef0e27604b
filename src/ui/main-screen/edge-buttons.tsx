import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { areaOf } from '../../engine/shown';
import { Box } from '../kit/box';
import { uiServices } from '../services';
import { groundOf } from './areas';
import { buttonsAt } from './button-group';
import { PagedButtons, type Seats } from './paged-buttons';

/** From one button of a column to the next, and from column to column. */
const PITCH = { down: 91, across: 88 };
const GAP = 14;
/** More of them would cover the world. In a run a second one would lie over those who fight there. */
const COLUMNS = 2;
const BUBBLE = { position: 'absolute', left: 0, top: 0 } as const;
/** A bubble has room beside the third button of a column: below the quests, and above the ground of a fight. */
const BESIDE = 2;
/** It stands a little higher than its button: the player's guild is written right below. */
const RISE = 22;

const isAboveGround = ({ node }: Component): boolean => areaOf(node).bottom <= groundOf(screen.height).top;

/**
 * The buttons at the right edge: columns as high as there is room, the first at the edge, more to its left. What finds
 * no room there is on another page.
 */
export class EdgeButtons extends PagedButtons {
  /** His plate lies over all columns but the first. */
  private isBossThere = false;
  /** Over all buttons. */
  private readonly calls = this.entries.flatMap(({ bubble, button }) =>
    bubble ? { bubble, button, holder: make(Box, { style: BUBBLE, children: bubble }) } : [],
  );

  override view = () => [
    ...this.entries.map(({ button }) => button),
    this.more,
    ...this.calls.map(({ holder }) => holder),
  ];

  /** A bubble stands beside its button, where only the world is, and never over the player. Fights and runs come first. */
  override lateUpdate(): void {
    if (uiServices.isBossThere() !== this.isBossThere) {
      this.isBossThere = !this.isBossThere;
      this.arrange();
    }
    for (const { bubble, button, holder } of this.calls) {
      const isFree = !uiServices.isFighting() && !GameUtils.isInstanceMap() && isAboveGround(button);
      holder.visible = bubble.visible && button.visible && isFree;
      if (!holder.visible) continue;
      const { x, y } = this.node.toLocal({ x: 0, y: 0 }, button.node);
      holder.node.position.set(x - holder.node.width, y - RISE);
    }
  }

  protected rows() {
    return buttonsAt('edge');
  }

  protected get room() {
    const isNarrow =
      this.isBossThere || GameUtils.isInstanceMap() || uiServices.hasSights(GlobalData.playerData.curMapId);
    return { lines: isNarrow ? 1 : COLUMNS, length: Math.max(1, Math.floor((this.node.height + GAP) / PITCH.down)) };
  }

  protected styleAt(line: number, place: number) {
    return { right: line * PITCH.across, top: place * PITCH.down };
  }

  /** On the side of the world. */
  protected override seat(page: Seats, length: number): void {
    if (GameUtils.isInstanceMap()) return;
    const from = page.findIndex((entry) => entry?.isCalling);
    const column = Math.max(0, Math.floor((page.length - 1 - BESIDE) / length));
    const to = Math.min(column * length + BESIDE, page.length - 1);
    if (from >= 0 && page[to]) [page[from], page[to]] = [page[to], page[from]];
  }
}
