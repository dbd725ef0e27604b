import { UISpineComp } from '../../ui/model/ui-spine-comp';

/** Model of a mount with a rider. The parts of the mount in front of the rider are drawn over the rider. */
export class Mounted extends UISpineComp {
  private readonly rider = new UISpineComp();
  private readonly front = new UISpineComp();
  private shown = '';

  override onLoad(): void {
    this.skeleton.attach(this.rider, 'seat');
    this.skeleton.attach(this.front, 'body');
  }

  show(mount: string, rider: string): void {
    const shown = `${mount} ${rider}`;
    if (shown === this.shown) return;
    this.shown = shown;
    const parts: [UISpineComp, string][] = [
      [this, `${mount}_ride`],
      [this.rider, `${rider}_ride`],
      [this.front, `${mount}_ride2`],
    ];
    let coming = parts.length;
    // All parts begin at the same time: otherwise the head would be seen twice.
    const settle = () => {
      if (--coming || shown !== this.shown) return;
      for (const [part] of parts) part.playAni2('walk', -1);
    };
    for (const [part, path] of parts) part.play(path, '', settle);
  }
}
