/*
 * Connects the bonfire to the rest of the game; importing it is enough, as the calls run at load.
 * It registers how to create three dialogs, when the manager starts, which server messages go to
 * it, and what lights two red dots. The callbacks ask for the manager when they run, so state
 * stays in that one instance.
 */
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { getBonFireBySkillId } from '../../core/tables/queries/character';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { BonFireDlg } from './bon-fire-dlg';
import { BonFireSkillInfoDlgUI } from './bon-fire-skill-info-dlg-ui';
import { BonFireUpdateDlgUI } from './bon-fire-update-dlg-ui';
import { BonfireManager } from './bonfire-manager';
import { questThatRaises } from './bonfire-skills';
import { type BonfireSkillRow, STRENGTH_SKILL } from './bonfire-tables';

dialogs.add(DialogName.BonFireDlg, () => new BonFireDlg());
dialogs.add(DialogName.BonFireSkillInfoDlgUI, () => new BonFireSkillInfoDlgUI());
dialogs.add(DialogName.BonFireUpdateDlgUI, () => new BonFireUpdateDlgUI());

/**
 * A function instead of a constant, so that loading this module doesn't create the manager before
 * its startup step.
 */
const manager = () => BonfireManager.getInstance();
startup.add('BonfireManager', { on: 'INIT_MANAGER', step: 19, start: manager });

const { S2C_4, S2C_571, S2C_572, S2C_573, S2C_574 } = MsgId;
messages.add(S2C_571, 'bonfire', (body) => manager().applyUpgrade(body));
messages.add(S2C_572, 'bonfire', (body) => manager().changeLoot(body));
messages.add(S2C_573, 'bonfire', (body) => manager().changeExperience(body));
messages.add(S2C_574, 'bonfire', (body) => manager().changeSkill(body));

const BONFIRE_FEATURE_ID = 'so_bonfire';
const { bonfire, bonfireStrength } = RedPointId;
redDots.add('checkBonfireRed', {
  ids: [bonfire],
  gate: BONFIRE_FEATURE_ID,
  on: [S2C_4, S2C_571, S2C_572, S2C_573, S2C_574],
  check: () => manager().isCheckUpgrade(),
});
// Quest events are in the list because the answer depends on a quest being found, not just on the
// skill.
redDots.add('checkBonfireStrengthRed', {
  ids: [bonfireStrength],
  gate: BONFIRE_FEATURE_ID,
  on: [S2C_4, S2C_574, EventType.TASK_ADD_ACCEPT, EventType.TASK_REMOVE, EventType.TASK_ADD],
  check() {
    // Without a record of the skill, level 1 is looked up. If the table has no row for the level,
    // the dot stays off.
    const row = getBonFireBySkillId<BonfireSkillRow>(
      STRENGTH_SKILL,
      manager().getBonfireChenYiData(STRENGTH_SKILL)?.skillLv ?? 1,
    );
    return !!row && !!questThatRaises(row);
  },
});
featureDots.add(BONFIRE_FEATURE_ID, [bonfire, bonfireStrength]);
