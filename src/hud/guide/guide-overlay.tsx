import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { Sprite } from '../../engine/pictures/sprite';
import { screen } from '../../engine/screen';
import { appear, motion } from '../../ui/kit/appear';
import { fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Portrait } from '../../ui/kit/portrait';
import { RichText } from '../../ui/kit/rich-text';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { type Area, WindowVeil } from '../../ui/kit/window-veil';
import { fightAreaOf } from '../../ui/main-screen/areas';
import '../../world/heads/icons';
import { HintSeat } from './hint-seat';
import './skins';
import type { GuideTarget } from './targets';

interface Point {
  x: number;
  y: number;
}

const HAND_SIZE = 104;
const PLATE_SIZE = { width: 640, height: 118 };
/** Size of the text over the world, where it stands beside what the player looks at. */
const SMALL_PLATE_SIZE = { width: 334, height: 100 };
/** Pixels between the hand and the plate. */
const HAND_TO_PLATE_GAP = 26;
/** Pixels between the hand and the text in a fight. */
const HAND_TO_TEXT_GAP_IN_FIGHT = 8;
/** Pixels between the plate and the edges of the screen. */
const SCREEN_MARGIN = 20;
/** Pixels between a control and the ring around it. */
const RING_MARGIN = 6;
/** Pixels between a control and the edge of the screen, as room for the ring. */
const RING_SPACE = 11;
const CIRCLE_SIZE = 120;
/** A row that is wider than this has its button at the right end. */
const WIDE_ROW_WIDTH = 400;
/** Height of the tabs at the lower edge. Above them lie the joystick and the potions. */
const BOTTOM_TABS_HEIGHT = 137;
/** Height of a circle on the ground, as a share of its width. */
const GROUND_CIRCLE_HEIGHT_SHARE = 0.44;
/** Rotation of the hand that points upwards: its icon points to the lower right. */
const UPWARD_ROTATION = -Math.PI * 0.75;

/**
 * Dims everything but one control, which has a pulsing ring, a hand, and a sentence about it. Touches reach the
 * controls below.
 */
export class GuideOverlay extends Component {
  private readonly mask = make(WindowVeil, { name: 'mask' });
  /** Node that pulses. The ring in it flashes. */
  private readonly guang = new Node('guang');
  private readonly ring = new Node('ring');
  private readonly frame = new SkinSprite('guideRing');
  private readonly circle = new SkinSprite('beckon', CIRCLE_SIZE, CIRCLE_SIZE);
  private readonly lifted = new Sprite();
  private readonly handNode = new Node('handNode');
  private readonly hand = make(Icon, { icon: 'pointing', size: HAND_SIZE });
  private readonly face = make(Portrait, { color: 'Teal', style: { marginLeft: -14 } });
  private readonly txt1 = make(RichText, { style: { flexGrow: 1, flexBasis: 0 } });
  private readonly btnNextNode = make(Button, {
    name: 'btnNextNode',
    text: 'Got it',
    look: 'primary',
    size: 'small',
    onTap: () => this.onNext?.(),
  });
  private readonly panel = make(Row, {
    name: 'guidePanel',
    skin: 'saying',
    gap: 18,
    style: { position: 'absolute', ...PLATE_SIZE, left: '50%', marginLeft: -PLATE_SIZE.width / 2, paddingRight: 18 },
    children: [this.face, this.txt1, this.btnNextNode],
  });
  onNext?: () => void;
  private hintSeat?: HintSeat;
  private area?: Area;
  private seatY?: number;
  private isFight = false;
  private isAnswerDue = false;
  /** The text has to move, although its target hasn't moved. */
  private isMisplaced = false;

  view = () => {
    this.style = fillParent;
    this.visible = false;
    this.hand.node.position.set(-HAND_SIZE / 2, 0);
    this.hand.node.rotation = UPWARD_ROTATION;
    this.ring.addChild(this.frame, this.circle);
    this.guang.addChild(this.ring);
    this.handNode.addChild(this.hand.node);
    const pointer = new Component();
    pointer.node.addChild(this.guang, this.lifted, this.handNode);
    return [this.mask, pointer, this.panel];
  };

  /** Sets the text. `head` is the URL of the speaker's portrait, or empty if there is no speaker. */
  setText(text: string, head: string, hasButton: boolean): void {
    this.face.visible = !!head;
    this.face.src = head;
    this.txt1.text = text;
    this.btnNextNode.visible = hasButton;
  }

  /** Whether the rest of the screen is dimmed. In a fight, the player has to see it. */
  set isDim(isDim: boolean) {
    this.mask.visible = isDim;
  }

