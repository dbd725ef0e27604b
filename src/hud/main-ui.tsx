import { FloatingBtnType } from '../core/constants/const';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GameUtils } from '../core/game-utils';
import { GlobalData } from '../core/record/global-data';
import { SafeAreaAdapterComp } from '../core/safe-area';
import { SetManager } from '../core/set-manager';
import type { Component } from '../engine/component';
import { hasUrgentTask } from '../engine/game';
import { make } from '../engine/make';
import { screen } from '../engine/screen';
import { BaseDialog } from '../ui/dialogs/base-dialog';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { type DialogLayer, LayerManager } from '../ui/dialogs/layer-manager';
import { Box, Column, fillParent } from '../ui/kit/box';
import { type Area, areas, questionArea } from '../ui/main-screen/areas';
import { EdgeButtons } from '../ui/main-screen/edge-buttons';
import { mainParts } from '../ui/main-screen/main-parts';
import { MainScene } from '../world/scene/main-scene';
import { dungeonPanel, dungeonPanels } from './dungeon-panels';

const lowerAreas: readonly string[] = ['notices', 'offer', 'skills', 'line'] satisfies Area[];

/** Areas whose parts set their own positions. */
const areasWithoutLayout: readonly string[] = ['run', 'passing', 'skills', 'bottom'] satisfies Area[];

/**
 * Widths of the strips at the edges of the screen where the main screen covers the world: plates above, buttons on both
 * sides, and controls below.
 */
const HUD_MARGINS = { top: 200, left: 90, right: 90, bottom: questionArea.bottom };

/** Maximum seconds for which the main screen waits for the map below it. */
const MAX_MAP_WAIT_SECONDS = 4;

const isMainScreenEnabled = (): boolean => SetManager.getRuntimeConfig('showMainUI') === 1;

/** Main screen, which lies over the world. It knows none of its parts: features register them. */
export class MainUI extends BaseDialog {
  static instance?: MainUI;
  override kind = 'plain' as const;
  override level: DialogLayer = 'Bottom';
  readonly buttons = make(EdgeButtons, { style: { flexGrow: 1 } });
  private readonly viewNode1 = make(Column, { name: 'viewNode1', style: fillParent });
  /**
   * Space of the quests in dungeons: the panel with the next boss stands there, and found items are listed below it.
   */
  private readonly dungeonPanelSpace = make(Box, { visible: false, style: { height: 180 } });
  private readonly hideNodes = (Object.keys(areas) as Area[]).map((area) =>
    make(Column, { name: area, style: areas[area] }),
  );
  private readonly parts: { holder: Component; inDungeons: boolean }[] = [];
  /** Areas whose parts are created as soon as the player sees the map. */
  private readonly pendingAreas = [...this.hideNodes];
  private waitSeconds = MAX_MAP_WAIT_SECONDS;

  private readonly room = make(SafeAreaAdapterComp, { margin: 0, style: fillParent, children: this.hideNodes });

  view = () => this.room;

  override onLoad(): void {
    super.onLoad();
    MainUI.instance = this;
    if (hasUrgentTask()) for (const node of this.pendingAreas) node.visible = false;
    else for (const node of this.pendingAreas.splice(0)) this.createFeatureParts(node);
    for (const event of [EventType.OPEN_DIALOG, EventType.CLOSE_DIALOG])
      this.on.addEvent(event, this.updateLowerAreas, this);
    this.on.addEvent(EventType.MAP_ENTER, this.updateView, this);
    this.on.addEvent(EventType.HIDE_UI1, () => {
      for (const node of this.hideNodes) node.visible = isMainScreenEnabled() && !this.pendingAreas.includes(node);
      this.updateView(GlobalData.playerData.curMapId);
    });
  }

  override start(): void {
    MainScene.instance?.setCoveredWidths(HUD_MARGINS);
    EventCenter.instance.emit(EventType.MAINUI_INIT_FINISH);
    addChatButton();
    this.updateView(GlobalData.playerData.curMapId);
  }

  override update(seconds: number): void {
    this.waitSeconds -= seconds;
    if (!this.pendingAreas.length || (hasUrgentTask() && this.waitSeconds > 0)) return;
    for (const area of this.pendingAreas.splice(0)) {
      this.createFeatureParts(area);
      area.visible = isMainScreenEnabled();
    }
    this.updateView(GlobalData.playerData.curMapId);
  }

  /** Keeps clear of round corners at the lower edge of the screen. */
  onResize(): void {
    this.room.style = { bottom: screen.safeArea.bottom };
  }

  override onDestroy(): void {
    super.onDestroy();
    this.isCovered = false;
    if (MainUI.instance === this) MainUI.instance = undefined;
  }

  /** A page is opening over the world, or hides it already. */
  isBehindPage = false;

  /** Whether a view lies over everything but the bottom bar. What it hides isn't rendered, but still updated. */
  set isCovered(isCovered: boolean) {
    const behind = this.hideNodes.filter(({ name }) => name !== 'bottom');
    for (const part of [MainScene.instance, ...behind]) if (part) part.node.renderable = !isCovered;
  }

  /** Adapts the main screen to a map. */
  updateView(mapId: string): void {
    if (!isMainScreenEnabled()) return;
    const isInstance = GameUtils.isInstanceMap(mapId);
    for (const { holder, inDungeons } of this.parts) holder.visible = inDungeons || !isInstance;
    this.dungeonPanelSpace.visible = isInstance;
    if (isInstance) {
      const panel = dungeonPanel(mapId);
      // Without its area the panel would send requests, but miss the answers.
      if (dialogs.get(panel) && !this.pendingAreas.length) this.showSubView(panel, this.viewNode1);
    } else {
      for (const panel of dungeonPanels) this.hideSubView(panel, true);
      SetManager.setSceneZoom(1);
    }
    this.updateLowerAreas();
  }

  private updateLowerAreas(): void {
    const alpha = LayerManager.instance?.hasSheet ? 0 : 1;
    for (const node of this.hideNodes) if (lowerAreas.includes(node.name)) node.node.alpha = alpha;
  }

  private createFeatureParts(area: Component): void {
    const own: Partial<Record<string, Component>> = {
      buttons: this.buttons,
      quests: this.dungeonPanelSpace,
      run: this.viewNode1,
    };
    area.children = own[area.name];
    const parts = mainParts.entries().filter(([, part]) => part.area === area.name);
    for (const [name, { create, inDungeons = false }] of parts.sort(([, a], [, b]) => a.order - b.order)) {
      const holder = wrapPart(name, area.name, create());
      holder.visible = inDungeons || !GameUtils.isInstanceMap();
      this.parts.push({ holder, inDungeons });
      area.children = holder;
    }
  }
}

/** Wraps a part in a box that the main screen can hide, as parts may show and hide themselves. */
const wrapPart = (name: string, area: string, part: Component): Box =>
  make(Box, {
    name: `${name}Node`,
    style: areasWithoutLayout.includes(area) ? fillParent : { flexDirection: 'column' },
    children: part,
  });

function addChatButton(): void {
  const { ChatDlg } = DialogName;
  const open = () => LayerManager.showDlgById(ChatDlg);
  if (dialogs.get(ChatDlg)) LayerManager.instance?.addFloatingBtn(FloatingBtnType.Chat, open, false, '', true, ChatDlg);
}
