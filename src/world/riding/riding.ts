import { ActionType } from '../../core/constants/action-type';
import { DIR } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { showWeapons } from '../things/show-weapons';
import type { Thing } from '../things/thing';
import { findRideable, type MountRow } from './mount-table';
import { RideModel } from './ride-model';

const { WALK, STAND } = ActionType;
const MOUNT_SOCKET = 'mountBase';

/** Models of a mount and its rider. What sits on the mount is attached to its bones. */
export class Riding {
  private mountComp?: RideModel;
  /** Visible models by the name of their socket, from the lowest to the topmost. */
  private readonly rideComps = new Map<string, RideModel>();
  private action: string = STAND;

  constructor(private readonly rider: Thing) {}

  /** Shows either the body alone, or the models for riding as soon as all of them are loaded. */
  updateMountModel(): void {
    const bag = this.rider.getData();
    const mount = this.rider.isRiding ? findRideable(bag.getString(NET_ATT.net_mountId)) : undefined;
    if (mount) this.loadModels(mount, bag.getString(NET_ATT.net_resData));
    else this.showMount(false);
  }

  /** Lets the mount walk or stand. Other actions of the rider don't change its animation. */
  doMountAction(action: string): void {
    if (action !== WALK && action !== STAND) return;
    this.action = action;
    if (!this.rider.isRiding) return;
    for (const [name, comp] of this.rideComps)
      comp.playAction(action, name === MOUNT_SOCKET ? { dir: this.rider.LoRDir } : {});
  }

  setMountTimeScale(scale: number, reset = false): void {
    for (const comp of this.rideComps.values()) comp.setTimeScale(scale, reset);
  }

  /** Shows the rider's current gear and weapons. */
  updateGear(): void {
    const rider = this.rideComps.get('player');
    if (rider && !rider.isLoading) showWeapons(rider.weapons, this.rider.getData());
  }

  updateDirection(): void {
    const scale = this.mountComp?.node.scale;
    if (scale) scale.x = Math.abs(scale.x) * (this.rider.LoRDir === DIR.DIR_LEFT ? -1 : 1);
  }

  private loadModels({ resId, sockets }: MountRow, figure: string): void {
    const paths: Readonly<Record<string, string>> = { player: `${figure}_ride`, mount: `mounts/${resId}_ride2` };
    const before = new Map(this.rideComps);
    this.rideComps.clear();
    if (!this.mountComp) {
      this.mountComp = RideModel.create(this.rider.node);
      this.mountComp.visible = false;
    }
    this.rideComps.set(MOUNT_SOCKET, this.mountComp);
    for (const [name, bonePath] of sockets) {
      if (!paths[name]) continue;
      const comp = before.get(name) ?? new RideModel();
      this.mountComp.skeleton.attach(comp, bonePath.slice(bonePath.lastIndexOf('/') + 1));
      this.rideComps.set(name, comp);
    }
    for (const [name, comp] of before) if (!this.rideComps.has(name)) comp.destroy();
    for (const comp of this.rideComps.values()) {
      comp.isLoading = true;
      comp.skeleton.pace = this.rider.pace;
    }
    const showWhenLoaded = () => this.showWhenLoaded();
    for (const [name, comp] of this.rideComps) comp.show(paths[name] ?? `mounts/${resId}_ride`, showWhenLoaded);
  }

  /** Starts all animations together, as soon as all models are loaded. Otherwise they would be out of step. */
  private showWhenLoaded(): void {
    const comps = [...this.rideComps.values()];
    if (!this.rider.isRiding || comps.some(({ isLoading: isComing }) => isComing)) return;
    for (const comp of comps) comp.playAction('');
    this.updateGear();
    this.doMountAction(this.action);
    this.updateDirection();
    this.showMount(true);
  }

  private showMount(isShown: boolean): void {
    this.rider.spineComp.visible = !isShown;
    if (this.mountComp) this.mountComp.visible = isShown;
    this.rider.updateHeight();
  }
}
