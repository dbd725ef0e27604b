import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { Main } from '../../core/start/main';
import { LanguageConst } from '../../core/texts/language-const';
import { leaveImage } from '../../engine/after-image';
import type { Component } from '../../engine/component';
import { touches } from '../../engine/game';
import { gameState } from '../../engine/game-state';
import type { Node } from '../../engine/node';
import { guard } from '../../engine/report';
import { appear, vanish } from '../kit/appear';
import { MsgBoard } from '../messages/msg-board';
import { MsgManager } from '../messages/msg-manager';
import type { BaseDialog } from './base-dialog';
import { DialogName } from './dialog-name';
import { makeView } from './dialogs';
import { Notices } from './notices';
import { Shade } from './shade';

/** From the lowest to the top-most. */
const layers = ['BottomLayer', 'CenterLayer', 'TopLayer', 'TipsLayer'] as const;
export type DialogLayer = 'Bottom' | 'Center' | 'Top' | 'Tips';

/** What can't be opened while the character plays by itself. */
const TGDisableDlg: readonly DialogName[] = [
  DialogName.FubenCreateRoomDlg,
  DialogName.FubenCreateRoom1Dlg,
  DialogName.FubenCreateRoom2Dlg,
  DialogName.TeamFubenCreateRoomDlg,
];

/** Room for the menu button that mini-game hosts lay over the game. */
const HOST_BUTTON = 20;

interface UIScene {
  readonly thingNode: Node;
  readonly mapEffectNode: Node;
  readonly effectNode: Node;
  readonly topNode: Node;
}

const isDialog = (view: Component): view is BaseDialog => 'preClose' in view;

/** Opens and closes every dialog of the game by its name. */
export class LayerManager extends Notices {
  static instance?: LayerManager;
  /** Dialogs that are there, from the start of their opening to the start of their closing. */
  private readonly present = new Map<DialogName, BaseDialog>();
  /** Those that have been shown. */
  private readonly opened = new Set<DialogName>();
  private readonly shade = new Shade();
  /** How far from its usual place a dialog opens. */
  readonly dlgPosMap = new Map<DialogName, { readonly x: number; readonly y: number }>();
  /** What else happens whenever a dialog has opened. */
  readonly dlgCallbacks = new Map<DialogName, (dialog: BaseDialog) => void>();
  /** What shows an arena fight, while there is one: its entities, effects and numbers stand there, not in the world. */
  UIScene: UIScene | null = null;

  /** For callers that take a plain function. */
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

  /** Opens it, or brings it to the front and refreshes it when it is open already. */
  showDlg(name: DialogName, params?: unknown): void {
    if (GlobalData.playerData.isHosted && TGDisableDlg.includes(name)) {
      MsgManager.showText(LanguageConst.tuoguanhanguping);
      return;
    }
    const isNew = !this.present.has(name);
    const dialog = this.present.get(name) ?? this.makeDialog(name);
    if (!dialog) return;
    if (!isNew) {
      dialog.node.siblingIndex = Number.MAX_SAFE_INTEGER;
      // It may ask something else now.
      touches.mistrust(dialog.node);
    }
    dialog.visible = true;
    guard(`${name}.refresh`, () => dialog.refresh(params));
    // It may have closed itself, having nothing to show.
    if (this.present.get(name) !== dialog) return;
    this.opened.add(name);
    this.removeNotices(({ dlgName }) => dlgName === name);
    dialog.node.scale.set(1);
    if (isNew && dialog.kind !== 'plain') appear(dialog.node, dialog.kind);
    this.shadeTop();
    dialog.show();
    this.dlgCallbacks.get(name)?.(dialog);
  }

  closeDlg(name: DialogName): void {
    const dialog = this.present.get(name);
    if (dialog) this.close(dialog);
  }

