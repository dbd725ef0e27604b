import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Fire } from '../../growth/bonfire/fire/fire';
import { Column } from '../../ui/kit/box';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { GROUND_HEIGHT } from '../../ui/kit/showcase/scenery';
import { Theatre } from '../../ui/kit/showcase/theatre';
import type { QualityId } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { preyModel } from './prey';

const HUNTER_POSITION = { x: -88, size: 1.7 } as const;
const PREY_POSITION = { x: 96, size: -1.6 } as const;
/** Maximum size of the prey. A larger one would cover the title and the hunter. */
const MAX_PREY_SIZE = { width: 250, height: 250 } as const;
/** Vertical position of the hunter while he stands and while he sits. The plaque lies in front of his feet. */
const HUNTER_Y = { stands: 4, sits: -34 } as const;
const ATTACK_INTERVAL_SECONDS = 1.6;
/** Height of the picture from which the figures have their full size. */
const FULL_SCALE_STAGE_HEIGHT = 400;
/** Seconds until an attack hits the prey. */
const HIT_DELAY_SECONDS = 0.26;

/** Light of the scene by the time of day. Each one lasts until the given hour. */
const moodsByHour: readonly (readonly [until: number, mood: QualityId])[] = [
  [6, 3],
  [9, 5],
  [17, 2],
  [20, 4],
  [24, 3],
];

/** Animated picture of the player's character, who hunts monsters or rests by a fire. */
export class HuntingStage extends Column {
  readonly plaque = new Plaque();
  private readonly theatre = make(Theatre, { isOpen: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly hunter = new UserModelComp();
  private readonly prey = new UISpineComp();
  private readonly fire = new Fire();
  private shown = '';
  private rests = false;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [this.theatre, this.plaque];

  override onResize(_width: number, height: number): void {
    const groundHeight = height - GROUND_HEIGHT;
    this.theatre.easel.scale.set(Math.min(1, groundHeight / (FULL_SCALE_STAGE_HEIGHT - GROUND_HEIGHT)));
  }

  onLoad(): void {
    for (const [{ node }, { x, size }] of [
      [this.prey, PREY_POSITION],
      [this.hunter, HUNTER_POSITION],
    ] as const) {
      this.theatre.easel.addChild(node);
      node.position.set(x, HUNTER_Y.stands);
      node.scale.set(size, Math.abs(size));
    }
    this.fire.visible = false;
    this.fire.node.position.set(PREY_POSITION.x, 0);
    this.theatre.easel.addChild(this.fire.node);
    this.schedule(() => this.attack(), ATTACK_INTERVAL_SECONDS);
  }

  /** Shows the character, the prey and the light as they are now. */
  show(): void {
    const hour = new Date(SvrTimeUtils.svrCurTime).getHours();
    this.theatre.mood = moodsByHour.find(([until]) => hour < until)![1];
    this.hunter.showPlayer();
    this.showPrey();
  }

  /** Lets the character sit by a fire: his AFK time is over, or there is nothing to hunt. */
  set isResting(isResting: boolean) {
    if (isResting === this.rests) return;
    this.rests = this.hunter.isSeated = isResting;
    this.fire.visible = isResting;
    this.prey.visible = !isResting;
    this.hunter.node.y = isResting ? HUNTER_Y.sits : HUNTER_Y.stands;
    this.hunter.showPlayer();
  }

  showPrey(): void {
    const model = preyModel();
    if (model === this.shown) return;
    this.shown = model;
    this.prey.play(model, 'idle', () => this.fitPrey());
  }

  private fitPrey(): void {
    const { prey } = this;
    const fitting = Math.min(MAX_PREY_SIZE.width / prey.getModelWidth(), MAX_PREY_SIZE.height / prey.getWornHeight());
    const size = Math.min(Math.abs(PREY_POSITION.size), fitting);
    prey.node.scale.set(-size, size);
  }

  private attack(): void {
    if (!this.shown || this.rests) return;
    this.hunter.playAttack();
    this.prey.doFlash(HIT_DELAY_SECONDS);
  }
}
