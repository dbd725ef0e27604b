import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import { GlobalConfig } from '../global-config';
import { MyComponent } from './my-component';

/** Tells the game when it is out of sight and when it is back. */
export class RunInBackground extends MyComponent {
  private readonly page: Document | undefined = globalThis.document;

  override onLoad(): void {
    GlobalConfig.isInBackground = this.page?.hidden ?? false;
    this.page?.addEventListener('visibilitychange', this.followPage);
  }

  override onDestroy(): void {
    this.page?.removeEventListener('visibilitychange', this.followPage);
  }

  /**
   * Hosts with notices of their own call this, on the way back with how the game was opened again. That is news, too, when
   * the page was faster.
   */
  change(isInBackground: boolean, launchOptions?: object): void {
    if (isInBackground === GlobalConfig.isInBackground && !launchOptions) return;
    GlobalConfig.isInBackground = isInBackground;
    if (isInBackground) EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, true);
    else EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, false, launchOptions ?? {});
  }

  private readonly followPage = (): void => this.change(this.page!.hidden);
}
