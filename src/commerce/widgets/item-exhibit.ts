import { exhibitOf as lookOnStage } from '../../growth/looks/exhibits';
import { WaiGuanStatus, WaiGuanType } from '../../growth/looks/look-rules';
import { WaiGuanManager } from '../../growth/looks/wai-guan-manager';
import { MountManager } from '../../growth/mounts/mount-manager';
import { mountExhibitOf as mountOnStage } from '../../growth/mounts/mounts';
import { getCfgById, itemPicture } from '../../items/model/item-rows';
import { notNeededNote } from '../../items/model/special-uses';
import { qualityOf } from '../../items/widgets/item-cell';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';

const { Skin, ChengHao, TouXiang } = WaiGuanType;
/** Share of the ring that an item's picture fills, so that its corners stay inside. */
const ITEM_SIZE = 0.72;
const appearanceTypes = [
  [Skin, 'Outfit'],
  [ChengHao, 'Title'],
  [TouXiang, 'Avatar'],
] as const;

/**
 * Data that shows an item on a stage: an outfit is worn by the player's character, a mount is ridden, and anything else
 * is a picture.
 */
export function exhibitOfItem(tempId: string): Exhibit {
  const owned = notNeededNote(tempId);
  const mount = MountManager.getInstance().mountCfgData.find((one) => one.tempId === tempId);
  if (mount) return { ...mountOnStage(mount), state: 'owned', note: owned || 'Mount, yours for good' };
  for (const [type, word] of appearanceTypes) {
    const row = WaiGuanManager.getShowCfgByType(type).find(({ itemid }) => itemid[0] === tempId);
    if (!row) continue;
    const look = { id: row.id, status: WaiGuanStatus.Locked, lv: 0, endTime: 0 };
    const exhibit = lookOnStage(type, row, look);
    return { ...exhibit, state: 'owned', stars: undefined, level: undefined, note: owned || `${word}, yours for good` };
  }
  const row = getCfgById(tempId);
  const picture = itemPicture(tempId);
  return {
    name: row?.name ?? '',
    quality: qualityOf(row?.quality ?? 0),
    state: 'owned',
    picture,
    portrait: picture,
    size: ITEM_SIZE,
  };
}
