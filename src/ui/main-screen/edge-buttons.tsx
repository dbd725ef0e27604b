import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Box } from '../kit/box';
import { uiServices } from '../services';
import { buttonsAt } from './button-group';
import { PagedButtons } from './paged-buttons';

/** From one button of a column to the next. */
const PITCH = 91;
const GAP = 14;
/** More of them would cover the world. */
const COLUMNS = 3;
const BUBBLE = { position: 'absolute', left: 0, top: 0 } as const;
/** The quests reach down to there, in the buttons' own room. */
const QUESTS = 176;

/**
 * The buttons at the right edge: columns as high as there is room, the first at the edge, more to its left. What finds
 * no room there is on another page.
 */
export class EdgeButtons extends PagedButtons {
  /** His plate lies over all columns but the first. */
  private isBossThere = false;
  /** It stands in the column that reaches farthest into the world. */
  private last = this.more;
  /** Over all buttons. */
  private readonly calls = this.entries.flatMap(({ bubble, button }) =>
    bubble ? { bubble, button, holder: make(Box, { style: BUBBLE, children: bubble }) } : [],
  );

  override view = () => {
    this.style = { flexDirection: 'column', flexWrap: 'wrap-reverse', rowGap: GAP, columnGap: 0 };
    return [...this.entries.map(({ button }) => button), this.more, ...this.calls.map(({ holder }) => holder)];
  };

  /** A bubble stands at its button's height to the left of all of them, where only the world is. Fights come first. */
  override lateUpdate(): void {
    if (uiServices.isBossThere() !== this.isBossThere) {
      this.isBossThere = !this.isBossThere;
      this.arrange();
    }
    const placeOf = ({ node }: Component) => this.node.toLocal({ x: 0, y: 0 }, node);
    for (const { bubble, button, holder } of this.calls) {
      holder.visible = bubble.visible && button.visible && !uiServices.isFighting();
      if (!holder.visible) continue;
      holder.node.position.set(placeOf(this.last).x - holder.node.width, Math.max(placeOf(button).y, QUESTS));
    }
  }

  protected rows() {
    return buttonsAt('edge');
  }

  protected get room(): number {
    const isNarrow = this.isBossThere || uiServices.hasSights(GlobalData.playerData.curMapId);
    return (isNarrow ? 1 : COLUMNS) * Math.max(1, Math.floor((this.node.height + GAP) / PITCH));
  }

  protected override arrange(): void {
    super.arrange();
    this.last = this.more.visible
      ? this.more
      : (this.entries.findLast(({ button }) => button.visible)?.button ?? this.more);
  }
}
