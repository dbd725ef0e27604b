import { GameUtils } from '../../core/game-utils';
import { services } from '../../core/services';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { dialogs } from '../dialogs/dialogs';
import { isFeatureAvailable, openFeature } from '../dialogs/features';
import { LayerManager } from '../dialogs/layer-manager';
import { EdgeButton } from '../kit/edge-button';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { QipaoDlg } from '../popups/qipao-dlg';
import { firstLook } from '../red-dots/first-look';
import { LitDots } from '../red-dots/lit-dots';
import { RedPointComp } from '../red-dots/red-point-comp';
import { TimerComp } from '../widgets/timer-comp';
import type { ButtonBubble, MainButton } from './main-buttons';
import { recentlyUsedButtons } from './recently-used-buttons';

/** In the town there is room for the time below the name. */
const TIME_STYLE = { marginTop: -1 } as const;
/**
 * At the edge of the screen, the time stands at the lower end of the plate and the icon is smaller, so that all buttons
 * are equally high.
 */
const PLATE_TIME_STYLE = { position: 'absolute', left: -2, right: -2, bottom: 19 } as const;
const ICON_STYLE = { size: 46, style: { marginBottom: 0 } } as const;
const SMALL_ICON_STYLE = { size: 37, style: { marginBottom: 20 } } as const;

/** Button of the main screen or the town, created from its row in `mainButtons` and kept up to date. */
export class ButtonEntry {
  readonly button: Component;
  readonly bubble?: QipaoDlg;
  /** The button should be visible, if there is room for it. */
  isShown = false;
  private readonly dot = new RedPointComp();
  private readonly caption = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly icon?: Icon;
  private readonly time?: TimerComp;
  private currentCall?: ButtonBubble;
  /** Number of the last `refresh`: answers for earlier ones are ignored. */
  private refreshCount = 0;

  constructor(
    private readonly name: string,
    readonly row: MainButton,
    private readonly onChange: () => void,
  ) {
    const { icon, countdown, call } = row;
    const style = row.place === 'town' ? TIME_STYLE : PLATE_TIME_STYLE;
    if (typeof icon === 'string') this.icon = make(Icon, { icon, ...ICON_STYLE });
    this.dot.firstLook = row.firstLook ?? '';
    if (countdown)
      this.time = make(TimerComp, { name: 'txt_timereset', look: 'bar', ground: 'map', align: 'center', style });
    if (call) this.bubble = make(QipaoDlg, { visible: false });
    this.button = (
      <EdgeButton
        name={name}
        icon={() => this.icon ?? (icon as () => Component)()}
        text={this.caption}
        below={this.time}
        onTap={() => this.openTarget()}
      >
        {this.dot}
      </EdgeButton>
    );
    this.button.visible = false;
  }

  async refresh(): Promise<void> {
    const question = ++this.refreshCount;
    const { isShown: ask = () => true } = this.row;
    const isShown = (canShow(this.row) && (await ask())) ?? this.isShown;
    if (!this.button.isValid || question !== this.refreshCount) return;
    this.isShown = isShown;
    if (isShown) this.updateContent();
    this.onChange();
  }

  get isLit(): boolean {
    return this.dot.isOn;
  }

  /** Whether the button leads to something that can be claimed, or that lasts only for a limited time. */
  get isUrgent(): boolean {
    return this.isLit || this.hasBubbleText || !!this.time?.visible;
  }

  get hasBubbleText(): boolean {
    return !!this.currentCall;
  }

  get wasUsedRecently(): boolean {
    return recentlyUsedButtons.has(this.name);
  }

  private updateContent(): void {
    const { text, dots = [], call } = this.row;
    this.caption.text = typeof text === 'string' ? text : text();
    if (typeof dots === 'function') this.dot.forcedShow(dots());
    else this.dot.redPointIdList = dots;
    this.updateTime();
    const news = call?.();
    if (news === this.currentCall) return;
    this.currentCall = news;
    if (news) this.bubble?.init(news, () => this.openTarget());
    else if (this.bubble) this.bubble.visible = false;
  }

  private updateTime(): void {
    const { time, row } = this;
    if (!time || !row.countdown) return;
    const { endsAt, display, zero } = row.countdown;
    const end = endsAt();
    time.visible = !!end;
    if (this.icon) Object.assign(this.icon, end && row.place !== 'town' ? SMALL_ICON_STYLE : ICON_STYLE);
    time.init('{0}', zero, display, () => void this.refresh());
    time.startTimer((end ?? 0) - SvrTimeUtils.svrCurTime);
  }

  private openTarget(): void {
    const { onTap, dialog, system, firstLook: name } = this.row;
    recentlyUsedButtons.note(this.name);
    if (name && firstLook.isPending(name)) {
      firstLook.end(name);
      this.dot.refreshHuodong();
    }
    if (onTap) onTap();
    else if (dialog) LayerManager.showDlgById(dialog);
    else if (system) openFeature(system);
  }
}

/** Whether the button leads anywhere: tables may name a dialog that this client lacks. */
export const hasTarget = ({ system, dialog, onTap }: MainButton): boolean =>
  dialog ? !!dialogs.get(dialog) : !!onTap || !system || isFeatureAvailable(system);

/** Whether the button would have a red dot. For buttons on a screen that isn't open. */
export function wouldHaveDot(row: MainButton): boolean {
  const { isShown = () => true, dots = [], firstLook: name } = row;
  if (!canShow(row) || isShown() !== true) return false;
  if (name && firstLook.isPending(name)) return true;
  return typeof dots === 'function' ? dots() : dots.some((id) => LitDots.getInstance().has(id));
}

const canShow = (row: MainButton): boolean =>
  hasTarget(row) && (!row.system || services.isOpenById(row.system)) && (row.inDungeons || !GameUtils.isInstanceMap());
