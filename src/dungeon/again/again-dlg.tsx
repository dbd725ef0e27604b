/*
 * Lays out a popup with the dungeon's banner and entry cost on top and a subclass's question
 * below. A subclass passes its room to `showDungeon`, which stores it and fills the upper part.
 * The list of members is derived from the stored room at each read, so it is empty before that
 * call and follows a room that a subclass stores later.
 */
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { EntryCost } from '../room-dialogs/entry-cost';
import type { Room } from '../rooms/room-kinds';
import { fubenTable } from '../tables';
import { membersOf } from '../team-member';
import { PlaceBanner } from './place-banner';

/**
 * Base of the dialogs about another run of the same dungeon: shows the dungeon and its entry cost above the question.
 */
export abstract class AgainDlg<Params> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  protected room?: Room;
  protected title = 'Prepare Phase';
  private readonly dungeonInfo = make(Column, { gap: 4 });

  protected abstract makeQuestion(): Child;

  /**
   * The popup gets a close handler only if the subclass sets `closesOutside`.
   */
  view = () => (
    <Popup
      title={this.title}
      onClose={this.closesOutside ? this.onClickCloseBtn : undefined}
      style={{ width: 700 }}
      pageStyle={{ alignItems: 'stretch', gap: 16, padding: 26 }}
    >
      {this.dungeonInfo}
      {this.makeQuestion()}
    </Popup>
  );

  /** Members of the room, and whether they have refused. */
  protected get members() {
    const { room } = this;
    return room ? membersOf(room, false).map((one) => ({ ...one, isOut: room.reject.includes(one.id) })) : [];
  }

  protected showDungeon(room: Room): void {
    this.room = room;
    // Without a row for the map, the banner stands alone.
    const row = fubenTable.get(room.mapId);
    this.dungeonInfo.replaceChildren([
      <PlaceBanner room={room} />,
      row && <EntryCost row={row} allocationType={room.allocationType} />,
    ]);
  }
}
