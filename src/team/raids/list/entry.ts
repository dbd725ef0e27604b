import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { type FubenRow, fubenTable } from '../../../dungeon/tables';
import { goodsTable } from '../../../items/model/rows';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { zoneTable } from '../../../world/maps/map-tables';
import { TeamFubenManager } from '../team-fuben-manager';

/** Returns how often the player may still enter a raid this week. If the server hasn't sent it, the weekly limit. */
export const attemptsLeft = (row: FubenRow): number =>
  TeamFubenManager.getInstance().getSingFuBenStatus(row.id)?.intValue ?? TeamFubenManager.getFuBenchallengeCount(row);

export const isLocked = ({ id }: FubenRow): boolean =>
  TeamFubenManager.getInstance().getSingFuBenStatus(id)?.intValue2 === 0;

/** Returns the first condition that the player doesn't meet; "" if there is nothing that he could do. */
export function whyLocked(row: FubenRow): string {
  const { playerData } = GlobalData;
  const date = TeamFubenManager.isOverTime(row);
  if (date) return `Open when: ${date}`;
  const lv = zoneTable.get(row.id)?.lv ?? 0;
  if (playerData.level < lv) return `Unlock Lv ${lv}`;
  const { equipLv = 0, isTuanBenSy, checkMapId = '' } = row;
  if (playerData.getNetNumber(NET_ATT.net_historyEquipLv) < equipLv)
    return `Gear Lv ${equipLv} to enter ${isTuanBenSy ? 'Abyss Raid' : 'Raid'}`;
  const prior = fubenTable.get(checkMapId);
  return prior ? `Unlock after Clearing ${prior.name}${isTuanBenSy ? ' with no death' : ''}` : '';
}

/** Runs an action if the player may enter the raid. Otherwise it tells him what is missing. */
export function runIfEnterable(row: FubenRow, action: () => void): void {
  if (isLocked(row)) MsgManager.showErrorText(whyLocked(row) || 'Dungeon Locked');
  else if (attemptsLeft(row) > 0 || TeamFubenManager.isCanEnterTuanBen(row)) action();
  else offerTicket(row);
}

function offerTicket({ isTuanBenSy }: FubenRow): void {
  const { TeamFuBenQuanId, TeamSyFuBenQuanId } = TeamFubenManager;
  const ticket = isTuanBenSy ? TeamSyFuBenQuanId : TeamFuBenQuanId;
  const { name = '', ableGuild = 0 } = goodsTable.get(ticket) ?? {};
  MsgManager.showText(`Not enough ${name}`);
  if (ableGuild) PopManager.showItemNotEnoughTip(ticket);
}
