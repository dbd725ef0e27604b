import { EventType } from '../../core/events/event-type';
import { isTriggeredBy, type UpdateTriggers } from '../../core/record/update-triggers';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';

/** Redraws its view when the data of the view may have changed. Added by `drawnBy`. */
export class Redraw extends MyComponent {
  draw = () => {};
  causes: UpdateTriggers = {};
  private isStale = false;

  readonly requestRedraw = (): void => {
    this.isStale = true;
  };

  listenTo(causes: UpdateTriggers): void {
    this.causes = causes;
    for (const key of causes.on ?? []) this.on.addEvent(key, this.requestRedraw);
    if (!causes.attributes && !causes.money) return;
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (isTriggeredBy(causes, changes)) this.requestRedraw();
    });
    // After a reconnect, all data may be different.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, this.requestRedraw);
  }

  override lateUpdate(): void {
    if (!this.isStale) return;
    this.isStale = false;
    this.draw();
  }
}

/**
 * Redraws a view when its data may have changed, at most once a frame and only while the view is visible:
 * `drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE, MsgId.S2C_4], attributes: [NET_ATT.net_lv] })`.
 * Returns a function that requests a redraw, for changes that can't be declared like this.
 */
export function drawnBy(view: Component, draw: () => void, causes: UpdateTriggers = {}): () => void {
  const redraw = view.node.addComponent(Redraw);
  redraw.draw = draw;
  redraw.listenTo(causes);
  return redraw.requestRedraw;
}
