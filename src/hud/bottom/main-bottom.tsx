import { AUTO_STATE } from '../../core/constants/const';
import { type EventArgs, EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { services } from '../../core/services';
import { leaveImage } from '../../engine/after-image';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { BaseView } from '../../ui/dialogs/base-view';
import { dialogs } from '../../ui/dialogs/dialogs';
import { functionDots } from '../../ui/dialogs/functions';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear, vanish } from '../../ui/kit/appear';
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { MsgManager } from '../../ui/messages/msg-manager';
import { FloatingNode } from '../floating/floating-node';
import { MainUI } from '../main-ui';
import { isTownLit } from '../town/news';
import { SysOpenManager } from '../unlocking/sys-open-manager';
import { BottomTab, TAB_HEIGHT } from './bottom-tab';
import { ExperienceLine, LINE_HEIGHT } from './experience-line';
import { CITY, HOME, mainTabs, ROLE } from './tabs';
import './skins';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The tab of the main screen that was touched, also when that has closed it. */
    MAIN_VIEW_CHANGE: [index: number];
  }
}

/** With the experience above the tabs. */
const BAR_HEIGHT = TAB_HEIGHT + LINE_HEIGHT + 3;
/** Seconds between two looks at the town: what lights its buttons are the causes of all events together. */
const LOOK = 0.5;
/** Whoever is there already only begins to fight. */
const SETS_OUT: readonly number[] = [AUTO_STATE.autoMove, AUTO_STATE.autoFight];
/** Seconds until a view has risen and hides the world. */
const RISING = 0.25;

