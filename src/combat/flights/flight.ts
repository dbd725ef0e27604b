import { Component } from '../../engine/component';
import { report } from '../../engine/report';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { ThingSet } from '../../world/things/thing-set';
import { getScaleRate, getSkillAnimName } from '../effects/effect-look';
import type { EffectRequest } from '../effects/effect-request';
import type { Sight } from '../effects/kinds';
import { SkillEffect } from '../effects/skill-effect';
import type { SkillEffectEntry } from '../skills/skill-table';

/** What a flight has to know of whatever is shown. */
export type Carried = Pick<Sight, 'thing' | 'dir' | 'isPlain'> & {
  request: Pick<EffectRequest, 'isArena'> & { skillCfg?: Pick<EffectRequest['skillCfg'], 'id'> };
};

export interface Course {
  sight: Carried;
  entry: SkillEffectEntry;
  /** Seconds until it sets out, besides those of its entry. */
  wait?: number;
  /** Something has happened that ends it on its way. */
  isBroken?: () => boolean;
  onEnd?: (isBroken: boolean) => void;
}

/** Moves all that flies in a scene, once everybody who lives there has moved. */
class Flights extends Component {
  private readonly all = new Set<Flight>();

  static of({ scene: { thingNode } }: ThingSet): Set<Flight> {
    return (thingNode.getComponent(Flights) ?? thingNode.addComponent(Flights)).all;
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

/** An effect on its way over the map. It sets out as soon as it can be seen, and is over when it has arrived. */
export abstract class Flight<Its extends Course = Course> extends SkillEffect {
  /** By so much it is drawn over the others, besides what its entry says. */
  protected readonly lift: number = 0;
  protected readonly effect: EffectSpineComponent;
  private hasLeft = false;
  private readonly home: ThingSet;
  private wait: number;
  private passed = 0;
  private isLoaded = false;
  private isOver = false;

  constructor(protected readonly course: Its) {
    super(course.sight.request.isArena);
    const { sight, entry, wait = 0 } = course;
    this.wait = wait + Number(entry[1] || 0) / 1000;
    this.home = sight.thing.home;
    this.effect = EffectSpineComponent.create(this.home.scene.thingNode);
  }

  begin(): void {
    const { home, effect } = this;
    const { sight, entry } = this.course;
    const [effectId = ''] = entry;
    effect.visible = false;
    home.effects.add(effect);
    home.skillEffects.add(this);
    this.sort(sight.thing.node.y);
    Flights.of(home).add(this);
    const onLoaded = () => {
      this.isLoaded = true;
    };
    effect.play2(effectId, 0, 0, 0, onLoaded, () => this.end(false));
  }

  onFrame(seconds: number): void {
    const { sight, isBroken } = this.course;
    const { thing } = sight;
    if (isBroken?.()) this.end(true);
    else if (!this.effect.isValid || (!this.hasLeft && (!thing.isValid || thing.isDead()))) this.dispose();
    else if (this.hasLeft) this.goOn(seconds);
    else this.prepare(seconds);
  }

  override dispose(): void {
    if (this.isOver) return;
    this.isOver = true;
    const { home, effect } = this;
    home.effects.delete(effect);
    home.skillEffects.delete(this);
    if (home.isValid) Flights.of(home).delete(this);
    if (effect.isValid) effect.dispose();
  }

  /** Finds its way, and begins to play. */
  protected abstract setOut(): void;

  /** False: it has arrived. */
  protected abstract move(passed: number): boolean;

  /** It is drawn as if it stood there, and over whoever does. */
  protected sort(y: number): void {
    const over = Number(this.course.entry[2]);
    this.home.scene.thingNode.setOrder(this.effect.node, y + (over > 0 ? over + this.lift : 0));
  }

  /** So many cycles, or milliseconds: see `setLoop`. */
  protected play(...loop: Parameters<EffectSpineComponent['setLoop']>): void {
    const { effect } = this;
    const { thing, request, dir, isPlain } = this.course.sight;
    effect.setLoop(...loop);
    effect.playAni(getSkillAnimName(thing, request.skillCfg?.id ?? 0, effect.effectId, isPlain), dir);
  }

  /** How large it is drawn. */
  protected get size(): number {
    const { thing, request } = this.course.sight;
    return thing.scale * getScaleRate(request.skillCfg?.id ?? 0);
  }

  protected end(isBroken: boolean): void {
    if (this.isOver) return;
    this.dispose();
    this.course.onEnd?.(isBroken);
  }

  private prepare(seconds: number): void {
    this.wait -= seconds;
    if (!this.isLoaded || this.wait > 0) return;
    this.hasLeft = true;
    this.setOut();
    this.move(0);
  }

  /** From its first step on it knows where it looks. */
  private goOn(seconds: number): void {
    this.passed += seconds;
    if (this.move(this.passed)) this.effect.visible = true;
    else this.end(false);
  }
}
