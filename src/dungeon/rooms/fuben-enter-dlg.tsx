import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { PopManager } from '../../ui/popups/pop-manager';
import { membersOf } from '../room-dialogs/team-member';
import { FubenManager } from './fuben-manager';
import { ReadyCheck } from './ready-check';

/** The leader wants to set out: everybody has a few seconds to say that he is ready. */
export class FubenEnterDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly rooms = FubenManager.getInstance().rooms;
  private readonly check = make(ReadyCheck, {
    makeTeams: () => [{ name: '', members: this.rooms.held ? membersOf(this.rooms.held, false) : [] }],
    onReady: (button) => this.accept(button),
    onLate: () => this.miss(),
  });

  view = () => (
    <Popup title="Prepare Phase" pageStyle={{ alignItems: 'stretch' }}>
      {this.check}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(MsgId.S2C_303, (code) => code === 0 && this.check.draw());
    for (const id of [MsgId.S2C_317, MsgId.S2C_795] as const)
      this.on.addEvent(id, (code, time) => {
        if (code === 0 && time) this.check.left = time.it;
      });
  }

  override refresh(): void {
    const { held } = this.rooms;
    if (!held) {
      this.close();
      return;
    }
    this.check.begin();
    NetClient.sendMsg(this.rooms.ids(held.mapId).time);
  }

  private accept(button: Button): void {
    const { held } = this.rooms;
    if (!held) return;
    const { mapId, roomId } = held;
    ask(button, this.rooms.ids(mapId).accept, { mapId, roomId, type: 0 });
  }

  private miss(): void {
    const { rooms } = this;
    if (rooms.held) rooms.held.ready = [];
    this.close();
    const goBack = () => {
      if (rooms.held) LayerManager.showDlgById(rooms.kind.dialogs.room);
    };
    PopManager.showPop('Prepare to time out, unable to start the game', goBack, null, { btnNum: 1 });
  }
}
