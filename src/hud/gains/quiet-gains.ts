import { Component } from '../../engine/component';

/**
 * Marks a screen that shows by itself which attributes grow: while the screen is visible, no messages about them appear
 * over it.
 */
export class QuietGains extends Component {
  static readonly visibleScreens = new Set<Component>();

  override onEnable(): void {
    QuietGains.visibleScreens.add(this);
  }

  override onDisable(): void {
    QuietGains.visibleScreens.delete(this);
  }
}
