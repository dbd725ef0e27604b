import { DownLoadManager } from '../../core/content/down-load-manager';
import { GlobalData } from '../../core/record/global-data';
import { exhibitOf as lookOnStage } from '../../growth/looks/exhibits';
import { WaiGuanStatus, WaiGuanType } from '../../growth/looks/look-rules';
import { WaiGuanManager } from '../../growth/looks/wai-guan-manager';
import { MountManager } from '../../growth/mounts/mount-manager';
import { exhibitOf as mountOnStage } from '../../growth/mounts/mounts';
import { firstChargeDays, firstChargeTable, type GiftRow, giftTable, PackList } from '../../growth/packs';
import { getCfgById, getEquipConfigById, getItemIcon } from '../../items/model/item-rows';
import { fitsVocation } from '../../items/model/wearing';
import { qualityOf } from '../../items/widgets/item-cell';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';

/** Where a day stands. */
export const Day = { UNPAID: -1, WAITING: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;

export interface Tier {
  gift: Readonly<GiftRow>;
  /** By day. */
  goods: GiftRow['itemId'][];
  states: readonly number[];
}

export function tiers(): Tier[] {
  const { shouChongStatus = [], vocation } = GlobalData.playerData;
  const fits = (gearId: string) => {
    const row = getEquipConfigById(gearId);
    return !!row && fitsVocation({ row }, vocation);
  };
  return giftTable
    .all()
    .filter(({ type }) => Number(type) === PackList.FIRST_CHARGE)
    .flatMap((gift) => {
      const row = firstChargeTable.get(gift.id);
      const states = shouChongStatus.find(({ str }) => str === `${gift.id}`)?.ints ?? [];
      return row ? [{ gift, goods: firstChargeDays(row, fits), states }] : [];
    });
}

export const isLit = ({ states }: Tier): boolean => states.includes(Day.CLAIMABLE);

/** Where a day can be claimed, else what nobody has bought yet. */
export function tierToOpen(all: readonly Tier[]): number {
  const ready = all.findIndex(isLit);
  return Math.max(0, ready >= 0 ? ready : all.findIndex(({ states }) => states.includes(Day.UNPAID)));
}

/** The best thing in it, as it moves. */
export function bestOf({ goods }: Tier): Exhibit {
  const tempId = goods[0]?.[0]?.[0] ?? '';
  const mount = MountManager.getInstance().mountCfgData.find((one) => one.tempId === tempId);
  if (mount) return { ...mountOnStage(mount), state: 'owned', note: 'Mount, yours for good' };
  const { Skin } = WaiGuanType;
  const outfit = WaiGuanManager.getShowCfgByType(Skin).find(({ itemid }) => itemid[0] === tempId);
  if (outfit) {
    const look = { id: outfit.id, status: WaiGuanStatus.Locked, lv: 0, endTime: 0 };
    return { ...lookOnStage(Skin, outfit, look), state: 'owned', stars: undefined, note: 'Outfit, yours for good' };
  }
  const row = getCfgById(tempId);
  const picture = DownLoadManager.getRemoteUrl(getItemIcon(tempId));
  return {
    ...{ name: row?.name ?? '', quality: qualityOf(row?.quality ?? 0), state: 'owned' },
    ...{ picture, portrait: picture, note: 'Made for your vocation' },
  };
}
