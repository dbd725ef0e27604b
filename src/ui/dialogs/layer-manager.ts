import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { Main } from '../../core/start/main';
import { LanguageConst } from '../../core/texts/language-const';
import type { Component } from '../../engine/component';
import { touches } from '../../engine/game';
import { gameState } from '../../engine/game-state';
import type { Node } from '../../engine/node';
import { guard } from '../../engine/report';
import { addSnapshot } from '../../engine/snapshot';
import { appear, vanish } from '../kit/appear';
import { MsgBoard } from '../messages/msg-board';
import { MsgManager } from '../messages/msg-manager';
import type { BaseDialog } from './base-dialog';
import { DialogName } from './dialog-name';
import { makeView } from './dialogs';
import { Notices } from './notices';
import { Shade } from './shade';

/** Layers of dialogs, from bottom to top. */
const layerNames = ['BottomLayer', 'CenterLayer', 'TopLayer', 'TipsLayer'] as const;
export type DialogLayer = 'Bottom' | 'Center' | 'Top' | 'Tips';

/** Dialogs that can't be opened while the character is AFK. */
const TGDisableDlg: readonly DialogName[] = [
  DialogName.FubenCreateRoomDlg,
  DialogName.FubenCreateRoom1Dlg,
  DialogName.FubenCreateRoom2Dlg,
  DialogName.TeamFubenCreateRoomDlg,
];

/** Height left free at the top for the menu button that the host apps of mini-games lay over the game. */
const HOST_BUTTON_HEIGHT = 20;

interface UIScene {
  readonly thingNode: Node;
  readonly mapEffectNode: Node;
  readonly effectNode: Node;
  readonly topNode: Node;
}

const isDialog = (view: Component): view is BaseDialog => 'preClose' in view;

/** Opens and closes all dialogs of the game by name. */
export class LayerManager extends Notices {
  static instance?: LayerManager;
  /** Dialogs that exist, from the start of their opening to the start of their closing. */
  private readonly dialogsByName = new Map<DialogName, BaseDialog>();
  /** Names of the dialogs that have finished opening. */
  private readonly openedNames = new Set<DialogName>();
  private readonly shade = new Shade();
  /** Offset of each dialog from its default position, for dialogs that open elsewhere. */
  readonly dlgPosMap = new Map<DialogName, { readonly x: number; readonly y: number }>();
  /** Callbacks that run each time a dialog has opened. */
  readonly dlgCallbacks = new Map<DialogName, (dialog: BaseDialog) => void>();
  /**
   * Scene of the arena fight on the screen, or `null`. Its entities, effects and damage numbers are added there, not to
   * the world.
   */
  UIScene: UIScene | null = null;

  /** Same as `showDlg`, for callers that need a plain function. */
  static showDlgById(name: DialogName, params?: unknown): void {
    LayerManager.instance?.showDlg(name, params);
  }

  get BottomLayer(): Component {
    return this.layer('Bottom');
  }

  get CenterLayer(): Component {
    return this.layer('Center');
  }

  get TopLayer(): Component {
    return this.layer('Top');
  }

  get TipsLayer(): Component {
    return this.layer('Tips');
  }

  override onLoad(): void {
    LayerManager.instance = this;
    this.on.addEvent(EventType.MAP_ENTER, this.onMapEnter, this);
  }

  override onDestroy(): void {
    LayerManager.instance = undefined;
    this.shade.destroy();
  }

  /** Opens a dialog. If it is open already, it comes to the front and is refreshed. */
  showDlg(name: DialogName, params?: unknown): void {
    if (GlobalData.playerData.isAfk && TGDisableDlg.includes(name)) {
      MsgManager.showText(LanguageConst.tuoguanhanguping);
      return;
    }
    const isNew = !this.dialogsByName.has(name);
    const dialog = this.dialogsByName.get(name) ?? this.makeDialog(name);
    if (!dialog) return;
    if (!isNew) {
      dialog.node.siblingIndex = Number.MAX_SAFE_INTEGER;
      // The dialog may ask something else now: ignores taps that were aimed at its old content.
      touches.ignoreTapsOn(dialog.node);
    }
    dialog.visible = true;
    guard(`${name}.refresh`, () => dialog.refresh(params));
    // Stops if the dialog has closed itself because it had nothing to show.
    if (this.dialogsByName.get(name) !== dialog) return;
    this.openedNames.add(name);
    this.removeNotices(({ dlgName }) => dlgName === name);
    dialog.node.scale.set(1);
    if (isNew && dialog.kind !== 'plain') appear(dialog.node, dialog.kind);
    this.updateShade();
    dialog.show();
    this.dlgCallbacks.get(name)?.(dialog);
  }

  closeDlg(name: DialogName): void {
    const dialog = this.dialogsByName.get(name);
    if (dialog) this.close(dialog);
  }

