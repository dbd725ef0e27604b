import { EventType } from '../../core/events/event-type';
import { EdgeButton } from '../kit/edge-button';
import '../kit/icons-in-game';
import { RedPointComp } from '../red-dots/red-point-comp';
import type { ButtonEntry } from './button-entry';
import { ButtonGroup } from './button-group';

/** Buttons that share a room. What finds none there is on another page, behind "More". */
export abstract class PagedButtons extends ButtonGroup {
  private page = 0;
  private readonly dot = new RedPointComp();
  protected readonly more = (
    <EdgeButton name="btnMore" icon="more" text="More" onTap={() => this.turn()}>
      {this.dot}
    </EdgeButton>
  );

  /** So many fit. */
  protected abstract get room(): number;

  override onLoad(): void {
    this.more.visible = false;
    super.onLoad();
    this.on.addEvent(EventType.RED_POINT_CHANGE, this.lightMore, this);
  }

  override onResize(): void {
    this.arrange();
  }

  protected override arrange(): void {
    const offered = this.entries.filter(({ isShown }) => isShown);
    const isFull = offered.length > this.room;
    const length = Math.max(1, isFull ? this.room - 1 : this.room);
    if (this.page * length >= offered.length) this.page = 0;
    const page = offered.slice(this.page * length, (this.page + 1) * length);
    for (const entry of this.entries) entry.button.visible = page.includes(entry);
    this.more.visible = isFull;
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
