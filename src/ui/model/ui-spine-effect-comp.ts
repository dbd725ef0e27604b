import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { UISpineComp } from './ui-spine-comp';

/**
 * Animated mark on the interface, which starts whenever it becomes visible: `<UISpineEffectComp spineName="xuanzhong"
 * />`.
 */
export class UISpineEffectComp extends MyComponent {
  spinePath = 'other/';
  spineName = '';
  aniName = 'animation';
  skinName = 'default';
  private readonly model = make(UISpineComp, { name: 'model' });

  override view = () => {
    // In a layout, the model stands in the box that the component was given.
    if (this.node.flex) this.model.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    return this.model;
  };

  override onEnable(): void {
    this.model.play(this.spinePath + this.spineName, this.aniName, undefined, this.skinName);
  }

  /** Plays another animation of the same model. */
  play(animation: string): void {
    this.aniName = animation;
    this.model.playAni(animation);
  }
}
