import { MyUtils } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { escapeRich } from '../../engine/rich-text/parse';
import { swell } from '../../ui/kit/animations';
import { motion } from '../../ui/kit/appear';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { UserModelComp } from '../../ui/model/user-model-comp';
import type { TeamMember } from '../team-member';
import { DutySign } from './duty-sign';

export const PLATE_WIDTH = 122;
const PLATE_HEIGHT = 68;
/** Height by which a partner's plate is larger: two lines say to whom the partner belongs. */
const MASTER_HEIGHT = 50;
/** Height of the area above the plate in which a tap hits the member. */
const TAP_HEIGHT = 270;
/** Margins beside the area in which a tap hits the member: the neighbour's "−" button reaches into them. */
const TAP_MARGIN = 14;
/** Width that the icons on the plate leave free at either end, for the crown and for the "−" button. */
const CORNER_WIDTH = 18;
/** Distance that a figure drops when a member joins, and the seconds in which members appear and disappear. */
const FIGURE_DROP_DISTANCE = 60;
const APPEAR_SECONDS = 0.2;
const DISAPPEAR_SECONDS = 0.12;
/** Scale and distance from which a figure steps forward when another team is shown, and the seconds for that. */
const STEP_FORWARD_START = { scale: 0.87, y: 26 };
const STEP_FORWARD_SECONDS = 0.22;
const { text, gold, muted } = textColor.ink;

const cornerStyle = { position: 'absolute', width: 60, height: 60, top: -32 } as const;

/** Callbacks for taps on a member's card. */
export interface MemberActions {
  onMember?: (member: TeamMember) => void;
  onGo?: (member: TeamMember, button: Component) => void;
  /** Called for a tap on the icon of a mentor or trainee. */
  onPost?: (member: TeamMember, mark: Node) => void;
  /** Called for a tap on a free place. */
  onEmpty?: () => void;
}

/**
 * Place in a team: a plate with the member's data, and the member's figure, which stands on a stage behind the plate.
 */