  /** Space on the main screen that is reserved for the text. */
  set textSpace(seat: HintSeat | undefined) {
    if (seat !== this.hintSeat && this.hintSeat?.isValid) this.hintSeat.height = 0;
    this.hintSeat = seat;
  }

  /**
   * Whether the character fights. Then nothing covers the ground around the character: if there is no room below, the
   * hand is hidden.
   */
  set isInFight(isInFight: boolean) {
    if (isInFight !== this.isFight) this.isMisplaced = true;
    this.isFight = isInFight;
  }

  /**
   * Whether a question is open where the text of a hint would stand in a fight. The text then leaves the buttons of the
   * question free.
   */
  set isAsked(isAsked: boolean) {
    if (isAsked !== this.isAnswerDue) this.isMisplaced = true;
    this.isAnswerDue = isAsked;
  }

  /** Points at a target, and follows it. Without an area, nothing is visible. */
  pointAt({ area, window: dialog, picture }: GuideTarget = {}): void {
    const before = this.area;
    const seatY = this.hintSeat && this.node.toLocal({ x: 0, y: 0 }, this.hintSeat.node).y;
    const hasMoved = !before || !area || seatY !== this.seatY || areaSides.some((side) => before[side] !== area[side]);
    const isInPlace = !hasMoved && !this.isMisplaced;
    Object.assign(this, { area, seatY, isMisplaced: false });
    if (!area) {
      if (before) this.hideOverlay();
      return;
    }
    if (!before) this.showOverlay();
    if (isInPlace) return;
    this.lifted.visible = !!picture;
    const window = this.clampToScreen(area);
    this.mask.area = picture ? undefined : window;
    if (picture) this.liftHouse(picture, area.width);
    else this.surroundWithRing(window);
    this.placeText(area, dialog);
  }

  /** Flashes the ring, to show where to tap. */
  flashRing(): void {
    stopMotions(this.ring);
    this.ring.scale.set(1);
    animate(this.ring).to(0.1, { scale: 1.12 }, 'quadOut').to(0.1, { scale: 1 }).start();
  }

  /** Whether a touch hits the target or the hint's own button. `undefined`: the target isn't visible. */
  isOnTarget(finger: Point): boolean | undefined {
    if (!this.area) return undefined;
    const { x, y, width, height } = this.area;
    const isInside = finger.x >= x && finger.x < x + width && finger.y >= y && finger.y < y + height;
    return isInside || (this.btnNextNode.visible && this.btnNextNode.node.contains(finger));
  }

  private showOverlay(): void {
    const { guang, hand } = this;
    guang.scale.set(1);
    hand.node.y = 0;
    this.visible = true;
    appear(this.node, 'veil');
    if (motion.isReduced) return;
    animate(guang, this).to(0.7, { scale: 1.05 }, 'sineInOut').to(0.7, { scale: 1 }, 'sineInOut').repeat().start();
    animate(hand.node, this).to(0.45, { y: 14 }, 'sineInOut').to(0.45, { y: 0 }, 'sineInOut').repeat().start();
  }

  private hideOverlay(): void {
    stopMotions(this);
    this.visible = false;
    if (this.hintSeat) this.hintSeat.height = 0;
    this.moveQuestProgress();
  }

  /** Moves the sides of an area inwards, so that the ring around it stays on the screen. */
  private clampToScreen(area: Area): Area {
    const { width, height } = screen;
    const [x, y] = [Math.max(area.x, RING_SPACE), Math.max(area.y, RING_SPACE)];
    const [right, bottom] = [
      Math.min(area.x + area.width, width - RING_SPACE),
      Math.min(area.y + area.height, height - RING_SPACE),
    ];
    return { x, y, width: right - x, height: bottom - y, radius: area.radius };
  }

  private surroundWithRing({ x, y, width, height, radius }: Area): void {
    const isRound = radius * 2 >= width && radius * 2 >= height;
    this.frame.visible = !isRound;
    this.circle.visible = isRound;
    const [w, h] = [width + RING_MARGIN * 2, height + RING_MARGIN * 2];
    this.frame.fit(w, h);
    this.frame.position.set(-w / 2, -h / 2);
    this.circle.scale.set(w / CIRCLE_SIZE);
    this.circle.position.set(-w / 2, -h / 2);
    this.guang.position.set(x + width / 2, y + height / 2);
  }

  /** Shows a house once more above the dimmed screen, with the ring on the ground around its foot. */
  private liftHouse(picture: Sprite, width: number): void {
    const { lifted, guang, circle } = this;
    lifted.texture = picture.texture;
    lifted.anchor.copyFrom(picture.anchor);
    lifted.position.copyFrom(picture.toGlobal({ x: 0, y: 0 }));
    lifted.scale.set(picture.getGlobalTransform().a);
    const scale = (width * 1.12) / CIRCLE_SIZE;
    this.frame.visible = false;
    circle.visible = true;
    circle.scale.set(scale, scale * GROUND_CIRCLE_HEIGHT_SHARE);
    circle.position.set((-CIRCLE_SIZE * scale) / 2, (-CIRCLE_SIZE * scale * GROUND_CIRCLE_HEIGHT_SHARE) / 2);
    guang.position.copyFrom(lifted.position);
  }

