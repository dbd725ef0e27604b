import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { Sprite } from '../../engine/pictures/sprite';
import { screen } from '../../engine/screen';
import { appear, motion } from '../../ui/kit/appear';
import { Row, whole } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Portrait } from '../../ui/kit/portrait';
import { RichText } from '../../ui/kit/rich-text';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { type Area, WindowVeil } from '../../ui/kit/window-veil';
import { groundOf } from '../../ui/main-screen/areas';
import '../../world/heads/icons';
import { HintSeat } from './hint-seat';
import './skins';
import type { Target } from './targets';

interface Point {
  x: number;
  y: number;
}

const HAND = 104;
const PLATE = { width: 640, height: 118 };
/** Over the world the sentence has a place of its own, beside what the player looks at. */
const WORDS = { width: 334, height: 100 };
/** Between the hand and the plate. */
const GAP = 26;
/** Between the hand and the words in a fight. */
const NEAR = 8;
/** The plate keeps that far from the edges. */
const MARGIN = 20;
/** Round the control. */
const RIM = 6;
/** Between a control and the edge of the screen: room for the ring. */
const EDGE = 11;
const CIRCLE = 120;
/** The button of a row that is wider than this stands at its end. */
const WIDE = 400;
/** How high the tabs are at the lower edge: above them lie the joystick and the potions. */
const BAR = 137;
/** How flat a circle on the ground is seen. */
const SLANT = 0.44;
/** The icon points to the lower right. */
const UPWARDS = -Math.PI * 0.75;

