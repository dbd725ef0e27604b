/*
 * Shows one room of the team finder. The constructor builds the children once, and
 * `updateByDataSource` afterwards only changes their properties, so a row can take another room
 * without being rebuilt. The table row of the room's dungeon decides between two layouts: a sign
 * for each place, or counts per duty for raids. The button reads `dataSource` when it is tapped,
 * so it opens the room that the row holds at that moment.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { PlaceScene } from '../places/place-scene';
import { DutyCounts, dutiesOf } from '../room-dialogs/duty-counts';
import { DutySign } from '../room-dialogs/duty-sign';
import { lootModes } from '../room-dialogs/loot-modes';
import { levelColor, requiredPowerLabel } from '../room-dialogs/power-term';
import { type Room, roomsFor } from '../rooms/room-kinds';
import { MAX_TEAM_SIZE } from '../rooms/rooms';
import { fubenTable, minLevelFor } from '../tables';
import { type Duty, dutyOf } from '../team-member';
import { ExpeditionIcon } from './expedition-icon';
import { hasExpedition } from './offers';

const PICTURE_SIZE = 106;
const { muted, bad } = textColor.vellum;

/** Row of the team finder: a room with a free place, and the duties of its members, which show who is missing. */
export class RoomRow extends ListRow<Room> {
  private readonly scene = new PlaceScene();
  private readonly lock = make(Row, { justify: 'center', style: fillParent, children: <Icon icon="lock" size={50} /> });
  private readonly call = make(ExpeditionIcon, {});
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  /**
   * Position in this array is the place in the room. `members` below holds the same objects, so
   * setting a sign's duty is enough to update the row.
   */
  private readonly duties = Array.from({ length: MAX_TEAM_SIZE }, () => new DutySign());
  private readonly members = make(Row, { gap: 2, children: this.duties });
  /** Members of a raid per duty: raids have too many members for one icon each. */
  private readonly counts = make(DutyCounts, { gap: 6 });
  private readonly txtTeams = make(Label, { name: 'txtTeams', look: 'heavy', color: bad });
  private readonly loot = make(Icon, { size: 32 });
  private readonly txtLevel = make(Label, { color: muted });
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'heavy', fit: true });
  /**
   * Dungeon that `scene` was last set to, compared in `updateByDataSource`.
   */
  private mapId = '';

  constructor(node?: Node) {
    super(node);
    this.append([
      <Box style={{ width: PICTURE_SIZE, height: PICTURE_SIZE, marginLeft: -8 }}>
        {[this.scene, this.lock, this.call]}
      </Box>,
      <Column gap={6} style={{ flexGrow: 1, flexBasis: 0, minWidth: 0 }}>
        <Row gap={12}>{[this.txtName, this.txtTeams]}</Row>
        <Row gap={6}>{[this.members, this.counts, this.loot, this.txtLevel, this.txtPower]}</Row>
      </Column>,
      <Button name="btnLookRoom" text="Look" size="small" onTap={() => this.openRoom()} />,
    ]);
  }

  protected override updateByDataSource(): void {
    const { dataSource: room } = this;
    // Has to come before the return below, so that a row that has lost its room is hidden.
    this.visible = !!room;
    const row = fubenTable.get(room?.mapId ?? '');
    if (!room || !row) return;
    // Leaves the scene alone when the new data is for the same dungeon. The comparison needs the
    // previous id, so the field is overwritten only afterwards.
    if (room.mapId !== this.mapId) this.scene.dungeonId = room.mapId;
    this.mapId = room.mapId;
    this.lock.visible = room.pwd === 1;
    this.call.visible = hasExpedition(row);
    // With `maxCeng` set, the floor is added: name "Tower" and `ceng` 12 give "Tower-12 Floor".
    this.txtName.text = row.maxCeng ? `${row.name}-${room.ceng} Floor` : row.name;
    this.showMembers(room, !!row.mainType);
    const mode = lootModes[room.allocationType];
    if (mode) this.loot.icon = mode.icon;
    const level = minLevelFor(row);
    Object.assign(this.txtLevel, { text: `Lv.${level}`, color: levelColor(level) });
    // The room only tells whether power is required; the amount comes from the dungeon's table
    // row.
    const power = requiredPowerLabel(!!room.zhanli, row.zhanli);
    // `text` stands after the spread so that it replaces the label's own text. Without a
    // requirement the label is used as it is, with no "CP" in front.
    Object.assign(this.txtPower, room.zhanli ? { ...power, text: `CP ${power.text}` } : power);
  }

  private showMembers(room: Room, isRaid: boolean): void {
    // Both displays sit in the same line of the row, so exactly one of them may be visible.
    this.members.visible = !isRaid;
    this.counts.visible = this.txtTeams.visible = isRaid;
    // Goes through all signs, not just the members, so that places that are free in this room lose
    // the duty of the room shown before.
    for (const [i, sign] of this.duties.entries()) sign.duty = dutyOfMember(room, i);
    this.counts.duties = room.ginfoList.flatMap(dutiesOf);
    this.txtTeams.text = `${room.playersNum}/${MAX_TEAM_SIZE}`;
  }

  private openRoom(): void {
    const { dataSource: room } = this;
    if (room) roomsFor(room.mapId)?.openRoom(room.roomId, room.mapId);
  }
}

/** Returns the duty of a member in a dungeon's room. `undefined`: the place is free. */
const dutyOfMember = ({ playerInfo }: Room, place: number): Duty | undefined => {
  // A place past the end of `playerInfo` falls back to an empty object, which leaves `playerMsg`
  // undefined and so gives no duty.
  const { playerMsg, currSkillIndex = 0 } = playerInfo[place] ?? {};
  return playerMsg && dutyOf(playerMsg.vocation, currSkillIndex);
};
