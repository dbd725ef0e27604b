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
import { whileFree } from '../../ui/messages/while-free';
import { PopManager } from '../../ui/popups/pop-manager';
import { zoneTable } from '../../world/maps/map-tables';
import { type HauntRow, hauntTable, type RareRow, rareTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Of one boss, or of all. */
    XIYOU_BOSS_REFRESH: [change?: Body<'Int2StrMsg'>];
  }
}

/** A rare boss, and how he is. */
export interface RareBoss {
  id: string;
  config: Readonly<HauntRow>;
  monsterConfig: Readonly<RareRow>;
  /** He is awake. */
  status: boolean;
  /** When he wakes, in milliseconds of the server's clock; 0: nobody knows. */
  time: number;
  /** How often the player has had him woken today. */
  refreshTimes: number;
}

/** Also when his time has come, and the server hasn't said so yet. */
export const isAwake = ({ status, time }: RareBoss): boolean => status || time <= SvrTimeUtils.svrCurTime;

/** Levels by which somebody may be above a boss who is still worth the way. */
const NEAR = 10;
/** The player may go to him. */
const isOpen = ({ monsterConfig: { lv } }: RareBoss): boolean => GlobalData.playerData.level >= lv;

/** And he isn't child's play. */
export const isAtOwnLevel = (boss: RareBoss): boolean =>
  isOpen(boss) && GlobalData.playerData.level <= boss.monsterConfig.lv + NEAR;

const { XiyouBoss } = ShortcutBtnType;
const inMs = (seconds: number): number => Math.max(0, seconds) * 1000;

/** Knows which rare bosses are awake, and tells the player of each who wakes and whom he may go to. */
export class BossManager extends Singleton {
  private readonly bosses = new Map<string, RareBoss>();
  /** Who has woken, and hasn't been answered yet: the first one is asked about first. */
  private woken: readonly Readonly<RareRow>[] = [];
  /** About whom the player is being asked. */
  private asked = '';

  /** In the order of their lists. */
  getAllXiYouBoss(): RareBoss[] {
    return [...this.bosses.values()].sort((one, other) => one.config.index - other.config.index);
  }

  getRareBossInfo(id: string): RareBoss | undefined {
    return this.bosses.get(id);
  }

  askAll(): void {
    NetClient.sendMsg(MsgId.C2S_401, { it: 1 });
  }

  takeAll({ list }: Body<'BossPanelResp'>): void {
    this.bosses.clear();
    for (const { strValue: id, intValue, intValue2, intValue3: refreshTimes } of list) {
      const [config, monsterConfig] = [hauntTable.get(id), rareTable.get(id)];
      if (!config || !monsterConfig || config.ignore === 1) continue;
      const status = intValue === 0;
      this.bosses.set(id, { id, config, monsterConfig, status, time: inMs(intValue2), refreshTimes });
      if (!status) this.forget(id);
    }
    EventCenter.instance.emit(EventType.XIYOU_BOSS_REFRESH);
  }

  takeOne(change: Body<'Int2StrMsg'>): void {
    const { strValue: id, intValue, intValue2 } = change;
    const boss = this.bosses.get(id);
    if (boss) {
      boss.status = intValue === 0;
      boss.time = inMs(intValue2);
      if (boss.status && isOpen(boss)) this.announce(boss);
      else if (!boss.status) this.forget(id);
    }
    EventCenter.instance.emit(EventType.XIYOU_BOSS_REFRESH, change);
  }

  private announce({ id, monsterConfig }: RareBoss): void {
    if (!services.isOpenById('so_xiyouboss')) return;
    if (!this.woken.some((one) => one.id === id)) this.woken = [...this.woken, monsterConfig];
    LayerManager.instance?.addTipsByShortcutBtn(XiyouBoss, () => this.askToGo(), '', 1, false, id);
  }

  /** He was answered, or has fallen: nobody is led to an empty place. */
  private forget(id: string): void {
    if (this.asked === id) {
      this.asked = '';
      LayerManager.instance?.closeDlg(DialogName.XiYouFuHuoPopDlg);
    }
    if (!this.woken.some((one) => one.id === id)) return;
    this.woken = this.woken.filter((one) => one.id !== id);
    LayerManager.instance?.removeTipsShortcutBtn(XiyouBoss, id);
  }

  private askToGo(): void {
    const [first] = this.woken;
    if (!first) return;
    const { id, name, monsteHead } = first;
    const place = zoneTable.get(hauntTable.get(id)?.mapId ?? '')?.name ?? '';
    const answer = (run: () => void) => () => {
      this.asked = '';
      run();
    };
    const go = () => {
      CmdUtils.doCmdOption(['monster', id]);
      this.forget(id);
    };
    this.asked = id;
    PopManager.showPop(
      StringUtils.formatStr(LanguageConst.xiyouBossNotice, place, name),
      answer(() => whileFree(go)),
      answer(() => this.forget(id)),
      { monsteHead },
      false,
      true,
    );
  }
}
