import type { Child } from '../../engine/component';
import { make, type PropsOf } from '../../engine/make';
import { MsgId, type RequestBody } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { FubenManager } from '../rooms/fuben-manager';
import { type Room, roomsFor } from '../rooms/room-kinds';
import { type FubenRow, minLevelFor } from '../tables';
import { EntryCost } from './entry-cost';
import { FormLine, RoomForm, type RoomSettings } from './room-form';

/** Number of victories in a dungeon that unlock the leader mode there. */
const LEADER_MODE_VICTORIES = 5;

/** Questions in the form for one kind of dungeon, and the name of the rules that explain them. */
type FormKind = Pick<PropsOf<RoomForm>, 'lootModeCount' | 'questions'> & { rules: string };
const normalForm: FormKind = { lootModeCount: 3, questions: ['power', 'loot', 'join'], rules: 'commonmeeting' };

/**
 * Form for a new room in a normal dungeon: who can join, and how loot is shared. Base of the forms for other dungeons.
 */
export class FubenCreateRoomDlg extends BaseDialog<FubenRow> {
  override kind = 'popup' as const;
  protected row!: FubenRow;
  protected readonly form: RoomForm;
  protected readonly btnCreate = make(Button, {
    name: 'btnCreate',
    text: 'Form team',
    look: 'primary',
    grow: 1,
    onLost: () => this.close(),
    onTap: () => this.createRoom(),
  });
  protected readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly txtLevel = make(Label, { color: textColor.vellum.muted });
  protected readonly cost = make(Row, { justify: 'center' });

  constructor(private readonly asks = normalForm) {
    super();
    const { lootModeCount, questions } = asks;
    this.form = make(RoomForm, { lootModeCount, questions, onChange: () => this.drawCost() });
  }

  view = () => (
    <Popup
      title="Form Team"
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent(this.asks.rules)}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      {this.makeHead()}
      {this.form}
      {this.makePartAbovePrice()}
      <Foot line={this.cost}>{this.btnCreate}</Foot>
    </Popup>
  );

  override refresh(row?: FubenRow): void {
    if (!row) return;
    this.row = row;
    this.txtName.text = row.name;
    this.txtLevel.text = `Lv ${minLevelFor(row)}`;
    this.form.power = row.zhanli;
    this.form.settings = this.lastSettings();
    this.drawCost();
    if (this.asks.questions?.includes('modes')) this.requestVictories();
  }

  /** Makes the upper part of the form, which shows the dungeon. */
  protected makeHead(): Child {
    return (
      <FormLine text="Dungeon:">
        <Row gap={12} style={{ height: 64 }}>
          {this.txtName}
          {this.txtLevel}
        </Row>
      </FormLine>
    );
  }

  /** Makes an additional part between the questions and the price, such as a button. Empty by default. */
  protected makePartAbovePrice(): Child {
    return undefined;
  }

  /** Returns the settings that the player chose last time. */
  protected lastSettings(): RoomSettings {
    return {};
  }

  /** Stores the settings for the next time. */
  protected saveSettings(_wish: RequestBody<302>): void {}

  protected createRoom(): void {
    if (!this.form.validate()) return;
    const wish = { mapId: this.row.id, ...this.form.settings };
    sendRequest(this.btnCreate, MsgId.C2S_302, wish, (room) => {
      this.saveSettings(wish);
      FubenManager.isShareRoom = true;
      this.enterRoom(room);
    });
  }

  /** Enters the room that was just created, and opens its dialog. */
  protected enterRoom(room: Room): void {
    const rooms = roomsFor(room.mapId)!;
    this.close();
    rooms.enterRoom(room);
    LayerManager.showDlgById(rooms.kind.dialogs.room);
  }

  /** Requests how often the player has cleared the dungeon, which unlocks the leader mode. */
  private requestVictories(): void {
    this.form.missingVictories = 0;
    queryServer(this, MsgId.C2S_341, { str: this.row.id }, ({ it: victories }) => {
      this.form.missingVictories = LEADER_MODE_VICTORIES - victories;
    });
  }

  protected drawCost(): void {
    const { allocationType = 0 } = this.form.settings;
    this.cost.replaceChildren(<EntryCost row={this.row} allocationType={allocationType} />);
  }
}
