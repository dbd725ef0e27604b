/*
 * Asks the player to confirm the cost of the hired teams in his room before the raid starts.
 * `refresh` picks these teams out of the room, lists them and hands their prices to `HiringFees`,
 * which also decides whether he can pay. While the dialog is open, each update of the room's teams
 * runs through `updateRoom`, which refreshes the dialog or closes it. Confirming sends the ids of
 * the room that was shown last.
 */
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import type { Room } from '../../dungeon/rooms/room-kinds';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Head } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { personOf } from '../../ui/model/person-of';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import './icons';
import { HiringFees } from './fees';
import { Price } from './price';
import { yongbingTable } from './tables';

type RaidTeam = Body<'GroupInfo'>;

/** Name of a hired company. After a lost connection, only the name of its owner is known. */
const companyName = ({ gid, owner }: RaidTeam): string => {
  // The map is keyed by the id of a member, not of the company, so the values are searched. The
  // `gid` of a hired team in a room equals the `teamId` under which it was hired.
  const company = [...TeamFubenManager.myYongbingTeams.values()].find(({ teamId }) => teamId === gid);
  return GameUtils.getRealName(company?.name ?? owner?.name ?? '');
};

/**
 * Row for one hired team. With an empty `monies`, it shows no price, and without an owner, the
 * head is left unfilled.
 */
const TeamCost = ({ team, monies }: { team: RaidTeam; monies: readonly string[] }) => {
  const head = make(Head, { size: 66 });
  if (team.owner) head.show(personOf(team.owner));
  return (
    <Row name={team.gid} skin="rowHired" gap={14} style={{ height: 92, paddingHorizontal: 16, paddingBottom: 4 }}>
      {head}
      <Column grow={1} gap={5} style={{ minWidth: 0 }}>
        <Label look="heavy" text={companyName(team)} fit />
        <Label look="caption" color={textColor.vellum.muted} text={`Power ${MyUtils.formatNum2(team.zhanli)}`} />
      </Column>
      {monies.map((money) => (
        <Price money={money} amount={team.price} />
      ))}
    </Row>
  );
};

/** Dialog before a raid with hired teams, which shows what they cost. */
export class YongbingFubenStartDlg extends BaseDialog<Room> {
  override kind = 'popup' as const;
  /**
   * Room that was shown last. `startRaid` takes its ids from here, so every refresh has to store
   * it.
   */
  private room?: Room;
  private readonly bills = make(Column, { gap: 10 });
  private readonly cost = new HiringFees();
  private readonly btnConfirm = make(Button, {
    name: 'btnConfirm',
    text: 'Confirm',
    look: 'primary',
    grow: 1.4,
    onTap: () => this.startRaid(),
  });

  view = () => (
    <Popup
      title="Mercenary"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 16, padding: 26, alignItems: 'stretch' }}
    >
      <Label look="popup" align="center" wrap text="Detected mercenaries in team. Cost resources to enter dungeon?" />
      {this.bills}
      {this.cost}
      <Row gap={24} style={{ marginHorizontal: 8, marginBottom: 8 }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        {this.btnConfirm}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Teams can come and go while the dialog is open, and an outdated sum must not stay on show.
    this.on.addEvent(EventType.ROOM_TEAM_UPDATE, () => this.updateRoom());
  }

  override refresh(room?: Room): void {
    if (!room) return;
    this.room = room;
    // A raid that isn't in the table gives no currencies, and so no prices.
    const monies = yongbingTable.get(room.mapId)?.requireGold.map(([money]) => money) ?? [];
    // In the list of a room's teams, an `isrobot` of 1 marks the hired ones. `updateRoom` uses the
    // same test, and the two must stay alike.
    const hired = room.ginfoList.filter(({ isrobot }) => isrobot === 1);
    // The price of a single team is the sum below.
    const listed = hired.length > 1 ? monies : [];
    this.bills.replaceChildren(hired.map((team) => <TeamCost team={team} monies={listed} />));
    // One pair for each team and currency, not yet added up. Teams at 2670 and 3000 with
    // currencies a and b give [a, 2670], [b, 2670], [a, 3000] and [b, 3000], so a currency can
    // occur several times.
    this.cost.prices = hired.flatMap(({ price }) => monies.map((money) => [money, price] as const));
  }

  /** Updates the costs when teams join or leave. Without hired teams there is nothing to pay. */
  private updateRoom(): void {
    // Takes the current room from the manager instead of the stored one. If the player has no room
    // any more, the dialog closes too.
    const room = TeamFubenManager.getInstance().myRoomData;
    if (room?.ginfoList.some(({ isrobot }) => isrobot === 1)) this.refresh(room);
    else this.close();
  }

  private startRaid(): void {
    const { mapId, roomId } = this.room ?? {};
    // `canAfford` covers all hired teams together. The dialog closes in the callback, so it
    // remains open if the request doesn't succeed.
    if (!this.cost.canAfford) MsgManager.showText('Insufficient Currency');
    else sendRequest(this.btnConfirm, MsgId.C2S_709, { mapId, roomId }, () => this.close());
  }
}
