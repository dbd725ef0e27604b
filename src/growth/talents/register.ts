/*
 * Connects the talent manager to the rest of the game as a side effect of being imported; nothing
 * is exported. The server's talent message flows into the manager, while combat code and the red
 * dot read their answers back out of it. Closures that need the manager fetch it when they run, so
 * they see its current state and not the state at registration.
 */
import { combatServices } from '../../combat/services';
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { type SkillChangeKey, sumOfSkillChanges } from '../changes';
import { TalentManager } from './talent-manager';
import { talentIcon, talentRowOf } from './talents';
import { VocationTalentDlgUI } from './vocation-talent-dlg-ui';
import { VocationTalentForOtherView } from './vocation-talent-for-other-view';
import { VocationTalentSubView } from './vocation-talent-sub-view';
import { VocationTalentView } from './vocation-talent-view';

const manager = () => TalentManager.getInstance();

startup.add('TalentManager', { on: 'INIT_MANAGER', step: 10, start: manager });

messages.add(MsgId.S2C_183, 'TalentManager', (all) => manager().setTalents(all));

provideServices(combatServices, {
  // Only the page in use counts, because learned holds no talents of other pages.
  talentChange: (skillId, key) => sumOfSkillChanges(manager().learned, skillId, key as SkillChangeKey),
  talentPage: () => manager().currentTalentIndex,
  // Works for a page that isn't in use too. The level filter must come before talentRowOf, which
  // gives the row of level 1 even for an unlearned talent.
  talentsOf: (page) =>
    manager()
      .getTalentModelFromAscription(page)
      .filter(({ lv }) => lv > 0)
      .map(talentRowOf)
      .map((row) => ({ name: row.name, picture: talentIcon(row) })),
});

featureDots.add('so_juese', [RedPointId.unusedTalentPoint]);
// The result depends on points, levels and the page in use, so the events cover changes to each of
// these.
redDots.add('checkTalentPoint', {
  ids: [RedPointId.unusedTalentPoint],
  on: [
    EventType.SKILL_PRESET_USE,
    EventType.VOCATION_TALENT_RESET,
    EventType.VOCATION_TALENT_USE,
    EventType.VOCATION_TALENT_UPGRADE,
    EventType.VOCATION_TALENT_POINT_CHANGED,
  ],
  check: () => manager().canSpend,
});

dialogs.add(DialogName.VocationTalentView, () => new VocationTalentView());
dialogs.add(DialogName.VocationTalentDlgUI, () => new VocationTalentDlgUI());
dialogs.add(DialogName.VocationTalentForOtherView, () => new VocationTalentForOtherView());
// All of these dialog names open the same view of a talent page, for the player's own talents and for those of others.
for (const name of [
  DialogName.VocationTalentSubView,
  DialogName.VocationTalentSubView1,
  DialogName.VocationTalentSubView2,
  DialogName.VocationTalentSubView3,
])
  dialogs.add(name, () => new VocationTalentSubView());