export class MemberCard extends Column {
  readonly figure = new UserModelComp();
  /** Parent of the figure. Animations move this node, as the position of the figure itself depends on its size. */
  readonly stand = new Node();
  readonly memberActions: MemberActions = {};
  /** Whether the card of a partner says to whom the partner belongs. */
  showsMaster = true;
  member?: TeamMember;
  private hasShownMember = false;
  private shown = '';
  /** Whether the figure steps forward as soon as it has loaded. */
  private stepsForward = false;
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
    onTap: ({ node }) => this.member && this.memberActions.onPost?.(this.member, node),
  });
  private readonly btnGo = make(Row, {
    name: 'btnTi',
    justify: 'center',
    style: { ...cornerStyle, right: -20 },
    children: <SkinPicture skin="goes" />,
    onTap: (button) => this.member && this.memberActions.onGo?.(this.member, button),
  });
  /** "+" sign on a free place. A tap invites somebody. */
  private readonly add = make(Row, {
    skin: 'roundButton',
    justify: 'center',
    style: { width: 60, height: 60 },
    children: <SkinPicture skin="add" />,
  });
  private readonly ground = make(Box, { skin: 'plate', style: fillParent });
  private readonly plate = make(Column, {
    align: 'center',
    justify: 'center',
    gap: 2,
    style: { height: PLATE_HEIGHT, paddingHorizontal: 4, paddingTop: 9 },
    onTap: () => this.handleTap(),
  });
  private readonly txtMaster = make(RichText, { look: 'chip', ground: 'ink', align: 'center' });
  /** Text below the plate that says to whom a partner belongs. */
  private readonly master = make(Row, {
    justify: 'center',
    style: { position: 'absolute', left: 0, right: 0, top: TAP_HEIGHT + PLATE_HEIGHT - 4 },
    children: this.txtMaster,
  });

  constructor(node?: Node) {
    super(node);
    this.stand.addChild(this.figure.node);
    this.style = { width: PLATE_WIDTH };
    this.plate.children = [
      this.ground,
      this.txtName,
      <Row gap={6}>{[this.txtLevel, this.txtPower]}</Row>,
      this.marks,
      <Row justify="center" style={{ ...cornerStyle, left: -12 }}>
        {this.crown}
        {this.post}
      </Row>,
      this.btnGo,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 }}>
        {this.add}
      </Row>,
    ];
    this.append([
      <Box style={{ height: TAP_HEIGHT, marginHorizontal: TAP_MARGIN }} onTap={() => this.handleTap()} />,
      this.plate,
      this.master,
    ]);
  }

  /**
   * Shows a member. `undefined`: a free place, or a closed one if `isOpen` is false. `isTurn`: another team is shown,
   * so nobody has joined or left.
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
    // Keeps the icons clear of the buttons in the corners.
    this.marks.style = {
      left: member?.isLeader || member?.post ? CORNER_WIDTH : 0,
      right: member?.canGo ? CORNER_WIDTH : 0,
    };
    this.ground.style = { bottom: this.showsMaster && member?.master ? -MASTER_HEIGHT : 0 };
    this.add.visible = !member && isOpen;
    this.ground.visible = !this.add.visible;
    if (member) this.showMemberData(member);
    else if (!isOpen) this.showFreeSlot();
    if (isTurn && member?.id !== before?.id) {
      this.replaceFigure();
      return;
    }
    if (member) this.showFigure(member);
    if (member?.id !== before?.id) this.animateChange();
    this.hasShownMember = true;
  }

  /** Marks a place as open without the "+" sign, as the player isn't in the team and can't invite anybody. */
  private showFreeSlot(): void {
    this.txtName.visible = true;
    this.txtName.text = 'Open slot';
    this.txtName.color = muted;
  }

  private showMemberData({ name, power, level, vocation, duty, isSelf, master, post }: TeamMember): void {
    this.txtName.text = name;
    this.txtName.color = isSelf ? gold : text;
    this.txtPower.text = MyUtils.formatNum2(power);
    this.txtLevel.text = `lv.${level}`;
    this.vocation.vocation = vocation;
    this.duty.duty = duty;
    this.master.visible = !!master && this.showsMaster;
    this.txtMaster.text = StringUtils.formatStr(LanguageConst.huobanTip, escapeRich(master ?? ''));
    this.post.replaceChildren(post && <Icon icon={post} size={44} />);
  }

  /**
   * Shows the member's figure. If nothing has changed the figure isn't set again, as its animation would start anew.
   */
  private showFigure({ look }: TeamMember): void {
    const shown = JSON.stringify(look);
    if (shown !== this.shown) this.figure.showPlayer(look, () => this.stepsForward && this.stepForward());
    this.shown = shown;
  }

  /** Fades the old figure out. The new one steps forward as soon as it has loaded. */
  private replaceFigure(): void {
    const { figure, stand: node, hasShownMember } = this;
    stopMotions(figure);
    this.hasShownMember = true;
    const enter = () => {
      const { member } = this;
      figure.visible = false;
      this.stepsForward = !!member;
      this.shown = '';
      if (member) this.showFigure(member);
    };
    if (hasShownMember && figure.visible && !motion.isReduced)
      animate(node, figure).to(DISAPPEAR_SECONDS, { alpha: 0 }).call(enter).start();
    else enter();
  }

  private stepForward(): void {
    const { figure, stand: node } = this;
    stopMotions(figure);
    this.stepsForward = false;
    figure.visible = true;
    node.alpha = 1;
    node.pivot.y = 0;
    figure.node.scale.set(1);
    if (motion.isReduced) return;
    node.alpha = 0;
    node.pivot.y = STEP_FORWARD_START.y;
    figure.node.scale.set(STEP_FORWARD_START.scale);
    animate(node, figure)
      .together(
        animate(node).to(STEP_FORWARD_SECONDS, { alpha: 1 }, 'cubicOut'),
        animate(node.pivot).to(STEP_FORWARD_SECONDS, { y: 0 }, 'cubicOut'),
        animate(figure.node).to(STEP_FORWARD_SECONDS, { scale: 1 }, 'cubicOut'),
      )
      .start();
  }

  /** Lets a new figure drop onto the place, or the old one sink and fade. */
  private animateChange(): void {
    const { figure, stand: node, member, hasShownMember } = this;
    stopMotions(figure);
    if (!hasShownMember || motion.isReduced) {
      figure.visible = !!member;
      node.pivot.y = 0;
      node.alpha = 1;
      return;
    }
    figure.visible = true;
    if (member) {
      node.alpha = 0;
      node.pivot.y = FIGURE_DROP_DISTANCE;
      animate(node, figure)
        .together(
          animate(node).to(APPEAR_SECONDS, { alpha: 1 }, 'cubicOut'),
          animate(node.pivot).to(APPEAR_SECONDS, { y: 0 }, 'backOut'),
        )
        .start();
      swell(this.node, this);
    } else {
      animate(node, figure)
        .together(
          animate(node).to(DISAPPEAR_SECONDS, { alpha: 0 }),
          animate(node.pivot).to(DISAPPEAR_SECONDS, { y: -FIGURE_DROP_DISTANCE / 2 }, 'cubicIn'),
        )
        .call(() => {
          figure.visible = false;
        })
        .start();
      swell(this.add.node, this);
    }
  }

  private handleTap(): void {
    const { member, memberActions } = this;
    if (member) {
      this.figure.playAttack();
      memberActions.onMember?.(member);
    } else if (this.add.visible) memberActions.onEmpty?.();
  }
}
