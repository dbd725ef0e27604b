import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { getAllItemInfoById } from '../../items/model/holdings';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BoxStatus, HuanHuaStatus, keysOf, sortByStatus, sortLooks } from './look-rules';
import { type BoxRow, boxTable, type LookRow, lookTable, type PlanRow, planTable } from './tables';

/** What a place looks like: the gear whose look it is, and the number of the look. */
export interface PlaceLook {
  huanHEquipId: string;
  huanhuaId: string;
}

/** Somebody in certain looks, as a figure takes it. */
export interface Preview {
  playerMsg: { race: number; vocation: number };
  currEquipUse: number;
  /** By place. */
  equipList: (PlaceLook | undefined)[];
}

export interface GamePlan {
  cfg: Readonly<PlanRow>;
  has: boolean;
  showPlayerData: Preview;
}

export interface OwnPlan {
  info: Body<'HViewPlayer'>;
  showPlayerData: Preview;
}

export type RewardBox = Readonly<BoxRow> & { status: number };

const PLACES = 16;
const { Locked, UnLocked, CanUnlock } = HuanHuaStatus;

/** Knows what the player's gear can look like, and what unlocks more of it. */
export class HuanhuaManager extends Singleton {
  /** What the server tells of each look. */
  readonly huanInfos = new Map<string, Body<'HuanHua'>>();
  /** By the items and the gear that would unlock them: looks that the player lacks. */
  readonly lockHuanItemId = new Map<string, string>();
  /** By place: what he could unlock now. */
  readonly canUnlockHuan = new Map<number, string[]>();
  /** By gear and items, whether the player has the look or not. */
  readonly itemId2HuanId = new Map<string, string>();
  /** By place. */
  readonly showDataMap = new Map<number, Readonly<LookRow>[]>();
  sysSuits: readonly GamePlan[] = [];
  huanHPlanSelf: readonly OwnPlan[] = [];
  readonly rewardBox = new Map<number, number>();
  huanHuaBoxReward: readonly RewardBox[] = [];
  /** So many looks are his. */
  huanLockTotal = 0;

  override _init(): void {
    this.on.addEvent(EventType.ITEM_CHANGE, (ids) => {
      if ([...ids.keys()].some((id) => this.lockHuanItemId.has(id))) this.ask();
    });
    for (const look of this.looks) {
      this.itemId2HuanId.set(look.showEquipId, look.huanHuaId);
      for (const id of keysOf(look)) this.itemId2HuanId.set(id, look.huanHuaId);
      for (const place of look.place) listIn(this.showDataMap, place).push(look);
    }
    const { vocation: own } = GlobalData.playerData;
    this.sysSuits = planTable
      .all()
      .filter(({ ignore, type, vocation }) => ignore !== 1 && type !== 0 && (!vocation || vocation === own))
      .map((cfg) => ({ cfg, has: false, showPlayerData: preview(cfg.huanHuaSuit.map(looksOfPlan)) }));
    this.onSetRewardBox();
  }

  ask(): void {
    NetClient.sendMsg(MsgId.C2S_696);
  }

  /** All that can be collected. */
  get count(): number {
    return this.looks.filter(({ showEquipId }) => showEquipId).length;
  }

  initHuanhuaInfos(all?: Body<'HuanHuaResp'>): void {
    if (!all?.huanHua.length) return;
    this.huanLockTotal = all.lockNum;
    this.lockHuanItemId.clear();
    this.canUnlockHuan.clear();
    this.huanInfos.clear();
    for (const info of all.huanHua) this.keep(info);
    this.initHuanSuitSelf(all.huanHuaSuit);
    this.initRewardBox(all.rewardState);
    EventCenter.instance.emit(EventType.HUANHUA_DATA_UPDATE);
  }

  initHuanSuitSelf(plans: readonly Body<'HViewPlayer'>[]): void {
    this.huanHPlanSelf = plans.map((info) => ({
      info,
      showPlayerData: preview(
        info.suit.map(({ intValue, strValue }) => [
          intValue,
          { huanhuaId: this.itemId2HuanId.get(strValue) ?? '', huanHEquipId: strValue },
        ]),
      ),
    }));
  }

  initRewardBox(boxes: readonly Body<'IntStrMsg'>[]): void {
    this.rewardBox.clear();
    for (const { strValue, intValue } of boxes) this.rewardBox.set(Number(strValue), intValue);
    this.onSetRewardBox();
  }

  onSetRewardBox(): void {
    const statusOf = ({ id }: BoxRow) => this.rewardBox.get(Number(id)) ?? BoxStatus.Open;
    this.huanHuaBoxReward = this.sortByStatus(boxTable.all().map((row) => ({ ...row, status: statusOf(row) })));
  }

  sortByStatus(boxes: readonly RewardBox[]): RewardBox[] {
    return sortByStatus(boxes);
  }

  /** For whoever opens a list: while it is open nothing changes its place. */
  updateShowDataMap(): void {
    const { vocation } = GlobalData.playerData;
    for (const [place, looks] of this.showDataMap)
      this.showDataMap.set(
        place,
        sortLooks(looks, vocation, (id) => this.huanInfos.get(id)?.state),
      );
  }

  updateLockHuanMap(lookId: string): void {
    const look = lookTable.get(lookId);
    if (look) for (const id of keysOf(look)) this.lockHuanItemId.delete(id);
  }

  isUnlocked(lookId: string): boolean {
    return this.huanInfos.get(lookId)?.state === UnLocked;
  }

  /** Whether the player has something now that he could give for it. */
  checkCanUnlock(lookId: string): boolean {
    const look = lookTable.get(lookId);
    const info = this.huanInfos.get(lookId);
    if (!look || !info || info.state === UnLocked) return false;
    const bag = look.itemId ? ItemIndex.pBag : ItemIndex.pteEquipBag;
    return keysOf(look).some((id) => getAllItemInfoById(id, bag, false).length > 0);
  }

  private get looks(): readonly Readonly<LookRow>[] {
    return lookTable.all().filter(({ ignore }) => ignore !== 1);
  }

  private keep(info: Body<'HuanHua'>): void {
    const { id, state } = info;
    this.huanInfos.set(id, info);
    if (state !== Locked && state !== CanUnlock) return;
    const look = lookTable.get(id);
    if (!look) {
      MyLog.error('no such look:', id);
      return;
    }
    if (state === CanUnlock) for (const place of look.place) listIn(this.canUnlockHuan, place).push(id);
    for (const key of keysOf(look)) this.lockHuanItemId.set(key, id);
  }
}

function listIn<Entry>(lists: Map<number, Entry[]>, key: number): Entry[] {
  const list = lists.get(key) ?? [];
  lists.set(key, list);
  return list;
}

type Placed = readonly [place: number, look: PlaceLook];

const looksOfPlan = ([id = '', place]: readonly string[]): Placed => {
  const look = lookTable.get(id);
  return [Number(place), { huanHEquipId: look?.showEquipId ?? '', huanhuaId: look?.huanHuaId ?? '' }];
};

export function preview(looks: readonly Placed[]): Preview {
  const { race, vocation } = GlobalData.playerData;
  const equipList: Preview['equipList'] = Array(PLACES).fill(undefined);
  for (const [place, look] of looks) equipList[place] = look;
  return { playerMsg: { race, vocation }, currEquipUse: ItemIndex.bodyEquip1, equipList };
}