  /** Closes only this object: a newer dialog of the same name stays open. */
  close(dialog: BaseDialog): void {
    const { dlgName: name, node, kind } = dialog;
    if (this.dialogsByName.get(name) !== dialog) return;
    this.dialogsByName.delete(name);
    const wasShown = this.openedNames.delete(name);
    const image = wasShown && kind !== 'plain' ? addSnapshot(node) : undefined;
    if (image && kind !== 'plain') vanish(image, kind, () => image.destroy());
    guard(`${name}.preClose`, () => dialog.preClose());
    dialog.destroy();
    this.updateShade();
    EventCenter.instance.emit(EventType.CLOSE_DIALOG, name);
  }

  isOpened(name: DialogName): boolean {
    return this.openedNames.has(name);
  }

  showOrHideDlg(name: DialogName, params?: unknown): void {
    MyLog.log('打开的面板', name);
    if (this.dialogsByName.has(name)) this.closeDlg(name);
    else this.showDlg(name, params);
  }

  closeDlgByMute(muteGroup: string, except: DialogName): void {
    this.closeDialogsWhere((dialog) => dialog.dlgName !== except && dialog.muteGroup === muteGroup);
  }

  /**
   * Closes the dialogs when the character sets out, so that the player sees the world. Maps that show the way stay
   * open.
   */
  closeForTravel(): void {
    this.closeDialogsWhere(({ kind, staysOnTravel: showsWay }) => kind !== 'plain' && !showsWay);
  }

  /** Opens a dialog and closes those that would cover it. */
  showDlgUncovered(name: DialogName, params?: unknown): void {
    this.showDlg(name, params);
    if (this.isOpened(name))
      this.closeDialogsWhere(({ dlgName, level, kind }) => dlgName !== name && level === 'Top' && kind !== 'plain');
  }

  /** The dialog that the back key closes. */
  get topDialog(): BaseDialog | undefined {
    return this.nonPlainDialogs.at(-1);
  }

  /** All open dialogs that aren't `plain`, from bottom to top. */
  private get nonPlainDialogs(): BaseDialog[] {
    const shown = [...this.dialogsByName.values()].filter(({ kind }) => kind !== 'plain');
    const heights = new Map(shown.map((dialog) => [dialog, this.zOrderOf(dialog)]));
    return shown.sort((a, b) => heights.get(a)! - heights.get(b)!);
  }

  /** Names of the open dialogs, from bottom to top. */
  get openDialogNames(): DialogName[] {
    const shown = [...this.openedNames].map((name) => this.dialogsByName.get(name)!);
    return shown.sort((a, b) => this.zOrderOf(a) - this.zOrderOf(b)).map(({ dlgName }) => dlgName);
  }

  /** Whether a `sheet` is open. Everything else at the lower edge of the screen has to hide meanwhile. */
  get hasSheet(): boolean {
    return [...this.dialogsByName.values()].some(({ kind }) => kind === 'sheet');
  }

  private layer(level: DialogLayer): Component {
    return Main.instance!.layers[`${level}Layer`];
  }

  private zOrderOf({ level, node }: BaseDialog): number {
    return layerNames.indexOf(`${level}Layer`) * 10_000 + node.siblingIndex;
  }

  private makeDialog(name: DialogName): BaseDialog | undefined {
    const view = makeView(name);
    if (!view) return undefined;
    if (!isDialog(view)) {
      MyLog.error('没有挂dialog', name);
      view.destroy();
      return undefined;
    }
    view.name = view.dlgName = name;
    this.dialogsByName.set(name, view);
    if (view.muteGroup) this.closeDlgByMute(view.muteGroup, name);
    const place = this.dlgPosMap.get(name);
    if (place) view.style = { marginLeft: place.x, marginRight: -place.x, marginTop: place.y, marginBottom: -place.y };
    else if (services.platform.isMiniGame && view.kind === 'dialog') view.style = { top: HOST_BUTTON_HEIGHT };
    this.layer(view.level).children = view;
    return view;
  }

  private updateShade(): void {
    const { topDialog } = this;
    this.shade.placeBelow(this.nonPlainDialogs);
    if (MsgBoard.instance) MsgBoard.instance.isOverDialog = !!topDialog && topDialog.kind !== 'sheet';
  }

  private onMapEnter(): void {
    if (!GameUtils.isInstanceMap()) return;
    this.closeDialogsWhere(({ level, staysOnMapChange }) => level === 'Center' && !staysOnMapChange);
  }

  /** Closes matching dialogs that are open now. One that opens because another closes stays open. */
  private closeDialogsWhere(test: (dialog: BaseDialog) => boolean): void {
    for (const { dlgName } of [...this.dialogsByName.values()].filter(test)) this.closeDlg(dlgName);
  }
}

gameState.set('dialogs', () => LayerManager.instance?.openDialogNames ?? []);
