import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import type { Button } from '../../ui/kit/button';
import { ReadyCheck } from '../rooms/ready-check';
import type { Room } from '../rooms/room-kinds';
import { AgainDlg } from './again-dlg';

/** Values of `type`. */
const [YES, NO] = [0, 1];

/** Once more, all of you? Whoever has refused stays in view: nobody needs to wait for him. */
export class FubenReadyDlg extends AgainDlg<Room> {
  private readonly check = make(ReadyCheck, {
    makeTeams: () => [{ name: '', members: this.members }],
    onReady: (button) => this.answer(button, YES),
    onRefuse: (button) => this.answer(button, NO),
  });

  protected override makeQuestion = () => this.check;

  override onLoad(): void {
    super.onLoad();
    this.on.hear(MsgId.S2C_347, (room) => this.follow(room));
  }

  override refresh(room?: Room): void {
    if (!room) return;
    this.showPlace(room);
    this.check.begin();
    this.follow(room);
  }

  private follow(room: Room): void {
    this.room = room;
    this.check.draw();
    // The server ends it.
    if (room.left > 0) this.check.left = room.left;
    this.check.hasAccepted = this.members.some(({ isSelf, isReady }) => isSelf && isReady);
  }

  private answer(button: Button, type: number): void {
    const { mapId, roomId } = this.room!;
    ask(button, MsgId.C2S_348, { mapId, roomId, type });
  }
}
