import type { EventProxy } from '../../core/events/event-proxy';
import type { RedPoint } from '../../ui/red-dots/red-point-id';
import type { FeastTab, TabKind, TabOf } from './feast';
import type { FeastManager } from './feast-manager';
import { SharedTab } from './shared-tab';

/** How the player stands with one tab of a feast: it asks, hears and remembers, as long as he plays. */
export class TabState<Kind extends TabKind = TabKind, Info = unknown> {
  /** What the server has said last. */
  info?: Info;

  constructor(
    protected readonly manager: FeastManager,
    protected readonly tab: TabOf<Kind>,
  ) {}

  /** What the server says of it, and whatever else changes it. */
  follow(_on: EventProxy): void {}

  /** What its dots need to know: when the feast begins, and with each day. */
  ask(): void {}

  /** Something waits there that he can fetch now. */
  isLit(_dot: RedPoint): boolean {
    return false;
  }

  /** The same where the server has decided it. */
  isTold(_dot: RedPoint): boolean | undefined {
    return undefined;
  }

  /** In seconds of the server's clock, where it knows until when the feast's stall is open for him. */
  get end(): number {
    return 0;
  }

  destroy(): void {}

  protected hear(info: Info): void {
    this.info = info;
    this.manager.tell();
  }

  /** Without messages of its own it has those of its feast. */
  protected sharedAt(place: number): SharedTab | undefined {
    const { shared } = this.manager.feast;
    const tab: FeastTab & { state?: number } = this.tab;
    return shared && !tab.state ? new SharedTab(shared, place) : undefined;
  }
}
