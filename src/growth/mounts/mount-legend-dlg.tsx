/*
 * Presents the first mount whose source is `legend`, with its model, bonuses, the other items of
 * its pack and a button to buy it. The parts are created once as fields, `view` places them, and
 * `refresh` fills them from the current mount record. `onLoad` ties `refresh` to changes of the
 * owned mounts and of the shown mount, so the button can turn from a price to "Obtained" while the
 * dialog is open.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { plainWords } from '../../engine/texts/plain-words';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Stage } from '../../ui/kit/showcase/stage';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { growthServices } from '../services';
import { MountManager } from './mount-manager';
import { buyPack } from './mount-pop-dlg';
import { MountSource } from './mount-tables';
import { bonusesOf, mountExhibitOf } from './mounts';

/** Dialog with the legendary mount, and the pack that contains it. */
export class MountLegendDlg extends BaseDialog {
  private readonly stage = new Stage();
  private readonly bonuses = new Bonuses();
  private readonly rewards = make(GiftCells, { justify: 'center' });
  private readonly button = make(Button, { name: 'button_buy', look: 'primary', grow: 1 });

  view = () => (
    <DialogFrame title="Legendary Mount" onClose={this.onClickCloseBtn}>
      <Column grow={1} gap={14}>
        {this.stage}
        {this.bonuses}
        <Column gap={8}>
          <Label look="caption" color={textColor.vellum.muted} align="center" text="Also in the pack" />
          {this.rewards}
        </Column>
        <Label
          look="caption"
          color={textColor.vellum.muted}
          align="center"
          text="Mount bonuses shared across server Roles"
        />
        <Foot>{this.button}</Foot>
      </Column>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    Object.assign(this.stage.theatre, { speed: 150, tall: 170 });
    drawnBy(this, () => this.refresh(), { on: [EventType.MOUNT_NEW_UPDATE], attributes: [NET_ATT.net_mountId] });
  }

  override refresh(): void {
    // The getter builds new records on each read, so `isHave` is current at every redraw. A record
    // kept from an earlier call would not change.
    const mount = MountManager.getInstance().mountCfgData.find(({ source }) => source === MountSource.legend);
    // If the table has no legendary mount, the parts stay as they are and the button gets no
    // handler.
    if (!mount) return;
    const { giftId, price, rewards, isHave, huoQuDesc } = mount;
    this.stage.show({ ...mountExhibitOf(mount), note: plainWords(huoQuDesc) });
    this.bonuses.list = bonusesOf(mount);
    this.rewards.items = rewards;
    this.button.text = isHave ? 'Obtained' : `Buy · ${growthServices.priceOfPack(giftId, price)}`;
    this.button.active = !isHave;
    this.button.onRefuse = () => MsgManager.showText('You already have this mount');
    // `rewards` holds only the other items of the pack, so the mount's own item is put in front.
    // `buyPack` compares these ids with the items of owned mounts and couldn't recognise this
    // mount without it.
    this.button.onTap = () => buyPack(giftId, [[mount.tempId, '1'], ...rewards]);
  }
}
