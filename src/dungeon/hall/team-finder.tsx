import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, RulesButton } from '../../ui/kit/frame';
import { EmptyState } from '../../ui/kit/panel';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { allRooms, ownRooms, type Room } from '../rooms/room-kinds';
import { createRoom } from './create-room';
import { likeliest, type Offer, offersOf, PlaceKind } from './offers';
import { OwnPartyButton } from './own-party-button';
import { RoomRow } from './room-row';

/** Milliseconds after which the list is asked for again. */
const STALE = 5000;

/** The rooms of others that still have a place. */
export class TeamFinder extends Column {
  onRules?: () => void;
  /** Those of the great realm have no tab: whoever looks for them comes from there. */
  private readonly kinds = [
    ...allRooms().map(({ kind }) => ({ text: kind.text, list: kind.idsFor('').list })),
    { text: 'M+', list: MsgId.C2S_787 },
  ];
  private readonly tab3 = make(Tab, { name: 'tab3', look: 'inner', tabs: this.kinds, style: { flexGrow: 1 } });
  private readonly list = new List({ name: 'list1', cell: RoomRow });
  /** For whoever finds none that he likes: one of his own, in the place that fits him. */
  private readonly btnMake = make(Button, {
    name: 'btnMake',
    text: 'Form Team',
    look: 'primary',
    grow: 1,
    onTap: () => this.fitting && createRoom(this.fitting.row),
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
    this.tab3.setTabShowOrHide(this.kinds.length - 1, false);
    this.tab3.bindSelectHandler(() => {
      // Those of another kind aren't looked for any more.
      this.list.visible = this.empty.visible = false;
      this.draw();
      this.ask();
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
    if (SvrTimeUtils.clientTime - this.askedAt > STALE) this.ask();
  }

  get isForRealm(): boolean {
    return this.tab3.selectIndex === this.kinds.length - 1;
  }

  /** Raids have a page of their own for that. */
  private get fitting(): Offer | undefined {
    if (this.tab3.selectIndex && !this.isForRealm) return undefined;
    const offers = offersOf(this.isForRealm ? PlaceKind.REALM : PlaceKind.HEROIC);
    // Most of those whom he can lead get into the easiest one.
    const offer = this.isForNewcomers ? offers.find(({ end }) => !end) : likeliest(offers, false);
    return offer?.isReached ? offer : undefined;
  }

  /** `isForNewcomers`: he is looking for some to lead. */
  open(isForRealm: boolean, isForNewcomers = false): void {
    this.isForNewcomers = isForNewcomers;
    this.tab3.selectIndexWithoutNotify(isForRealm ? this.kinds.length - 1 : 0);
    this.ask();
    this.draw();
  }

  draw(): void {
    this.btnOwn.visible = !!ownRooms();
    this.btnOwn.draw();
    this.btnMake.visible = !ownRooms() && !!this.fitting;
  }

  /** What comes for a tab that is no longer open isn't shown. */
  ask(): void {
    this.askedAt = SvrTimeUtils.clientTime;
    const kind = this.kinds[this.tab3.selectIndex];
    if (!kind) return;
    look(this, kind.list, {}, ({ room }) => kind === this.kinds[this.tab3.selectIndex] && this.show(room));
  }

  private show(rooms: readonly Room[]): void {
    this.list.visible = rooms.length > 0;
    this.empty.visible = !rooms.length;
    this.list.setData(rooms);
  }
}
