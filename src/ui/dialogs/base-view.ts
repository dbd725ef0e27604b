import { AudioManager } from '../../core/audio-manager';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { Component } from '../../engine/component';
import type { Image } from '../../engine/pictures/image';
import type { EditBox } from '../../engine/touch/edit-box';
import { turnPage } from '../kit/turn-page';
import { PopManager } from '../popups/pop-manager';
import { uiServices } from '../services';
import type { DialogName } from './dialog-name';
import { makeView } from './dialogs';
import { UiUtils } from './ui-utils';

declare module '../../core/events/event-center' {
  interface EventArgs {
    OPEN_DIALOG: [name: DialogName];
    CLOSE_DIALOG: [name: DialogName];
  }
}

/** View that is embedded in another one. */
interface SubViewInfo {
  readonly viewName: DialogName;
  readonly uiPane: BaseView;
  isopen: boolean;
  /** Only one view of a group is shown at a time. 0: no group. */
  readonly group: number;
}

/** Base class of everything that shows data: dialogs, their panels, and the parts of the main screen. */
export class BaseView<Params = unknown> extends MyComponent<Params> {
  private readonly subViews = new Map<DialogName, SubViewInfo>();
  /** X position at which the tab of the visible view was tapped, for `turnPage`. */
  private turnedAt = 0;

  /** Also destroys components that were created for the view but never added to it. */
  override onDestroy(): void {
    for (const part of Object.values(this)) if (part instanceof Component && !part.node.parentNode) part.destroy();
  }

  /**
   * Shows the parameters with which the view was opened. Called on every opening, also when the view is open already.
   */
  refresh(_params?: Params): void {}

  playClickSound(): void {
    AudioManager.getInstance().playClick();
  }

  /** Sets what a tap on a component does, replacing the previous callback. Ignores a missing component. */
  bindNodeClick(part: Component | null | undefined, onTap: () => void): void {
    if (part) UiUtils.onAddEvent(part, onTap);
  }

  /** Shows a text of the rules table. */
  onRuleBtnEvent(key: string): void {
    const rule = ConfigManager.getData(DataFileName.RuleData, key);
    if (rule) PopManager.showRule(rule.value, rule.name);
  }

  /**
   * Loads a picture from the CDN. If several are requested, the last one is shown, whichever arrives first. `ready`
   * runs once the picture is loaded: at once if it is cached.
   */
  loadRemoteImg(path: string, image: Image, ready?: (path: string) => void): void {
    image.onReady = ready && (() => ready(path));
    image.src = DownLoadManager.getRemoteUrl(path);
  }

  /** Replaces the text of an input with the result of the host app's word filter. */
  bindSensitiveCheck(box: EditBox): void {
    const end = uiServices.host().keyboardText?.((text) => {
      end?.();
      if (text && box.isValid) box.text = text;
    });
  }

  /**
   * Shows another view inside `parent` and hides the others of its group. Hidden views keep their state. An empty name
   * only hides the group.
   */
  showSubView(name: DialogName | '', parent: Component, group = 0, params?: unknown): BaseView | undefined {
    const others = [...this.subViews.values()].filter(
      (other) => group > 0 && other.group === group && other.viewName !== name && other.isopen,
    );
    for (const other of others) this.hide(other);
    const info = name ? (this.subViews.get(name) ?? this.makeSubView(name, group)) : undefined;
    if (!info) return undefined;
    const { uiPane } = info;
    if (uiPane.node.parentNode !== parent.node) parent.children = uiPane;
    info.isopen = true;
    uiPane.visible = true;
    if (others.length) this.turnedAt = turnPage(uiPane.node, this.turnedAt);
    uiPane.dataSource = params;
    uiPane.refresh(params);
    EventCenter.instance.emit(EventType.OPEN_DIALOG, info.viewName);
    return uiPane;
  }

  subViewIsOpen(name: DialogName): boolean {
    return this.subViews.get(name)?.isopen ?? false;
  }

  hideSubView(name: DialogName, destroy = false): void {
    const info = this.subViews.get(name);
    if (!info) return;
    this.hide(info);
    if (!destroy) return;
    this.subViews.delete(name);
    info.uiPane.destroy();
  }

  private makeSubView(name: DialogName, group: number): SubViewInfo | undefined {
    const uiPane = makeView(name);
    if (!uiPane) return undefined;
    const info = { viewName: name, uiPane, isopen: false, group };
    // The view fills `parent` unless it has a style of its own.
    if (!uiPane.node.flex) uiPane.style = { flexGrow: 1, flexDirection: 'column' };
    this.subViews.set(name, info);
    return info;
  }

  private hide(info: SubViewInfo): void {
    if (!info.isopen) return;
    info.isopen = false;
    info.uiPane.visible = false;
    EventCenter.instance.emit(EventType.CLOSE_DIALOG, info.viewName);
  }
}
