import { GameUtils } from '../../core/game-utils';
import { services } from '../../core/services';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { dialogs } from '../dialogs/dialogs';
import { isBuilt, openFunction } from '../dialogs/functions';
import { LayerManager } from '../dialogs/layer-manager';
import { EdgeButton } from '../kit/edge-button';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { QipaoDlg } from '../popups/qipao-dlg';
import { firstLook } from '../red-dots/first-look';
import { RedPointComp } from '../red-dots/red-point-comp';
import { TimerComp } from '../widgets/timer-comp';
import type { Call, MainButton } from './main-buttons';

/** The time stands on the lower part of the picture, so that all buttons are equally high. Days have a line of their own. */
const TIME = { position: 'absolute', left: -2, right: -2, bottom: 19 } as const;

/** One row of the registry as a button that follows the state of the game. */
export class ButtonEntry {
  readonly button: Component;
  readonly bubble?: QipaoDlg;
  /** It is to be seen, when there is room for it. */
  isShown = false;
  private readonly dot = new RedPointComp();
  private readonly caption = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly time?: TimerComp;
  private called?: Call;
  /** Answers may come in another order than their questions. */
  private asked = 0;

  constructor(
    name: string,
    readonly row: MainButton,
    private readonly onChange: () => void,
  ) {
    const { icon, countdown, call } = row;
    this.dot.firstLook = row.firstLook ?? '';
    if (countdown)
      this.time = make(TimerComp, { name: 'txt_timereset', look: 'bar', ground: 'map', align: 'center', style: TIME });
    if (call) this.bubble = make(QipaoDlg, { visible: false });
    this.button = (
      <EdgeButton name={name} icon={icon} text={this.caption} below={this.time} onTap={() => this.follow()}>
        {this.dot}
      </EdgeButton>
    );
    this.button.visible = false;
  }

  async refresh(): Promise<void> {
    const question = ++this.asked;
    const { isShown: ask = () => true } = this.row;
    const isShown = (canShow(this.row) && (await ask())) ?? this.isShown;
    if (!this.button.isValid || question !== this.asked) return;
    this.isShown = isShown;
    if (isShown) this.showNews();
    this.onChange();
  }

  get isLit(): boolean {
    return this.dot.isOn;
  }

  private showNews(): void {
    const { text, dots = [], call } = this.row;
    this.caption.text = typeof text === 'string' ? text : text();
    if (typeof dots === 'function') this.dot.forcedShow(dots());
    else this.dot.redPointIdList = dots;
    this.showTime();
    const news = call?.();
    if (news === this.called) return;
    this.called = news;
    if (news) this.bubble?.init(news.until - SvrTimeUtils.svrCurTime, () => this.follow());
    else if (this.bubble) this.bubble.visible = false;
  }

  private showTime(): void {
    const { time, row } = this;
    if (!time || !row.countdown) return;
    const { endsAt, display, zero } = row.countdown;
    const end = endsAt();
    time.visible = !!end;
    time.init('{0}', zero, display, () => void this.refresh());
    time.startTimer((end ?? 0) - SvrTimeUtils.svrCurTime);
  }

  private follow(): void {
    const { onTap, dialog, system, firstLook: name } = this.row;
    if (name && firstLook.isPending(name)) {
      firstLook.end(name);
      this.dot.refreshHuodong();
    }
    if (onTap) onTap();
    else if (dialog) LayerManager.showDlgById(dialog);
    else if (system) openFunction(system);
  }
}

/** Whether there is something behind it already. */
export const isReady = ({ system, dialog, onTap }: MainButton): boolean =>
  dialog ? !!dialogs.get(dialog) : !!onTap || !system || isBuilt(system);

const canShow = (row: MainButton): boolean =>
  isReady(row) && (!row.system || services.isOpenById(row.system)) && (row.inDungeons || !GameUtils.isInstanceMap());
