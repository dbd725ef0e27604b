/*
 * Extends the shared room form with a privilege check for solo runs and a pulsing hand on the
 * create button. Each refresh with a dungeon row updates both, and a privilege event redraws the
 * notice while the dialog stays open. Creating a room goes through the base class unless solo is
 * chosen without the privilege. Settings are read and written under one dungeon type, so both
 * overrides must use the same key.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { RequestBody } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { FubenManager } from '../rooms/fuben-manager';
import { FuBenSave } from '../rooms/fuben-save';
import type { FubenRow } from '../tables';
import { FubenCreateRoomDlg } from './fuben-create-room-dlg';
import type { RoomSettings } from './room-form';

const { YINXIONG } = FuBenSave.FUBENTYPE;
const HALF_PULSE_SECONDS = 0.5;
const { link } = textColor.vellum;

/**
 * Form for a new room in a heroic dungeon, where the player can also go alone with partners or choose the leader mode.
 */
export class FubenCreateRoom1Dlg extends FubenCreateRoomDlg {
  private readonly btnNotTeQuan = make(Row, {
    name: 'btnNotTeQuan',
    gap: 10,
    justify: 'center',
    style: { height: 60, marginVertical: -8 },
    children: [
      <Icon icon="lock" size={34} />,
      <Label color={link} text="Solo needs VIP privileges" />,
      <SkinPicture skin="arrow" />,
    ],
    onTap: () => this.openPrivilegeDialog(),
  });
  private readonly hand = make(Icon, {
    icon: 'pointing',
    size: 72,
    style: { position: 'absolute', right: 60, top: 34 },
  });

  constructor() {
    super({ lootModeCount: 4, questions: ['power', 'loot', 'join', 'modes'], rules: 'createHeroFuben' });
    this.btnCreate.children = this.hand;
  }

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.FUBEN_DULANG_TEQUAN, () => this.drawPrivilege());
  }

  /**
   * Without a row only the base class refreshes; the notice and the hand keep their last state.
   */
  override refresh(row?: FubenRow): void {
    super.refresh(row);
    if (!row) return;
    this.drawPrivilege();
    this.showPointingHand(row.id === FubenManager.jiheyuanzhengMapId);
  }

  /**
   * Field initialisers run only after `super()` returns, so the base constructor must not call
   * this: the row would still be undefined.
   */
  protected override makePartAbovePrice(): Child {
    return this.btnNotTeQuan;
  }

  protected override lastSettings(): RoomSettings {
    return FuBenSave.getFubenEnterData(YINXIONG);
  }

  protected override saveSettings(wish: RequestBody<302>): void {
    FuBenSave.setFubenEnterData(YINXIONG, wish);
  }

  protected override createRoom(): void {
    // Reads the flag at the moment of the tap, so a privilege gained while the form is open counts
    // at once. Other loot modes skip the check.
    if (this.form.isSolo && !GlobalData.playerData.isDuLangTeQuan) this.openPrivilegeDialog();
    else super.createRoom();
  }

  private openPrivilegeDialog(): void {
    LayerManager.showDlgById(DialogName.FubenHeroTQDlg);
  }

  private drawPrivilege(): void {
    this.btnNotTeQuan.visible = !GlobalData.playerData.isDuLangTeQuan;
  }

  /** Shows a pointing hand on the button if an event has sent the player here to create this room. */
  private showPointingHand(isSent: boolean): void {
    const { node } = this.hand;
    // A repeated refresh may arrive in mid-pulse. Stopping first prevents two endless pulses on
    // one node, and the reset below clears a leftover scale such as 1.1.
    stopMotions(node);
    node.scale.set(1);
    this.hand.visible = isSent;
    // One pulse takes 2 × 0.5 = 1 second. With reduced motion the hand is still shown, but stays
    // at scale 1.
    if (isSent && !motion.isReduced)
      animate(node, this.hand)
        .to(HALF_PULSE_SECONDS, { scale: 1.2 })
        .to(HALF_PULSE_SECONDS, { scale: 1 })
        .repeat()
        .start();
  }
}
