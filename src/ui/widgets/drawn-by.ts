import { EventType } from '../../core/events/event-type';
import { type Causes, isCause } from '../../core/record/causes';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';

export class Redraw extends MyComponent {
  draw = () => {};
  causes: Causes = {};
  private isStale = false;

  readonly ask = (): void => {
    this.isStale = true;
  };

  follow(causes: Causes): void {
    this.causes = causes;
    for (const key of causes.on ?? []) this.on.addEvent(key, this.ask);
    if (!causes.attributes && !causes.money) return;
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (isCause(causes, changes)) this.ask();
    });
    // Then there is another record.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, this.ask);
  }

  override lateUpdate(): void {
    if (!this.isStale) return;
    this.isStale = false;
    this.draw();
  }
}

/**
 * Draws a view anew when what it shows may have changed, once a frame at most and only while it is seen:
 * `drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE, MsgId.S2C_4], attributes: [NET_ATT.net_lv] })`.
 * The function that comes back asks for it, where a cause can't be told that way.
 */
export function drawnBy(view: Component, draw: () => void, causes: Causes = {}): () => void {
  const redraw = view.node.addComponent(Redraw);
  redraw.draw = draw;
  redraw.follow(causes);
  return redraw.ask;
}
