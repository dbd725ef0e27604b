import { SkillOrderType } from '../../core/constants/codes';
import { VocationTalentsStr } from '../../core/constants/vocations';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { QuickSkill } from '../../core/record/login-records';
import { NET_ATT } from '../../core/record/net-att';
import { type AnswerBody, MsgId } from '../../net/message-proto';
import { type RequestSender, sendRequest, unboundSender } from '../../net/send-request';
import { PopManager } from '../../ui/popups/pop-manager';
import { QuickBarManager } from '../quick-bar/quick-bar-manager';
import { SkillManager } from '../skills/skill-manager';
import type { SkillOrderRow } from '../skills/skill-order-table';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player has renamed one of his skill sets, or the new name was refused. */
    PRESET_NAME_CHANGED: [];
  }
}

/** Content of a skill set, as shown before the player uses it. */
export interface SkillSet {
  name: string;
  slots: readonly QuickSkill[];
  /** Talent page that the set switches to; 0: none. */
  page: number;
  pageName: string;
  pageIcon: string;
  isOpen: boolean;
  isUsed: boolean;
}

export const isCustomSkillSet = ({ typeValue }: SkillOrderRow): boolean => typeValue === SkillOrderType.Custom;

/**
 * Returns the content of a set, from the table or as arranged by the player. `index`: position among the sets of its
 * type.
 */
export function readSkillSet(row: SkillOrderRow, index: number): SkillSet {
  const { SkillPreSetIdx, skillPresetPlan } = SkillManager.getInstance();
  const { playerData } = GlobalData;
  const plan = isCustomSkillSet(row) ? skillPresetPlan.get(index) : undefined;
  const page = isCustomSkillSet(row) ? (plan?.talentIdx ?? 0) : row.skillGift;
  const vocation = isCustomSkillSet(row) ? playerData.vocation : row.vocation;
  const icon = DownLoadUtils.getImgUrl(`pub_talentIcon_${vocation}${page}`, 'png', IMG_URL_TYPE.BUFF_ICON);
  return {
    name: isCustomSkillSet(row) ? (plan?.name ?? row.skillOrderTxt) : row.skillOrderTxt,
    slots: isCustomSkillSet(row)
      ? (plan?.skillQuicks ?? [])
      : row.skillIds.map((id, slot) => ({ index: slot, skillId: `${id}` })),
    page,
    pageName: VocationTalentsStr[vocation]?.[page] ?? '',
    pageIcon: page ? DownLoadManager.getRemoteUrl(icon) : '',
    isOpen: !isCustomSkillSet(row) || playerData.getNetNumber(NET_ATT.net_lv) >= row.unclock,
    isUsed: isCustomSkillSet(row) && index === SkillPreSetIdx,
  };
}

const SET_KIND_RECOMMENDED = 0;
const SET_KIND_OWN = 1;

const requestSkillSet = (button: RequestSender, kind: number, setId: number): void =>
  sendRequest([button, unboundSender], MsgId.C2S_196, { it1: kind, it2: setId }, ({ index, plans }) => {
    const slots = plans.find((plan) => plan.index === index)?.skillQuicks;
    // Only another set can be empty. For the set in use, the server has left the skills out.
    if (slots && (kind === SET_KIND_OWN || slots.length)) QuickBarManager.getInstance().replaceSlots(slots);
    EventCenter.instance.emit(EventType.SKILL_PRESET_USE);
  });

/**
 * Replaces the set in use by one that the game recommends. If the player has arranged the set in use himself, he is
 * asked first.
 */
export function useRecommendedSet(button: RequestSender, rowId: number): void {
  const { SkillPreSetIdx, skillPresetPlan } = SkillManager.getInstance();
  const { name, skillQuicks = [] } = skillPresetPlan.get(SkillPreSetIdx) ?? {};
  const go = () => requestSkillSet(button, SET_KIND_RECOMMENDED, rowId);
  if (!skillQuicks.some(({ skillId }) => skillId)) go();
  else
    PopManager.showPop(
      `This replaces your set “${name}”, its skills and its talent page. To keep it, switch to another set first.`,
      go,
      null,
      { okStr: 'Replace' },
    );
}

export const switchToSet = (button: RequestSender, index: number): void => requestSkillSet(button, SET_KIND_OWN, index);

/** Renames a set. The event is emitted even if the old name stays, so that all displays show it again. */
export function renameSkillSet(index: number, name: string): void {
  const tell = () => EventCenter.instance.emit(EventType.PRESET_NAME_CHANGED);
  const plan = SkillManager.getInstance().skillPresetPlan.get(index);
  if (!plan || !name.trim() || name === plan.name) {
    tell();
    return;
  }
  const keep = ({ strValue }: AnswerBody<198>) => {
    plan.name = strValue;
    tell();
  };
  sendRequest(unboundSender, MsgId.C2S_198, { intValue: index, strValue: name }, keep, tell, tell);
}
