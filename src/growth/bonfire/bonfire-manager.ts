import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Bonfire } from '../../core/record/login-records';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { getBonFireBySkillId, getCurBonFireExp } from '../../core/tables/queries/character';
import type { Body } from '../../net/bodies';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { type BonfireLevelRow, type BonfireSkillRow, SPECIAL_SKILL_TYPE } from './bonfire-tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    BONFIRE_UP: [];
    /** The level of a special skill of the bonfire has changed. Such skills rise by quests, not with the bonfire. */
    BONFIRE_UP_TESHU: [];
  }
}

/** Bonfire data before and after a change, for the popup that shows the difference. */
export interface BonfireChange {
  beforeData: Partial<Bonfire>;
  afterData: Partial<Bonfire>;
  /** Only skills have changed, not the level of the bonfire. */
  hideTitle?: boolean;
}

const { instance: events } = EventCenter;

/** Stores the account's bonfire as sent by the server. Before the login has brought it, changes are ignored. */
export class BonfireManager extends Singleton {
  /** Whether there is more than enough experience for the next level. */
  isCheckUpgrade(): boolean {
    const { bonfireData } = GlobalData.playerData;
    const exper = bonfireData && getCurBonFireExp<BonfireLevelRow>(bonfireData.gouhuoLv)?.exper;
    return !!exper && bonfireData.gouHuoExp > exper;
  }

  /** The player's record of a bonfire skill. */
  getBonfireChenYiData(skillId: string): Bonfire['gouhuoSkill'][number] | undefined {
    return GlobalData.playerData.bonfireData?.gouhuoSkill.find((skill) => skill.skillId === skillId);
  }

  applyUpgrade({ gouHuoExp, gouhuoLv, gouhuoSkill }: Body<'GouHuoMsg'>): void {
    const { bonfireData } = GlobalData.playerData;
    if (!bonfireData) return;
    Object.assign(bonfireData, { gouHuoExp, gouhuoLv });
    for (const { skillId, skillLv } of gouhuoSkill) {
      const skill = this.getBonfireChenYiData(skillId);
      if (skill) skill.skillLv = skillLv;
    }
    events.emit(EventType.BONFIRE_UP);
  }

  changeLoot({ strValue, intValue }: Body<'IntStrMsg'>): void {
    const skill = this.getBonfireChenYiData(strValue);
    if (skill) skill.loot = intValue;
  }

  changeExperience({ it }: Body<'IntMsg'>): void {
    const { bonfireData } = GlobalData.playerData;
    if (bonfireData) bonfireData.gouHuoExp = it;
  }

  changeSkill({ skillId, skillLv, loot }: Body<'SkillInfo'>): void {
    const skill = this.getBonfireChenYiData(skillId);
    if (!skill) return;
    const isOther = skill.skillLv !== skillLv;
    Object.assign(skill, { skillLv, loot });
    if (!isOther || Number(getBonFireBySkillId<BonfireSkillRow>(skillId, skillLv)?.type) !== SPECIAL_SKILL_TYPE) return;
    const at = (level: number) => ({ gouhuoSkill: [{ skillId, skillLv: level, loot: 0 }] });
    const change: BonfireChange = { beforeData: at(skillLv - 1), afterData: at(skillLv), hideTitle: true };
    // A player who has never upgraded the bonfire wouldn't know what the popup is about.
    if (services.isOpenById('so_bonfire') && GlobalData.playerData.bonfireData!.gouhuoLv > 1)
      takeTurn('visitor', { key: skillId, ...dialogTurn(DialogName.BonFireUpdateDlgUI, () => change) });
    events.emit(EventType.BONFIRE_UP_TESHU);
  }
}
