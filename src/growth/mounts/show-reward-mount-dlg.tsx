/*
 * Presents newly won mounts one at a time, with model, name and bonuses. Incoming mounts are
 * appended to a queue whose first entry is the one on screen; confirming, closing or activating
 * removes it and shows the next. Other rewards that came along are collected meanwhile and shown
 * together once the queue is empty.
 */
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
import { bonusesOf, mountExhibitOf } from './mounts';

interface WonMounts {
  mountItems: readonly MountRecord[];
  itemlist: readonly RewardEntry[];
}

/** Popup with a new mount. Several mounts are shown one after the other, also those that arrive meanwhile. */
export class ShowRewardMountDlg extends BaseDialog<WonMounts> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;
  /** Mounts to show. The first one is on the screen now. */
  private readonly mounts: MountRecord[] = [];
  /**
   * Rewards from all calls of refresh, kept back until the last mount has been seen.
   */
  private readonly items: RewardEntry[] = [];
  private readonly theatre = make(Theatre, { tall: 168, style: { height: 440 } });
  private readonly spMountModel = UISpineComp.create(this.theatre.place);
  private readonly reveal = new Reveal();
  private readonly plaque = new Plaque();
  private readonly bonuses = new Bonuses();
  private readonly button = make(MountButton, {
    // The answer may arrive after the player has moved on. Comparing with the first entry keeps a
    // late answer for mount 1 from dismissing mount 3, which is on screen by then.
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

  /** The star above the frame takes the space that popups usually leave at the top. */
  override onLoad(): void {
    super.onLoad();
    this.style = { top: 0 };
  }

  /**
   * Can run again while the popup is open. If mount 1 is on screen and mount 3 arrives, the queue
   * becomes [1, 3] and nothing is redrawn, so the running reveal isn't interrupted.
   */
  override refresh({ mountItems, itemlist }: WonMounts = { mountItems: [], itemlist: [] }): void {
    // Has to be read before the push, since afterwards the queue is no longer empty.
    const isFirst = !this.mounts.length;
    this.mounts.push(...mountItems);
    this.items.push(...itemlist);
    if (isFirst) this.showFirstMount();
  }

  /** Shows the next mount, or closes the popup after the last one. */
  override onClickCloseBtn(): void {
    this.mounts.shift();
    if (this.mounts.length) {
      this.showFirstMount();
      return;
    }
    // Closes before the reward panel opens, so the two don't compete for the screen.
    this.close();
    if (this.items.length) PopManager.showRewardPanel(this.items);
  }

  /**
   * Fills the existing parts with the first mount of the queue instead of building new ones. With
   * an empty queue it leaves everything as it is.
   */
  private showFirstMount(): void {
    const [mount] = this.mounts;
    if (!mount) return;
    const { name, model, quality } = mountExhibitOf(mount);
    const { onInk: color, name: note } = qualities[quality];
    Object.assign(this.plaque, { text: name, color, note });
    this.theatre.mood = quality;
    this.bonuses.list = bonusesOf(mount);
    this.button.mount = mount;
    this.popup.celebrate();
    // The model is darkened before it plays, so that its true colours aren't seen early. The
    // reveal starts in the callback of play, not right after the call.
    this.spMountModel.setColor('#242424');
    this.spMountModel.play(model, 'animation', () => this.reveal.startReveal(this.spMountModel));
  }
}
