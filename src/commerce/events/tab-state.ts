import type { EventProxy } from '../../core/events/event-proxy';
import type { RedPoint } from '../../ui/red-dots/red-point-id';
import type { FeastTab, TabKind, TabOf } from './feast';
import type { FeastManager } from './feast-manager';
import { SharedTab } from './shared-tab';

/** State of the player in one tab of an event: requests, receives and stores it, as long as the game runs. */
export class TabState<Kind extends TabKind = TabKind, Info = unknown> {
  /** Last data from the server. `undefined`: none so far. */
  info?: Info;

  constructor(
    protected readonly manager: FeastManager,
    protected readonly tab: TabOf<Kind>,
  ) {}

  /** Subscribes to the messages of the tab, and to everything else that changes its state. */
  subscribe(_on: EventProxy): void {}

  /** Requests what the red dots depend on. Called when the event begins, and on each new day. */
  requestState(): void {}

  /** Whether a red dot is lit, as there is something to claim or to do. */
  isLit(_dot: RedPoint): boolean {
    return false;
  }

  /** Whether the server has lit the red dot. `undefined`: the client decides. */
  litByServer(_dot: RedPoint): boolean | undefined {
    return undefined;
  }

  /**
   * End of the event's stall in seconds of the server's clock, for events whose dates differ from player to player. 0:
   * unknown.
   */
  get end(): number {
    return 0;
  }

  destroy(): void {}

  protected updateInfo(info: Info): void {
    this.info = info;
    this.manager.emitChange();
  }

  /** Returns the messages that all tabs of the event share. `undefined`: the tab has messages of its own. */
  protected sharedTabAt(place: number): SharedTab | undefined {
    const { shared } = this.manager.feast;
    const tab: FeastTab & { state?: number } = this.tab;
    return shared && !tab.state ? new SharedTab(shared, place) : undefined;
  }
}
