import { MyUtils } from '../../core/my-utils';
import type { Child, Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { swell } from '../../ui/kit/animations';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PersonRow } from '../../ui/kit/person-row';
import { color, textColor } from '../../ui/kit/theme';
import type { Partner } from '../partner';

const JOIN_BUTTON_WIDTH = 118;

/** Partner in the list, with the state of the row. */
export interface Candidate extends Partner {
  /** Index of the skill set with which the partner will fight. */
  set: number;
  isIn: boolean;
  /** Whether the row has a button that takes the partner out of the team again. */
  canGo: boolean;
}

/** Row of a partner who can join the team, with the skill set that the partner will use. */
export class PartnerRow extends PersonRow<Candidate> {
  onJoin?: (partner: Candidate, button: Component) => void;
  onSets?: (partner: Candidate, button: Component) => void;
  joinLook: 'primary' | 'secondary' = 'primary';
  private readonly txtPower = make(Label, { look: 'caption', color: textColor.vellum.muted });
  private readonly btnSets = make(Button, {
    name: 'btnSets',
    size: 'small',
    fit: true,
    gap: 8,
    style: { width: 152 },
    children: <SkinPicture skin="unfold" tint={color.ink7} />,
    onTap: (button) => this.dataSource && this.onSets?.(this.dataSource, button),
  });
  private readonly btnJoin = make(Button, {
    name: 'btnJoin',
    text: 'Join',
    size: 'small',
    style: { width: JOIN_BUTTON_WIDTH },
    onTap: (button) => this.dataSource && this.onJoin?.(this.dataSource, button),
  });
  private readonly joined = make(Row, {
    justify: 'center',
    style: { width: JOIN_BUTTON_WIDTH },
    children: <Icon icon="done" size={44} />,
  });

  constructor(node?: Node) {
    super(node);
    this.head.size = 72;
    this.style = { height: 96 };
    this.about.children = (
      <Row gap={5}>
        <Icon icon="power" size={26} />
        {this.txtPower}
      </Row>
    );
  }

  /** Makes the Join button swell, to draw attention to it. */
  highlightJoinButton(): void {
    swell(this.btnJoin.node, this);
  }

  protected override makeEnd(): Child {
    return [this.btnSets, this.btnJoin, this.joined];
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    if (!this.dataSource) return;
    const { power, gearLevel, sets, set, isIn, canGo } = this.dataSource;
    this.txtNote.text = `Gear Lv: ${gearLevel.toFixed(1)}`;
    this.txtPower.text = MyUtils.formatNum2(power);
    this.btnSets.text = sets[set] ?? '';
    this.btnSets.visible = sets.length > 0;
    this.btnJoin.visible = !isIn || canGo;
    this.btnJoin.text = canGo ? (isIn ? 'Cancel' : 'Deploy') : 'Join';
    this.btnJoin.look = isIn ? 'secondary' : this.joinLook;
    this.joined.visible = isIn && !canGo;
  }
}
