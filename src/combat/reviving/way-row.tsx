/*
 * Shows one way to revive as a list row with an icon, texts, an optional timer and a button. New
 * data fills the row once, and after that a schedule keeps the button's countdown and state in
 * step with server time. The timer counts to the automatic revival, the button to the moment when
 * the player may choose.
 */
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Chip } from '../../ui/kit/chip';
import { IconPlate } from '../../ui/kit/edge-button';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { REVIVAL, Revival, type WayBack } from './revival';

interface Words {
  /** Ends the names of its nodes, by which the guide finds them. */
  key: string;
  icon: IconName;
  title: string;
  about: string;
  button: string;
}

const words: Readonly<Record<number, Words>> = {
  [REVIVAL.ENTRY]: {
    key: 'fuhuo',
    icon: 'gate',
    title: 'Revive',
    about: 'At the entrance, as good as new',
    button: 'Revive',
  },
  [REVIVAL.HERE]: {
    key: 'yuandi',
    icon: 'healthPotion',
    title: 'Get up here',
    about: 'Where you fell, as good as new',
    button: 'Get up',
  },
  [REVIVAL.TOWN]: {
    key: 'huicheng',
    icon: 'city',
    title: 'Returnstone',
    about: 'To safety, with half your health',
    button: 'Return',
  },
};

/** One of the ways back to life. It can't be chosen at once, and may happen by itself. */
export class WayRow extends ListRow<WayBack> {
  private readonly button: Button = make(Button, {
    look: 'primary',
    size: 'small',
    style: { width: 156 },
    // Reads the type at the moment of the tap, so the choice matches the data that the row holds
    // then.
    onTap: () => Revival.getInstance().choose(this.button, this.dataSource!.type),
    onRefuse: () => MsgManager.showText(this.isUsedUp ? 'That is all for today.' : 'Rest for a moment.'),
  });
  private readonly timer = new TimerComp();
  private text = '';

  constructor(node?: Node) {
    super(node);
    this.style = { height: 'auto', minHeight: 112, paddingVertical: 12 };
    Object.assign(this.timer, { look: 'small', color: textColor.vellum.good });
    this.schedule(() => this.count(), 0.1);
  }

  /**
   * The count limits just the revival on the spot. Other types may carry a count of 0 and still be
   * chosen.
   */
  private get isUsedUp(): boolean {
    return this.dataSource?.type === REVIVAL.HERE && this.dataSource.count <= 0;
  }

  protected override updateByDataSource(): void {
    const { type, dueAt, count } = this.dataSource!;
    // A type without words of its own is shown with those of the entrance, but a tap still sends
    // its real type.
    const { key, icon, title, about, button } = words[type] ?? words[REVIVAL.ENTRY]!;
    this.name = `box_${key}`;
    this.button.name = `btn_${key}`;
    this.timer.name = `timer_${key}`;
    this.text = button;
    this.append([
      <IconPlate icon={icon} />,
      <Column grow={1} gap={6}>
        <Row gap={10}>
          <Label look="heading" text={title} />
          {type === REVIVAL.HERE && <Chip name="txt_count" text={`${count} left`} />}
        </Row>
        <Label look="small" color={textColor.vellum.muted} text={about} wrap />
        {this.timer}
      </Column>,
      this.button,
    ]);
    // A dueAt of 0 means that nothing happens by itself, so the timer is hidden and not started.
    this.timer.visible = dueAt > 0;
    this.timer.init('By itself in {0}', '', TimeDisplay.Display_3);
    if (dueAt) this.timer.startTimer(dueAt - SvrTimeUtils.svrCurTime);
    // Sets the button at once, as the schedule would leave it without text or with an old state
    // for up to 0.1 seconds.
    this.count();
  }

  private count(): void {
    // The schedule starts in the constructor, so it can fire before the row has data.
    if (!this.dataSource) return;
    // Rounded up, so that 0 appears no sooner than the option is ready: 2100 ms left shows 3, and
    // 1 ms left still shows 1.
    const left = Math.ceil((this.dataSource.readyAt - SvrTimeUtils.svrCurTime) / 1000);
    const isReady = left <= 0 && !this.isUsedUp;
    if (isReady !== this.button.active) this.button.active = isReady;
    this.button.text = left > 0 ? `${this.text} (${left})` : this.text;
  }
}
