/*
 * Lists the mounts of the selected tab and shows the chosen one with its details. Tab changes and
 * mount or item events lead to `draw`, which filters and sorts the mounts and hands them to the
 * showcase. The showcase gets its details from `detailsFor`, which also remembers the mount, sets
 * up the stage and makes a new button. `draw` uses the remembered mount to keep the choice, and
 * `toggleRider` uses it to know what to ride.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { plainWords } from '../../engine/texts/plain-words';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { type ButtonIcon, EdgeButton } from '../../ui/kit/edge-button';
import { Label } from '../../ui/kit/label';
import type { ExhibitDetails } from '../../ui/kit/showcase/exhibition';
import { Showcase } from '../../ui/kit/showcase/showcase';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import '../icons';
import { ItemLine, MountButton } from './mount-button';
import { MountManager, type MountRecord } from './mount-manager';
import { MountSource } from './mount-tables';
import { Mounted } from './mounted';
import { groupedBonusesOf, mountExhibitOf, sortedMountExhibits } from './mounts';

/** Picture of the legendary mount; a medal if the tables have none. */
function legendIcon(): ButtonIcon {
  const mount = MountManager.getInstance().mountCfgData.find(({ source }) => source === MountSource.legend);
  if (!mount) return 'finest';
  return () => <Image src={mountExhibitOf(mount).picture} style={{ width: 54, height: 54 }} />;
}

/** Text about where a mount is found. Long names of dungeons take two lines. */
const OriginText = ({ text }: { text: string }) => (
  <Label look="small" color={textColor.vellum.muted} text={text} wrap maxLines={2} style={{ flexShrink: 1 }} />
);

type MountExhibit = ReturnType<typeof mountExhibitOf>;

/** Source of the mounts on each tab; 0: all. */
const sourcesByTab = [0, MountSource.dungeon, MountSource.store];

/** Page with all mounts. The chosen one walks on the stage, alone or with the player on its back. */
export class MountView extends MyComponent {
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['All', 'Dungeon', 'Store'] });
  private readonly showcase = make(Showcase, { header: this.tabs });
  /**
   * Stands in the same place as the lone mount, and `showRider` shows one of the two. The showcase
   * has to be created first, as this field reads its stage.
   */
  private readonly mounted = Mounted.create(this.showcase.stage.theatre.place);
  /**
   * Replaced with each new set of details. The redraw check reads `busy` from here, so it must be
   * the button that is on the page.
   */
  private button?: MountButton;
  private chosen?: MountRecord;
  /**
   * What the player chose last, for all mounts. A mount that can't be ridden is shown alone
   * without resetting this, so the next one that can be ridden has its rider again.
   */
  private isRidden = false;

  view = () => {
    const { stage } = this.showcase;
    const showLegend = () => LayerManager.instance?.showDlg(DialogName.MountLegendDlg);
    const rider = <EdgeButton icon="saddle" text="Rider" onTap={() => this.toggleRider()} />;
    const legend = <EdgeButton icon={legendIcon()} text="Legend" onTap={showLegend} />;
    stage.left = Object.assign(rider, { name: 'button_rider' });
    stage.right = Object.assign(legend, { name: 'button_legend' });
    return this.showcase;
  };

  override onLoad(): void {
    this.style = { flexGrow: 1, flexDirection: 'column' };
    const { stage } = this.showcase;
    Object.assign(stage.theatre, { speed: 150, tall: 170 });
    // Must be set before the first `draw` below. The cast holds because `draw` passes only
    // exhibits made from mounts.
    this.showcase.makeDetails = (exhibit) => this.detailsFor((exhibit as MountExhibit).mount);
    this.tabs.bindSelectHandler(() => this.draw());
    // Nothing is redrawn while a request is under way.
    const redraw = drawnBy(this, () => (this.button?.busy ? redraw() : this.draw()), {
      on: [EventType.MOUNT_NEW_UPDATE, EventType.MOUNT_SHOW_UPDATE, EventType.ITEM_CHANGE],
      attributes: [NET_ATT.net_mountId],
    });
    this.draw();
  }

  private draw(): void {
    // Tab 1 gives source 1 and keeps the dungeon mounts. Tab 0 gives 0, which lets everything
    // through, including legendary and event mounts, which have no tab of their own.
    const source = sourcesByTab[this.tabs.selectIndex];
    const mounts = MountManager.getInstance().mountCfgData.filter((mount) => !source || mount.source === source);
    const exhibits = sortedMountExhibits(mounts);
    const index = exhibits.findIndex(({ mount }) => mount.id === this.chosen?.id);
    // `findIndex` gives -1 if nothing is chosen yet or the chosen mount isn't on this tab; the
    // first exhibit is taken then.
    this.showcase.setData(exhibits, Math.max(0, index));
  }

  private toggleRider(): void {
    if (!this.chosen?.isRide) MsgManager.showText('This mount can’t be ridden');
    else {
      this.isRidden = !this.isRidden;
      this.showRider(this.chosen);
    }
  }

  /** Shows the mount with the player's character on it, or alone. */
  private showRider({ isRide, resId }: MountRecord): void {
    const { theatre } = this.showcase.stage;
    const isRidden = this.isRidden && isRide === 1;
    // The first child of the place is taken to be the lone mount, so the order of children
    // matters: a node put in front of it would be hidden instead.
    const [alone] = theatre.place.children;
    if (alone) alone.renderable = !isRidden;
    this.mounted.visible = isRidden;
    theatre.tall = isRidden ? 200 : 170;
    // This is the model that `setOutfit` stores for the player, `player/` and the outfit's
    // `avatarSpine`, so the rider wears the current outfit.
    const rider = GlobalData.playerData.getNetString(NET_ATT.net_resData);
    if (isRidden) this.mounted.show(`mounts/${resId}`, rider);
  }

  private detailsFor(mount: MountRecord): ExhibitDetails {
    this.chosen = mount;
    this.showRider(mount);
    this.button = make(MountButton, { mount, grow: 1.4 });
    // Counts all mounts, whichever tab is open: with 3 of 12 owned, each tab says "Owned: 3/12".
    const { mountCfgData: all } = MountManager.getInstance();
    const view = () => LayerManager.instance?.showDlg(DialogName.MountTipDlg, mount);
    return {
      bonuses: groupedBonusesOf(mount),
      facts: [
        { icon: 'map', text: <OriginText text={plainWords(mount.huoQuDesc)} /> },
        { icon: 'mounts', text: `Owned: ${all.filter(({ isHave }) => isHave).length}/${all.length}` },
      ],
      line: mount.isHave ? (
        <Row justify="center" style={{ height: 56 }}>
          <Label color={textColor.vellum.muted} text={mount.zuoQiDescribe} fit />
        </Row>
      ) : (
        <ItemLine mount={mount} />
      ),
      buttons: [<Button name="button_look" text="View" grow={1} onTap={view} />, this.button],
    };
  }
}
