/*
 * Connects the skill managers to the rest of the program as soon as the module is imported. It
 * answers the world's questions about skills, merges talent events into one SKILL_CHANGE_UP, and
 * hands server messages to the managers. The cooldown messages update the managers first and emit
 * afterwards, so that listeners find the new state.
 */
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { TimeManager } from '../../core/time/time-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { worldServices } from '../../world/services';
import { CDManager } from './cd-manager';
import { SkillManager } from './skill-manager';

const { instance: events } = EventCenter;

provideServices(worldServices, {
  skillRow: (levelId) => SkillManager.getSkillConfig(levelId) ?? undefined,
  canBreakSkill: (levelId) => SkillManager.skillCanBreak(levelId),
});

const { VOCATION_TALENT_USE, VOCATION_TALENT_UPGRADE, VOCATION_TALENT_RESET, VOCATION_TALENT_POINT_CHANGED } =
  EventType;
const talentEvents = [
  VOCATION_TALENT_USE,
  VOCATION_TALENT_UPGRADE,
  VOCATION_TALENT_RESET,
  VOCATION_TALENT_POINT_CHANGED,
];
let changeTimer = 0;
/** Changed talents change the character's skills. Several changes at once lead to one event. */
for (const event of talentEvents) {
  // Each event drops the pending timer and starts a new one, so three events before the timer runs
  // lead to one emit, after the last of them.
  events.on(event, () => {
    TimeManager.clearTimer(changeTimer);
    changeTimer = TimeManager.doOnce(() => events.emit(EventType.SKILL_CHANGE_UP), 0);
  });
}

messages.add(MsgId.S2C_193, 'SkillManager', ({ list }) => SkillManager.getInstance().setSkills(list));
messages.add(MsgId.S2C_181, 'SkillManager', (skill) => SkillManager.getInstance().updateSkill(skill));
messages.add(MsgId.S2C_196, 'SkillManager', (sets) => SkillManager.getInstance().setPlans(sets));
messages.add(MsgId.S2C_116, 'SkillManager', ({ strValue, intValue }) => {
  SkillManager.getInstance().shiftCd(Number(strValue), intValue);
  events.emit(EventType.SKILL_CDCHNAGE, Number(strValue), intValue);
});
messages.add(MsgId.S2C_119, 'CDManager', ({ strValue }) => {
  CDManager.getInstance().markCDReset(Number(strValue));
  // Without a second argument the change is 0, which ends the cooldown now instead of moving it.
  SkillManager.getInstance().shiftCd(Number(strValue));
  events.emit(EventType.SKILL_RESETCD, Number(strValue));
});
