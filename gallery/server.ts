import '../sandbox/game/characters/gm-commands.ts';
import { type Push, runGmCommand } from '../sandbox/game/server/gm-commands.ts';
import '../sandbox/game/server/broadcast-commands.ts';
import { loginExtension, loginRecord } from '../sandbox/game/characters/records.ts';
import { EventCenter } from '../src/core/events/event-center';
import { EventType } from '../src/core/events/event-type';
import { GlobalData } from '../src/core/record/global-data';
import { NetDataManager } from '../src/core/record/net-data-manager';
import { PlayerAttrChangeManager } from '../src/core/record/player-attr-change-manager';
import { mainScene } from '../src/core/start/main';
import { MyComponent } from '../src/core/start/my-component';
import { SvrTimeUtils } from '../src/core/time/svr-time-utils';
import { MsgId } from '../src/net/message-proto';
import { NetClient } from '../src/net/net-client';
import { RedPointManager } from '../src/ui/red-dots/red-point-manager';
import { uiServices } from '../src/ui/services';

type Changes = Parameters<typeof PlayerAttrChangeManager.setPlayerAttr>[0];

const { instance: events } = EventCenter;

/** Stands in for the game server: logs a character in, and carries out GM commands. */
class GalleryServer extends MyComponent {
  override onLoad(): void {
    GlobalData.playerData.init(loginRecord);
    NetDataManager.initMainData(loginRecord);
    GlobalData.playerData.initOther(loginExtension);
    Object.assign(uiServices, {
      sendMsg: (number: number, body: object) => {
        if (number === 9) this.scheduleOnce(() => this.runGmCommand((body as { str: string }).str));
      },
    });
    this.on.addEvent(
      11,
      (_code: number, changes?: Changes) => changes && PlayerAttrChangeManager.setPlayerAttr(changes),
    );
    this.on.addEvent(0, (_code: number, { ms }: { ms: number }) => SvrTimeUtils.setServerTime(ms));
  }

  override start(): void {
    events.emit(EventType.INIT_MANAGER);
    events.emit(EventType.MAINUI_INIT_FINISH);
  }

  private runGmCommand(order: string): void {
    const { serverId, netData } = GlobalData.playerData;
    const { activityStatus } = RedPointManager;
    for (const push of runGmCommand(order, { serverId, netData, activityStatus })) this.sendPush(push);
  }

  private sendPush({ id, body }: Push): void {
    events.emit(id, 0, body);
    events.emit(EventType.RECEIVE_MSG, id);
  }
}

/** Messages about the slots of the quick bar. They succeed at once. */
const SLOT_MESSAGES: readonly number[] = [MsgId.C2S_186, MsgId.C2S_187, MsgId.C2S_188];
const { sendMsgCallBack } = NetClient;
Object.assign(NetClient, {
  sendMsgCallBack(...args: Parameters<typeof sendMsgCallBack>) {
    const [id, body, hear] = args;
    if (SLOT_MESSAGES.includes(id)) hear(body as never, 0);
    else sendMsgCallBack(...args);
  },
});

mainScene.add('GalleryServer', { layer: 'BottomLayer', create: () => new GalleryServer() });
