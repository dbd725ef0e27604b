import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Box } from '../../ui/kit/box';
import { Cutout } from '../../ui/kit/cutout';
import { Scene } from '../../ui/kit/scene';
import { type PlayerLook, UserModelComp } from '../../ui/model/user-model-comp';
import { BAR, BELL, bar, bell, GATE, gate, ROPE, rope, WING, wing } from './gate';

/** Seconds in which it is pulled up, and by which it rises when somebody has given. */
const RISE = { first: 0.9, later: 0.25 };
const SWING = 0.4;
const OPEN = 0.6;
/** How wide a wing is that stands open. */
const AJAR = 0.16;
/** The wheels over which the ropes run. */
const wheels = [250, 408] as const;
const WHEEL = 110;
const crew = [
  { x: 56, y: 712, size: 1.05, faces: 1 },
  { x: 602, y: 712, size: 1.05, faces: -1 },
  { x: 124, y: 736, size: 1.2, faces: 1 },
  { x: 534, y: 736, size: 1.2, faces: -1 },
] as const;
const MIDDLE = GATE.width / 2;

/** The shut gate. Players on both sides pull the bell up, as far as the server has come. */
export class BellStage extends Box {
  private readonly easel = new Node('easel');
  private readonly wings = [1, -1].map(() => make(Cutout, { cut: { ...WING, drawing: wing } }));
  private readonly bar = make(Cutout, { cut: { ...BAR, drawing: bar } });
  private readonly ropes = wheels.map(() => make(Cutout, { cut: { ...ROPE, drawing: rope } }));
  private readonly bell = make(Cutout, { cut: { ...BELL, drawing: bell } });
  private readonly figures = crew.map(() => new UserModelComp());
  /** 0 to 1, as it hangs just now. */
  risen = 0;
  /** How far the wings are open. */
  opened = 0;
  private part = -1;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => (
    <Scene
      makeDrawing={(width, height) => {
        const scale = width / GATE.width;
        return [{ x: 0, y: height - GATE.height * scale, scale, parts: gate }];
      }}
    />
  );

  override onLoad(): void {
    this.node.addChild(this.easel);
    for (const { node } of [...this.wings, this.bar, ...this.ropes, this.bell]) this.easel.addChild(node);
    for (const [i, { node }] of this.wings.entries()) node.position.set(i ? GATE.width - WING.hinge : WING.hinge, 720);
    this.bar.node.position.set(MIDDLE, 684);
    for (const [i, { node }] of this.figures.entries()) {
      const { x, y, size, faces } = crew[i]!;
      this.easel.addChild(node);
      node.position.set(x, y);
      node.scale.set(size * faces, size);
    }
    this.place();
  }

  override onResize(width: number, height: number): void {
    const scale = width / GATE.width;
    this.easel.scale.set(scale);
    this.easel.position.set(0, height - GATE.height * scale);
  }

  override update(): void {
    this.place();
  }

  /** Four at most pull at it. */
  show(part: number, looks: readonly PlayerLook[]): void {
    for (const [i, figure] of this.figures.entries()) {
      figure.visible = !!looks[i];
      if (looks[i]) figure.showPlayer(looks[i]);
    }
    if (part === this.part) return;
    const isFirst = this.part < 0;
    this.part = part;
    stopMotions(this);
    const rise = move<BellStage>(this, this).to(isFirst ? RISE.first : RISE.later, { risen: part }, 'cubicOut');
    if (part >= 1) rise.call(() => this.ring());
    rise.start();
    if (!isFirst) this.lean();
  }

  /** Everybody has given enough: it rings, and the gate opens. */
  private ring(): void {
    const { node } = this.bell;
    if (!motion.isReduced) {
      const swings = move(node, this);
      for (const side of [1, -1, 1, -1]) swings.to(SWING / 2, { rotation: (side * 12 * Math.PI) / 180 }, 'sineInOut');
      swings.to(SWING / 2, { rotation: 0 }, 'sineInOut').start();
    }
    move(this.bar.node, this).to(OPEN, { y: 780, alpha: 0 }, 'quadIn').start();
    move<BellStage>(this, this).delay(OPEN).to(OPEN, { opened: 1 }, 'cubicOut').start();
  }

  /** All who pull lean back. */
  private lean(): void {
    if (motion.isReduced) return;
    for (const [i, { node }] of this.figures.entries())
      move(node, this)
        .to(0.12, { rotation: -0.14 * crew[i]!.faces }, 'quadOut')
        .to(0.2, { rotation: 0 }, 'sineInOut')
        .start();
  }

  private place(): void {
    for (const [i, { node }] of this.wings.entries()) node.scale.x = (1 - (1 - AJAR) * this.opened) * (i ? -1 : 1);
    const y = GATE.low + (GATE.high - GATE.low) * this.risen + BELL.height / 2;
    this.bell.node.position.set(MIDDLE, y);
    const top = y - BELL.height + 8;
    for (const [i, { node }] of this.ropes.entries()) {
      const [aside, up] = [wheels[i]! - MIDDLE, top - WHEEL];
      node.position.set(MIDDLE, top);
      node.rotation = Math.atan2(aside, up);
      node.scale.y = Math.hypot(aside, up) / ROPE.height;
    }
  }
}
