import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { firstLook } from '../../ui/red-dots/first-look';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { SkillManager } from '../skills/skill-manager';

/** By the place of the set among the player's own. The first one has always been there. */
const checks = [
  { name: 'checkSkillPreset', id: RedPointId.skillPreset, place: 1 },
  { name: 'checkSkillPreset2', id: RedPointId.skillPreset2, place: 2 },
] as const;

function isOpen(place: number): boolean {
  const row = SkillManager.customProgramsCfg[place];
  return !!row && GlobalData.playerData.getNetNumber(NET_ATT.net_lv) >= row.unclock;
}

for (const { name, id, place } of checks)
  redDots.add(name, {
    ids: [id],
    attributes: [NET_ATT.net_lv],
    check: () => isOpen(place) && firstLook.isPending(name),
  });

/** The player sees his own sets: those that have opened are no news any more. */
export function lookAtSets(): void {
  for (const { name, place } of checks) {
    if (!isOpen(place) || !firstLook.isPending(name)) continue;
    firstLook.end(name);
    RedPointManager.run(name);
  }
}
