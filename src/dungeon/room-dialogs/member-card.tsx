import { MyUtils } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { escapeRich } from '../../engine/rich-text/parse';
import { motion } from '../../ui/kit/appear';
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { swell } from '../../ui/kit/gestures';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { UserModelComp } from '../../ui/model/user-model-comp';
import type { TeamMember } from '../team-member';
import { DutySign } from './duty-sign';

export const PLATE = 122;
/** Over the plate a finger finds whoever stands there. */
const BODY = 270;
/** There the neighbour's "−" reaches in. */
const ASIDE = 14;
/** Width that the marks leave to the crown, and to the "−". */
const BESIDE = 18;
/** How far he drops, or sinks, and the seconds for that. */
const FALL = 60;
const COMES = 0.2;
const GOES = 0.12;
/** Whoever steps forward comes from so far behind. */
const BEHIND = { scale: 0.87, y: 26 };
const STEPS = 0.22;
const { text, gold, muted } = textColor.ink;

const corner = { position: 'absolute', width: 60, height: 60, top: -32 } as const;

/** What a finger on somebody does. */
export interface MemberDeeds {
  onMember?: (member: TeamMember) => void;
  onGo?: (member: TeamMember, button: Component) => void;
  /** The mark of a mentor or his trainee. */
  onPost?: (member: TeamMember, mark: Node) => void;
  /** The place is free. */
  onEmpty?: () => void;
}

/** A place in a party: the plate with what others want to know, and the figure, which stands on a stage behind it. */
export class MemberCard extends Column {
  readonly figure = new UserModelComp();
  /** It moves when somebody comes or goes: the figure itself is moved by its size. */
  readonly stand = new Node();
  readonly deeds: MemberDeeds = {};
  /** Whether one reads whose companion he is. */
  showsMaster = true;
  member?: TeamMember;
  private isOld = false;
  private shown = '';
  /** He steps forward as soon as he can be seen. */
  private isBehind = false;
  private readonly txtName = make(Label, { name: 'txtName', look: 'chip', fit: true });
  private readonly txtPower = make(Label, { look: 'small', color: text });
  private readonly txtLevel = make(Label, { look: 'small', color: muted });
  private readonly duty = new DutySign();
  private readonly vocation = make(VocationSign, { style: { width: 27, height: 27 } });
  private readonly calling = make(Medallion, {
    size: 36,
    ground: 'skillSketch',
    align: 'center',
    justify: 'center',
    style: { marginRight: -6 },
    children: this.vocation,
  });
  private readonly ready = make(Icon, { icon: 'done', size: 34, style: { marginLeft: -10 } });
  private readonly support = make(Icon, { icon: 'support', size: 34, style: { marginLeft: -10 } });
  private readonly marks = make(Row, {
    justify: 'center',
    style: { position: 'absolute', left: 0, right: 0, top: -22 },
    children: [this.calling, this.duty, this.ready, this.support],
  });
  private readonly crown = make(Icon, { icon: 'leader', size: 40 });
  readonly post = make(Row, {
    name: 'btnPost',
    justify: 'center',
    onTap: ({ node }) => this.member && this.deeds.onPost?.(this.member, node),
  });
  private readonly btnGo = make(Row, {
    name: 'btnTi',
    justify: 'center',
    style: { ...corner, right: -20 },
    children: <SkinPicture skin="goes" />,
    onTap: (button) => this.member && this.deeds.onGo?.(this.member, button),
  });
  /** Invites somebody to a free place. */
  private readonly add = make(Row, {
    skin: 'roundButton',
    justify: 'center',
    style: { width: 60, height: 60 },
    children: <SkinPicture skin="add" />,
  });
  private readonly ground = make(Box, { skin: 'plate', style: whole });
  private readonly plate = make(Column, {
    align: 'center',
    justify: 'center',
    gap: 2,
    style: { height: 68, paddingHorizontal: 4, paddingTop: 9 },
    onTap: () => this.touch(),
  });
  private readonly txtMaster = make(RichText, { look: 'mark', ground: 'ink', align: 'center' });
  private readonly master = make(Column, {
    skin: 'plate',
    align: 'center',
    style: { paddingHorizontal: 6, paddingTop: 24, paddingBottom: 5, minWidth: PLATE },
    children: this.txtMaster,
  });

