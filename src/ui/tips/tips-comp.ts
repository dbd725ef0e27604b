import { MyComponent } from '../../core/start/my-component';
import { Pressable } from '../../engine/touch/pressable';
import type { TouchListener } from '../../engine/touch/touch';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import type { TipsData } from './base-tips';
import { TipsBtnType, TipsViewType } from './tips-const';
import { TipsManager } from './tips-manager';

/** Seconds until a held finger is one that asks, and not one that scrolls. */
const HOLD = 0.15;

/** Lets a touch on its node show a tip. */
export class TipsComp extends MyComponent implements TouchListener {
  viewType: TipsViewType = TipsViewType.Normal;
  showType: TipsBtnType = TipsBtnType.No;
  /** `press` shows the tip only while the finger stays. */
  touchType: 'tap' | 'press' = 'tap';
  /** What it says without data. */
  defaultText = '';
  private data?: TipsData;
  private endWaiting?: () => void;

  setData(data: TipsData | undefined): void {
    this.data = data;
  }

  override onLoad(): void {
    if (this.touchType === 'press') return;
    const press = this.node.getComponent(Pressable) ?? this.node.addComponent(Pressable);
    press.onTap = () => this.open();
  }

  onTouchStart(): void {
    if (this.touchType === 'press') this.endWaiting = this.scheduleOnce(() => this.open(), HOLD);
  }

  onTouchEnd(): void {
    if (this.touchType !== 'press') return;
    this.endWaiting?.();
    LayerManager.instance?.closeDlg(DialogName.TipsDlg);
  }

  onTouchCancel(): void {
    this.onTouchEnd();
  }

  private open(): void {
    const tipsData = this.data ?? this.defaultText;
    if (!tipsData) return;
    TipsManager.showTipsDlg({ viewType: this.viewType, showBtnsType: this.showType, tipsData, target: this.node });
  }
}
