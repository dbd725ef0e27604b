/*
 * Connects casting and auto-battle to startup, world services, network messages, a command and the
 * game state as soon as the module is loaded. The callbacks fetch the singletons only when they
 * run, so registering them creates none. Cast results and interruptions come in through two
 * registries, whose handlers differ only in the arena flag they pass on.
 */
import { commands } from '../../core/cmd-utils';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { gameState } from '../../engine/game-state';
import { type Answers, MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { worldServices } from '../../world/services';
import { entityMessages } from '../../world/things/entity-messages';
import { DASH_SKILL_ID } from '../conditions/skill-condition-checker';
import { SkillManager } from '../skills/skill-manager';
import { FightControl } from './fight-control';
import { SkillControl } from './skill-control';
import { SkillNetworkManager } from './skill-network-manager';

startup.add('SkillControl', { on: 'INIT_MANAGER', step: 7, start: () => SkillControl.getInstance() });
startup.add('FightControl', { on: 'ENTER_GAME', step: 2, start: () => FightControl.getInstance() });

provideServices(worldServices, {
  publicCooldown: (skillId) => SkillControl.getPublicSkillCD(skillId),
  isDashDue: () => SkillControl.getInstance().casts.isAnswerAwaited(DASH_SKILL_ID),
  breakSkill: () => SkillControl.breakSkill(),
  // Uses the client's clock, unlike the cooldowns; the next accepted cast resets the time to 0.
  targetFound() {
    SkillControl.getInstance().findTargetTime = SvrTimeUtils.clientRealTime;
  },
  // Without an argument `showsTip` stays true, so a refusal by the map is shown to the player.
  startAutoFight: () => FightControl.getInstance().startAutoFight(),
});
commands.add('autofight', () => FightControl.getInstance().startAutoFight());

const showCast = (cast: Answers[111], isArena = false) => SkillNetworkManager.getInstance().useSkillResp(cast, isArena);
messages.add(MsgId.S2C_111, 'SkillNetworkManager', (cast) => showCast(cast));
entityMessages.add(MsgId.S2C_111, (cast) => showCast(cast, true));

/**
 * Outside the arena, `breakSkillRespose` skips the player's own id.
 */
function breakCasts({ strs }: Answers[113], isArena = false): void {
  for (const id of strs) SkillControl.breakSkillRespose(id, isArena);
}
messages.add(MsgId.S2C_113, 'SkillControl', (casters) => breakCasts(casters));
entityMessages.add(MsgId.S2C_113, (casters) => breakCasts(casters, true));

gameState.set('fight', () => {
  const { targetId, skillQuickMap, isAutoFighting } = GlobalData.playerData;
  // Milliseconds left on the server's clock: an end at 12000 read at 10500 gives 1500, read at
  // 13000 gives 0. A slot without a known skill also gives 0.
  const left = ({ skillId }: { skillId: string }) =>
    Math.max((SkillManager.getSkill(Number(skillId))?.cdEndTime ?? 0) - SvrTimeUtils.getSvrTime(), 0);
  // If `find` returns no control, `casting` is an empty list.
  return {
    target: targetId,
    isAuto: isAutoFighting,
    casting: [...(SingletonManager.find(SkillControl)?.casts.skillStack.keys() ?? [])],
    cooldowns: Object.fromEntries([...skillQuickMap.values()].map((slot) => [slot.index, left(slot)])),
  };
});
