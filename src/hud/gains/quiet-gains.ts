import { Component } from '../../engine/component';

/** On a screen that shows by itself what grows: while it is seen, no lines rise over it. */
export class QuietGains extends Component {
  static readonly seen = new Set<Component>();

  override onEnable(): void {
    QuietGains.seen.add(this);
  }

  override onDisable(): void {
    QuietGains.seen.delete(this);
  }
}