  /** Places the hand where it hides less, and the text beyond it: beside a dialog, not on it. */
  private placeText({ x, y, width, height }: Area, window: GuideTarget['window']): void {
    const beyond = HAND_SIZE + HAND_TO_PLATE_GAP;
    const most = screen.height - PLATE_SIZE.height - SCREEN_MARGIN;
    const [end, low] = [y + height, y + height + beyond];
    const middle = y + height / 2;
    const isBelow = window ? middle > window.y + window.height / 2 && low <= most : middle <= screen.height / 2;
    this.handNode.rotation = isBelow ? 0 : Math.PI;
    this.handNode.position.set(
      x + (width > WIDE_ROW_WIDTH ? width - HAND_SIZE : width / 2),
      isBelow ? end + RING_MARGIN : y - RING_MARGIN,
    );
    const above = y - RING_MARGIN - HAND_SIZE - HAND_TO_TEXT_GAP_IN_FIGHT - SMALL_PLATE_SIZE.height;
    const isFree = !isBelow && end <= screen.height - BOTTOM_TABS_HEIGHT && above >= fightAreaOf(screen.height).bottom;
    const isBeside = this.isFight && !this.isAnswerDue && isFree;
    this.handNode.visible = !this.isFight || isBeside;
    this.moveQuestProgress(isBeside && this.hintSeat ? above : undefined);
    if (this.hintSeat) {
      if (isBeside) this.placeAboveHand(this.hintSeat, this.handNode.x, above);
      else this.placeInSeat(this.hintSeat);
      return;
    }
    const high = y - beyond - PLATE_SIZE.height;
    const free =
      window && (isBelow ? window.y + window.height + SCREEN_MARGIN : window.y - SCREEN_MARGIN - PLATE_SIZE.height);
    const top = isBelow ? Math.max(low, free ?? low) : Math.min(high, free ?? high);
    // If there is no room beside a dialog, the text stands on it.
    const isRoom = top >= SCREEN_MARGIN && top <= most;
    this.panel.style = { ...PLATE_SIZE, left: '50%', marginLeft: -PLATE_SIZE.width / 2 };
    this.btnNextNode.style = { position: 'relative', left: 0 };
    this.txt1.look = 'toast';
    this.panel.node.y = Math.max(SCREEN_MARGIN, Math.min(isRoom ? top : isBelow ? low : high, most));
  }

  /** In a fight the player looks at the skills, so the text stands there, above the hand. */
  private placeAboveHand(seat: HintSeat, x: number, y: number): void {
    this.useSmallPlate(Math.min(x - SMALL_PLATE_SIZE.width / 2, screen.width - SMALL_PLATE_SIZE.width - SCREEN_MARGIN));
    this.panel.node.y = y;
    seat.height = 0;
  }

  /** Moves the progress of quests above the text, whose upper edge is `top`. */
  private moveQuestProgress(top?: number): void {
    const { inFight } = HintSeat;
    if (!inFight) return;
    const end = this.node.toLocal({ x: 0, y: inFight.node.height }, inFight.node).y;
    inFight.height = Math.max(0, end - (top ?? end));
  }

  /** Places the text below the quests, or below the hand if that is there. */
  private placeInSeat(seat: HintSeat): void {
    const { x, y } = this.node.toLocal({ x: 0, y: 0 }, seat.node);
    const { handNode, panel } = this;
    const end = handNode.rotation ? handNode.y : handNode.y + HAND_SIZE;
    const isBeside =
      handNode.x - HAND_SIZE / 2 > x + SMALL_PLATE_SIZE.width ||
      end < y ||
      end - HAND_SIZE > y + SMALL_PLATE_SIZE.height;
    // The portrait of the speaker stands out to the left.
    this.useSmallPlate(x + 16);
    panel.node.y = isBeside || !handNode.visible ? y : end;
    seat.height = panel.node.y + SMALL_PLATE_SIZE.height - y;
  }

  private useSmallPlate(left: number): void {
    this.panel.style = { ...SMALL_PLATE_SIZE, left, marginLeft: 0 };
    this.btnNextNode.style = { position: 'absolute', left: SMALL_PLATE_SIZE.width + 8 };
    this.txt1.look = 'body';
  }
}

const areaSides = ['x', 'y', 'width', 'height'] as const;
