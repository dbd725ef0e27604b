import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import type { DialogLayer } from '../../ui/dialogs/layer-manager';
import { Box, Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { qualities } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { PopManager } from '../../ui/popups/pop-manager';
import type { RewardEntry } from '../../ui/rewards/reward-entry';
import { WonPopup } from '../../ui/rewards/won-popup';
import { Reveal } from '../widgets/reveal';
import { MountButton } from './mount-button';
import type { MountRecord } from './mount-manager';
import { bonusesOf, exhibitOf } from './mounts';

interface Won {
  mountItems: readonly MountRecord[];
  itemlist: readonly RewardEntry[];
}

/** The moment in which somebody gets a mount. Several come one after the other, also those that arrive meanwhile. */
export class ShowRewardMountDlg extends BaseDialog<Won> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;
  /** The first one is seen. */
  private readonly mounts: MountRecord[] = [];
  private readonly items: RewardEntry[] = [];
  private readonly theatre = make(Theatre, { tall: 168, style: { height: 440 } });
  private readonly spMountModel = UISpineComp.create(this.theatre.place);
  private readonly reveal = new Reveal();
  private readonly plaque = new Plaque();
  private readonly bonuses = new Bonuses();
  private readonly button = make(MountButton, {
    onDone: (mount) => mount === this.mounts[0] && this.onClickCloseBtn(),
  });
  private readonly popup = make(WonPopup, {
    title: 'New Mount',
    children: [
      <Column style={{ alignSelf: 'stretch', marginHorizontal: -10 }} gap={14}>
        <Column>{[this.theatre, this.plaque]}</Column>
        {this.bonuses}
      </Column>,
      <Box gap={20} style={{ alignSelf: 'stretch' }}>
        <Button name="trueBtn" text="Confirm" grow={1} onTap={() => this.onClickCloseBtn()} />
        {this.button}
      </Box>,
      this.reveal,
    ],
  });

  view = () => this.popup;

  /** The star above it takes the room that popups have there. */
  override onLoad(): void {
    super.onLoad();
    this.style = { top: 0 };
  }

  override refresh({ mountItems, itemlist }: Won = { mountItems: [], itemlist: [] }): void {
    const isFirst = !this.mounts.length;
    this.mounts.push(...mountItems);
    this.items.push(...itemlist);
    if (isFirst) this.present();
  }

  /** The next one steps forward. */
  override onClickCloseBtn(): void {
    this.mounts.shift();
    if (this.mounts.length) {
      this.present();
      return;
    }
    this.close();
    if (this.items.length) PopManager.showRewardPanel(this.items);
  }

  private present(): void {
    const [mount] = this.mounts;
    if (!mount) return;
    const { name, model, quality } = exhibitOf(mount);
    const { onInk: color, name: note } = qualities[quality];
    Object.assign(this.plaque, { text: name, color, note });
    this.theatre.mood = quality;
    this.bonuses.list = bonusesOf(mount);
    this.button.mount = mount;
    this.popup.celebrate();
    this.spMountModel.setColor('#242424');
    this.spMountModel.play(model, 'animation', () => this.reveal.begin(this.spMountModel));
  }
}
