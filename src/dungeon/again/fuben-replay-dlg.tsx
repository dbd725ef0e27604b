/*
 * Shows the leader the members' portraits, a line about what happens next and a button that
 * requests another run. `nextRun` opens the dialog with the room and the number of players, and
 * closes it when the leader's vote message arrives. `refresh` stores the room, which the portraits
 * and the later request both use.
 */
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { AllocationType } from '../rooms/fuben-manager';
import { MemberPortrait } from '../rooms/ready-check';
import type { Room } from '../rooms/room-kinds';
import { AgainDlg } from './again-dlg';

interface ReplayParams {
  msg: Room;
  /** Number of players who are still in the dungeon. */
  playerLen: number;
}

/** Dialog in which the leader sees who is still in the dungeon, and asks the team for another run. */
export class FubenReplayDlg extends AgainDlg<ReplayParams> {
  override closesOutside = true;
  protected override title = 'Play Again?';
  private readonly faces = make(Row, { skin: 'sunk', style: { minHeight: 150, paddingHorizontal: 8 } });
  private readonly lbState = make(Label, { name: 'lbState', align: 'center', color: textColor.vellum.muted });

  protected override makeQuestion = () => [
    this.faces,
    this.lbState,
    <Button
      name="btnAgain"
      text="Challenge Again"
      look="primary"
      onTap={(button) => this.requestNextRun(button as Button)}
    />,
  ];

  override refresh(params?: ReplayParams): void {
    if (!params) return;
    const { msg: room, playerLen } = params;
    this.showDungeon(room);
    // `members` reads the stored room, so this has to come after `showDungeon`.
    this.faces.replaceChildren(this.members.map((person) => <MemberPortrait person={person} />));
    // `handleVote` opens no vote in these two cases either: a single player, or a solo room.
    const isAlone = playerLen === 1 || room.allocationType === AllocationType.Solo;
    this.lbState.text = isAlone ? 'The next run starts at once.' : 'Your team will be asked to agree.';
  }

  private requestNextRun(button: Button): void {
    // The room is set only by a `refresh` with parameters, which must come before a tap.
    const { mapId, roomId } = this.room!;
    sendRequest(button, MsgId.C2S_347, { mapId, roomId });
  }
}
