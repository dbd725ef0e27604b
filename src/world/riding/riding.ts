import { ActionType } from '../../core/constants/action-type';
import { DIR } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { SpineComponent } from '../../ui/model/spine-component';
import type { ThingBody } from '../things/thing-body';
import { findRideable, type MountRow } from './mount-table';

const { WALK, STAND } = ActionType;
const BASE = 'mountBase';

/** A mount with its rider. What sits on it hangs on bones of the mount, and has models of its own. */
export class Riding {
  private mountComp?: SpineComponent;
  /** All models, by the names of the sockets, from the lowest to the top-most. */
  private readonly rideComps = new Map<string, SpineComponent>();
  private action: string = STAND;

  constructor(private readonly rider: ThingBody) {}

  /** Shows either the body alone or the models that ride. */
  updateMountModel(): void {
    const bag = this.rider.getData();
    const mount = this.rider.isRiding ? findRideable(bag.getString(NET_ATT.net_mountId)) : undefined;
    this.rider.spineComp.visible = !mount;
    if (mount) this.saddle(mount, bag.getString(NET_ATT.net_resData));
    if (this.mountComp) this.mountComp.visible = !!mount;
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

  turn(): void {
    const scale = this.mountComp?.node.scale;
    if (scale) scale.x = Math.abs(scale.x) * (this.rider.LoRDir === DIR.DIR_LEFT ? -1 : 1);
  }

  private saddle({ resId, sockets }: MountRow, figure: string): void {
    const paths: Readonly<Record<string, string>> = { player: `${figure}_ride`, mount: `mounts/${resId}_ride2` };
    this.mountComp ??= SpineComponent.create(this.rider.node);
    for (const comp of this.rideComps.values()) comp.visible = false;
    this.show(BASE, this.mountComp, `mounts/${resId}_ride`);
    for (const [name, bonePath] of sockets) {
      if (!paths[name]) continue;
      const comp = this.rideComps.get(name) ?? new SpineComponent();
      this.mountComp.skeleton.attach(comp, bonePath.slice(bonePath.lastIndexOf('/') + 1));
      this.show(name, comp, paths[name]);
    }
    this.turn();
  }

  private show(name: string, comp: SpineComponent, path: string): void {
    this.rideComps.set(name, comp);
    comp.visible = true;
    comp.updateModel(path, 'default', () => this.beginAnew());
  }

  /** All in step: a part that came late would swing beside the others. */
  private beginAnew(): void {
    for (const comp of this.rideComps.values()) comp.act('');
    this.doMountAction(this.action);
  }
}
