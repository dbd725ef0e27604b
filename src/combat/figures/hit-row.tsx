import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import type { Body } from '../../net/bodies';
import { SlimBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

type HitStats = Body<'MzHarmType'>;

/** Name and icon of each result of a hit, by its number in the server's statistics. */
const hitResults: Readonly<Record<number, { name: string; icon?: string }>> = {
  1: { name: 'Hit', icon: 'mz' },
  2: { name: 'Critical', icon: 'bj' },
  3: { name: 'Dodged', icon: 'sb' },
  4: { name: 'Immune' },
  5: { name: 'Blocked', icon: 'gd' },
  6: { name: 'Parry', icon: 'zj' },
  7: { name: 'Absorbed' },
  8: { name: 'Critical Heal' },
};

const TYPE_COLUMN_WIDTH = 164;
const NUMBER_COLUMN_WIDTH = 82;
const ICON_SIZE = 34;

const numberLabel = (): Label =>
  make(Label, { look: 'caption', align: 'right', fit: true, style: { width: NUMBER_COLUMN_WIDTH } });
const columnTitle = (text: string): Label =>
  make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    text,
    align: 'right',
    style: { width: NUMBER_COLUMN_WIDTH },
  });

/** Column titles of the table of hits. */
export const HitTableHead = () => (
  <Row style={{ height: 36, paddingHorizontal: 12 }}>
    <Label look="small" color={textColor.vellum.muted} text="Type" style={{ width: TYPE_COLUMN_WIDTH }} />
    {['Min', 'Avg', 'Max', 'Count'].map(columnTitle)}
    <Row grow={1} justify="flex-end">
      <Label look="small" color={textColor.vellum.muted} text="Trigger %" />
    </Row>
  </Row>
);

/** Row in the table of hits: how often a skill had one result, and how much damage it did then. */
export class HitRow extends Row {
  private readonly icon = make(Image, { style: { width: ICON_SIZE, height: ICON_SIZE } });
  private readonly txtType = make(Label, { look: 'heavy', fit: true });
  private readonly numbers = Array.from({ length: 4 }, numberLabel);
  private readonly txtShare = make(Label, { look: 'caption' });
  private readonly bar = make(SlimBar, { kind: 'progress', style: { alignSelf: 'stretch' } });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 56, paddingHorizontal: 12 };
  }

  view = () => [
    <Row gap={8} style={{ width: TYPE_COLUMN_WIDTH }}>
      {[this.icon, this.txtType]}
    </Row>,
    this.numbers,
    <Column grow={1} align="flex-end" gap={4} style={{ marginLeft: 14 }}>
      {[this.txtShare, this.bar]}
    </Column>,
  ];

  show({ type, typeMinHarm, typeAvgHarm, typeMaxHarm, typeTriggerCount, typeTriggerBili }: HitStats): void {
    const { name = '', icon = '' } = hitResults[type] ?? {};
    this.icon.frame = icon;
    this.txtType.text = name;
    for (const [i, value] of [typeMinHarm, typeAvgHarm, typeMaxHarm, typeTriggerCount].entries())
      this.numbers[i]!.text = MyUtils.formatNum(Math.round(value));
    this.txtShare.text = `${typeTriggerBili}%`;
    this.bar.runTo(typeTriggerBili / 100);
  }
}
