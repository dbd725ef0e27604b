/*
 * Adapts the general room creation dialog to raids: it adds a picture with the boss, shows
 * attempts in the cost area and remembers settings under the raid type. The base class supplies
 * the form and the button; refresh fills the head for a raid, and createRoom sends the form, then
 * saves it and enters the room.
 */
import { makeBossHead } from '../../../dungeon/boss-head';
import { PlaceScene } from '../../../dungeon/places/place-scene';
import { FubenCreateRoomDlg } from '../../../dungeon/room-dialogs/fuben-create-room-dlg';
import { FuBenSave } from '../../../dungeon/rooms/fuben-save';
import type { FubenRow } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { Box, Row } from '../../../ui/kit/box';
import { PicturePlate } from '../../../ui/kit/picture-plate';
import { textColor } from '../../../ui/kit/theme';
import { Attempts } from './attempts';

const PICTURE_HEIGHT = 170;
const PORTRAIT_SIZE = 104;
const { TUANBEN } = FuBenSave.FUBENTYPE;

/** Dialog for creating a raid room: requirements for players who join, and how loot is shared. */
export class TeamFubenCreateRoomDlg extends FubenCreateRoomDlg {
  private readonly scene = new PlaceScene();
  private readonly boss = make(Row, {});
  private readonly attempts = make(Attempts, { isWide: true });

  constructor() {
    super({ lootModeCount: 3, questions: ['power', 'loot', 'join'], rules: 'createFuben' });
    // The attempts stay in the cost area because drawCost is overridden to do nothing.
    this.cost.children = this.attempts;
  }

  override refresh(row?: FubenRow): void {
    super.refresh(row);
    // Without a row the previous picture, boss and attempts are left as they are.
    if (!row) return;
    this.scene.dungeonId = row.id;
    // The last boss in the list is the one portrayed.
    this.boss.replaceChildren(makeBossHead(row.boss.at(-1) ?? '', PORTRAIT_SIZE));
    this.attempts.dataSource = row;
  }

  /**
   * Uses fields that are set only after super() has returned, so the base constructor must not
   * call this.
   */
  protected override makeHead() {
    this.txtName.look = 'title';
    this.txtName.color = textColor.ink.title;
    return (
      <Box style={{ height: PICTURE_HEIGHT, paddingHorizontal: 24 }} justify="center" align="center">
        {this.scene}
        <PicturePlate>{[this.boss, this.txtName]}</PicturePlate>
      </Box>
    );
  }

  protected override lastSettings() {
    return FuBenSave.getFubenEnterData(TUANBEN);
  }

  /** The cost is the same for every way of sharing loot. */
  protected override drawCost(): void {}

  protected override createRoom(): void {
    // Invalid input, such as a missing password, ends here before a request is sent.
    if (!this.form.validate()) return;
    const wish = { mapId: this.row.id, ...this.form.settings };
    sendRequest(this.btnCreate, MsgId.C2S_702, wish, (room) => {
      // Settings are saved only once the server has answered with a room, so a refused wish isn't
      // offered again next time.
      FuBenSave.setFubenEnterData(TUANBEN, wish);
      this.enterRoom(room);
    });
  }
}
