import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { visibleArea } from '../../engine/shown';
import { Box } from '../kit/box';
import { uiServices } from '../services';
import { fightAreaOf } from './areas';
import { buttonsAt } from './button-group';
import { type PageButtons, PagedButtons } from './paged-buttons';

/** Pixels from one button of a column to the next, and from column to column. */
const BUTTON_PITCH = { down: 91, across: 88 };
const BUTTON_GAP = 14;
/** More columns would cover the world. In a dungeon run, a second one would cover the fighters. */
const MAX_COLUMNS = 2;
const BUBBLE_STYLE = { position: 'absolute', left: 0, top: 0 } as const;
/** Index in a column of the button that has room for a bubble: below the quests, and above the area of a fight. */
const BUBBLE_INDEX = 2;
/** Pixels by which a bubble stands higher than its button, as the player's guild is written right below. */
const BUBBLE_RISE = 22;

const isAboveFightArea = ({ node }: Component): boolean => visibleArea(node).bottom <= fightAreaOf(screen.height).top;

/**
 * Buttons at the right edge of the main screen, in columns that are as high as there is room: the first at the edge,
 * more to its left. Buttons without room are on another page.
 */
export class EdgeButtons extends PagedButtons {
  /** A boss has a plate, which covers all columns but the first. */
  private isBossThere = false;
  /** Bubbles with their buttons. The bubbles lie over all buttons. */
  private readonly bubbles = this.entries.flatMap(({ bubble, button }) =>
    bubble ? { bubble, button, holder: make(Box, { style: BUBBLE_STYLE, children: bubble }) } : [],
  );

  override view = () => [
    ...this.entries.map(({ button }) => button),
    this.more,
    ...this.bubbles.map(({ holder }) => holder),
  ];

  /**
   * Keeps each bubble beside its button, where only the world is, and never over the player. Bubbles are hidden in
   * fights and dungeon runs.
   */
  override lateUpdate(): void {
    if (uiServices.isBossThere() !== this.isBossThere) {
      this.isBossThere = !this.isBossThere;
      this.arrangeButtons();
    }
    for (const { bubble, button, holder } of this.bubbles) {
      const isFree = !uiServices.isFighting() && !GameUtils.isInstanceMap() && isAboveFightArea(button);
      holder.visible = bubble.visible && button.visible && isFree;
      if (!holder.visible) continue;
      const { x, y } = this.node.toLocal({ x: 0, y: 0 }, button.node);
      holder.node.position.set(x - holder.node.width, y - BUBBLE_RISE);
    }
  }

  protected buttonRows() {
    return buttonsAt('edge');
  }

  protected get buttonSpace() {
    const isNarrow =
      this.isBossThere || GameUtils.isInstanceMap() || uiServices.hasSights(GlobalData.playerData.curMapId);
    return {
      lines: isNarrow ? 1 : MAX_COLUMNS,
      length: Math.max(1, Math.floor((this.node.height + BUTTON_GAP) / BUTTON_PITCH.down)),
    };
  }

  protected styleAt(line: number, place: number) {
    return { right: line * BUTTON_PITCH.across, top: place * BUTTON_PITCH.down };
  }

  /** Moves a button with a bubble to the side of the world. */
  protected override arrangePage(page: PageButtons, length: number): void {
    if (GameUtils.isInstanceMap()) return;
    const from = page.findIndex((entry) => entry?.hasBubbleText);
    const column = Math.max(0, Math.floor((page.length - 1 - BUBBLE_INDEX) / length));
    const to = Math.min(column * length + BUBBLE_INDEX, page.length - 1);
    if (from >= 0 && page[to]) [page[from], page[to]] = [page[to], page[from]];
  }
}
