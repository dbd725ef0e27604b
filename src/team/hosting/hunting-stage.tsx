import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Fire } from '../../growth/bonfire/fire/fire';
import { Column } from '../../ui/kit/box';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import type { QualityId } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { preyModel } from './prey';

const HUNTER = { x: -88, size: 1.7 } as const;
const PREY = { x: 96, size: -1.6 } as const;
/** No prey is shown larger, or it would cover the title and the hunter. */
const LARGEST_PREY = { width: 250, height: 250 } as const;
/** How high he stands, and sits: the plaque lies before his feet. */
const HEIGHT = { stands: 4, sits: -34 } as const;
/** Seconds between two blows, and until one of them lands. */
const BEAT = 1.6;
/** Both have room in a theatre that is as high. */
const ROOM = 385;
const LANDS = 0.26;

/** The light of the hour: until then it is so. */
const hours: readonly (readonly [until: number, mood: QualityId])[] = [
  [6, 3],
  [9, 5],
  [17, 2],
  [20, 4],
  [24, 3],
];

/** The player's character at work. */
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
    this.theatre.easel.scale.set(Math.min(1, height / ROOM));
  }

  onLoad(): void {
    for (const [{ node }, { x, size }] of [
      [this.prey, PREY],
      [this.hunter, HUNTER],
    ] as const) {
      this.theatre.easel.addChild(node);
      node.position.set(x, HEIGHT.stands);
      node.scale.set(size, Math.abs(size));
    }
    this.fire.visible = false;
    this.fire.node.position.set(PREY.x, 0);
    this.theatre.easel.addChild(this.fire.node);
    this.schedule(() => this.strike(), BEAT);
  }

  /** Both as they look now. */
  show(): void {
    const hour = new Date(SvrTimeUtils.svrCurTime).getHours();
    this.theatre.mood = hours.find(([until]) => hour < until)![1];
    this.hunter.showPlayer();
    this.showPrey();
  }

  /** His time is over, or there is nobody to hunt: he sits by a fire. */
  set isResting(isResting: boolean) {
    if (isResting === this.rests) return;
    this.rests = this.hunter.isSeated = isResting;
    this.fire.visible = isResting;
    this.prey.visible = !isResting;
    this.hunter.node.y = isResting ? HEIGHT.sits : HEIGHT.stands;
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
    const fitting = Math.min(LARGEST_PREY.width / prey.getModelWidth(), LARGEST_PREY.height / prey.getWornHeight());
    const size = Math.min(Math.abs(PREY.size), fitting);
    prey.node.scale.set(-size, size);
  }

  private strike(): void {
    if (!this.shown || this.rests) return;
    this.hunter.strike();
    this.prey.doFlash(LANDS);
  }
}
