import { CmdUtils } from '../../core/cmd-utils';
import { ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { PopManager } from '../../ui/popups/pop-manager';
import { zoneTable } from '../../world/maps/map-tables';
import { type RareRow, rareTable, type SpawnRow, spawnTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when the state of one rare boss has changed or, without `change`, that of all. */
    XIYOU_BOSS_REFRESH: [change?: Body<'Int2StrMsg'>];
  }
}

/** Rare boss with its present state. */
export interface RareBoss {
  id: string;
  config: Readonly<SpawnRow>;
  monsterConfig: Readonly<RareRow>;
  /** Whether the boss is awake. */
  status: boolean;
  /** When the boss wakes, in milliseconds of the server's clock; 0: unknown. */
  time: number;
  /** How often the player has paid to wake the boss today. */
  refreshTimes: number;
}

/** Whether the boss is awake. If its time has come, the server may not have said so yet. */
export const isBossAwake = ({ status, time }: RareBoss): boolean => status || time <= SvrTimeUtils.svrCurTime;

/** Maximum number of levels that the player may be above a boss that is worth hunting. */
const MAX_LEVELS_ABOVE = 10;
/** Whether the player's level is high enough for the boss. */
const isLevelHighEnough = ({ monsterConfig: { lv } }: RareBoss): boolean => GlobalData.playerData.level >= lv;

/** Whether the boss is neither too strong nor too weak for the player. */
export const isAtOwnLevel = (boss: RareBoss): boolean =>
  isLevelHighEnough(boss) && GlobalData.playerData.level <= boss.monsterConfig.lv + MAX_LEVELS_ABOVE;

const { XiyouBoss } = ShortcutBtnType;
const secondsToMs = (seconds: number): number => Math.max(0, seconds) * 1000;

/** Keeps the state of the rare bosses, and asks the player whether he wants to go to a boss that has woken. */
export class BossManager extends Singleton {
  private readonly bosses = new Map<string, RareBoss>();
  /** Bosses that have woken, about which the player hasn't decided yet. He is asked about the first one first. */
  private woken: readonly Readonly<RareRow>[] = [];
  /** Id of the boss about which the player is being asked; "": none. */
  private askedBossId = '';

  /** All rare bosses, in the order of their list. */
  getAllXiYouBoss(): RareBoss[] {
    return [...this.bosses.values()].sort((one, other) => one.config.index - other.config.index);
  }

  getRareBossInfo(id: string): RareBoss | undefined {
    return this.bosses.get(id);
  }

  requestAll(): void {
    NetClient.sendMsg(MsgId.C2S_401, { it: 1 });
  }

  handleBosses({ list }: Body<'BossPanelResp'>): void {
    this.bosses.clear();
    for (const { strValue: id, intValue, intValue2, intValue3: refreshTimes } of list) {
      const [config, monsterConfig] = [spawnTable.get(id), rareTable.get(id)];
      if (!config || !monsterConfig || config.ignore === 1) continue;
      const status = intValue === 0;
      this.bosses.set(id, { id, config, monsterConfig, status, time: secondsToMs(intValue2), refreshTimes });
      if (!status) this.removeQuestion(id);
    }
    EventCenter.instance.emit(EventType.XIYOU_BOSS_REFRESH);
  }

  handleChange(change: Body<'Int2StrMsg'>): void {
    const { strValue: id, intValue, intValue2 } = change;
    const boss = this.bosses.get(id);
    if (boss) {
      boss.status = intValue === 0;
      boss.time = secondsToMs(intValue2);
      if (boss.status && isLevelHighEnough(boss)) this.announceBoss(boss);
      else if (!boss.status) this.removeQuestion(id);
    }
    EventCenter.instance.emit(EventType.XIYOU_BOSS_REFRESH, change);
  }

  private announceBoss({ id, monsterConfig }: RareBoss): void {
    if (!services.isOpenById('so_xiyouboss')) return;
    if (!this.woken.some((one) => one.id === id)) this.woken = [...this.woken, monsterConfig];
    LayerManager.instance?.addTipsByShortcutBtn(XiyouBoss, () => this.askToVisitBoss(), '', 1, false, id);
  }

  /** Removes the question about a boss, as the player has answered it or the boss is dead. */
  private removeQuestion(id: string): void {
    if (this.askedBossId === id) {
      this.askedBossId = '';
      LayerManager.instance?.closeDlg(DialogName.XiYouFuHuoPopDlg);
    }
    if (!this.woken.some((one) => one.id === id)) return;
    this.woken = this.woken.filter((one) => one.id !== id);
    LayerManager.instance?.removeTipsShortcutBtn(XiyouBoss, id);
  }

  private askToVisitBoss(): void {
    const [first] = this.woken;
    if (!first) return;
    const { id, name, monsteHead } = first;
    const place = zoneTable.get(spawnTable.get(id)?.mapId ?? '')?.name ?? '';
    const answer = (run: () => void) => () => {
      this.askedBossId = '';
      run();
    };
    const go = () => {
      CmdUtils.doCmdOption(['monster', id]);
      this.removeQuestion(id);
    };
    this.askedBossId = id;
    PopManager.showPop(
      StringUtils.formatStr(LanguageConst.xiyouBossNotice, place, name),
      answer(() => runUnlessAfk(go)),
      answer(() => this.removeQuestion(id)),
      { monsteHead },
      false,
      true,
    );
  }
}
