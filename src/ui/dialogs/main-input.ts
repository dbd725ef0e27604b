import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { touches } from '../../engine/game';
import type { Node } from '../../engine/node';
import { KEY } from '../../engine/touch/touch';
import { uiServices } from '../services';
import { DialogName } from './dialog-name';
import { LayerManager } from './layer-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Where on the stage a finger came down, whatever it touched. */
    MOUSE_DOWN_GLOBAL: [place: Point];
  }
}

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Of the main screen: the world, without a page over it. */
const HOME = 2;

/** From then on another page may lie ahead, or a new step counts as made by a touch. */
const STALE = ['pageshow', 'pointerdown'] as const;

/** What the player does to the game as a whole: touches anywhere, Escape, and the phone's back key. */
export class MainInput extends MyComponent {
  private readonly page: Window | undefined = globalThis.window;
  /** The player has come back from the step that `keepPage` has made, and may be on his way to it again. */
  private step?: 'ahead' | 'coming';

  override onLoad(): void {
    touches.on('press', this.onPress, this);
    this.page?.addEventListener('keydown', this.onKey);
    this.page?.addEventListener('popstate', this.onBack);
    for (const event of STALE) this.page?.addEventListener(event, this.forgetStep);
    this.on.addEvent(EventType.OPEN_DIALOG, this.keepPage, this);
  }

  override onDestroy(): void {
    touches.off('press', this.onPress, this);
    this.page?.removeEventListener('keydown', this.onKey);
    this.page?.removeEventListener('popstate', this.onBack);
    for (const event of STALE) this.page?.removeEventListener(event, this.forgetStep);
  }

  /**
   * Closes what tells of a thing, else taps the close button of the top-most dialog. Most that have none stay. Without a
   * dialog it closes the page of the main screen.
   */
  goBack(): void {
    const { instance } = LayerManager;
    if (instance?.isOpened(DialogName.TipsDlg)) {
      instance.closeDlg(DialogName.TipsDlg);
      return;
    }
    const dialog = instance?.topDialog;
    const button = dialog?.node.find('btnClose');
    if (button?.isShown) tap(button);
    else if (dialog?.closesOutside || dialog?.closesByKey) dialog.onClickCloseBtn();
    else if (!dialog && uiServices.isPageOpen()) EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: HOME });
  }

  private readonly forgetStep = (): void => {
    this.step = undefined;
  };

  private onPress(place: Point): void {
    EventCenter.instance.emit(EventType.MOUSE_DOWN_GLOBAL, place);
  }

  private readonly onKey = ({ key, repeat }: KeyboardEvent): void => {
    if (key === 'Escape' && !repeat) this.goBack();
  };

  private readonly onBack = ({ state }: PopStateEvent): void => {
    this.step = state ? undefined : 'ahead';
    if (state) return;
    this.goBack();
    this.keepPage();
  };

  /**
   * Browsers leave the page with the back key, unless there is a step within it to go back. They skip a step that was made
   * without a touch since the last one back, so the same one is used again.
   */
  private keepPage(): void {
    const { history } = this.page ?? {};
    const { instance } = LayerManager;
    const canGoBack = !!instance?.topDialog || instance?.isOpened(DialogName.TipsDlg) || uiServices.isPageOpen();
    // Two dialogs that open at once would lead one page too far.
    if (!canGoBack || history?.state || this.step === 'coming') return;
    if (this.step === 'ahead') {
      this.step = 'coming';
      history?.forward();
    } else history?.pushState('dialog', '');
  }
}

function tap(node: Node): void {
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  touches.start(KEY, x, y);
  touches.end(KEY, x, y);
}
