import { Component } from '../../engine/component';

/**
 * Draws a view anew once a frame at most, however many events say that it is out of date, and only while it is seen:
 * `const redraw = drawnBy(this, () => this.draw())`, then `this.on.addEvent(EventType.X, redraw)`.
 */
class Redraw extends Component {
  draw = () => {};
  private isStale = false;

  readonly ask = (): void => {
    this.isStale = true;
  };

  override lateUpdate(): void {
    if (!this.isStale) return;
    this.isStale = false;
    this.draw();
  }
}

export function drawnBy(view: Component, draw: () => void): () => void {
  const redraw = view.node.addComponent(Redraw);
  redraw.draw = draw;
  return redraw.ask;
}
