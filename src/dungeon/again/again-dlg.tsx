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

/** A question about another run: where it leads, and what it costs. */
export abstract class AgainDlg<Params> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  protected room?: Room;
  protected title = 'Prepare Phase';
  private readonly place = make(Column, { gap: 4 });

  protected abstract makeQuestion(): Child;

  view = () => (
    <Popup
      title={this.title}
      onClose={this.closesOutside ? this.onClickCloseBtn : undefined}
      style={{ width: 700 }}
      pageStyle={{ alignItems: 'stretch', gap: 16, padding: 26 }}
    >
      {this.place}
      {this.makeQuestion()}
    </Popup>
  );

  /** With what each has said. */
  protected get members() {
    const { room } = this;
    return room ? membersOf(room, false).map((one) => ({ ...one, isOut: room.reject.includes(one.id) })) : [];
  }

  protected showPlace(room: Room): void {
    this.room = room;
    const row = fubenTable.get(room.mapId);
    this.place.refill([
      <PlaceBanner room={room} />,
      row && <EntryCost row={row} allocationType={room.allocationType} />,
    ]);
  }
}