/** The bar below the world, and the views that its tabs open over it. */
export class MainBottom extends BaseView {
  static instance?: MainBottom;
  private readonly tabs = mainTabs.map(({ name, icon, text }, index) =>
    make(BottomTab, { name, icon, text, onTap: () => this.touch(index) }),
  );
  private readonly tab = make(Row, { skin: 'bottomBar', justify: 'center', align: 'flex-start', children: this.tabs });
  private readonly bar = (
    <Column style={{ position: 'absolute', left: 0, right: 0, bottom: 0 }}>
      <ExperienceLine name="expBar" />
      <Box skin="goldLine" style={{ height: 3 }} />
      {this.tab}
    </Column>
  );
  /** In dungeons there is only this much room beside the chat. */
  private readonly zhandouTab = (
    <Row gap={12} style={{ position: 'absolute', right: 14, bottom: 14 }}>
      {[ROLE, HOME].map((index, i) => (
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
  private readonly room = make(Box, { visible: false, style: whole });
  /** On the frame of the page. */
  private readonly floating = make(FloatingNode, { isOnPage: true, visible: false });
  private tabIndex = HOME;
  private endRising?: () => void;
  /** The character has begun to walk somewhere, or to fight, since a finger has tapped something. */
  private hasSetOut = false;

  override view = () => {
    this.room.children = [<Box skin="viewGround" style={{ ...whole, top: -200, bottom: -200 }} />, this.viewNode1];
    return [this.room, this.bar, this.zhandouTab, this.floating];
  };

  override onLoad(): void {
    MainBottom.instance = this;
    this.style = whole;
    for (const { node } of [this.room, this.bar]) node.blocksTouch = true;
    for (const event of [EventType.SYSTEM_OPEN, EventType.SYSTEM_CLOSE])
      this.on.addEvent(event, this.updateOpenStatus, this);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => {
      if (GameUtils.isInstanceMap(mapId)) this.open(HOME);
      this.updateOpenStatus();
    });
    this.on.addEvent(EventType.SWITCH_MAIN_VIEW, this.switchTo, this);
    this.on.addEvent(EventType.GUAJI_XUNLU, (state) => {
      if (SETS_OUT.includes(state)) this.hasSetOut = true;
      else if (state === AUTO_STATE.autoMoveEnd) this.hasSetOut = false;
    });
    touches.on('willTap', this.forgetWay, this);
    touches.on('tap', this.seeHimOff, this);
    this.open(HOME);
    this.updateOpenStatus();
    this.schedule(() => this.lightCity(), LOOK);
  }

  override onDestroy(): void {
    super.onDestroy();
    touches.off('willTap', this.forgetWay, this);
    touches.off('tap', this.seeHimOff, this);
    if (MainBottom.instance === this) MainBottom.instance = undefined;
  }

  /** The bar reaches below what round corners leave free. */
  onResize(): void {
    const below = screen.safeArea.bottom + 1;
    this.tab.style = { height: TAB_HEIGHT + below, marginBottom: -below };
  }

  /** Whether a tab may open, by its index or its function; if not, the player learns why. */
  checkIsOpen(asked: number | string): boolean {
    if (asked === HOME) return true;
    const tab = mainTabs.find(({ system }, index) => asked === index || asked === system);
    const system = tab?.system ?? `${asked}`;
    // The character can be looked at anywhere.
    if (asked !== ROLE) {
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

  /** A touch on the tab that is open closes it, but not the second one of a double touch. */
  onTabClick(index: number): void {
    if (index === HOME && this.tabIndex === HOME) return;
    touches.mistrust(this.node);
    this.open(index === this.tabIndex ? HOME : index);
    EventCenter.instance.emit(EventType.MAIN_VIEW_CHANGE, index);
  }

  onFbTabClick(index: number): void {
    const tab = index === 0 ? ROLE : HOME;
    if (this.checkIsOpen(tab)) this.onTabClick(tab);
  }

  private touch(index: number): void {
    const { system } = mainTabs[index]!;
    if (system && this.tabs[index]!.isCovered) this.checkIsOpen(system);
    else this.onTabClick(index);
  }

  /** Where he goes by himself is nobody's answer to a tap. */
  private forgetWay(): void {
    this.hasSetOut = false;
  }

  /**
   * Whoever sends his character somewhere, from whatever page or window, wants to see him go. All ways into the world end
   * here, so no button has to think of it.
   */
  private seeHimOff(): void {
    if (!this.hasSetOut) return;
    LayerManager.instance?.closeForTravel();
    if (this.tabIndex !== HOME) this.onTabClick(HOME);
  }

  /** Somebody leads the player to a tab: no window hides it, and one that is open shows its other page. */
  private switchTo({ index, type, cb, parIndex, btnClick }: EventArgs['SWITCH_MAIN_VIEW'][0]): void {
    if (!mainTabs[index] || !this.checkIsOpen(index)) return;
    LayerManager.instance?.closeForTravel();
    if (type && cb) cb();
    if (index === HOME && this.tabIndex === HOME) return;
    this.open(index, parIndex, btnClick);
    EventCenter.instance.emit(EventType.MAIN_VIEW_CHANGE, index);
  }

  private open(index: number, parIndex = 0, btnClick?: string): void {
    const wasHome = this.tabIndex === HOME;
    this.tabIndex = index;
    for (const [i, tab] of this.tabs.entries()) tab.isOpen = i === index;
    if (MainUI.instance) MainUI.instance.isBehindPage = index !== HOME;
    this.floating.visible = index !== HOME && !GameUtils.isInstanceMap();
    // The picture of the last tab rises when it is open.
    this.floating.style = { position: 'absolute', right: 6, bottom: index === CITY ? 134 : 113 };
    if (index === HOME && !wasHome) this.fall();
    const { view = '' } = mainTabs[index]!;
    this.showSubView(view, this.viewNode1, 1, btnClick ? { parIndex, btnClick } : parIndex);
    if (wasHome && index !== HOME) this.rise();
  }

  /** The world is seen until the view hides it. */
  private rise(): void {
    this.room.visible = true;
    appear(this.room.node, 'dialog');
    this.endRising = this.scheduleOnce(() => this.cover(true), RISING);
  }

  private fall(): void {
    this.endRising?.();
    const image = leaveImage(this.room.node);
    if (image) vanish(image, 'dialog', () => image.destroy());
    this.room.visible = false;
    this.cover(false);
  }

  private cover(isCovered: boolean): void {
    if (MainUI.instance) MainUI.instance.isCovered = isCovered;
  }

  /** Which tabs can be opened on this map, and where something waits for the player. */
  private updateOpenStatus(): void {
    const isInstance = GameUtils.isInstanceMap();
    for (const [index, { system, view }] of mainTabs.entries()) {
      if (!system || !view) continue;
      const tab = this.tabs[index]!;
      const isOpen = services.isOpenById(system) && !!dialogs.get(view);
      tab.isCovered = !isOpen || (isInstance && index !== ROLE);
      if (index !== CITY) tab.dot.redPointIdList = tab.isCovered ? [] : functionDots.of(system);
    }
    this.lightCity();
    this.showChatView();
  }

  private lightCity(): void {
    const { dot, isCovered } = this.tabs[CITY]!;
    dot.forcedShow(!isCovered && isTownLit());
  }

  private showChatView(): void {
    const isChat = GameUtils.isShowFbChat();
    this.bar.visible = !isChat;
    this.zhandouTab.visible = isChat;
  }
}
