import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Box } from '../kit/box';
import { EdgeButton } from '../kit/edge-button';
import '../kit/icons-in-game';
import { RedPointComp } from '../red-dots/red-point-comp';
import { uiServices } from '../services';
import type { ButtonEntry } from './button-entry';
import { ButtonGroup, buttonsAt } from './button-group';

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
export class EdgeButtons extends ButtonGroup {
  private page = 0;
  /** His plate lies over all columns but the first. */
  private isBossThere = false;
  private readonly dot = new RedPointComp();
  private readonly more = (
    <EdgeButton name="btnMore" icon="more" text="More" onTap={() => this.turn()}>
      {this.dot}
    </EdgeButton>
  );
  /** It stands in the column that reaches farthest into the world. */
  private last = this.more;
  /** Over all buttons. */
  private readonly calls = this.entries.flatMap(({ bubble, button }) =>
    bubble ? { bubble, button, holder: make(Box, { style: BUBBLE, children: bubble }) } : [],
  );

  override view = () => {
    this.style = { flexDirection: 'column', flexWrap: 'wrap-reverse', rowGap: GAP, columnGap: 0 };
    this.more.visible = false;
    return [...this.entries.map(({ button }) => button), this.more, ...this.calls.map(({ holder }) => holder)];
  };

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.RED_POINT_CHANGE, this.lightMore, this);
  }

  override onResize(): void {
    this.arrange();
  }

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

  protected override arrange(): void {
    const offered = this.entries.filter(({ isShown }) => isShown);
    const isNarrow = this.isBossThere || uiServices.hasSights(GlobalData.playerData.curMapId);
    const columns = isNarrow ? 1 : COLUMNS;
    const room = columns * Math.max(1, Math.floor((this.node.height + GAP) / PITCH));
    const isFull = offered.length > room;
    const length = isFull ? room - 1 : room;
    if (this.page * length >= offered.length) this.page = 0;
    const page = offered.slice(this.page * length, (this.page + 1) * length);
    for (const entry of this.entries) entry.button.visible = page.includes(entry);
    this.more.visible = isFull;
    this.last = isFull ? this.more : (page.at(-1)?.button ?? this.more);
    this.lightMore();
  }

  protected override reveal({ button }: ButtonEntry): void {
    for (let turns = this.entries.length; turns > 0 && !button.visible; turns--) this.turn();
  }

  private turn(): void {
    this.page++;
    this.arrange();
  }

  /** Something waits on another page. */
  private lightMore(): void {
    this.dot.forcedShow(this.entries.some(({ isShown, isLit, button }) => isShown && isLit && !button.visible));
  }
}
