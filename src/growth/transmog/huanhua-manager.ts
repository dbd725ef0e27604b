import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { getAllItemInfoById } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BoxStatus, HuanHuaStatus, sortByStatus, sortLooks, unlockingIds } from './look-rules';
import {
  type CollectionRewardRow,
  collectionRewardTable,
  type LookRow,
  lookTable,
  planTable,
  type TransmogSetRow,
} from './tables';

/** Look of a slot: the gear that it looks like, and the id of the look. */
export interface SlotLook {
  huanHEquipId: string;
  huanhuaId: string;
}

/** Character with certain looks, in the format that models take. */
export interface CharacterPreview {
  playerMsg: { race: number; vocation: number };
  currEquipUse: number;
  /** Look of each slot, by slot number. */
  equipList: (SlotLook | undefined)[];
}

export interface GameTransmogSet {
  cfg: Readonly<TransmogSetRow>;
  has: boolean;
  showPlayerData: CharacterPreview;
}

export interface OwnTransmogSet {
  info: Body<'HViewPlayer'>;
  showPlayerData: CharacterPreview;
}

export type RewardBox = Readonly<CollectionRewardRow> & { status: number };

const SLOT_COUNT = 16;
const { Locked, UnLocked, CanUnlock } = HuanHuaStatus;

/** Stores which looks the player has for his gear, and what unlocks the others. */
export class HuanhuaManager extends Singleton {
  /** State of each look, as sent by the server. */
  readonly huanInfos = new Map<string, Body<'HuanHua'>>();
  /** Ids of the looks that the player lacks, by the items and the gear that would unlock them. */
  readonly lockHuanItemId = new Map<string, string>();
  /** Ids of the looks that the player could unlock now, by slot. */
  readonly canUnlockHuan = new Map<number, string[]>();
  /** Ids of all looks, by the gear and the items that belong to them. */
  readonly itemId2HuanId = new Map<string, string>();
  /** Looks that each slot can have, by slot number. */
  readonly showDataMap = new Map<number, Readonly<LookRow>[]>();
  sysSuits: readonly GameTransmogSet[] = [];
  huanHPlanSelf: readonly OwnTransmogSet[] = [];
  readonly rewardBox = new Map<number, number>();
  huanHuaBoxReward: readonly RewardBox[] = [];
  /** Number of looks that the player has. */
  huanLockTotal = 0;

  override _init(): void {
    this.on.addEvent(EventType.ITEM_CHANGE, (ids) => {
      if ([...ids.keys()].some((id) => this.lockHuanItemId.has(id))) this.requestLooks();
    });
    for (const look of this.looks) {
      this.itemId2HuanId.set(look.showEquipId, look.huanHuaId);
      for (const id of unlockingIds(look)) this.itemId2HuanId.set(id, look.huanHuaId);
      for (const place of look.place) listOfKey(this.showDataMap, place).push(look);
    }
    const { vocation: own } = GlobalData.playerData;
    this.sysSuits = planTable
      .all()
      .filter(({ ignore, type, vocation }) => ignore !== 1 && type !== 0 && (!vocation || vocation === own))
      .map((cfg) => ({ cfg, has: false, showPlayerData: makePreview(cfg.huanHuaSuit.map(looksOfPlan)) }));
    this.onSetRewardBox();
  }

  requestLooks(): void {
    NetClient.sendMsg(MsgId.C2S_696);
  }

  /** Number of looks that can be collected. */
  get collectableCount(): number {
    return this.looks.filter(({ showEquipId }) => showEquipId).length;
  }

  /** Sets the state of all looks, the player's own sets and the rewards, as sent by the server. */
  initHuanhuaInfos(all?: Body<'HuanHuaResp'>): void {
    if (!all?.huanHua.length) return;
    this.huanLockTotal = all.lockNum;
    this.lockHuanItemId.clear();
    this.canUnlockHuan.clear();
    this.huanInfos.clear();
    for (const info of all.huanHua) this.setLookState(info);
    this.initHuanSuitSelf(all.huanHuaSuit);
    this.initRewardBox(all.rewardState);
    EventCenter.instance.emit(EventType.HUANHUA_DATA_UPDATE);
  }

  /** Sets the player's own transmog sets. */
  initHuanSuitSelf(plans: readonly Body<'HViewPlayer'>[]): void {
    this.huanHPlanSelf = plans.map((info) => ({
      info,
      showPlayerData: makePreview(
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
    const statusOf = ({ id }: CollectionRewardRow) => this.rewardBox.get(Number(id)) ?? BoxStatus.Open;
    this.huanHuaBoxReward = this.sortByStatus(
      collectionRewardTable.all().map((row) => ({ ...row, status: statusOf(row) })),
    );
  }

  sortByStatus(boxes: readonly RewardBox[]): RewardBox[] {
    return sortByStatus(boxes);
  }

  /** Sorts the looks. Called only when a list is opened, so that nothing moves while it is open. */
  updateShowDataMap(): void {
    const { vocation } = GlobalData.playerData;
    for (const [place, looks] of this.showDataMap)
      this.showDataMap.set(
        place,
        sortLooks(looks, vocation, (id) => this.huanInfos.get(id)?.state),
      );
  }

  /** Called after a look was unlocked: its items and gear don't unlock anything any more. */
  updateLockHuanMap(lookId: string): void {
    const look = lookTable.get(lookId);
    if (look) for (const id of unlockingIds(look)) this.lockHuanItemId.delete(id);
  }

  isUnlocked(lookId: string): boolean {
    return this.huanInfos.get(lookId)?.state === UnLocked;
  }

  /** Whether the player has an item or a piece that would unlock the look. */
  checkCanUnlock(lookId: string): boolean {
    const look = lookTable.get(lookId);
    const info = this.huanInfos.get(lookId);
    if (!look || !info || info.state === UnLocked) return false;
    const bag = look.itemId ? ItemIndex.pBag : ItemIndex.pteEquipBag;
    return unlockingIds(look).some((id) => getAllItemInfoById(id, bag, false).length > 0);
  }

  private get looks(): readonly Readonly<LookRow>[] {
    return lookTable.all().filter(({ ignore }) => ignore !== 1);
  }

  private setLookState(info: Body<'HuanHua'>): void {
    const { id, state } = info;
    this.huanInfos.set(id, info);
    if (state !== Locked && state !== CanUnlock) return;
    const look = lookTable.get(id);
    if (!look) {
      MyLog.error('no such look:', id);
      return;
    }
    if (state === CanUnlock) for (const place of look.place) listOfKey(this.canUnlockHuan, place).push(id);
    for (const key of unlockingIds(look)) this.lockHuanItemId.set(key, id);
  }
}

function listOfKey<Entry>(lists: Map<number, Entry[]>, key: number): Entry[] {
  const list = lists.get(key) ?? [];
  lists.set(key, list);
  return list;
}

type LookInSlot = readonly [place: number, look: SlotLook];

const looksOfPlan = ([id = '', place]: readonly string[]): LookInSlot => {
  const look = lookTable.get(id);
  return [Number(place), { huanHEquipId: look?.showEquipId ?? '', huanhuaId: look?.huanHuaId ?? '' }];
};

export function makePreview(looks: readonly LookInSlot[]): CharacterPreview {
  const { race, vocation } = GlobalData.playerData;
  const equipList: CharacterPreview['equipList'] = Array(SLOT_COUNT).fill(undefined);
  for (const [place, look] of looks) equipList[place] = look;
  return { playerMsg: { race, vocation }, currEquipUse: ItemIndex.bodyEquip1, equipList };
}
