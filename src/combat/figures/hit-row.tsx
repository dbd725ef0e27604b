import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import type { Body } from '../../net/bodies';
import { SlimBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

type Blows = Body<'MzHarmType'>;

/** How a blow can go, by its number in the figures. */
const kinds: Readonly<Record<number, { name: string; icon?: string }>> = {
  1: { name: 'Hit', icon: 'mz' },
  2: { name: 'Critical', icon: 'bj' },
  3: { name: 'Dodged', icon: 'sb' },
  4: { name: 'Immune' },
  5: { name: 'Blocked', icon: 'gd' },
  6: { name: 'Parry', icon: 'zj' },
  7: { name: 'Absorbed' },
  8: { name: 'Critical Heal' },
};

const TYPE = 164;
const NUMBER = 82;
const ICON = 34;

const number = (): Label => make(Label, { look: 'caption', align: 'right', fit: true, style: { width: NUMBER } });
const head = (text: string): Label =>
  make(Label, { look: 'small', color: textColor.vellum.muted, text, align: 'right', style: { width: NUMBER } });

/** What the columns of hits hold. */
export const HitHead = () => (
  <Row style={{ height: 36, paddingHorizontal: 12 }}>
    <Label look="small" color={textColor.vellum.muted} text="Type" style={{ width: TYPE }} />
    {['Min', 'Avg', 'Max', 'Count'].map(head)}
    <Row grow={1} justify="flex-end">
      <Label look="small" color={textColor.vellum.muted} text="Trigger %" />
    </Row>
  </Row>
);

/** How often a skill went that way, and what it did then. */
export class HitRow extends Row {
  private readonly icon = make(Image, { style: { width: ICON, height: ICON } });
  private readonly txtType = make(Label, { look: 'heavy', fit: true });
  private readonly numbers = Array.from({ length: 4 }, number);
  private readonly txtShare = make(Label, { look: 'caption' });
  private readonly bar = make(SlimBar, { kind: 'progress', style: { alignSelf: 'stretch' } });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 56, paddingHorizontal: 12 };
  }

  view = () => [
    <Row gap={8} style={{ width: TYPE }}>
      {[this.icon, this.txtType]}
    </Row>,
    this.numbers,
    <Column grow={1} align="flex-end" gap={4} style={{ marginLeft: 14 }}>
      {[this.txtShare, this.bar]}
    </Column>,
  ];

  show({ type, typeMinHarm, typeAvgHarm, typeMaxHarm, typeTriggerCount, typeTriggerBili }: Blows): void {
    const { name = '', icon = '' } = kinds[type] ?? {};
    this.icon.frame = icon;
    this.txtType.text = name;
    for (const [i, value] of [typeMinHarm, typeAvgHarm, typeMaxHarm, typeTriggerCount].entries())
      this.numbers[i]!.text = MyUtils.formatNum(Math.round(value));
    this.txtShare.text = `${typeTriggerBili}%`;
    this.bar.runTo(typeTriggerBili / 100);
  }
}
