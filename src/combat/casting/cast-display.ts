import { AudioManager } from '../../core/audio-manager';
import { ActionType } from '../../core/constants/action-type';
import { SkillStatus, SkillType, ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import type { SkillDataRow } from '../skills/skill-table';

type SkillConfig = Readonly<SkillDataRow>;

const DASH_FLAG = '1';

/** Plays the caster's animation for a skill, towards a point on the map. */
export function playSkillAction(thing: Thing, row: SkillConfig, x: number, y: number): void {
  if (!thing.canSkill() || !thing.canAttack() || !row.action?.length) return;
  const isDash = row.action.length > 1 && row.action.at(-1) === DASH_FLAG;
  if (thing.needFly) thing.notifyUseSkill(ActionType.DRAGON_FIRE, row, x, y);
  else thing.notifyUseSkill(row.action, row, x, y, isDash);
}

/** Plays the sound of a skill: of a channel when it begins, of any other skill when it takes effect. */
export function playCastSound({ sound, skillType }: SkillConfig, status: number): void {
  const [name] = sound ?? [];
  if (name && (status === SkillStatus.StartSing) === (skillType === SkillType.YINDAO))
    AudioManager.getInstance().playSound(name);
}

/** Plays the action that the pets of a player do along with his skill. */
export function playPetsAction({ petAction }: SkillConfig, caster: Thing, isArena = false): void {
  if (!petAction || (caster.type !== ThingType.THING_SELF && caster.type !== ThingType.THING_USER)) return;
  for (const pet of ThingManager.instance.getThingByType(ThingType.THING_FOLLOWER, false, isArena)) {
    if (pet.getData().getString(NET_ATT.net_owner_id) !== caster.id) continue;
    pet.doMulAction([petAction], pet.node.x, pet.node.y);
  }
}
