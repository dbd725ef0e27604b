import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { type FubenRow, fubenTable } from '../../../dungeon/tables';
import { goodsTable } from '../../../items/model/rows';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { zoneTable } from '../../../world/maps/map-tables';
import { TeamFubenManager } from '../team-fuben-manager';

/** How often somebody may still enter this week. Of a raid that the server hasn't named: as often as anybody. */
export const attemptsFor = (row: FubenRow): number =>
  TeamFubenManager.getInstance().getSingFuBenStatus(row.id)?.intValue ?? TeamFubenManager.getFuBenchallengeCount(row);

export const isLocked = ({ id }: FubenRow): boolean =>
  TeamFubenManager.getInstance().getSingFuBenStatus(id)?.intValue2 === 0;

/** The first thing that he lacks for it. Empty: there is nothing that he could do about it. */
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

/** Does it if he may enter, and else says what is missing. */
export function whileOpen(row: FubenRow, action: () => void): void {
  if (isLocked(row)) MsgManager.showErrorText(whyLocked(row) || 'Dungeon Locked');
  else if (attemptsFor(row) > 0 || TeamFubenManager.isCanEnterTuanBen(row)) action();
  else offerTicket(row);
}

function offerTicket({ isTuanBenSy }: FubenRow): void {
  const { TeamFuBenQuanId, TeamSyFuBenQuanId } = TeamFubenManager;
  const ticket = isTuanBenSy ? TeamSyFuBenQuanId : TeamFuBenQuanId;
  const { name = '', ableGuild = 0 } = goodsTable.get(ticket) ?? {};
  MsgManager.showText(`Not enough ${name}`);
  if (ableGuild) PopManager.showItemNotEnoughTip(ticket);
}
