import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { MyComponent } from '../../core/start/my-component';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { dialogs } from '../dialogs/dialogs';
import { functionTable } from '../dialogs/functions';
import { LayerManager } from '../dialogs/layer-manager';
import { EdgeButton } from '../kit/edge-button';
import { swell } from '../kit/gestures';
import { RedPointComp } from '../red-dots/red-point-comp';
import { TimerComp } from '../widgets/timer-comp';
import { type MainButton, mainButtons } from './main-buttons';

/** Seconds until the button of a new function appears. */
export const ARRIVAL = 2.2;

/** The buttons at the right edge: columns as high as there is room, the first at the edge, more to its left. */
export class EdgeButtons extends MyComponent {
  private readonly entries = mainButtons
    .entries()
    .sort(([, a], [, b]) => a.order - b.order)
    .map(([name, row]) => new Entry(name, row));

  override view = () => {
    this.style = { flexDirection: 'column', flexWrap: 'wrap-reverse', rowGap: 14, columnGap: 0 };
    return this.entries.map(({ button }) => button);
  };

  override onLoad(): void {
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.greet(id));
    this.on.addEvent(EventType.SYSTEM_CLOSE, this.refresh, this);
    this.on.addEvent(EventType.MAP_ENTER, this.refresh, this);
    for (const entry of this.entries)
      for (const event of entry.row.asks ?? []) this.on.addEvent(event, () => void entry.refresh());
    this.refresh();
  }

  refresh(): void {
    for (const entry of this.entries) void entry.refresh();
  }

  /** A new function is told to the player first, and its button appears when that has been seen. */
  private greet(id: string): void {
    for (const entry of this.entries)
      if (entry.row.system === id) this.scheduleOnce(() => void entry.refresh(true), ARRIVAL);
  }
}

class Entry {
  readonly button: Component;
  private readonly dot = new RedPointComp();
  private readonly time?: TimerComp;
  /** Answers may come in another order than their questions. */
  private asked = 0;

  constructor(
    name: string,
    readonly row: MainButton,
  ) {
    if (row.endsAt) this.time = make(TimerComp, { ground: 'map', align: 'center' });
    this.button = (
      <EdgeButton name={name} icon={row.icon} text={row.text} below={this.time} onTap={() => follow(row)}>
        {this.dot}
      </EdgeButton>
    );
    this.button.visible = false;
  }

  async refresh(isNew = false): Promise<void> {
    const question = ++this.asked;
    const isShown = canShow(this.row) && (await (this.row.isShown?.() ?? true));
    if (!this.button.isValid || question !== this.asked) return;
    this.button.visible = isShown;
    if (isShown) this.showNews();
    if (isShown && isNew) swell(this.button.node);
  }

  private showNews(): void {
    const { dots = [], endsAt } = this.row;
    if (typeof dots === 'function') this.dot.forcedShow(dots());
    else this.dot.redPointIdList = dots;
    const left = (endsAt?.() ?? 0) - SvrTimeUtils.svrCurTime;
    this.time?.init('{0}', '', TimeDisplay.DISPLAY_D_OR_H);
    this.time?.startTimer(left);
  }
}

const canShow = ({ system, dialog, inDungeons }: MainButton): boolean =>
  (!system || services.isOpenById(system)) &&
  (!dialog || !!dialogs.get(dialog)) &&
  (inDungeons || !GameUtils.isInstanceMap(GlobalData.playerData.curMapId));

function follow({ onTap, dialog, system }: MainButton): void {
  if (onTap) onTap();
  else if (dialog) LayerManager.showDlgById(dialog);
  else if (system) CmdUtils.doCmdOption(functionTable.get(system)?.cmd ?? []);
}
