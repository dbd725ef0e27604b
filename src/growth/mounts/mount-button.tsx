import type { Node } from '../../engine/node';
import { missingOrGoalText, priceOf, tellShort } from '../../items/widgets/prices';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import type { MountRecord } from './mount-manager';
import { canActivateMount, mountUseText } from './mounts';
import { activateMount, showMount } from './requests';

/** Button that activates a mount, shows it to others, or sends it home, depending on its state. */
export class MountButton extends Button {
  /** Called with the mount that has changed. The button may show another one by then. */
  onDone?: (mount: MountRecord) => void;

  constructor(node?: Node) {
    super(node);
    this.style = { minWidth: 320 };
  }

  set mount(mount: MountRecord) {
    const use = mountUseText(mount);
    const { isHave, isShow } = mount;
    const done = () => this.onDone?.(mount);
    this.name = isHave ? (isShow ? 'button_cancel' : 'button_show') : 'button_sure';
    this.look = isShow ? 'secondary' : 'primary';
    if (isHave) {
      this.text = isShow ? `Cancel ${use}` : use;
      this.onTap = () => showMount(this, mount, !isShow, done);
    } else {
      this.text = canActivateMount(mount) ? 'Activate' : 'Where to Find';
      this.onTap = () => (canActivateMount(mount) ? activateMount(this, mount, done) : tellShort({ id: mount.tempId }));
    }
  }
}

/** Price of activating a mount. */
export function ItemLine({ mount }: { mount: MountRecord }) {
  const price = priceOf(mount.tempId, 1);
  return <CostLine text={missingOrGoalText('Activate', [price])} costs={[price]} />;
}
