import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { firstLook } from '../../ui/red-dots/first-look';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { SkillManager } from '../skills/skill-manager';

/** Red dots of the player's own skill sets. `index`: position of the set. The first set is always unlocked. */
const skillSetDots = [
  { name: 'checkSkillPreset', id: RedPointId.skillPreset, index: 1 },
  { name: 'checkSkillPreset2', id: RedPointId.skillPreset2, index: 2 },
] as const;

function isSkillSetUnlocked(index: number): boolean {
  const row = SkillManager.customProgramsCfg[index];
  return !!row && GlobalData.playerData.getNetNumber(NET_ATT.net_lv) >= row.unclock;
}

for (const { name, id, index } of skillSetDots)
  redDots.add(name, {
    ids: [id],
    attributes: [NET_ATT.net_lv],
    check: () => isSkillSetUnlocked(index) && firstLook.isPending(name),
  });

/** Called when the player sees his own skill sets: unlocked ones are no longer marked as new. */
export function markSetsSeen(): void {
  for (const { name, index } of skillSetDots) {
    if (!isSkillSetUnlocked(index) || !firstLook.isPending(name)) continue;
    firstLook.end(name);
    RedPointManager.run(name);
  }
}