  /** For dialogs that close themselves: one that has opened in their place stays. */
  close(dialog: BaseDialog): void {
    const { dlgName: name, node, kind } = dialog;
    if (this.present.get(name) !== dialog) return;
    this.present.delete(name);
    const wasShown = this.opened.delete(name);
    const image = wasShown && kind !== 'plain' ? leaveImage(node) : undefined;
    if (image && kind !== 'plain') vanish(image, kind, () => image.destroy());
    guard(`${name}.preClose`, () => dialog.preClose());
    dialog.destroy();
    this.shadeTop();
    EventCenter.instance.emit(EventType.CLOSE_DIALOG, name);
  }

  isOpened(name: DialogName): boolean {
    return this.opened.has(name);
  }

  showOrHideDlg(name: DialogName, params?: unknown): void {
    MyLog.log('打开的面板', name);
    if (this.present.has(name)) this.closeDlg(name);
    else this.showDlg(name, params);
  }

  closeDlgByMute(muteGroup: string, except: DialogName): void {
    this.closeWhere((dialog) => dialog.dlgName !== except && dialog.muteGroup === muteGroup);
  }

  /** The player goes elsewhere: no window lies over what he wants to see, but a map on which he sees himself go. */
  fold(): void {
    this.closeWhere(({ kind, showsWay }) => kind !== 'plain' && !showsWay);
  }

  /** Leads to a dialog: what would cover it closes. */
  leadTo(name: DialogName, params?: unknown): void {
    this.showDlg(name, params);
    if (this.isOpened(name))
      this.closeWhere(({ dlgName, level, kind }) => dlgName !== name && level === 'Top' && kind !== 'plain');
  }

  /** The one that a back key closes. */
  get topDialog(): BaseDialog | undefined {
    return this.dimming.at(-1);
  }

  /** All but the plain ones, from the lowest to the top-most. */
  private get dimming(): BaseDialog[] {
    const shown = [...this.present.values()].filter(({ kind }) => kind !== 'plain');
    const heights = new Map(shown.map((dialog) => [dialog, this.heightOf(dialog)]));
    return shown.sort((a, b) => heights.get(a)! - heights.get(b)!);
  }

  /** Names of the open dialogs, from the lowest to the top-most. */
  get openDialogs(): DialogName[] {
    const shown = [...this.opened].map((name) => this.present.get(name)!);
    return shown.sort((a, b) => this.heightOf(a) - this.heightOf(b)).map(({ dlgName }) => dlgName);
  }

  /** Whether one lies at the lower edge: what else stands there would look out from behind it. */
  get hasSheet(): boolean {
    return [...this.present.values()].some(({ kind }) => kind === 'sheet');
  }

  private layer(level: DialogLayer): Component {
    return Main.instance!.layers[`${level}Layer`];
  }

  private heightOf({ level, node }: BaseDialog): number {
    return layers.indexOf(`${level}Layer`) * 10_000 + node.siblingIndex;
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
    this.present.set(name, view);
    if (view.muteGroup) this.closeDlgByMute(view.muteGroup, name);
    const place = this.dlgPosMap.get(name);
    if (place) view.style = { marginLeft: place.x, marginRight: -place.x, marginTop: place.y, marginBottom: -place.y };
    else if (services.platform.isMiniGame && view.kind === 'dialog') view.style = { top: HOST_BUTTON };
    this.layer(view.level).children = view;
    return view;
  }

  private shadeTop(): void {
    const { topDialog } = this;
    this.shade.layBelow(this.dimming);
    if (MsgBoard.instance) MsgBoard.instance.isOverDialog = !!topDialog && topDialog.kind !== 'sheet';
  }

  private onMapEnter(): void {
    if (!GameUtils.isInstanceMap()) return;
    this.closeWhere(({ level, staysOnMapChange }) => level === 'Center' && !staysOnMapChange);
  }

  /** Those that are open now: what opens because another one closes stays. */
  private closeWhere(test: (dialog: BaseDialog) => boolean): void {
    for (const { dlgName } of [...this.present.values()].filter(test)) this.closeDlg(dlgName);
  }
}

gameState.set('dialogs', () => LayerManager.instance?.openDialogs ?? []);
