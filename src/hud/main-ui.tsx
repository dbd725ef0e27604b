import { FloatingBtnType } from '../core/constants/const';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GameUtils } from '../core/game-utils';
import { GlobalData } from '../core/record/global-data';
import { SafeAreaAdapterComp } from '../core/safe-area';
import { SetManager } from '../core/set-manager';
import type { Component } from '../engine/component';
import { isHurried } from '../engine/game';
import { make } from '../engine/make';
import { screen } from '../engine/screen';
import { BaseDialog } from '../ui/dialogs/base-dialog';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { type DialogLayer, LayerManager } from '../ui/dialogs/layer-manager';
import { Box, Column, whole } from '../ui/kit/box';
import { type Area, areas, questionArea } from '../ui/main-screen/areas';
import { EdgeButtons } from '../ui/main-screen/edge-buttons';
import { mainParts } from '../ui/main-screen/main-parts';
import { MainScene } from '../world/scene/main-scene';
import { dungeonPanel, dungeonPanels } from './dungeon-panels';

const lowerAreas: readonly string[] = ['notices', 'offer', 'skills', 'line'] satisfies Area[];

/** Their parts say themselves where they stand. */
const wholeAreas: readonly string[] = ['run', 'passing', 'skills', 'bottom'] satisfies Area[];

/** Of the world: by the plates above, the buttons on both sides, and all that lies under the thumbs. */
const COVERED = { top: 200, left: 90, right: 90, bottom: questionArea.bottom };

/** Seconds that the main screen waits for the ground below it. */
const PATIENCE = 4;

const isShown = (): boolean => SetManager.getRuntimeConfig('showMainUI') === 1;

/** What lies over the world while the player is in it. It knows none of its pieces: features hang them up. */
export class MainUI extends BaseDialog {
  static instance?: MainUI;
  override kind = 'plain' as const;
  override level: DialogLayer = 'Bottom';
  readonly buttons = make(EdgeButtons, { style: { flexGrow: 1 } });
  private readonly viewNode1 = make(Column, { name: 'viewNode1', style: whole });
  /** In dungeons the way to the next boss, or the fight with him, stands where the quests do: finds come below it. */
  private readonly seat = make(Box, { visible: false, style: { height: 180 } });
  private readonly hideNodes = (Object.keys(areas) as Area[]).map((area) =>
    make(Column, { name: area, style: areas[area] }),
  );
  private readonly parts: { holder: Component; inDungeons: boolean }[] = [];
  /** Those that are made when the player sees the ground on which he stands. */
  private readonly due = [...this.hideNodes];
  private patience = PATIENCE;

  private readonly room = make(SafeAreaAdapterComp, { margin: 0, style: whole, children: this.hideNodes });

  view = () => this.room;

  override onLoad(): void {
    super.onLoad();
    MainUI.instance = this;
    if (isHurried()) for (const node of this.due) node.visible = false;
    else for (const node of this.due.splice(0)) this.furnish(node);
    for (const event of [EventType.OPEN_DIALOG, EventType.CLOSE_DIALOG]) this.on.addEvent(event, this.makeRoom, this);
    this.on.addEvent(EventType.MAP_ENTER, this.updateView, this);
    this.on.addEvent(EventType.HIDE_UI1, () => {
      for (const node of this.hideNodes) node.visible = isShown() && !this.due.includes(node);
      this.updateView(GlobalData.playerData.curMapId);
    });
  }

  override start(): void {
    MainScene.instance?.cover(COVERED);
    EventCenter.instance.emit(EventType.MAINUI_INIT_FINISH);
    addChatButton();
    this.updateView(GlobalData.playerData.curMapId);
  }

  override update(seconds: number): void {
    this.patience -= seconds;
    if (!this.due.length || (isHurried() && this.patience > 0)) return;
    for (const area of this.due.splice(0)) {
      this.furnish(area);
      area.visible = isShown();
    }
    this.updateView(GlobalData.playerData.curMapId);
  }

  /** Round corners are free of it. */
  onResize(): void {
    this.room.style = { bottom: screen.safeArea.bottom };
  }

  override onDestroy(): void {
    super.onDestroy();
    this.isCovered = false;
    if (MainUI.instance === this) MainUI.instance = undefined;
  }

  /** One rises, or hides the world already. */
  isBehindPage = false;

  /** A view lies over all but the bar: what can't be seen isn't drawn, and goes on. */
  set isCovered(isCovered: boolean) {
    const behind = this.hideNodes.filter(({ name }) => name !== 'bottom');
    for (const part of [MainScene.instance, ...behind]) if (part) part.node.renderable = !isCovered;
  }

  /** Puts the screen into the layout for that map. */
  updateView(mapId: string): void {
    if (!isShown()) return;
    const isInstance = GameUtils.isInstanceMap(mapId);
    for (const { holder, inDungeons } of this.parts) holder.visible = inDungeons || !isInstance;
    this.seat.visible = isInstance;
    if (isInstance) {
      const panel = dungeonPanel(mapId);
      // Before there is a place for it, it would ask and not hear the answers.
      if (dialogs.get(panel) && !this.due.length) this.showSubView(panel, this.viewNode1);
    } else {
      for (const panel of dungeonPanels) this.hideSubView(panel, true);
      SetManager.setSceneZoom(1);
    }
    this.makeRoom();
  }

  private makeRoom(): void {
    const alpha = LayerManager.instance?.hasSheet ? 0 : 1;
    for (const node of this.hideNodes) if (lowerAreas.includes(node.name)) node.node.alpha = alpha;
  }

  private furnish(area: Component): void {
    const own: Partial<Record<string, Component>> = {
      buttons: this.buttons,
      quests: this.seat,
      run: this.viewNode1,
    };
    area.children = own[area.name];
    const parts = mainParts.entries().filter(([, part]) => part.area === area.name);
    for (const [name, { create, inDungeons = false }] of parts.sort(([, a], [, b]) => a.order - b.order)) {
      const holder = hold(name, area.name, create());
      holder.visible = inDungeons || !GameUtils.isInstanceMap();
      this.parts.push({ holder, inDungeons });
      area.children = holder;
    }
  }
}

/** Pieces may hide themselves; the main screen hides what holds them. */
const hold = (name: string, area: string, part: Component): Box =>
  make(Box, {
    name: `${name}Node`,
    style: wholeAreas.includes(area) ? whole : { flexDirection: 'column' },
    children: part,
  });

function addChatButton(): void {
  const { ChatDlg } = DialogName;
  const open = () => LayerManager.showDlgById(ChatDlg);
  if (dialogs.get(ChatDlg)) LayerManager.instance?.addFloatingBtn(FloatingBtnType.Chat, open, false, '', true, ChatDlg);
}
