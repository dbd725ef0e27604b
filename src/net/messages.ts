import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { GlobalData } from '../core/record/global-data';
import { NetDataManager } from '../core/record/net-data-manager';
import { PlayerAttrChangeManager } from '../core/record/player-attr-change-manager';
import { PlayerData } from '../core/record/player-data';
import { ConfigManager } from '../core/tables/config-manager';
import { type AnswerId, type Answers, MsgId, messageTitle } from './message-proto';
import { netServices } from './services';

interface MessageHandler {
  name: string;
  take: (body: never) => void;
}

/** Passes messages to the managers that store their data, before callbacks and event listeners get them. */
class Messages {
  private readonly entries = new Map<number, MessageHandler[]>();

  /**
   * Adds a handler for a message. Refusals don't reach it. If several features handle the same message, their order
   * isn't fixed.
   */
  add<N extends AnswerId>(id: N, name: string, take: (body: Answers[N]) => void): void {
    const others = this.entries.get(id) ?? [];
    if (others.some((other) => other.name === name)) throw new Error(`S2C_${id} registered twice: ${name}`);
    this.entries.set(id, [...others, { name, take }]);
  }

  deliver(id: number, body: object | undefined): void {
    const entries = this.entries.get(id);
    if (!entries) return;
    for (const { name, take } of entries) {
      try {
        take(body as never);
      } catch (error) {
        MyLog.error(`${messageTitle('S2C', id)} at ${name}:`, error);
      }
    }
  }
}

export const messages = new Messages();

// These handlers are added first, because those of features may read what they store.
messages.add(MsgId.S2C_3, 'PlayerData', (record) => {
  const playerData = new PlayerData();
  GlobalData.playerData = playerData;
  playerData.init(record);
  NetDataManager.initMainData(record);
  ConfigManager.refreshBuLuoCfg();
});
messages.add(MsgId.S2C_4, 'PlayerData', (record) => GlobalData.playerData.initOther(record));
messages.add(MsgId.S2C_11, 'PlayerData', (changes) => PlayerAttrChangeManager.setPlayerAttr(changes));
messages.add(MsgId.S2C_15, 'PlayerData', ({ attrs }) => PlayerAttrChangeManager.setPlayerAttr({ id: '', attrs }));
messages.add(MsgId.S2C_323, 'PlayerData', (bosses) => {
  GlobalData.playerData.updateBossInfo(bosses);
  EventCenter.instance.emit(EventType.FUBEN_BOSSINFO_UP);
});
messages.add(MsgId.S2C_16, 'NetDataManager', ({ players }) => {
  for (const { playerMsg, ...rest } of players) {
    if (!playerMsg) continue;
    const player = { playerMsg, ...rest };
    netServices.showPlayer(player, NetDataManager.createByEyeUser(player));
  }
});
