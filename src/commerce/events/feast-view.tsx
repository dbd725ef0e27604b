import { EventType } from '../../core/events/event-type';
import type { Child, Component } from '../../engine/component';
import { BaseView } from '../../ui/dialogs/base-view';
import { drawnBy } from '../../ui/widgets/drawn-by';
import type { Feast, TabKind, TabOf } from './feast';
import type { FeastManager } from './feast-manager';
import { fill } from './fill';
import { managerOf } from './managers';

/** A tab of a feast. It shows what the feast's manager knows, and asks when it is opened. */
export abstract class FeastView<Kind extends TabKind> extends BaseView {
  protected readonly manager: FeastManager;
  /** The text behind its "?", where there is one. */
  readonly explain?: () => void;

  constructor(
    protected readonly feast: Feast,
    protected readonly tab: TabOf<Kind>,
  ) {
    super();
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 14, marginTop: -4 };
    this.manager = managerOf(feast);
    const { rule } = tab;
    if (rule) this.explain = () => this.onRuleBtnEvent(rule);
  }

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.FEAST_CHANGE] });
    for (const event of [EventType.SOCKET_RECONNECT_SUCCEED, EventType.RECHARGE_SUCCESS] as const)
      this.on.addEvent(event, () => this.visible && this.ask());
  }

  override refresh(): void {
    this.ask();
    this.draw();
  }

  protected fill<Shown>(part: Component, shown: Shown, make: (shown: Shown) => Child): void {
    fill(part, shown, make);
  }

  protected abstract ask(): void;
  protected abstract draw(): void;
}
