import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { ReadyCheck } from '../rooms/ready-check';
import type { Room } from '../rooms/room-kinds';
import { AgainDlg } from './again-dlg';

/** Values of `type` in `C2S_348`. */
const [ACCEPT, REFUSE] = [0, 1];

/**
 * Dialog in which the team votes on another run of the same dungeon. Members who have refused stay in view, so that
 * nobody waits for them.
 */
export class FubenReadyDlg extends AgainDlg<Room> {
  private readonly check = make(ReadyCheck, {
    makeTeams: () => [{ name: '', members: this.members }],
    onReady: (button) => this.sendVote(button, ACCEPT),
    onRefuse: (button) => this.sendVote(button, REFUSE),
  });

  protected override makeQuestion = () => this.check;

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_347, (room) => this.updateVote(room));
  }

  override refresh(room?: Room): void {
    if (!room) return;
    this.showDungeon(room);
    this.check.startCheck();
    this.updateVote(room);
  }

  private updateVote(room: Room): void {
    this.room = room;
    this.check.draw();
    // Only corrects the countdown: the server ends the vote.
    if (room.left > 0) this.check.left = room.left;
    this.check.hasAccepted = this.members.some(({ isSelf, isReady }) => isSelf && isReady);
  }

  private sendVote(button: Button, type: number): void {
    const { mapId, roomId } = this.room!;
    sendRequest(button, MsgId.C2S_348, { mapId, roomId, type });
  }
}
