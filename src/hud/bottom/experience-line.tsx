import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { getConstantIntVal } from '../../core/tables/lookups';
import { make } from '../../engine/make';
import { SlimBar } from '../../ui/kit/bar';
import { Box } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const { net_exp, net_maxExp, net_spiritExp } = NET_ATT;

export const EXPERIENCE_LINE_HEIGHT = 22;
/** The number stands between the first two tabs: the medallion of an open tab would cover it elsewhere. */
const EXPERIENCE_NUMBER_STYLE = { position: 'absolute', left: 0, right: 450, justifyContent: 'center' } as const;

/** Progress to the next level: the upper line of the bottom bar. */
export class ExperienceLine extends MyComponent {
  /** The ends of the bar lie beyond those of the screen. */
  readonly expBar = make(SlimBar, {
    kind: 'progress',
    style: { marginHorizontal: -4, height: EXPERIENCE_LINE_HEIGHT },
  });
  readonly expVal = make(Label, { name: 'expVal', look: 'bar', color: textColor.ink.text });

  override view = () => {
    this.style = { flexDirection: 'column' };
    this.expBar.children = make(Box, { style: EXPERIENCE_NUMBER_STYLE, children: this.expVal });
    return this.expBar;
  };

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[net_exp] || changes[net_maxExp] || changes[net_spiritExp]) this.updateExp();
    });
    this.updateExp();
  }

  /** Shows the experience. At the highest level, the character gathers spirit instead, which has a limit of its own. */
  private updateExp(): void {
    const { playerData } = GlobalData;
    const spirit = playerData.getNetNumber(net_spiritExp);
    const [has, needs] = spirit
      ? [spirit, getConstantIntVal('spiritMaxExp')]
      : [playerData.getNetNumber(net_exp), playerData.getNetNumber(net_maxExp)];
    const part = Math.min(has / (needs || 1), 1);
    this.expBar.kind = spirit ? 'mana' : 'progress';
    this.expBar.runTo(part);
    this.expVal.text = `${MyUtils.GetPreciseDecimal(100 * part, 2)}%`;
  }
}
