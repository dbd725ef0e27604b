/*
 * Holds the pages of the dungeon hall and decides which of them is visible. Opening the hall runs
 * `refresh`, which picks a tab and hands its parameters to `showPage`; a tap on a tab leads to
 * `showPage` directly. The realm has no tab of its own: it takes the place of the dungeons under
 * the first tab, so `showRealm` and `showDungeons` each hide the other's page. Changes of items,
 * rooms and the player's stats redraw the pages through `draw`.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { Column } from '../../ui/kit/box';
import { HubFrame } from '../../ui/kit/hub-frame';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { REALM_FEATURE } from '../realm/realm-door';
import { RealmPage } from '../realm/realm-page';
import { FubenManager } from '../rooms/fuben-manager';
import { allRooms } from '../rooms/room-kinds';
import { Sweeps } from '../sweeps/sweeps';
import { type FubenRow, fubenTable } from '../tables';
import { createRoom } from './create-room';
import { DungeonKind } from './offers';
import { DUNGEONS_TAB, FINDER_TAB, RAIDS_TAB } from './pages';
import { HEROIC_TAB, PlacesPage } from './places-page';
import { TeamFinder } from './team-finder';

/**
 * A plain number is short for `parIndex`, the tab to open.
 */
type HallParams = number | { parIndex?: number; btnClick?: string };

/** Dungeon hall, a page of the main screen: dungeons, the team finder, raids, and the great realm. */
export class FubenMeetingView extends BaseView<HallParams> {
  private readonly tab = make(Tab, { name: 'hallTabs', tabs: ['Dungeons', 'Team Finder', 'Raids'] });
  private readonly places = make(PlacesPage, {
    onRules: (key) => this.onRuleBtnEvent(key),
    onRealm: () => this.showRealm(),
  });
  private readonly realm = make(RealmPage, {
    visible: false,
    onRules: () => this.onRuleBtnEvent('mijing'),
    onLeave: (kind) => this.showDungeons(kind),
  });
  private readonly finder = make(TeamFinder, { onRules: () => this.onRuleBtnEvent('meeting') });
  /**
   * Container that is handed to `showSubView` for the raids, whose view is a registered dialog of
   * its own.
   */
  private readonly raids = make(Column, { grow: 1 });

  view = () => <HubFrame tabs={this.tab}>{[this.places, this.realm, this.finder, this.raids]}</HubFrame>;

  override onLoad(): void {
    // `isInRealm` is read before `showPage` hides the pages on which it depends. That way a player
    // who comes from the realm finds teams for the realm in the finder, and gets back to the realm
    // from there.
    this.tab.bindSelectHandler((index) => this.showPage(index, '', this.isInRealm));
    // The tab for raids appears only if their view has been registered. If a caller asks for the
    // hidden tab, `refresh` opens the dungeons instead.
    this.tab.setTabShowOrHide(RAIDS_TAB, !!dialogs.get(DialogName.TeamFuBenView));
    const { ITEM_CHANGE } = EventType;
    const parties = allRooms().flatMap(({ kind }) => [EventType[kind.events.room], EventType[kind.events.match]]);
    drawnBy(this, () => this.draw(), {
      on: [ITEM_CHANGE, MsgId.S2C_315, MsgId.S2C_326, MsgId.S2C_338, ...parties],
      attributes: [NET_ATT.net_naiLi, NET_ATT.net_defense, NET_ATT.net_lv],
    });
    // Kept apart from `draw`, which also runs for items and rooms: the offers are refreshed for a
    // new level or a FEAST_CHANGE.
    drawnBy(this, () => this.places.refreshOffers(), {
      on: [EventType.FEAST_CHANGE],
      attributes: [NET_ATT.net_lv],
    });
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => Sweeps.requestSweeps());
    // Rooms are requested again only while the finder is on the screen. Elsewhere nobody would see
    // the new list.
    for (const { kind } of allRooms())
      this.on.addEvent(EventType[kind.events.room], () => this.finder.node.isShown && this.finder.requestRooms());
  }

  /** Opens a page. `btnClick` depends on the page: for the dungeons it may be the id of the dungeon to choose. */
  override refresh(params: HallParams = 0): void {
    Sweeps.requestSweeps();
    const { parIndex = 0, btnClick } = typeof params === 'number' ? { parIndex: params } : params;
    const index = this.tab.getBtnShowOrHide(parIndex) ? parIndex : DUNGEONS_TAB;
    // Doesn't notify the handler, as it would call `showPage` without `btnClick`. The next line
    // makes that call with it.
    this.tab.selectIndexWithoutNotify(index);
    this.showPage(index, btnClick);
    // Comes after `showPage`, because the answer opens the realm only if the dungeons are visible
    // by then.
    if (services.isOpenById(REALM_FEATURE)) this.requestRealm(btnClick === 'damijing');
    // `createRoom` resets this id, so the form opens once and not on each later visit.
    const event = fubenTable.get(FubenManager.jiheyuanzhengMapId);
    if (event) createRoom(event);
  }

  /** Whether the player looks at the great realm, or at teams for the realm. */
  private get isInRealm(): boolean {
    // The finder counts too if it lists teams for the realm. Otherwise the way back to the first
    // tab would end at the dungeons.
    return this.realm.visible || (this.finder.visible && this.finder.isForRealm);
  }

  /**
   * The two optional parameters come from different callers: `refresh` passes `btnClick`, and a
   * tap on a tab passes `isInRealm`.
   */
  private showPage(index: number, btnClick = '', isInRealm = false): void {
    this.places.visible = this.realm.visible = false;
    this.finder.visible = index === FINDER_TAB;
    this.raids.visible = index === RAIDS_TAB;
    this.showSubView(index === RAIDS_TAB ? DialogName.TeamFuBenView : '', this.raids, 1, btnClick);
    if (index === DUNGEONS_TAB && isInRealm) this.showRealm();
    else if (index === DUNGEONS_TAB) {
      // 'yingxiong' asks for the heroic tab as such, while the id of a heroic dungeon opens the
      // same tab and also passes the row to choose. Anything else leads to tab 0.
      const wanted = fubenTable.get(btnClick);
      this.showDungeons(btnClick === 'yingxiong' || wanted?.isShow === DungeonKind.HEROIC ? HEROIC_TAB : 0, wanted);
    }
    if (index === FINDER_TAB) this.finder.open(isInRealm, btnClick === 'xinren');
  }

  private showDungeons(kind: number, wanted?: FubenRow): void {
    this.realm.visible = false;
    this.places.visible = true;
    this.places.openTab(kind, wanted);
  }

  private showRealm(): void {
    this.places.visible = false;
    this.realm.visible = true;
    this.realm.open();
  }

  /** Requests the data of the great realm. `isWanted`: the realm's page opens as soon as the data has arrived. */
  private requestRealm(isWanted: boolean): void {
    NetClient.sendMsg(MsgId.C2S_801);
    // The player may have changed the page while the request was under way. The check of
    // `places.visible` keeps the realm from opening over another page.
    queryServer(this, MsgId.C2S_781, {}, () => isWanted && this.places.visible && this.showRealm());
  }

  /**
   * Draws the hidden pages as well, so that they aren't outdated when a tab brings them back.
   */
  private draw(): void {
    this.places.draw();
    this.realm.draw();
    this.finder.draw();
  }
}
