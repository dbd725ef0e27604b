import { AUTO_STATE } from '../../core/constants/const';
import { type EventArgs, EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { services } from '../../core/services';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { addSnapshot } from '../../engine/snapshot';
import { BaseView } from '../../ui/dialogs/base-view';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear, vanish } from '../../ui/kit/appear';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { MsgManager } from '../../ui/messages/msg-manager';
import { FloatingNode } from '../floating/floating-node';
import { MainUI } from '../main-ui';
import { isTownLit } from '../town/events';
import { SysOpenManager } from '../unlocking/sys-open-manager';
import { BottomTab, TAB_HEIGHT } from './bottom-tab';
import { EXPERIENCE_LINE_HEIGHT, ExperienceLine } from './experience-line';
import { CITY_TAB, HOME_TAB, mainTabs, ROLE_TAB } from './tabs';
import './skins';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Tab of the main screen that was tapped, also if the tap has closed the tab. */
    MAIN_VIEW_CHANGE: [index: number];
  }
}

/** Height of the tabs and of the experience above them. */
const BAR_HEIGHT = TAB_HEIGHT + EXPERIENCE_LINE_HEIGHT + 3;
/** Seconds between two updates of the town's red dot, which depends on all events of the town together. */
const TOWN_DOT_UPDATE_SECONDS = 0.5;
/** States in which a character sets out for somewhere. A character who is already there only begins to fight. */
const SETTING_OUT_STATES: readonly number[] = [AUTO_STATE.autoMove, AUTO_STATE.autoFight];
/** Seconds until a view has opened and hides the world. */
const VIEW_OPENING_SECONDS = 0.25;

/** Bottom bar of the main screen, and the views that its tabs open over the world. */
export class MainBottom extends BaseView {
  static instance?: MainBottom;
  private readonly tabs = mainTabs.map(({ name, icon, text }, index) =>
    make(BottomTab, { name, icon, text, onTap: () => this.handleTap(index) }),
  );
  private readonly tab = make(Row, { skin: 'bottomBar', justify: 'center', align: 'flex-start', children: this.tabs });
  private readonly bar = (
    <Column style={{ position: 'absolute', left: 0, right: 0, bottom: 0 }}>
      <ExperienceLine name="expBar" />
      <Box skin="goldLine" style={{ height: 3 }} />
      {this.tab}
    </Column>
  );
  /** Buttons for dungeons. There is only this much room beside the chat. */
  private readonly zhandouTab = (
    <Row gap={12} style={{ position: 'absolute', right: 14, bottom: 14 }}>
      {[ROLE_TAB, HOME_TAB].map((index, i) => (
        <EdgeButton
          name={`${mainTabs[index]!.name}Small`}
          icon={mainTabs[index]!.icon}
          text={mainTabs[index]!.text}
          onTap={() => this.onFbTabClick(i)}
        />
      ))}
    </Row>
  );
  private readonly viewNode1 = make(Column, {
    name: 'viewNode1',
    style: { position: 'absolute', left: 0, right: 0, top: 0, bottom: BAR_HEIGHT },
  });
  private readonly viewSpace = make(Box, { visible: false, style: fillParent });
  /** Floating buttons on the frame of the page. */
  private readonly floating = make(FloatingNode, { isOnPage: true, visible: false });
  private tabIndex = HOME_TAB;
  private cancelCovering?: () => void;
  /** The character has begun to walk somewhere, or to fight, since the last tap. */
  private hasSetOut = false;

  override view = () => {
    this.viewSpace.children = [
      <Box skin="viewGround" style={{ ...fillParent, top: -200, bottom: -200 }} />,
      this.viewNode1,
    ];
    return [this.viewSpace, this.bar, this.zhandouTab, this.floating];
  };

