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

/** Red dot that follows the state of the game. By default, it stands on the upper right corner of its parent. */
export class RedPointComp extends MyComponent {
  private ids: readonly RedPoint[] = [];
  private isLit = false;
  private isDrawn = false;
  /** Name of something that the player has to open once: the dot is lit until then. */
  firstLook = '';

  /** `node` can also be the node of an existing seal, such as on tabs. */
  constructor(node: Node = new Seal().node) {
    super(node);
    this.name ||= 'redPoint';
    this.visible = false;
  }

  /** Ids of red dots. The component is lit while one of them is. */
  set redPointIdList(ids: readonly RedPoint[]) {
    this.setRedPointIdList(ids);
  }

  /**
   * Sets the ids for a row or tab whose content has changed. `isNews`: the change has just happened, and is animated.
   */
  setRedPointIdList(ids: readonly RedPoint[], isNews = false): void {
    this.ids = ids;
    this.updateLit(isNews);
  }

  /** Checks again whether the player has opened what the dot stands for. */
  refreshHuodong(): void {
    this.updateLit();
  }

  /** Lights the dot or not, for screens that decide it themselves. */
  forcedShow(isLit: boolean): void {
    this.isLit = isLit;
    this.updateNode();
  }

  override onLoad(): void {
    // Created now, so that it stores changes before this dot needs them.
    LitDots.getInstance();
    this.on.addEvent(EventType.RED_POINT_CHANGE, ({ id }) => {
      if (this.ids.includes(id)) this.updateLit(true);
    });
    this.on.addEvent(EventType.HIDE_ALLRED, () => this.updateNode());
    if (this.firstLook) this.updateLit();
  }

  private updateLit(isNews = false): void {
    const isNew = this.firstLook !== '' && firstLook.isPending(this.firstLook);
    this.isLit = isNew || this.ids.some((id) => LitDots.getInstance().has(id));
    this.updateNode(isNews);
  }

  /** Whether the dot is lit. After that, its node is still visible for a moment while it fades out. */
  get isOn(): boolean {
    return this.isLit && this.areDotsEnabled;
  }

  /** Whether dots are visible at all: testers can switch them off. */
  private get areDotsEnabled(): boolean {
    return !services.platform.isLocalTest || SetManager.getRuntimeConfig('showAllRed') === 1;
  }

  /** Shows or hides the node. `moves`: the change has just happened, and is animated. */
  private updateNode(moves = false): void {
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
