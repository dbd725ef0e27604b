import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { Node } from '../../engine/node';
import { BaseView } from './base-view';
import type { DialogName } from './dialog-name';
import { type DialogLayer, LayerManager } from './layer-manager';

/**
 * `dialog` fills the screen, `popup` is a question or a short list a little below the middle; both dim what lies behind
 * and keep touches from it. A `sheet` at the lower edge only does the latter. `plain` does neither: the main screen, or
 * what floats over it.
 */
export type DialogKind = 'dialog' | 'popup' | 'sheet' | 'plain';

/** A view that is opened and closed by its name. */
export class BaseDialog<Params = unknown> extends BaseView<Params> {
  /** Set by whoever opens it. */
  dlgName!: DialogName;
  level: DialogLayer = 'Center';
  kind: DialogKind = 'dialog';
  /** Of the dialogs with the same group only one is open. */
  muteGroup = '';
  /** A touch beside it closes it. */
  closesOutside = false;
  /** The phone's back key closes it, also where no button does. */
  closesByKey = false;
  /** Stays open when the player enters a dungeon. */
  staysOnMapChange = false;
  /** Stays open when the player sends his character somewhere from it: he sees him go there. */
  showsWay = false;

  constructor(node?: Node) {
    super(node);
    // Buttons get it as it is.
    this.onClickCloseBtn = this.onClickCloseBtn.bind(this);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
  }

  override onLoad(): void {
    if (this.kind !== 'popup') return;
    // Its middle stands where the thumb is.
    this.style = { top: '14%', alignItems: 'center', justifyContent: 'center' };
  }

  /** Runs after `refresh` on every opening. */
  show(): void {
    EventCenter.instance.emit(EventType.OPEN_DIALOG, this.dlgName);
  }

  /** The dialog closes and everything on it is still there: the place to stop timers and save what was set. */
  preClose(): void {}

  /** For close buttons. Dialogs that ask first override it. */
  onClickCloseBtn(): void {
    this.close();
  }

  /** Closes this very dialog: one of the same name that has opened since stays. */
  protected close(): void {
    LayerManager.instance?.close(this);
  }
}
