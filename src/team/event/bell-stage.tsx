import { make } from '../../engine/make';
import { animate, type Motion } from '../../engine/motion';
import { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Box } from '../../ui/kit/box';
import { Cutout, type SizedDrawing } from '../../ui/kit/cutout';
import { Scene } from '../../ui/kit/scene';
import { type PlayerLook, UserModelComp } from '../../ui/model/user-model-comp';
import {
  BAR_SIZE,
  BELL_SIZE,
  bell,
  GATE_LAYOUT,
  gate,
  gateBar,
  gateWing,
  ROPE_SIZE,
  rope,
  SNOW_AREA,
  snow,
  WING_SIZE,
} from './gate';

/** Seconds in which the bell rises: at first, and after each contribution. */
const BELL_RISE_SECONDS = { first: 0.9, later: 0.25 };
/** How the bell rings: seconds and angle of each swing, and its sides in turn. */
const BELL_SWING = { seconds: 0.4, angle: (12 * Math.PI) / 180, sides: [1, -1, 1, -1] };
const GATE_OPEN_SECONDS = 0.6;
/** Width of an open wing of the gate, as a share of the closed one. */
const OPEN_WING_WIDTH_SHARE = 0.16;
const PLAYER_LEAN_ANGLE = 0.14;
/** Horizontal positions of the wheels over which the ropes run. */
const wheelPositions = [250, 408] as const;
const WHEEL_Y = 110;
/** Positions of the players who pull the ropes. The first one is the player himself. */
const ropePositions = [
  { x: 124, y: 736, size: 1.2, faces: 1 },
  { x: 534, y: 736, size: 1.2, faces: -1 },
  { x: 56, y: 712, size: 1.05, faces: 1 },
  { x: 602, y: 712, size: 1.05, faces: -1 },
] as const;
const GATE_MIDDLE = GATE_LAYOUT.width / 2;

const createCutout = (cut: SizedDrawing) => make(Cutout, { cut }).node;

/** Progress of the bell, and the looks of up to four players who pull it up. */
export interface BellState {
  /** Progress from 0 to 1. */
  progress: number;
  isOpen: boolean;
  looks: readonly PlayerLook[];
}

/**
 * Picture of the gate at which players pull up a bell. The more all players of the server have contributed, the higher
 * the bell.
 */
export class BellStage extends Box {
  private readonly easel = new Node('easel');
  private readonly wings = [1, -1].map(() => createCutout({ ...WING_SIZE, drawing: gateWing }));
  private readonly bar = createCutout({ ...BAR_SIZE, drawing: gateBar });
  private readonly ropes = wheelPositions.map(() => createCutout({ ...ROPE_SIZE, drawing: rope }));
  /** Node of the bell, which swings round the point from which it hangs. */
  private readonly bellNode = new Node('bell');
  private readonly figures = ropePositions.map(() => new UserModelComp());
  /** Height of the bell now, from 0 to 1. */
  risen = 0;
  /** How far the gate is open, from 0 to 1. */
  opened = 0;
  private shown?: BellState;
  private rise?: Motion<BellStage>;
  private isOpen = false;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => (
    <Scene
      makeDrawing={(width, height) => {
        const scale = width / GATE_LAYOUT.width;
        return [{ x: 0, y: height - GATE_LAYOUT.height * scale, scale, parts: gate }];
      }}
    />
  );

  override onLoad(): void {
    const ground = createCutout({ ...SNOW_AREA, drawing: snow });
    ground.position.set(GATE_MIDDLE, SNOW_AREA.bottom);
    this.bellNode.addChild(createCutout({ ...BELL_SIZE, drawing: bell })).y = BELL_SIZE.height - 8;
    this.node.addChild(this.easel);
    this.easel.addChild(...this.wings, this.bar, ground, ...this.ropes, this.bellNode);
    for (const [i, wing] of this.wings.entries())
      wing.position.set(i ? GATE_LAYOUT.width - WING_SIZE.hinge : WING_SIZE.hinge, 720);
    for (const [i, { x, y, size, faces }] of [...ropePositions.entries()].reverse()) {
      const { node } = this.figures[i]!;
      this.easel.addChild(node);
      node.position.set(x, y);
      node.scale.set(size * faces, size);
    }
    this.closeGate();
    this.updatePositions();
  }