  override onLoad(): void {
    MainBottom.instance = this;
    this.style = fillParent;
    for (const { node } of [this.viewSpace, this.bar]) node.blocksTouch = true;
    for (const event of [EventType.SYSTEM_OPEN, EventType.SYSTEM_CLOSE])
      this.on.addEvent(event, this.updateOpenStatus, this);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => {
      if (GameUtils.isInstanceMap(mapId)) this.openTab(HOME_TAB);
      this.updateOpenStatus();
    });
    this.on.addEvent(EventType.SWITCH_MAIN_VIEW, this.switchTo, this);
    this.on.addEvent(EventType.GUAJI_XUNLU, (state) => {
      if (SETTING_OUT_STATES.includes(state)) this.hasSetOut = true;
      else if (state === AUTO_STATE.autoMoveEnd) this.hasSetOut = false;
    });
    touches.on('willTap', this.resetSetOut, this);
    touches.on('tap', this.showWorldAfterSetOut, this);
    this.openTab(HOME_TAB);
    this.updateOpenStatus();
    this.schedule(() => this.updateCityDot(), TOWN_DOT_UPDATE_SECONDS);
  }

  override onDestroy(): void {
    super.onDestroy();
    touches.off('willTap', this.resetSetOut, this);
    touches.off('tap', this.showWorldAfterSetOut, this);
    if (MainBottom.instance === this) MainBottom.instance = undefined;
  }

  /** Extends the bar below the safe area, down to the edge of the screen. */
  onResize(): void {
    const below = screen.safeArea.bottom + 1;
    this.tab.style = { height: TAB_HEIGHT + below, marginBottom: -below };
  }

  /** Whether a tab may open, by its index or the id of its feature. If not, a message tells the player why. */
  checkIsOpen(asked: number | string): boolean {
    if (asked === HOME_TAB) return true;
    const tab = mainTabs.find(({ system }, index) => asked === index || asked === system);
    const system = tab?.system ?? `${asked}`;
    // The page of the character can be opened anywhere.
    if (asked !== ROLE_TAB) {
      if (!services.isOpenById(system)) {
        SysOpenManager.showSySnoOpenTip(system);
        return false;
      }
      if (GameUtils.isInstanceMap()) {
        MsgManager.showText('Disabled in instances');
        return false;
      }
    }
    if (tab?.view && !dialogs.get(tab.view)) {
      MsgManager.showErrorText('Feature not available');
      return false;
    }
    return true;
  }

  /** Opens a tab. A tap on the open tab closes it, but the second tap of a double tap is ignored. */
  onTabClick(index: number): void {
    if (index === HOME_TAB && this.tabIndex === HOME_TAB) return;
    touches.ignoreTapsOn(this.node);
    this.openTab(index === this.tabIndex ? HOME_TAB : index);
    EventCenter.instance.emit(EventType.MAIN_VIEW_CHANGE, index);
  }

  onFbTabClick(index: number): void {
    const tab = index === 0 ? ROLE_TAB : HOME_TAB;
    if (this.checkIsOpen(tab)) this.onTabClick(tab);
  }

  private handleTap(index: number): void {
    const { system } = mainTabs[index]!;
    if (system && this.tabs[index]!.isCovered) this.checkIsOpen(system);
    else this.onTabClick(index);
  }

  /** Runs before each tap, so that only a character who sets out afterwards counts as sent by the tap. */
  private resetSetOut(): void {
    this.hasSetOut = false;
  }

  /**
   * Closes pages and dialogs after a tap that has sent the character somewhere, so that the player sees the character
   * go. Works for all buttons, so none of them has to do it itself.
   */
  private showWorldAfterSetOut(): void {
    if (!this.hasSetOut) return;
    LayerManager.instance?.closeForTravel();
    if (this.tabIndex !== HOME_TAB) this.onTabClick(HOME_TAB);
  }

  /**
   * Opens a tab for another part of the game: closes the dialogs over it, and shows the requested page if the tab is
   * open already.
   */
  private switchTo({ index, type, cb, parIndex, btnClick }: EventArgs['SWITCH_MAIN_VIEW'][0]): void {
    if (!mainTabs[index] || !this.checkIsOpen(index)) return;
    LayerManager.instance?.closeForTravel();
    if (type && cb) cb();
    if (index === HOME_TAB && this.tabIndex === HOME_TAB) return;
    this.openTab(index, parIndex, btnClick);
    EventCenter.instance.emit(EventType.MAIN_VIEW_CHANGE, index);
  }

  private openTab(index: number, parIndex = 0, btnClick?: string): void {
    const wasHome = this.tabIndex === HOME_TAB;
    this.tabIndex = index;
    for (const [i, tab] of this.tabs.entries()) tab.isOpen = i === index;
    if (MainUI.instance) MainUI.instance.isBehindPage = index !== HOME_TAB;
    this.floating.visible = index !== HOME_TAB && !GameUtils.isInstanceMap();
    // The icon of the last tab is raised while the tab is open.
    this.floating.style = { position: 'absolute', right: 6, bottom: index === CITY_TAB ? 134 : 113 };
    if (index === HOME_TAB && !wasHome) this.hideViewSpace();
    const { view = '' } = mainTabs[index]!;
    this.showSubView(view, this.viewNode1, 1, btnClick ? { parIndex, btnClick } : parIndex);
    if (wasHome && index !== HOME_TAB) this.showViewSpace();
  }

  /** Opens the space for a view. The world stays visible until the view hides it. */
  private showViewSpace(): void {
    this.viewSpace.visible = true;
    appear(this.viewSpace.node, 'dialog');
    this.cancelCovering = this.scheduleOnce(() => this.hideWorld(true), VIEW_OPENING_SECONDS);
  }

  private hideViewSpace(): void {
    this.cancelCovering?.();
    const image = addSnapshot(this.viewSpace.node);
    if (image) vanish(image, 'dialog', () => image.destroy());
    this.viewSpace.visible = false;
    this.hideWorld(false);
  }

  private hideWorld(isCovered: boolean): void {
    if (MainUI.instance) MainUI.instance.isCovered = isCovered;
  }

  /** Updates which tabs can be opened on this map, and their red dots. */
  private updateOpenStatus(): void {
    const isInstance = GameUtils.isInstanceMap();
    for (const [index, { system, view }] of mainTabs.entries()) {
      if (!system || !view) continue;
      const tab = this.tabs[index]!;
      const isOpen = services.isOpenById(system) && !!dialogs.get(view);
      tab.isCovered = !isOpen || (isInstance && index !== ROLE_TAB);
      if (index !== CITY_TAB) tab.dot.redPointIdList = tab.isCovered ? [] : featureDots.of(system);
    }
    this.updateCityDot();
    this.showChatView();
  }

  private updateCityDot(): void {
    const { dot, isCovered } = this.tabs[CITY_TAB]!;
    dot.forcedShow(!isCovered && isTownLit());
  }

  private showChatView(): void {
    const isChat = GameUtils.isShowFbChat();
    this.bar.visible = !isChat;
    this.zhandouTab.visible = isChat;
  }
}
