import type { Body } from '../../net/bodies';
import { playSkillAction } from '../casting/cast-display';
import { SkillEffectManager } from '../effects/skill-effect-manager';
import { ownPlayer, ownTarget } from '../own';
import type { SkillDataRow } from '../skills/skill-table';

/** Result of a cast on one target, as the server would send it. */
const createHit = (id: string): Body<'Actor'> => ({
  id,
  status: 1,
  attackResult: 0,
  dispX: 0,
  dispY: 0,
  curHp: -1,
  death: 0,
  monsterExp: 0,
});

/** Shows a skill of the player's character on the selected target, or else on himself. The server isn't told. */
export function previewSkill(row: Readonly<SkillDataRow>): void {
  const own = ownPlayer();
  if (!own) return;
  const target = ownTarget() ?? own;
  const { x: targetX, y: targetY } = target.node;
  const cast = {
    skillCfg: row,
    attackThing: own,
    dir: own.LoRDir,
    target,
    targetX,
    targetY,
    actors: [createHit(target.id)],
    isArena: false,
  };
  playSkillAction(own, row, targetX, targetY);
  SkillEffectManager.playSkillEffect({ ...cast, thing: own });
  if (target !== own) SkillEffectManager.playSkillEffect({ ...cast, thing: target, index: 0 });
}
