import { MyComponent } from '../../core/start/my-component';
import { Pressable } from '../../engine/touch/pressable';
import type { TouchListener } from '../../engine/touch/touch';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import type { TipsData } from './base-tips';
import { TipsBtnType, TipsViewType } from './tips-const';
import { TipsManager } from './tips-manager';

/** Seconds after which a finger that stays asks for the tip. A shorter touch may be the start of scrolling. */
const HOLD_SECONDS = 0.15;

/** Opens a tip when its node is touched. */
export class TipsComp extends MyComponent implements TouchListener {
  viewType: TipsViewType = TipsViewType.Normal;
  showType: TipsBtnType = TipsBtnType.No;
  /** `press`: the tip is only visible while the finger stays. */
  touchType: 'tap' | 'press' = 'tap';
  /** Text of the tip if it has no other data. */
  defaultText = '';
  private data?: TipsData;
  private endWaiting?: () => void;

  setData(data: TipsData | undefined): void {
    this.data = data;
  }

  override onLoad(): void {
    if (this.touchType === 'press') return;
    const press = this.node.getComponent(Pressable) ?? this.node.addComponent(Pressable);
    press.onTap = () => this.showTip();
  }

  onTouchStart(): void {
    if (this.touchType === 'press') this.endWaiting = this.scheduleOnce(() => this.showTip(), HOLD_SECONDS);
  }

  onTouchEnd(): void {
    if (this.touchType !== 'press') return;
    this.endWaiting?.();
    LayerManager.instance?.closeDlg(DialogName.TipsDlg);
  }

  onTouchCancel(): void {
    this.onTouchEnd();
  }

  private showTip(): void {
    const tipsData = this.data ?? this.defaultText;
    if (!tipsData) return;
    TipsManager.showTipsDlg({ viewType: this.viewType, showBtnsType: this.showType, tipsData, target: this.node });
  }
}
