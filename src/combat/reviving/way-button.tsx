import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { REVIVAL_TYPE, Revival, type RevivalOption } from './revival';

/** Padding that leaves space for the text and its countdown. */
const NARROW_PADDING = { paddingLeft: 8, paddingRight: 8 } as const;

interface OptionTexts {
  /** End of the node names, by which the tutorial finds the button. */
  key: string;
  button: string;
  /** Text below the button. "%s" stands for how often the option can still be used. */
  note: string;
}

const optionTexts: Readonly<Record<number, OptionTexts>> = {
  [REVIVAL_TYPE.ENTRY]: { key: 'fuhuo', button: 'Revive', note: 'at the entrance, with full health' },
  [REVIVAL_TYPE.HERE]: { key: 'yuandi', button: 'Revive Here', note: '%s left today' },
  [REVIVAL_TYPE.TOWN]: { key: 'huicheng', button: 'Returnstone', note: 'in camp, half health' },
};

export const isRevivalUsedUp = ({ type, count }: RevivalOption): boolean => type === REVIVAL_TYPE.HERE && count <= 0;

/**
 * Button for one way to revive. It counts down until the player can choose it, and then until it happens automatically.
 */
export class WayButton extends Column {
  private readonly button: Button;

  constructor(
    private readonly way: RevivalOption,
    isBest: boolean,
    node?: Node,
  ) {
    super(node);
    const { key, note } = optionTexts[way.type] ?? optionTexts[REVIVAL_TYPE.ENTRY]!;
    this.name = `box_${key}`;
    this.style = { flexGrow: 1, flexBasis: 0, gap: 8 };
    this.button = make(Button, {
      name: `btn_${key}`,
      look: isBest ? 'primary' : 'secondary',
      style: NARROW_PADDING,
      onTap: () => Revival.getInstance().chooseOption(this.button, way.type),
      onRefuse: () =>
        MsgManager.showText(isRevivalUsedUp(way) ? 'No revives left here today.' : 'You can revive in a moment.'),
    });
    this.append([
      this.button,
      !way.isUnconfirmed && (
        <Label look="small" align="center" color={textColor.vellum.muted} text={note.replace('%s', `${way.count}`)} />
      ),
    ]);
    this.updateCountdown();
    this.schedule(() => this.updateCountdown(), 0.1);
  }

  private updateCountdown(): void {
    const { type, readyAt, dueAt } = this.way;
    const { button } = optionTexts[type] ?? optionTexts[REVIVAL_TYPE.ENTRY]!;
    const isReady = secondsTo(readyAt) <= 0;
    const left = Math.max(0, secondsTo(isReady ? dueAt : readyAt));
    const isOpen = isReady && !isRevivalUsedUp(this.way);
    if (isOpen !== this.button.active) {
      this.button.active = isOpen;
      // The button has reset its padding together with its look.
      this.button.style = NARROW_PADDING;
    }
    this.button.text = left && !isRevivalUsedUp(this.way) ? `${button} (${left}s)` : button;
  }
}

const secondsTo = (moment: number): number => Math.ceil((moment - SvrTimeUtils.svrCurTime) / 1000);
