import { ThingType } from '../../core/constants/codes';
import { PoolManager, type PoolType } from '../../core/content/pool-manager';
import { NET_ATT } from '../../core/record/net-att';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { isInOtherRaidTeam } from '../own';
import { FillType, SkillChargBar } from './skill-charg-bar';

/** Distance in pixels below the feet. */
const OFFSET_BELOW_FEET = 20;

/** Shows the cast bars of players. */
export class SkillChargEffect {
  /** `onDone` is called with whether the cast was interrupted. */
  static playCharg(
    casterId: string,
    target: Thing | undefined,
    levelId: string,
    onDone?: (isBroken: boolean) => void,
    fillType: (typeof FillType)[keyof typeof FillType] = FillType.fills,
    isArena = false,
  ): void {
    const thing = ThingManager.instance.getThing(casterId, isArena);
    // Skills that talents have made instant need no bar.
    if (!thing?.mEffectNode || !thing.canSing() || !thing.getData().getNumber(NET_ATT.net_castingTime)) return;
    if (isInOtherRaidTeam(thing)) return;
    const node = PoolManager.create(SkillChargEffect.getChargBarType(thing, isArena));
    const bar = node?.getComponent(SkillChargBar);
    if (!node || !bar) return;
    // The bars of other players stay hidden until there is room for them.
    bar.isSeen = isArena || thing.isOwn || !!thing.mHead?.isSelected;
    Object.assign(node, { visible: true, alpha: 1, x: 0, y: OFFSET_BELOW_FEET });
    thing.mEffectNode.addChild(node);
    thing.skillChargBar = bar;
    bar.init(thing, target, levelId, onDone, fillType, isArena);
  }

  static getChargBarType({ type }: Thing, isArena: boolean): PoolType {
    if (type !== ThingType.THING_SELF && type !== ThingType.THING_USER) return 'Default';
    return isArena ? 'ChargPlayerUI' : 'ChargPlayer';
  }
}
