import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { MyComponent } from '../../core/start/my-component';
import { stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { appear, vanish } from '../kit/appear';
import { Seal } from '../kit/seal';
import { firstLook } from './first-look';
import { LitDots } from './lit-dots';
import type { RedPoint } from './red-point-id';

/** A red dot that follows the state of the game. By itself it stands on the upper right corner of its parent. */
export class RedPointComp extends MyComponent {
  private ids: readonly RedPoint[] = [];
  private isLit = false;
  private isDrawn = false;
  /** What the player has to open once, by its name: until then the dot is lit. */
  firstLook = '';

  /** It can also take over a seal that is there already, as on tabs: give it that one's node. */
  constructor(node: Node = new Seal().node) {
    super(node);
    this.name ||= 'redPoint';
    this.visible = false;
  }

  /** It is lit while one of these is. */
  set redPointIdList(ids: readonly RedPoint[]) {
    this.setRedPointIdList(ids);
  }

  /** For rows and tabs that stand for something else from now on, or have just got news. */
  setRedPointIdList(ids: readonly RedPoint[], isNews = false): void {
    this.ids = ids;
    this.follow(isNews);
  }

  /** Looks again whether the player has opened what it stands for. */
  refreshHuodong(): void {
    this.follow();
  }

  /** For what a screen decides by itself. */
  forcedShow(isLit: boolean): void {
    this.isLit = isLit;
    this.draw();
  }

  override onLoad(): void {
    // It remembers a change before the dot asks for it.
    LitDots.getInstance();
    this.on.addEvent(EventType.RED_POINT_CHANGE, ({ id }) => {
      if (this.ids.includes(id)) this.follow(true);
    });
    this.on.addEvent(EventType.HIDE_ALLRED, () => this.draw());
    if (this.firstLook) this.follow();
  }

  private follow(isNews = false): void {
    const isNew = this.firstLook !== '' && firstLook.isPending(this.firstLook);
    this.isLit = isNew || this.ids.some((id) => LitDots.getInstance().has(id));
    this.draw(isNews);
  }

  /** Whether something waits: when that is over, the dot itself is still seen for a moment. */
  get isOn(): boolean {
    return this.isLit && this.isAllowed;
  }

  /** Whoever tries out the game may switch all dots off. */
  private get isAllowed(): boolean {
    return !services.platform.isLocalTest || SetManager.getRuntimeConfig('showAllRed') === 1;
  }

  /** What happens before the player's eyes moves; what was so before just stands there. */
  private draw(moves = false): void {
    const isShown = this.isOn;
    if (isShown === this.isDrawn) return;
    this.isDrawn = isShown;
    const { node } = this;
    if (isShown || !moves) node.visible = isShown;
    if (!moves) {
      stopMotions(node);
      node.alpha = 1;
      node.scale.set(1);
    } else if (isShown) appear(node, 'seal');
    else
      vanish(node, 'seal', () => {
        node.visible = false;
      });
  }
}
