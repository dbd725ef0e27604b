import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { escapeRich } from '../../engine/rich-text/parse';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { PopManager } from '../../ui/popups/pop-manager';
import { titleOf } from '../room-dialogs/room-title';
import { readyCheckMembers } from '../team-member';
import { ReadyCheck, type ReadyTeam } from './ready-check';
import { ownRooms, type Room } from './room-kinds';

const TIMEOUT_TEXT = 'Prepare to time out, unable to start the game';
/** Text of the message about the last ready check that timed out. */
let timeoutMessage = '';

/** Returns the names of the players who aren't ready. Of the other teams in a raid only the leader is known. */
const namesNotReady = (teams: readonly ReadyTeam[]): string[] =>
  teams.flatMap(({ name, chief, members, isReady }) => {
    if (chief) return isReady ? [] : chief.name || name;
    return members.filter((member) => !member.isReady).map((member) => member.name);
  });

/** Ready check before a dungeon: the leader wants to start, and each member has a few seconds to accept. */
export class FubenEnterDlg extends BaseDialog {
  override kind = 'popup' as const;
  protected readonly check = make(ReadyCheck, {
    makeTeams: () => (this.room ? this.teamsOf(this.room) : []),
    onReady: (button) => this.acceptCheck(button),
    onLate: () => this.handleTimeout(),
  });

  private readonly txtDungeon = make(Label, { name: 'txtDungeon', look: 'heading', align: 'center', fit: true });
  /** Names of the players who haven't accepted yet. */
  private missing: readonly string[] = [];

  view = () => (
    <Popup title="Prepare Phase" pageStyle={{ alignItems: 'stretch' }}>
      {this.txtDungeon}
      {this.check}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    for (const id of [MsgId.S2C_303, MsgId.S2C_703] as const) this.on.handleMessage(id, () => this.draw());
    for (const id of [MsgId.S2C_317, MsgId.S2C_795, MsgId.S2C_715] as const)
      this.on.handleMessage(id, ({ it }) => {
        if (it < 0) this.cancelCheck();
        else this.check.left = it;
      });
  }

  override refresh(): void {
    const { room } = this;
    if (!room) {
      this.close();
      return;
    }
    PopManager.withdrawQuestion(timeoutMessage);
    this.missing = [];
    this.txtDungeon.text = titleOf(room);
    this.beginCheck(room);
    this.draw();
    NetClient.sendMsg(ownRooms()!.requestIds(room.mapId).time);
  }

  protected get room(): Room | null {
    return ownRooms()?.currentRoom ?? null;
  }

  protected beginCheck(_room: Room): void {
    this.check.startCheck();
  }

  protected teamsOf(room: Room): ReadyTeam[] {
    return [{ name: '', members: readyCheckMembers(room) }];
  }

  /** Updates the members. A player who has accepted isn't asked again. */
  protected draw(): void {
    const { room } = this;
    // After the check the server counts nobody as ready, so the names from before are kept.
    if (room && (room.ready.length || !this.missing.length)) this.missing = namesNotReady(this.teamsOf(room));
    this.check.hasAccepted = !!room?.ready.includes(GlobalData.selfId);
    this.check.draw();
  }

  private acceptCheck(button: Button): void {
    const { room } = this;
    if (!room) return;
    const { mapId, roomId } = room;
    sendRequest(button, ownRooms()!.requestIds(mapId).accept, { mapId, roomId, type: 0 });
  }

  private handleTimeout(): void {
    if (this.room) this.room.ready = [];
    this.close();
    // Offline, the client doesn't know who else has accepted, so the message names nobody.
    const names = NetClient.isOpen ? this.missing.map(escapeRich) : [];
    timeoutMessage = names.length ? `${TIMEOUT_TEXT}\nNot ready: ${names.join(', ')}` : TIMEOUT_TEXT;
    PopManager.showPop(timeoutMessage, reopenRoom, null, { btnNum: 1 });
  }

  /** Closes the check when somebody can't come along. The server says who. */
  private cancelCheck(): void {
    this.close();
    reopenRoom();
  }
}

/** Opens the dialog of the player's room again, unless the player is dead and has to revive first. */
function reopenRoom(): void {
  const rooms = ownRooms();
  if (rooms?.currentRoom && !GlobalData.playerData.getNetBoolen(NET_ATT.net_dead))
    LayerManager.showDlgById(rooms.kind.dialogs.room);
}
