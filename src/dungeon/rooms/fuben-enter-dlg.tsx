import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { escapeRich } from '../../engine/rich-text/parse';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { PopManager } from '../../ui/popups/pop-manager';
import { askedIn } from '../team-member';
import { ReadyCheck, type ReadyTeam } from './ready-check';
import { ownRooms, type Room } from './room-kinds';

const LATE = 'Prepare to time out, unable to start the game';
/** What was told of the last one that ran out. */
let told = '';

/** Of other teams of a raid only those are known who have brought them. */
const missingIn = (teams: readonly ReadyTeam[]): string[] =>
  teams.flatMap(({ name, chief, members, isReady }) => {
    if (chief) return isReady ? [] : chief.name || name;
    return members.filter((member) => !member.isReady).map((member) => member.name);
  });

/** The leader wants to set out: everybody has a few seconds to say that he is ready. */
export class FubenEnterDlg extends BaseDialog {
  override kind = 'popup' as const;
  protected readonly check = make(ReadyCheck, {
    makeTeams: () => (this.room ? this.teamsOf(this.room) : []),
    onReady: (button) => this.accept(button),
    onLate: () => this.miss(),
  });

  /** For whom the others still wait. */
  private missing: readonly string[] = [];

  view = () => (
    <Popup title="Prepare Phase" pageStyle={{ alignItems: 'stretch' }}>
      {this.check}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    for (const id of [MsgId.S2C_303, MsgId.S2C_703] as const) this.on.hear(id, () => this.draw());
    for (const id of [MsgId.S2C_317, MsgId.S2C_795, MsgId.S2C_715] as const)
      this.on.hear(id, ({ it }) => {
        if (it < 0) this.callOff();
        else this.check.left = it;
      });
  }

  override refresh(): void {
    const { room } = this;
    if (!room) {
      this.close();
      return;
    }
    PopManager.takeBack(told);
    this.missing = [];
    this.begin(room);
    this.draw();
    NetClient.sendMsg(ownRooms()!.ids(room.mapId).time);
  }

  protected get room(): Room | null {
    return ownRooms()?.held ?? null;
  }

  protected begin(_room: Room): void {
    this.check.begin();
  }

  protected teamsOf(room: Room): ReadyTeam[] {
    return [{ name: '', members: askedIn(room) }];
  }

  /** Whoever has said so isn't asked again. */
  protected draw(): void {
    const { room } = this;
    // When it is over nobody counts as ready any more.
    if (room && (room.ready.length || !this.missing.length)) this.missing = missingIn(this.teamsOf(room));
    this.check.hasAccepted = !!room?.ready.includes(GlobalData.selfId);
    this.check.draw();
  }

  private accept(button: Button): void {
    const { room } = this;
    if (!room) return;
    const { mapId, roomId } = room;
    ask(button, ownRooms()!.ids(mapId).accept, { mapId, roomId, type: 0 });
  }

  private miss(): void {
    if (this.room) this.room.ready = [];
    this.close();
    // Without a connection nobody knows who has said so since.
    const names = NetClient.isOpen ? this.missing.map(escapeRich) : [];
    told = names.length ? `${LATE}\nNot ready: ${names.join(', ')}` : LATE;
    PopManager.showPop(told, goBack, null, { btnNum: 1 });
  }

  /** Nobody was late, but somebody can't come along: the server says who. */
  private callOff(): void {
    this.close();
    goBack();
  }
}

/** To the others. Whoever has fallen gets up first. */
function goBack(): void {
  const rooms = ownRooms();
  if (rooms?.held && !GlobalData.playerData.getNetBoolen(NET_ATT.net_dead))
    LayerManager.showDlgById(rooms.kind.dialogs.room);
}
