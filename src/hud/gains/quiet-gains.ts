import { Component } from '../../engine/component';

/**
 * Marks a screen that shows by itself which attributes grow: while the screen is visible, no messages about them appear
 * over it.
 */
export class QuietGains extends Component {
  static readonly seen = new Set<Component>();

  override onEnable(): void {
    QuietGains.seen.add(this);
  }

  override onDisable(): void {
    QuietGains.seen.delete(this);
  }
}
