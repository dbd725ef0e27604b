import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion, type SkillPicture } from '../../ui/kit/medallion';
import { PriceTag } from '../../ui/kit/price-tag';
import { textColor } from '../../ui/kit/theme';
import './skins';

const BUTTON_STYLE = { width: 212 };
const SKILL_SIZE = 60;
const { muted } = textColor.vellum;

/** Skill that leaves the skill bar when another talent page is used, or comes to it. */
export interface MovingSkill extends SkillPicture {
  name: string;
}

/** Data of a talent page that its foot shows. */
export interface PageFootState {
  spent: number;
  left: number;
  /** Price in bound diamonds for taking all points back. */
  resetPrice: number;
  /** Skill that the player loses by using the page. */
  goes?: MovingSkill;
  /** Skill that the page brings. */
  comes?: MovingSkill;
  /** Condition that the page waits for; "" if it can be used. */
  locked: string;
}

/**
 * Foot of a talent page: the page in use can be reset, another one can be enabled, and a locked one says when it opens.
 */
export class PageFoot extends Row {
  private readonly useTalentNum = make(Label, { name: 'useTalentNum', look: 'heading' });
  private readonly lessTalentNum = make(Label, { name: 'lessTalentNum', look: 'small', color: muted });
  private readonly price = make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly change = make(Row, { name: 'change', gap: 14 });
  private readonly notOpenTips = make(Label, { name: 'notOpenTips', color: muted });
  readonly resetBtn = make(Button, { name: 'resetBtn', text: 'Reset', style: BUTTON_STYLE, children: this.price });
  readonly useBtn = make(Button, { name: 'useBtn', text: 'Enable', look: 'primary', style: BUTTON_STYLE });
  private readonly used = (
    <Row gap={16} grow={1} justify="space-between">
      <Column gap={8} grow={1}>
        <Row gap={10}>
          {this.useTalentNum}
          {this.lessTalentNum}
        </Row>
        <Label name="resetTips" look="small" color={muted} text="Current talent active. [Reset] to refund Pts." wrap />
      </Column>
      {this.resetBtn}
    </Row>
  );
  private readonly other = (
    <Row gap={16} grow={1} justify="space-between">
      <Column gap={10} grow={1}>
        {this.change}
        <Label name="useTips" look="small" color={muted} text="Current talent inactive. [Enable] to switch." wrap />
      </Column>
      {this.useBtn}
    </Row>
  );
  private readonly locked = (
    <Row name="notOpenBtn" gap={18} grow={1} justify="center">
      <Icon icon="lock" size={56} />
      <Column gap={6}>
        <Label look="heading" text="Locked" />
        {this.notOpenTips}
      </Column>
    </Row>
  );

  constructor(node?: Node) {
    super(node);
    this.style = { minHeight: 104 };
    this.useBtn.children = <PriceTag text="Free · takes 3 s" />;
    this.append([this.used, this.other, this.locked]);
  }

  show(isUsed: boolean, { spent, left, resetPrice, goes, comes, locked }: PageFootState): void {
    this.used.visible = isUsed;
    this.resetBtn.active = spent > 0;
    this.other.visible = !isUsed && !locked;
    this.locked.visible = !isUsed && !!locked;
    this.useTalentNum.text = `${spent} talent Pts spent`;
    this.lessTalentNum.text = `(${left} Pts remaining)`;
    this.notOpenTips.text = locked;
    this.price.replaceChildren(
      resetPrice ? <PriceTag icon="boundGems" text={`${resetPrice}`} /> : <PriceTag text="Free" />,
    );
    this.change.visible = !!(goes || comes);
    this.change.replaceChildren([
      goes && <MovingSkillIcon skill={goes} sign="skillGoes" />,
      goes && comes && <SkinPicture skin="arrow" />,
      comes && <MovingSkillIcon skill={comes} sign="skillComes" />,
      <Column gap={4}>
        {comes && <Label look="heavy" text={comes.name} />}
        {goes && <Label look="small" color={muted} text={comes ? `replaces ${goes.name}` : `You lose ${goes.name}`} />}
      </Column>,
    ]);
  }
}

const MovingSkillIcon = ({ skill, sign }: { skill: SkillPicture; sign: 'skillGoes' | 'skillComes' }) => {
  const medallion = make(Medallion, { size: SKILL_SIZE, skill });
  if (sign === 'skillGoes') medallion.node.alpha = 0.6;
  return (
    <Row>
      {medallion}
      <SkinPicture skin={sign} style={{ position: 'absolute', right: -8, top: -6 }} />
    </Row>
  );
};
