import { Component } from '../../engine/component';
import { report } from '../../engine/report';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { ThingSet } from '../../world/things/thing-set';
import { getScaleRate, getSkillAnimName } from '../effects/effect-look';
import type { EffectRequest } from '../effects/effect-request';
import type { EffectOptions } from '../effects/kinds';
import { SkillEffect } from '../effects/skill-effect';
import type { SkillEffectEntry } from '../skills/skill-table';

/** Effect options that a flight needs. */
export type FlightEffectOptions = Pick<EffectOptions, 'thing' | 'dir' | 'isPlain'> & {
  request: Pick<EffectRequest, 'isArena'> & { skillCfg?: Pick<EffectRequest['skillCfg'], 'id'> };
};

/** Describes a flight: the effect, its start, and what ends it. */
export interface FlightCourse {
  options: FlightEffectOptions;
  entry: SkillEffectEntry;
  /** Seconds until the flight starts, in addition to the delay of its entry. */
  wait?: number;
  /** Whether something has happened that ends the flight early. */
  isBroken?: () => boolean;
  onEnd?: (isBroken: boolean) => void;
}

/** Moves all flights of a scene, after its entities have moved. */
class FlightUpdater extends Component {
  private readonly all = new Set<Flight>();

  static flightsIn({ scene: { thingNode } }: ThingSet): Set<Flight> {
    return (thingNode.getComponent(FlightUpdater) ?? thingNode.addComponent(FlightUpdater)).all;
  }

  override lateUpdate(seconds: number): void {
    for (const flight of this.all) {
      try {
        flight.onFrame(seconds);
      } catch (error) {
        report('flight', error);
        flight.dispose();
      }
    }
  }
}

/** Effect that flies over the map. It starts as soon as its model is loaded, and ends when it has arrived. */
export abstract class Flight<Course extends FlightCourse = FlightCourse> extends SkillEffect {
  /** Added to the draw order that the skill table gives the effect. */
  protected readonly orderOffset: number = 0;
  protected readonly effect: EffectSpineComponent;
  private hasStarted = false;
  private readonly home: ThingSet;
  private wait: number;
  private passed = 0;
  private isLoaded = false;
  private isOver = false;

  constructor(protected readonly course: Course) {
    super(course.options.request.isArena);
    const { options, entry, wait = 0 } = course;
    this.wait = wait + Number(entry[1] || 0) / 1000;
    this.home = options.thing.home;
    this.effect = EffectSpineComponent.create(this.home.scene.thingNode);
  }

  begin(): void {
    const { home, effect } = this;
    const { options, entry } = this.course;
    const [effectId = ''] = entry;
    effect.visible = false;
    home.effects.add(effect);
    home.skillEffects.add(this);
    this.updateDrawOrder(options.thing.node.y);
    FlightUpdater.flightsIn(home).add(this);
    const onLoaded = () => {
      this.isLoaded = true;
    };
    effect.play2(effectId, 0, 0, 0, onLoaded, () => this.end(false));
  }

  onFrame(seconds: number): void {
    const { options, isBroken } = this.course;
    const { thing } = options;
    if (isBroken?.()) this.end(true);
    else if (!this.effect.isValid || (!this.hasStarted && (!thing.isValid || thing.isDead()))) this.dispose();
    else if (this.hasStarted) this.continueFlight(seconds);
    else this.waitForStart(seconds);
  }

  override dispose(): void {
    if (this.isOver) return;
    this.isOver = true;
    const { home, effect } = this;
    home.effects.delete(effect);
    home.skillEffects.delete(this);
    if (home.isValid) FlightUpdater.flightsIn(home).delete(this);
    if (effect.isValid) effect.dispose();
  }

  /** Finds the path and starts the animation. */
  protected abstract startFlight(): void;

  /** Moves the effect. Returns `false` when the effect has arrived. */
  protected abstract move(passed: number): boolean;

  /** Sets the draw order as if the effect stood on the ground at `y`, in front of entities there. */
  protected updateDrawOrder(y: number): void {
    const over = Number(this.course.entry[2]);
    this.home.scene.thingNode.setOrder(this.effect.node, y + (over > 0 ? over + this.orderOffset : 0));
  }

  /** `loop`: a number of cycles or milliseconds, see `setLoop`. */
  protected play(...loop: Parameters<EffectSpineComponent['setLoop']>): void {
    const { effect } = this;
    const { thing, request, dir, isPlain } = this.course.options;
    effect.setLoop(...loop);
    effect.playAni(getSkillAnimName(thing, request.skillCfg?.id ?? 0, effect.effectId, isPlain), dir);
  }

  /** Scale of the effect. */
  protected get size(): number {
    const { thing, request } = this.course.options;
    return thing.scale * getScaleRate(request.skillCfg?.id ?? 0);
  }

  protected end(isBroken: boolean): void {
    if (this.isOver) return;
    this.dispose();
    this.course.onEnd?.(isBroken);
  }

  private waitForStart(seconds: number): void {
    this.wait -= seconds;
    if (!this.isLoaded || this.wait > 0) return;
    this.hasStarted = true;
    this.startFlight();
    this.move(0);
  }

  /** Makes the effect visible only after its first step, when its direction is known. */
  private continueFlight(seconds: number): void {
    this.passed += seconds;
    if (this.move(this.passed)) this.effect.visible = true;
    else this.end(false);
  }
}
