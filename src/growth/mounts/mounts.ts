import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { UpdateTriggers } from '../../core/record/update-triggers';
import { LanguageConst } from '../../core/texts/language-const';
import { type AttributeValue, getMagicAttrTxt } from '../../items/model/attribute-texts';
import { getCfgById } from '../../items/model/item-rows';
import { getAllItemCountById } from '../../items/model/owned-items';
import { qualityOf } from '../../items/widgets/item-cell';
import { MsgId } from '../../net/message-proto';
import type { Growth } from '../../ui/kit/growth-table';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import type { QualityId } from '../../ui/kit/theme';
import { canTakeUpgradeStep, stepAttributes } from '../steps';
import { growthsBetween } from '../widgets/growths';
import { MountManager, type MountRecord } from './mount-manager';
import { type MountSystemRow, type StableRow, stableTable } from './mount-tables';

export const MOUNTS_FEATURE_ID = 'so_mountsystem';

const mountQualityOf = ({ tempId }: Readonly<MountSystemRow>): QualityId => qualityOf(getCfgById(tempId)?.quality ?? 0);

/** Whether the player can activate the mount: its item is in the bag. */
export const canActivateMount = ({ isHave, tempId }: MountRecord): boolean =>
  !isHave && getAllItemCountById(tempId, false) > 0;

/** Text for what the mount does: it carries the player, or is displayed beside him. */
export const mountUseText = ({ isRide }: Readonly<MountSystemRow>): string =>
  isRide ? LanguageConst.mountTip1 : LanguageConst.mountTip2;

function mountStateOf(mount: MountRecord): Exhibit['state'] {
  if (mount.isHave) return mount.isShow ? 'worn' : 'owned';
  return canActivateMount(mount) ? 'ready' : 'locked';
}

/** Data of a mount for the shelf and the stage. */
export const mountExhibitOf = (mount: MountRecord) => ({
  mount,
  name: mount.zuoQiName,
  model: `mounts/${mount.resId}`,
  picture: DownLoadManager.getRemoteUrl(DownLoadUtils.getPortraitUrl(`mounts/${mount.resId}`)),
  quality: mountQualityOf(mount),
  state: mountStateOf(mount),
});

/** Order in lists: the player's mounts come first, then those that can be activated. */
const MOUNT_STATE_ORDER = ['worn', 'owned', 'ready', 'locked'];
export const sortedMountExhibits = (mounts: readonly MountRecord[]) =>
  mounts
    .map(mountExhibitOf)
    .sort((a, b) => MOUNT_STATE_ORDER.indexOf(a.state) - MOUNT_STATE_ORDER.indexOf(b.state) || b.quality - a.quality);

// Attributes

export const attributeLines = (
  ids: readonly string[],
  values: readonly AttributeValue[],
  kind?: Growth['kind'],
): Growth[] =>
  ids.flatMap((id, i) => {
    const [name, value] = getMagicAttrTxt(id, values[i], GlobalData.playerData.vocation, true, { split: true });
    return name ? { name, now: `+${value}`, kind } : [];
  });

const bonusGroupNames = { affix: 'Affix', special: 'Special' } as const;

const bonusLines = (row: Readonly<MountSystemRow>): Growth[] => [
  ...attributeLines(row.zuoQiAttrs, row.zuoQiAttrsPars),
  ...attributeLines(row.highAttr, row.highAttrPars, 'affix'),
  ...attributeLines(row.specialAttrShow, row.specialAttrParsShow, 'special'),
];

/** Attributes of a mount. Those of the groups "Affix" and "Special" have the group's name before their own. */
export const groupedBonusesOf = (row: Readonly<MountSystemRow>): Growth[] =>
  bonusLines(row).map((line) => (line.kind ? { ...line, name: `${bonusGroupNames[line.kind]} · ${line.name}` } : line));

/** Attributes of a mount, all in the same colour. */
export const bonusesOf = (row: Readonly<MountSystemRow>): Growth[] =>
  bonusLines(row).map((line) => ({ ...line, kind: undefined }));

// Stable

export const stableRow = (more = 0): Readonly<StableRow> | undefined =>
  stableTable.get((MountManager.getInstance().stableLv ?? 0) + more);

/** Events after which it has to be checked again whether the stable can be raised. */
export const stableTriggers: UpdateTriggers = {
  on: [EventType.ITEM_CHANGE, MsgId.S2C_681, MsgId.S2C_682],
  attributes: [NET_ATT.net_lv],
  money: true,
};

export const canRaiseStable = (): boolean =>
  MountManager.getInstance().stableLv !== undefined &&
  canTakeUpgradeStep(stableRow(1), GlobalData.playerData.level, (id) => getAllItemCountById(id, false));

/** Attributes that the stable gives now, and at the next level. */
export function stableBonuses(): Growth[] {
  const next = stableRow(1);
  return growthsBetween(stepAttributes(stableRow()), next && stepAttributes(next), { sign: '+' });
}