/** All is dim but one control, with a breathing ring, a hand, and one sentence. What is below gets its touches itself. */
export class GuideOverlay extends Component {
  private readonly mask = make(WindowVeil, { name: 'mask' });
  /** Breathes; the ring in it flashes. */
  private readonly guang = new Node('guang');
  private readonly ring = new Node('ring');
  private readonly frame = new SkinSprite('guideRing');
  private readonly circle = new SkinSprite('beckon', CIRCLE, CIRCLE);
  private readonly lifted = new Sprite();
  private readonly handNode = new Node('handNode');
  private readonly hand = make(Icon, { icon: 'pointing', size: HAND });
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
    style: { position: 'absolute', ...PLATE, left: '50%', marginLeft: -PLATE.width / 2, paddingRight: 18 },
    children: [this.face, this.txt1, this.btnNextNode],
  });
  onNext?: () => void;
  private hintSeat?: HintSeat;
  private area?: Area;
  private seatY?: number;
  private isFight = false;
  private isAnswerDue = false;
  /** It has to stand elsewhere, though what it points at hasn't moved. */
  private isMisplaced = false;

  view = () => {
    this.style = whole;
    this.visible = false;
    this.hand.node.position.set(-HAND / 2, 0);
    this.hand.node.rotation = UPWARDS;
    this.ring.addChild(this.frame, this.circle);
    this.guang.addChild(this.ring);
    this.handNode.addChild(this.hand.node);
    const pointer = new Component();
    pointer.node.addChild(this.guang, this.lifted, this.handNode);
    return [this.mask, pointer, this.panel];
  };

  /** `head` is the address of the speaker's picture; empty: nobody says it. */
  say(text: string, head: string, hasButton: boolean): void {
    this.face.visible = !!head;
    this.face.src = head;
    this.txt1.text = text;
    this.btnNextNode.visible = hasButton;
  }

  /** Whoever fights has to see the rest, too. */
  set isDim(isDim: boolean) {
    this.mask.visible = isDim;
  }

  /** Where the sentence stands in the world. */
  set seat(seat: HintSeat | undefined) {
    if (seat !== this.hintSeat && this.hintSeat?.isValid) this.hintSeat.height = 0;
    this.hintSeat = seat;
  }

  /** There nothing covers the ground on which he stands: without room below it the hand is left out. */
  set isInFight(isInFight: boolean) {
    if (isInFight !== this.isFight) this.isMisplaced = true;
    this.isFight = isInFight;
  }

  /** Where the sentence would stand in a fight he is asked something: it leaves him the buttons. */
  set isAsked(isAsked: boolean) {
    if (isAsked !== this.isAnswerDue) this.isMisplaced = true;
    this.isAnswerDue = isAsked;
  }

  /** Follows what it points at. Without a place there is nothing to see. */
  point({ area, window: dialog, picture }: Target = {}): void {
    const before = this.area;
    const seatY = this.hintSeat && this.node.toLocal({ x: 0, y: 0 }, this.hintSeat.node).y;
    const hasMoved = !before || !area || seatY !== this.seatY || sides.some((side) => before[side] !== area[side]);
    const isInPlace = !hasMoved && !this.isMisplaced;
    Object.assign(this, { area, seatY, isMisplaced: false });
    if (!area) {
      if (before) this.rest();
      return;
    }
    if (!before) this.wake();
    if (isInPlace) return;
    this.lifted.visible = !!picture;
    const window = this.within(area);
    this.mask.area = picture ? undefined : window;
    if (picture) this.lift(picture, area.width);
    else this.surround(window);
    this.place(area, dialog);
  }

  /** Here! */
  flash(): void {
    stopMotions(this.ring);
    this.ring.scale.set(1);
    move(this.ring).to(0.1, { scale: 1.12 }, 'quadOut').to(0.1, { scale: 1 }).start();
  }

  /** Whether a touch is meant for what it points at, or for its own button; nothing while it can't be seen. */
  isMeant(finger: Point): boolean | undefined {
    if (!this.area) return undefined;
    const { x, y, width, height } = this.area;
    const isInside = finger.x >= x && finger.x < x + width && finger.y >= y && finger.y < y + height;
    return isInside || (this.btnNextNode.visible && this.btnNextNode.node.contains(finger));
  }

  private wake(): void {
    const { guang, hand } = this;
    guang.scale.set(1);
    hand.node.y = 0;
    this.visible = true;
    appear(this.node, 'veil');
    if (motion.isReduced) return;
    move(guang, this).to(0.7, { scale: 1.05 }, 'sineInOut').to(0.7, { scale: 1 }, 'sineInOut').repeat().start();
    move(hand.node, this).to(0.45, { y: 14 }, 'sineInOut').to(0.45, { y: 0 }, 'sineInOut').repeat().start();
  }

  private rest(): void {
    stopMotions(this);
    this.visible = false;
    if (this.hintSeat) this.hintSeat.height = 0;
    this.leaveRoom();
  }

  /** The ring round it stays on the screen. */
  private within(area: Area): Area {
    const { width, height } = screen;
    const [x, y] = [Math.max(area.x, EDGE), Math.max(area.y, EDGE)];
    const [right, bottom] = [
      Math.min(area.x + area.width, width - EDGE),
      Math.min(area.y + area.height, height - EDGE),
    ];
    return { x, y, width: right - x, height: bottom - y, radius: area.radius };
  }

  private surround({ x, y, width, height, radius }: Area): void {
    const isRound = radius * 2 >= width && radius * 2 >= height;
    this.frame.visible = !isRound;
    this.circle.visible = isRound;
    const [w, h] = [width + RIM * 2, height + RIM * 2];
    this.frame.fit(w, h);
    this.frame.position.set(-w / 2, -h / 2);
    this.circle.scale.set(w / CIRCLE);
    this.circle.position.set(-w / 2, -h / 2);
    this.guang.position.set(x + width / 2, y + height / 2);
  }

  /** A house is shown once more over the veil, and the ring lies on the ground round its foot. */
  private lift(picture: Sprite, width: number): void {
    const { lifted, guang, circle } = this;
    lifted.texture = picture.texture;
    lifted.anchor.copyFrom(picture.anchor);
    lifted.position.copyFrom(picture.toGlobal({ x: 0, y: 0 }));
    lifted.scale.set(picture.getGlobalTransform().a);
    const scale = (width * 1.12) / CIRCLE;
    this.frame.visible = false;
    circle.visible = true;
    circle.scale.set(scale, scale * SLANT);
    circle.position.set((-CIRCLE * scale) / 2, (-CIRCLE * scale * SLANT) / 2);
    guang.position.copyFrom(lifted.position);
  }

  /** The hand comes from where it hides less, and the sentence stands beyond it: beside a dialog, not on it. */
  private place({ x, y, width, height }: Area, window: Target['window']): void {
    const beyond = HAND + GAP;
    const most = screen.height - PLATE.height - MARGIN;
    const [end, low] = [y + height, y + height + beyond];
    const middle = y + height / 2;
    const isBelow = window ? middle > window.y + window.height / 2 && low <= most : middle <= screen.height / 2;
    this.handNode.rotation = isBelow ? 0 : Math.PI;
    this.handNode.position.set(x + (width > WIDE ? width - HAND : width / 2), isBelow ? end + RIM : y - RIM);
    const above = y - RIM - HAND - NEAR - WORDS.height;
    const isFree = !isBelow && end <= screen.height - BAR && above >= groundOf(screen.height).bottom;
    const isBeside = this.isFight && !this.isAnswerDue && isFree;
    this.handNode.visible = !this.isFight || isBeside;
    this.leaveRoom(isBeside && this.hintSeat ? above : undefined);
    if (this.hintSeat) {
      if (isBeside) this.standBeside(this.hintSeat, this.handNode.x, above);
      else this.sit(this.hintSeat);
      return;
    }
    const high = y - beyond - PLATE.height;
    const free = window && (isBelow ? window.y + window.height + MARGIN : window.y - MARGIN - PLATE.height);
    const top = isBelow ? Math.max(low, free ?? low) : Math.min(high, free ?? high);
    // Where a dialog leaves no room beside it, the sentence stands on it.
    const isRoom = top >= MARGIN && top <= most;
    this.panel.style = { ...PLATE, left: '50%', marginLeft: -PLATE.width / 2 };
    this.btnNextNode.style = { position: 'relative', left: 0 };
    this.txt1.look = 'toast';
    this.panel.node.y = Math.max(MARGIN, Math.min(isRoom ? top : isBelow ? low : high, most));
  }

  /** In a fight he looks at his skills: what is said of them stands there, above the hand. */
  private standBeside(seat: HintSeat, x: number, y: number): void {
    this.shorten(Math.min(x - WORDS.width / 2, screen.width - WORDS.width - MARGIN));
    this.panel.node.y = y;
    seat.height = 0;
  }

  /** How far a quest is stands above the words whose upper edge is there. */
  private leaveRoom(top?: number): void {
    const { inFight } = HintSeat;
    if (!inFight) return;
    const end = this.node.toLocal({ x: 0, y: inFight.node.height }, inFight.node).y;
    inFight.height = Math.max(0, end - (top ?? end));
  }

  /** Below the quests, or below the hand if that is there. */
  private sit(seat: HintSeat): void {
    const { x, y } = this.node.toLocal({ x: 0, y: 0 }, seat.node);
    const { handNode, panel } = this;
    const end = handNode.rotation ? handNode.y : handNode.y + HAND;
    const isBeside = handNode.x - HAND / 2 > x + WORDS.width || end < y || end - HAND > y + WORDS.height;
    // The face of who speaks stands out to the left.
    this.shorten(x + 16);
    panel.node.y = isBeside || !handNode.visible ? y : end;
    seat.height = panel.node.y + WORDS.height - y;
  }

  private shorten(left: number): void {
    this.panel.style = { ...WORDS, left, marginLeft: 0 };
    this.btnNextNode.style = { position: 'absolute', left: WORDS.width + 8 };
    this.txt1.look = 'body';
  }
}

const sides = ['x', 'y', 'width', 'height'] as const;
