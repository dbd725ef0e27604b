/*
 * Wraps an edge button and lays a pulsing frame over it while the action is on. The visibility of
 * the frame is the only record of the state. A tap just calls `onSwitch`, so the owner has to set
 * `isOn` itself.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { startPulse, stopPulse } from '../../ui/kit/animations';
import { Column } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import type { IconName } from '../../ui/kit/icon-names';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import './skins';

const PLATE_SIZE = 62;
const PULSING_FRAME_SIZE = 70;

/**
 * Button that switches an automatic action of the character on and off. While it is on, the button has a pulsing frame.
 */
export class SwitchButton extends Column {
  icon: IconName = 'auto';
  text = '';
  onSwitch?: () => void;
  private readonly light = new SkinSprite('switchedOn', PULSING_FRAME_SIZE, PULSING_FRAME_SIZE);

  constructor(node?: Node) {
    super(node);
    const { pivot } = this.light;
    // Puts the pivot in the middle of the frame, so that it scales around its centre. Centred at
    // 31, the frame of 70 extends 4 beyond the plate of 62 on each side.
    pivot.set(pivot.x + PULSING_FRAME_SIZE / 2, pivot.y + PULSING_FRAME_SIZE / 2);
    this.light.position.set(PLATE_SIZE / 2);
    this.light.visible = false;
  }

  view = () => {
    const holder = make(Column, { style: { position: 'absolute', left: 0, top: 0 } });
    holder.node.addChild(this.light);
    return (
      <EdgeButton icon={this.icon} text={this.text} onTap={() => this.onSwitch?.()}>
        {holder}
      </EdgeButton>
    );
  };

  get isOn(): boolean {
    return this.light.visible;
  }

  set isOn(isOn: boolean) {
    // Without this check, setting the same value again would restart a running pulse.
    if (isOn === this.isOn) return;
    if (isOn) startPulse(this.light, this);
    else stopPulse(this.light);
  }
}
