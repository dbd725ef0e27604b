import { MyLog } from '../../core/my-log';
import type { Node } from '../../engine/node';
import { DownloadRank } from '../../engine/pictures/download-queue';
import { SpineComponent } from './spine-component';

/** Animated model on the interface. */
export class UISpineComp extends SpineComponent {
  override layer = 0;
  /** Called when an animation has ended. */
  pCallback?: () => void;
  protected override readonly rank = DownloadRank.page;
  private loopCount: boolean | number = true;

  constructor(node?: Node) {
    super(node);
    this.skeleton.blend = 0;
  }

  /** Always empty: an animation that is requested here starts from its beginning. */
  protected override get isPlayingName(): string {
    return '';
  }

  /** Shows an animated model. `loaded` runs once the model is there: at once if it is there already. */
  play(model: string | readonly string[], action = '', loaded?: () => void, skin = '', loop = true): void {
    if (!model.length) return;
    this.loopCount = loop;
    if (!action) this.skeleton.play('');
    this.updateModel(model, skin, loaded, action);
  }

  /** Starts an animation from its beginning, repeated as often as the previous one. */
  override playAni(action: string): void {
    this.action = action;
    this.firstAction = '';
    if (action) this.skeleton.play(action, { loop: this.loopCount, onEnd: () => this.pCallback?.() });
    else MyLog.error('no animation to play on', this.resId);
  }

  /** Plays an animation `times` times. 0: once. Below 0: endlessly. */
  playAni2(action: string, times = 0, onEnd?: () => void): void {
    this.pCallback = onEnd;
    this.loopCount = times < 0 || times;
    this.playAni(action);
  }

  /** Plays the attack animation once, then stands still. */
  playAttack(): void {
    if (this.findAnim('attack')) this.playAni2('attack', 0, () => this.playAni2('idle', -1));
  }
}