  override onResize(width: number, height: number): void {
    const scale = width / GATE_LAYOUT.width;
    this.easel.scale.set(scale);
    this.easel.position.set(0, height - GATE_LAYOUT.height * scale);
  }

  override update(): void {
    this.updatePositions();
  }

  show(pull: BellState): void {
    const { progress: part, isOpen, looks } = pull;
    const before = this.shown;
    this.shown = pull;
    for (const [i, figure] of this.figures.entries()) {
      const look = looks[i];
      figure.visible = !!look;
      if (look && JSON.stringify(look) !== JSON.stringify(before?.looks[i])) figure.showPlayer(look);
    }
    if (part === before?.progress && isOpen === before.isOpen) return;
    if (!isOpen) this.closeGate();
    this.rise?.stop();
    this.rise = animate<BellStage>(this, this).to(
      before ? BELL_RISE_SECONDS.later : BELL_RISE_SECONDS.first,
      { risen: part },
      'cubicOut',
    );
    if (isOpen && !this.isOpen) this.rise.call(() => this.openGate(part >= 1));
    this.rise.start();
    if (before && part > before.progress) this.animatePullers();
  }

  private closeGate(): void {
    this.isOpen = false;
    this.opened = 0;
    this.bar.position.set(GATE_MIDDLE, 684);
    this.bar.alpha = 1;
  }

  /**
   * Opens the gate. `rings`: the contributions were enough, so the bell rings. Otherwise the gate opens because its
   * time has come.
   */
  private openGate(rings: boolean): void {
    this.isOpen = true;
    const { bellNode: yoke } = this;
    const { seconds, angle, sides } = BELL_SWING;
    if (rings && !motion.isReduced) {
      const swings = animate(yoke, this);
      for (const side of sides) swings.to(seconds, { rotation: side * angle }, 'sineInOut');
      swings.to(seconds / 2, { rotation: 0 }, 'sineInOut').start();
    }
    animate(this.bar, this).to(GATE_OPEN_SECONDS, { y: 800, alpha: 0 }, 'quadIn').start();
    animate<BellStage>(this, this).delay(GATE_OPEN_SECONDS).to(GATE_OPEN_SECONDS, { opened: 1 }, 'cubicOut').start();
  }

  /** Lets all players at the ropes lean back. */
  private animatePullers(): void {
    if (motion.isReduced) return;
    for (const [i, { node }] of this.figures.entries())
      animate(node, this)
        .to(0.12, { rotation: -PLAYER_LEAN_ANGLE * ropePositions[i]!.faces }, 'quadOut')
        .to(0.13, { rotation: 0 }, 'sineInOut')
        .start();
  }

  private updatePositions(): void {
    for (const [i, { scale }] of this.wings.entries())
      scale.x = (1 - (1 - OPEN_WING_WIDTH_SHARE) * this.opened) * (i ? -1 : 1);
    const y = GATE_LAYOUT.low + (GATE_LAYOUT.high - GATE_LAYOUT.low) * this.risen - BELL_SIZE.height / 2 + 8;
    this.bellNode.position.set(GATE_MIDDLE, y);
    for (const [i, rope] of this.ropes.entries()) {
      const [aside, up] = [wheelPositions[i]! - GATE_MIDDLE, y - WHEEL_Y];
      rope.position.set(GATE_MIDDLE, y);
      rope.rotation = Math.atan2(aside, up);
      rope.scale.y = Math.hypot(aside, up) / ROPE_SIZE.height;
    }
  }
}