  constructor(node?: Node) {
    super(node);
    this.stand.addChild(this.figure.node);
    this.style = { width: PLATE };
    this.plate.children = [
      this.ground,
      this.txtName,
      <Row gap={6}>{[this.txtLevel, this.txtPower]}</Row>,
      this.marks,
      <Row justify="center" style={{ ...corner, left: -12 }}>
        {this.crown}
        {this.post}
      </Row>,
      this.btnGo,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 }}>
        {this.add}
      </Row>,
    ];
    this.append([
      <Box style={{ height: BODY, marginHorizontal: ASIDE }} onTap={() => this.touch()} />,
      // The plate lies on it: both look like one.
      <Row justify="center" style={{ position: 'absolute', left: -4, right: -4, top: BODY + 48 }}>
        {this.master}
      </Row>,
      this.plate,
    ]);
  }

  /**
   * Nobody: there is a place for somebody, or none when it is closed. `isTurn`: another party takes the whole stage, and
   * nobody has come or gone.
   */
  show(member: TeamMember | undefined, isOpen = true, isTurn = false): void {
    const before = this.member;
    this.member = member;
    const parts = [this.txtName, this.txtPower, this.txtLevel, this.calling, this.duty, this.master, this.post];
    for (const part of parts) part.visible = !!member;
    this.crown.visible = !!member?.isLeader;
    this.ready.visible = !!member?.isReady;
    this.support.visible = !!member?.isSupport;
    this.btnGo.visible = !!member?.canGo;
    // Clear of what stands in the corners.
    this.marks.style = { left: member?.isLeader || member?.post ? BESIDE : 0, right: member?.canGo ? BESIDE : 0 };
    this.add.visible = !member && isOpen;
    this.ground.visible = !this.add.visible;
    if (member) this.write(member);
    else if (!isOpen) this.tellFree();
    if (isTurn && member?.id !== before?.id) {
      this.turn();
      return;
    }
    if (member) this.dress(member);
    if (member?.id !== before?.id) this.change();
    this.isOld = true;
  }

  /** Only those who belong to the party can ask somebody to come. */
  private tellFree(): void {
    this.txtName.visible = true;
    this.txtName.text = 'Open slot';
    this.txtName.color = muted;
  }

  private write({ name, power, level, vocation, duty, isSelf, master, post }: TeamMember): void {
    this.txtName.text = name;
    this.txtName.color = isSelf ? gold : text;
    this.txtPower.text = MyUtils.formatNum2(power);
    this.txtLevel.text = `lv.${level}`;
    this.vocation.vocation = vocation;
    this.duty.duty = duty;
    this.master.visible = !!master && this.showsMaster;
    this.txtMaster.text = StringUtils.formatStr(LanguageConst.huobanTip, escapeRich(master ?? ''));
    this.post.refill(post && <Icon icon={post} size={44} />);
  }

  /** What he wears already isn't put on again: he would begin to move anew. */
  private dress({ look }: TeamMember): void {
    const shown = JSON.stringify(look);
    if (shown !== this.shown) this.figure.showPlayer(look, () => this.isBehind && this.step());
    this.shown = shown;
  }

  /** Whoever stood here fades, and the other one steps forward as soon as he can be seen. */
  private turn(): void {
    const { figure, stand: node, isOld } = this;
    stopMotions(figure);
    this.isOld = true;
    const enter = () => {
      const { member } = this;
      figure.visible = false;
      this.isBehind = !!member;
      this.shown = '';
      if (member) this.dress(member);
    };
    if (isOld && figure.visible && !motion.isReduced) move(node, figure).to(GOES, { alpha: 0 }).call(enter).start();
    else enter();
  }

  private step(): void {
    const { figure, stand: node } = this;
    stopMotions(figure);
    this.isBehind = false;
    figure.visible = true;
    node.alpha = 1;
    node.pivot.y = 0;
    figure.node.scale.set(1);
    if (motion.isReduced) return;
    node.alpha = 0;
    node.pivot.y = BEHIND.y;
    figure.node.scale.set(BEHIND.scale);
    move(node, figure)
      .together(
        move(node).to(STEPS, { alpha: 1 }, 'cubicOut'),
        move(node.pivot).to(STEPS, { y: 0 }, 'cubicOut'),
        move(figure.node).to(STEPS, { scale: 1 }, 'cubicOut'),
      )
      .start();
  }

  /** He drops onto his place, and his plate follows; or he sinks, and the place is free. */
  private change(): void {
    const { figure, stand: node, member, isOld } = this;
    stopMotions(figure);
    if (!isOld || motion.isReduced) {
      figure.visible = !!member;
      node.pivot.y = 0;
      node.alpha = 1;
      return;
    }
    figure.visible = true;
    if (member) {
      node.alpha = 0;
      node.pivot.y = FALL;
      move(node, figure)
        .together(move(node).to(COMES, { alpha: 1 }, 'cubicOut'), move(node.pivot).to(COMES, { y: 0 }, 'backOut'))
        .start();
      swell(this.node, this);
    } else {
      move(node, figure)
        .together(move(node).to(GOES, { alpha: 0 }), move(node.pivot).to(GOES, { y: -FALL / 2 }, 'cubicIn'))
        .call(() => {
          figure.visible = false;
        })
        .start();
      swell(this.add.node, this);
    }
  }

  private touch(): void {
    const { member, deeds } = this;
    if (member) {
      this.figure.strike();
      deeds.onMember?.(member);
    } else if (this.add.visible) deeds.onEmpty?.();
  }
}
