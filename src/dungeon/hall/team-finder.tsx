import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, RulesButton } from '../../ui/kit/frame';
import { EmptyState } from '../../ui/kit/panel';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { allRooms, ownRooms, type Room } from '../rooms/room-kinds';
import { createRoom } from './create-room';
import { DungeonKind, type DungeonOffer, offersOf, suggestedDungeon } from './offers';
import { OwnPartyButton } from './own-party-button';
import { RoomRow } from './room-row';

/** Milliseconds after which the list of rooms is requested again. */
const REFRESH_MS = 5000;

/** Page of the hall with the rooms of other players that have a free place. */
export class TeamFinder extends Column {
  onRules?: () => void;
  /** Tabs of the page. The tab for the great realm is hidden, as players get there only from the realm's page. */
  private readonly finderTabs = [
    ...allRooms().map(({ kind }) => ({ text: kind.text, list: kind.idsFor('').list })),
    { text: 'M+', list: MsgId.C2S_787 },
  ];
  private readonly tab3 = make(Tab, { name: 'tab3', look: 'inner', tabs: this.finderTabs, style: { flexGrow: 1 } });
  private readonly list = new List({ name: 'list1', cell: RoomRow });
  /** Creates a room of the player's own, for the dungeon that fits the player best. */
  private readonly btnMake = make(Button, {
    name: 'btnMake',
    text: 'Form Team',
    look: 'primary',
    grow: 1,
    onTap: () => this.suggestedDungeon && createRoom(this.suggestedDungeon.row),
  });
  private readonly empty = make(Column, {
    visible: false,
    style: { flexGrow: 1 },
    children: <EmptyState icon="search" text="No team information available..." />,
  });
  private readonly btnOwn = make(OwnPartyButton, {});
  private askedAt = 0;
  private isForNewcomers = false;

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, gap: 14 };
    this.tab3.setTabShowOrHide(this.finderTabs.length - 1, false);
    this.tab3.bindSelectHandler(() => {
      // Hides the rooms of the previous tab until those of the new one arrive.
      this.list.visible = this.empty.visible = false;
      this.draw();
      this.requestRooms();
    });
  }

  view = () => [
    <Row gap={14} style={{ minHeight: 64 }}>
      {this.tab3}
      <RulesButton side={{ position: 'relative', top: 0 }} onTap={() => this.onRules?.()} />
    </Row>,
    this.list,
    this.empty,
    <Foot>{[this.btnMake, this.btnOwn]}</Foot>,
  ];

  update(): void {
    if (SvrTimeUtils.clientTime - this.askedAt > REFRESH_MS) this.requestRooms();
  }

  get isForRealm(): boolean {
    return this.tab3.selectIndex === this.finderTabs.length - 1;
  }

  /**
   * Dungeon for which the player can create a room here. `undefined` for raids, which have a page of their own for
   * that.
   */
  private get suggestedDungeon(): DungeonOffer | undefined {
    if (this.tab3.selectIndex && !this.isForRealm) return undefined;
    const offers = offersOf(this.isForRealm ? DungeonKind.REALM : DungeonKind.HEROIC);
    // Most new players can only enter the easiest dungeon.
    const offer = this.isForNewcomers ? offers.find(({ end }) => !end) : suggestedDungeon(offers, false);
    return offer?.isUnlocked ? offer : undefined;
  }

  /** `isForNewcomers`: the player is looking for new players to lead. */
  open(isForRealm: boolean, isForNewcomers = false): void {
    this.isForNewcomers = isForNewcomers;
    this.tab3.selectIndexWithoutNotify(isForRealm ? this.finderTabs.length - 1 : 0);
    this.requestRooms();
    this.draw();
  }

  draw(): void {
    this.btnOwn.visible = !!ownRooms();
    this.btnOwn.draw();
    this.btnMake.visible = !ownRooms() && !!this.suggestedDungeon;
  }

  /** Requests the rooms of the open tab. The answer is ignored if another tab is open by then. */
  requestRooms(): void {
    this.askedAt = SvrTimeUtils.clientTime;
    const kind = this.finderTabs[this.tab3.selectIndex];
    if (!kind) return;
    queryServer(this, kind.list, {}, ({ room }) => kind === this.finderTabs[this.tab3.selectIndex] && this.show(room));
  }

  private show(rooms: readonly Room[]): void {
    this.list.visible = rooms.length > 0;
    this.empty.visible = !rooms.length;
    this.list.setData(rooms);
  }
}
