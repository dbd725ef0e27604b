/*
 * Keeps the leader informed about waiting players through a seal on the button and a red dot
 * elsewhere. `requestApplicants` stores the room and sends the request; the answer comes back as a
 * message that `onLoad` has subscribed to, and `showCount` then updates both signs. The stored
 * room also decides which dialog a tap opens.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Seal } from '../../ui/kit/seal';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { type Room, roomsFor } from '../rooms/room-kinds';
import { requestIdsOf } from './room-requests';

/** Button that shows the leader how many players want to join, and opens the list of them. */
export class ApplicantsButton extends MyComponent {
  private room?: Room;
  private readonly waiting = make(Seal, { name: 'waiting' });

  view = () => (
    <EdgeButton name="btnApplyList" icon="befriend" text="Application" onTap={() => this.open()}>
      {this.waiting}
    </EdgeButton>
  );

  override onLoad(): void {
    // The request id depends on the room, so the list can arrive under different message ids. All
    // three carry `playerInfo` and are handled alike.
    for (const id of [MsgId.S2C_313, MsgId.S2C_786, MsgId.S2C_713] as const)
      this.on.handleMessage(id, ({ playerInfo }) => this.showCount(playerInfo.length));
  }

  /** Requests the applicants. Their number is hidden until the server has answered. */
  requestApplicants(room: Room): void {
    this.room = room;
    this.waiting.visible = false;
    NetClient.sendMsg(requestIdsOf(room).applicants, { str: room.roomId });
  }

  private open(): void {
    const { room } = this;
    // A tap does nothing until `requestApplicants` has stored a room.
    if (room) LayerManager.showDlgById(roomsFor(room.mapId)!.kind.dialogs.applicants, { fbData: room });
  }

  private showCount(count: number): void {
    // A zero is not written to the seal, which is hidden instead. The red dot is told in both
    // cases, so an empty list also clears it.
    if (count) this.waiting.count = count;
    this.waiting.visible = count > 0;
    EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.fubenApply, isShow: count > 0 });
  }
}
