import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { Node } from '../../engine/node';
import { BaseView } from './base-view';
import type { DialogName } from './dialog-name';
import { type DialogLayer, LayerManager } from './layer-manager';

/**
 * `dialog` fills the screen; `popup` is a question or a short list a little below the middle. Both dim what lies behind
 * them and block touches there. A `sheet` at the lower edge only blocks touches. `plain` does neither: the main screen,
 * or what floats over it.
 */
export type DialogKind = 'dialog' | 'popup' | 'sheet' | 'plain';

/** Base class of dialogs: views that `LayerManager` opens and closes by name. */
export class BaseDialog<Params = unknown> extends BaseView<Params> {
  /** Name under which the dialog was opened. Set by `LayerManager`. */
  dlgName!: DialogName;
  level: DialogLayer = 'Center';
  kind: DialogKind = 'dialog';
  /** Only one dialog of a group can be open. Empty: no group. */
  muteGroup = '';
  /** A tap outside the dialog closes it. */
  closesOutside = false;
  /** The phone's back key closes the dialog, even if it has no close button. */
  closesByKey = false;
  /** The dialog stays open when the player enters a dungeon. */
  staysOnMapChange = false;
  /** The dialog stays open when the player sends the character somewhere from it, such as a map that shows the way. */
  staysOnTravel = false;

  constructor(node?: Node) {
    super(node);
    // Bound here, as buttons get the method as a plain function.
    this.onClickCloseBtn = this.onClickCloseBtn.bind(this);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
  }

  override onLoad(): void {
    if (this.kind !== 'popup') return;
    // Moves the middle of the popup down to where the thumb is.
    this.style = { top: '14%', alignItems: 'center', justifyContent: 'center' };
  }

  /** Called after `refresh` each time the dialog opens. */
  show(): void {
    EventCenter.instance.emit(EventType.OPEN_DIALOG, this.dlgName);
  }

  /** Called before the dialog closes, while its children still exist: stop timers and save settings here. */
  preClose(): void {}

  /** Called by close buttons. Dialogs that ask for confirmation override it. */
  onClickCloseBtn(): void {
    this.close();
  }

  /** Closes only this object: a newer dialog of the same name stays open. */
  protected close(): void {
    LayerManager.instance?.close(this);
  }
}
