import { ActionType } from '../../core/constants/action-type';
import { DIR } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { arm } from '../things/arm';
import type { Thing } from '../things/thing';
import { findRideable, type MountRow } from './mount-table';
import { RideModel } from './ride-model';

const { WALK, STAND } = ActionType;
const BASE = 'mountBase';

/** A mount with its rider. What sits on it hangs on bones of the mount, and has models of its own. */
export class Riding {
  private mountComp?: RideModel;
  /** All that are seen now, by the names of the sockets, from the lowest to the top-most. */
  private readonly rideComps = new Map<string, RideModel>();
  private action: string = STAND;

  constructor(private readonly rider: Thing) {}

  /** Shows either the body alone or the models that ride, as soon as all of them have come. */
  updateMountModel(): void {
    const bag = this.rider.getData();
    const mount = this.rider.isRiding ? findRideable(bag.getString(NET_ATT.net_mountId)) : undefined;
    if (mount) this.saddle(mount, bag.getString(NET_ATT.net_resData));
    else this.reveal(false);
  }

  /** Whatever else the rider does, his mount walks or stands. */
  doMountAction(action: string): void {
    if (action !== WALK && action !== STAND) return;
    this.action = action;
    if (!this.rider.isRiding) return;
    for (const [name, comp] of this.rideComps) comp.act(action, name === BASE ? { dir: this.rider.LoRDir } : {});
  }

  setMountTimeScale(scale: number, reset = false): void {
    for (const comp of this.rideComps.values()) comp.setTimeScale(scale, reset);
  }

  /** The rider wears and holds what he does on foot. */
  dress(): void {
    const rider = this.rideComps.get('player');
    if (rider && !rider.isComing) arm(rider.weapons, this.rider.getData());
  }

  turn(): void {
    const scale = this.mountComp?.node.scale;
    if (scale) scale.x = Math.abs(scale.x) * (this.rider.LoRDir === DIR.DIR_LEFT ? -1 : 1);
  }

  private saddle({ resId, sockets }: MountRow, figure: string): void {
    const paths: Readonly<Record<string, string>> = { player: `${figure}_ride`, mount: `mounts/${resId}_ride2` };
    const before = new Map(this.rideComps);
    this.rideComps.clear();
    if (!this.mountComp) {
      this.mountComp = RideModel.create(this.rider.node);
      this.mountComp.visible = false;
    }
    this.rideComps.set(BASE, this.mountComp);
    for (const [name, bonePath] of sockets) {
      if (!paths[name]) continue;
      const comp = before.get(name) ?? new RideModel();
      this.mountComp.skeleton.attach(comp, bonePath.slice(bonePath.lastIndexOf('/') + 1));
      this.rideComps.set(name, comp);
    }
    for (const [name, comp] of before) if (!this.rideComps.has(name)) comp.destroy();
    for (const comp of this.rideComps.values()) {
      comp.isComing = true;
      comp.skeleton.pace = this.rider.pace;
    }
    const settle = () => this.settle();
    for (const [name, comp] of this.rideComps) comp.show(paths[name] ?? `mounts/${resId}_ride`, settle);
  }

  /** They begin together: a part that came late would swing beside the others. */
  private settle(): void {
    const comps = [...this.rideComps.values()];
    if (!this.rider.isRiding || comps.some(({ isComing }) => isComing)) return;
    for (const comp of comps) comp.act('');
    this.dress();
    this.doMountAction(this.action);
    this.turn();
    this.reveal(true);
  }

  private reveal(isShown: boolean): void {
    this.rider.spineComp.visible = !isShown;
    if (this.mountComp) this.mountComp.visible = isShown;
    this.rider.measure();
  }
}
