/*
 * Draws one player's line in the list of damage to a dummy. The parts are created once and laid
 * out in the constructor; `show` then changes only their contents, so a row can be filled
 * repeatedly. Its `most` has to come from the same `damageOf` that `show` uses, or the bars can't
 * be compared.
 */
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { SlimBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Glide } from '../../ui/kit/glide';
import { Head } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { damageBySkill } from './skills-of';

type PlayerDamage = Body<'MzPlayerHarm'>;

const { text, muted, gold } = textColor.ink;

/**
 * Rounds after adding up, so that fractions of single skills aren't lost: 10.4 and 10.4 give 21,
 * not 20.
 */
export const damageOf = ({ mzPlayerSkillHarmList }: PlayerDamage): number =>
  Math.round(damageBySkill(mzPlayerSkillHarmList).reduce((sum, { harm }) => sum + harm, 0));

/**
 * Row for a player who attacks a training dummy, with his damage in total and per second. It glides when the order
 * changes.
 */
export class StrikerRow extends Column {
  private readonly head = make(Head, { size: 42 });
  private readonly txtName = make(Label, { look: 'chip', fit: true, style: { flexShrink: 1 } });
  private readonly txtSum = make(Label, { look: 'chip', color: text });
  private readonly txtSpeed = make(Label, { look: 'small', color: muted });
  private readonly bar = make(SlimBar, { kind: 'health' });

  constructor(node?: Node) {
    // Field initialisers run as soon as `super` returns, so the head, labels and bar exist by the
    // time `append` places them.
    super(node);
    this.node.addComponent(Glide);
    this.append(
      <Row gap={10} style={{ height: 42 }}>
        {this.head}
        <Column grow={1} gap={4}>
          <Row justify="space-between" gap={6}>
            {[this.txtName, this.txtSum]}
          </Row>
          {this.bar}
        </Column>
        <Row justify="flex-end" style={{ width: 72 }}>
          {this.txtSpeed}
        </Row>
      </Row>,
    );
  }

  /** `most`: damage of the best player, by which the length of all bars is measured. */
  show(striker: PlayerDamage, most: number, seconds: number): void {
    const player = striker.playerInfo?.playerMsg;
    const harm = damageOf(striker);
    if (player) this.head.show(personOf(player));
    this.txtName.text = player ? personOf(player).name : '';
    this.txtName.color = player?.id === GlobalData.selfId ? gold : text;
    this.txtSum.text = MyUtils.formatNum2(harm);
    this.txtSpeed.text = `${MyUtils.formatNum(Math.round(harm / seconds))}/s`;
    // The best player gets 1, and 1080 out of 4320 gives 0.25. While nobody has done damage,
    // `most` is 0 and the check avoids NaN.
    const part = most ? harm / most : 0;
    // A refresh with an unchanged share doesn't set the bar running again.
    if (part !== this.bar.part) this.bar.runTo(part);
  }
}
