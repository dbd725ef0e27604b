/*
 * Shows a single mount in a popup and lets the player activate it, show it or send it home. The
 * opener passes a record to `refresh`, which keeps it and fills all parts. Later redraws go
 * through `reloadMount`, which looks up the same id again and calls `refresh` with the new record.
 * When the button's request is done, the popup closes.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Stage } from '../../ui/kit/showcase/stage';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { ItemLine, MountButton } from './mount-button';
import { MountManager, type MountRecord } from './mount-manager';
import { bonusesOf, mountExhibitOf, mountUseText } from './mounts';

/** Popup about one mount: its bonuses, where it is found, and a button to use it. */
export class MountTipDlg extends BaseDialog<MountRecord> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly stage = make(Stage, { style: { flexGrow: 0, flexBasis: 430 } });
  private readonly lbDesc = make(Label, { color: textColor.vellum.muted, wrap: true, align: 'center' });
  private readonly lbAccess = make(RichText, { align: 'center' });
  private readonly nodeProperty = new Bonuses();
  private readonly itemConsume = make(Column, { align: 'center' });
  private readonly button = make(MountButton, { onDone: () => this.close() });
  private mount?: MountRecord;

  view = () => (
    <Popup title="Mount" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch', gap: 16, padding: 24 }}>
      {this.stage}
      <Column gap={4}>{[this.lbDesc, this.lbAccess]}</Column>
      {this.nodeProperty}
      {this.itemConsume}
      <Box justify="center">{this.button}</Box>
    </Popup>
  );

  /** Redraws when the player's items or mounts change: he may have found the mount's item meanwhile. */
  override onLoad(): void {
    super.onLoad();
    // Nothing is redrawn while a request is under way.
    const redraw = drawnBy(this, () => (this.button.busy ? redraw() : this.reloadMount()), {
      on: [EventType.ITEM_CHANGE, EventType.MOUNT_NEW_UPDATE],
      attributes: [NET_ATT.net_mountId],
    });
  }

  override refresh(mount?: MountRecord): void {
    // This happens when no record is passed, or when `reloadMount` finds none for the id. The
    // popup then keeps what it shows.
    if (!mount) return;
    this.mount = mount;
    this.stage.theatre.tall = 170;
    this.stage.show({ ...mountExhibitOf(mount), note: mountNoteOf(mount) });
    this.lbDesc.text = mount.zuoQiDescribe;
    this.lbAccess.text = StringUtils.formatStr(LanguageConst.mountGetType, mount.huoQuDesc);
    this.nodeProperty.list = bonusesOf(mount);
    // The line is needed for the price of a missing mount and for the note about a shown one. For
    // a mount that is owned but not shown, the code below still creates the note, which would be
    // untrue, so the column must be hidden.
    this.itemConsume.visible = !mount.isHave || mount.isShow;
    this.itemConsume.replaceChildren(
      mount.isHave ? (
        <Label
          look="caption"
          color={textColor.vellum.muted}
          text={mount.isRide ? 'You are riding this mount' : 'This mount is on display'}
        />
      ) : (
        <ItemLine mount={mount} />
      ),
    );
    // The setter rewrites the button's name, look, text and tap handler for this record. Without
    // it, the button would go on acting on the earlier state.
    this.button.mount = mount;
  }

  private reloadMount(): void {
    // Records are copies made when the getter is read, so the kept one doesn't learn that its
    // mount was activated or shown. Only the id is taken from it.
    this.refresh(MountManager.getInstance().mountCfgData.find(({ id }) => id === this.mount?.id));
  }
}

/**
 * An owned mount that isn't shown gets no note. A missing one gets "Not Obtained", a shown one "In
 * " and the text for its use.
 */
function mountNoteOf(mount: MountRecord): string | undefined {
  if (!mount.isHave) return 'Not Obtained';
  return mount.isShow ? `In ${mountUseText(mount)}` : undefined;
}
