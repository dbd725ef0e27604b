import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import { GlobalConfig } from '../global-config';
import { MyComponent } from './my-component';

/** Informs the game when the player leaves it, and when it becomes visible again. */
export class RunInBackground extends MyComponent {
  private readonly page: Document | undefined = globalThis.document;

  override onLoad(): void {
    GlobalConfig.isInBackground = this.page?.hidden ?? false;
    this.page?.addEventListener('visibilitychange', this.handleVisibility);
  }

  override onDestroy(): void {
    this.page?.removeEventListener('visibilitychange', this.handleVisibility);
  }

  /**
   * Called when the game is hidden or shown. Host apps with events of their own call this too, with `launchOptions`
   * that say how the game was opened again. These are passed on even if the page has reported the return before.
   */
  change(isInBackground: boolean, launchOptions?: object): void {
    if (isInBackground === GlobalConfig.isInBackground && !launchOptions) return;
    GlobalConfig.isInBackground = isInBackground;
    if (isInBackground) EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, true);
    else EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, false, launchOptions ?? {});
  }

  private readonly handleVisibility = (): void => this.change(this.page!.hidden);
}
