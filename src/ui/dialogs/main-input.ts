import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { touches } from '../../engine/game';
import type { Node } from '../../engine/node';
import { KEY_TOUCH_ID } from '../../engine/touch/touch';
import { uiServices } from '../services';
import { DialogName } from './dialog-name';
import { LayerManager } from './layer-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Position on the stage at which a finger came down, whatever it touched. */
    MOUSE_DOWN_GLOBAL: [place: Point];
  }
}

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Index of the main screen's page that shows the world. */
const WORLD_PAGE_INDEX = 2;

/**
 * After these events `historyStep` is out of date: the browser may have another page ahead, or a new history entry
 * counts as made by a touch.
 */
const HISTORY_CHANGE_EVENTS = ['pageshow', 'pointerdown'] as const;

/** Input that concerns the whole game: touches anywhere, Escape, and the phone's back key. */
export class MainInput extends MyComponent {
  private readonly page: Window | undefined = globalThis.window;
  /**
   * `ahead`: the player has gone back from the history entry that `addHistoryEntry` made, so it can be used again.
   * `coming`: the browser is returning to that entry.
   */
  private historyStep?: 'ahead' | 'coming';

  override onLoad(): void {
    touches.on('press', this.onPress, this);
    this.page?.addEventListener('keydown', this.onKey);
    this.page?.addEventListener('popstate', this.onBack);
    for (const event of HISTORY_CHANGE_EVENTS) this.page?.addEventListener(event, this.forgetHistoryStep);
    this.on.addEvent(EventType.OPEN_DIALOG, this.addHistoryEntry, this);
  }

  override onDestroy(): void {
    touches.off('press', this.onPress, this);
    this.page?.removeEventListener('keydown', this.onKey);
    this.page?.removeEventListener('popstate', this.onBack);
    for (const event of HISTORY_CHANGE_EVENTS) this.page?.removeEventListener(event, this.forgetHistoryStep);
  }

  /**
   * Closes the open tip, or else taps the close button of the top-most dialog. Most dialogs without such a button stay
   * open. If no dialog is open, the main screen returns to the world.
   */
  goBack(): void {
    const { instance } = LayerManager;
    if (instance?.isOpened(DialogName.TipsDlg)) {
      instance.closeDlg(DialogName.TipsDlg);
      return;
    }
    const dialog = instance?.topDialog;
    const button = dialog?.node.find('btnClose');
    if (button?.isShown) tapNode(button);
    else if (dialog?.closesOutside || dialog?.closesByKey) dialog.onClickCloseBtn();
    else if (!dialog && uiServices.isPageOpen())
      EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: WORLD_PAGE_INDEX });
  }

  private readonly forgetHistoryStep = (): void => {
    this.historyStep = undefined;
  };

  private onPress(place: Point): void {
    EventCenter.instance.emit(EventType.MOUSE_DOWN_GLOBAL, place);
  }

  private readonly onKey = ({ key, repeat }: KeyboardEvent): void => {
    if (key === 'Escape' && !repeat) this.goBack();
  };

  private readonly onBack = ({ state }: PopStateEvent): void => {
    this.historyStep = state ? undefined : 'ahead';
    if (state) return;
    this.goBack();
    this.addHistoryEntry();
  };

  /**
   * Adds a history entry, so that the back key doesn't leave the page. Browsers skip an entry that was added without a
   * touch since the last step back, so the same entry is used again.
   */
  private addHistoryEntry(): void {
    const { history } = this.page ?? {};
    const { instance } = LayerManager;
    const canGoBack = !!instance?.topDialog || instance?.isOpened(DialogName.TipsDlg) || uiServices.isPageOpen();
    // Stops if a step forward is under way already: two dialogs may open at the same time.
    if (!canGoBack || history?.state || this.historyStep === 'coming') return;
    if (this.historyStep === 'ahead') {
      this.historyStep = 'coming';
      history?.forward();
    } else history?.pushState('dialog', '');
  }
}

function tapNode(node: Node): void {
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  touches.start(KEY_TOUCH_ID, x, y);
  touches.end(KEY_TOUCH_ID, x, y);
}
